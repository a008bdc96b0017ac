#include "slots/forest/RegisterForest.h"
#include "engine/ComponentTypes.h"
#include "slots/forest/AnimalSlot.h"

void RegisterForest(ComponentTypes& types) { types.Add<AnimalSlot, SlotMachine>("AnimalSlot"); }
