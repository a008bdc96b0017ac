#include "slots/treasure_deal/RegisterTreasureDeal.h"
#include "engine/ComponentTypes.h"
#include "slots/treasure_deal/BoxGame.h"
#include "slots/treasure_deal/VuvuzivUredez.h"

void RegisterTreasureDeal(ComponentTypes& types) { types.Register<VuvuzivUredez, BoxGame>(); }
