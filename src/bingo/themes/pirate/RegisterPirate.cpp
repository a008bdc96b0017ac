#include "bingo/themes/pirate/RegisterPirate.h"
#include "bingo/themes/SuperLineWheel.h"
#include "bingo/themes/pirate/SuperLine.h"
#include "engine/ComponentTypes.h"

void RegisterPirate(ComponentTypes& types)
{
    types.Add<ZadAzidu, BingoMachine>("ZadAzidu");
    types.Add<SuperLineCards, CardManager>("SuperLineCards")
        .Field("wheel", &SuperLineCards::m_Wheel).Field("lineMark", &SuperLineCards::m_Mark).Field("multiplier", &SuperLineCards::m_Multiplier);
}
