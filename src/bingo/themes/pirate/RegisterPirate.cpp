#include "bingo/themes/pirate/RegisterPirate.h"
#include "bingo/themes/SuperLineWheel.h"
#include "bingo/themes/pirate/SuperLine.h"
#include "engine/ComponentTypes.h"

void RegisterPirate(ComponentTypes& types)
{
    types.Add<ZadAzidu, BingoMachine>("ZadAzidu");
    types.Register<SuperLineCards>();
}
