#include "slots/wild_forest/RegisterWildForest.h"
#include "engine/ComponentTypes.h"
#include "slots/wild_forest/AnimalSlot.h"

void RegisterWildForest(ComponentTypes& types) { types.Add<AnimalSlot, SlotMachine>("AnimalSlot"); }
