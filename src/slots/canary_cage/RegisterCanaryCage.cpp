#include "slots/canary_cage/RegisterCanaryCage.h"
#include "engine/ComponentTypes.h"
#include "slots/canary_cage/ZozovArede.h"

void RegisterCanaryCage(ComponentTypes& types) { types.Register<ZozovArede>(); }
