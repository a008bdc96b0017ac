#include "slots/lantern_kingdom/RegisterLanternKingdom.h"
#include "engine/ComponentTypes.h"
#include "slots/lantern_kingdom/Kingdom.h"

void RegisterLanternKingdom(ComponentTypes& types) { types.Register<Kingdom>(); }
