#include "slots/olympus/RegisterOlympus.h"
#include "engine/ComponentTypes.h"
#include "slots/olympus/OlympusMachine.h"

void RegisterOlympus(ComponentTypes& types) { types.Register<OlympusMachine>(); }
