#include "engine/RegisterEngine.h"
#include "engine/Sound.h"

void RegisterEngine(ComponentTypes& types)
{
    RegisterSound(types);
}
