#include "app/RegisterFeatures.h"
#include "core/RegisterCore.h"

void RegisterFeatures(ComponentTypes& types)
{
    RegisterCore(types);
}
