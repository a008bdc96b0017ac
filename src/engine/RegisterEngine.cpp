#include "engine/RegisterEngine.h"

void RegisterEngine(ComponentTypes&)
{
}
