#include "multibingo/blackout/RegisterBlackout.h"
#include "engine/ComponentTypes.h"
#include "multibingo/blackout/Blackout.h"

void RegisterBlackout(ComponentTypes& types)
{
    types.Add<BlackoutCardTile, CardTile>("BlackoutCardTile");
    types.Register<BlackoutBall, BallMarkUI, PowerupButton>();
    types.Add<RaceClock>("RaceClock");
    types.Register<WaitUser, PartnerUI, BlackoutBuyCardButton, MessageUI, BlackoutBuyView, BlackoutRankUser, BlackoutEndView, RaceTill,
        Blackout>();
}
