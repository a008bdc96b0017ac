#include "slots/RegisterSlots.h"
#include "engine/ComponentTypes.h"
#include "slots/BigWinAnimationListener.h"
#include "slots/FreeSpins.h"
#include "slots/HoldMeter.h"
#include "slots/LockGame.h"
#include "slots/MatchThree.h"
#include "slots/PickGame.h"
#include "slots/PopupMiniGameCollect.h"
#include "slots/SlotMachine.h"
#include "slots/SlotPays.h"
#include "slots/WheelGame.h"

void RegisterSlots(ComponentTypes& types)
{
    types.Register<ScrollReel, SlotMachine, FreeSpins, LineBar, BonusGame, PickGame, MatchThree, LockGame, HoldMeter, WheelGame, DiceGame,
        SlotPays, SlotLines, SlotGames>();
    types.Add<UIJackpotHWLX, UIJackpot>("UIJackpotHWLX");
    types.Add<BigWinAnimationListener>("BigWinAnimationListener")
        .Call("OnAnimationComplete", &BigWinAnimationListener::OnAnimationComplete);
    types.Register<PopupMiniGameCollect>();
}
