#include "slots/RegisterSlots.h"
#include "engine/ComponentTypes.h"
#include "slots/BigWinAnimationListener.h"
#include "slots/FreeSpins.h"
#include "slots/HoldMeter.h"
#include "slots/LockGame.h"
#include "slots/MatchThree.h"
#include "slots/SlotMachine.h"
#include "slots/SlotPays.h"
#include "slots/PickGame.h"
#include "slots/PopupMiniGameCollect.h"
#include "slots/WheelGame.h"

void RegisterSlots(ComponentTypes& types)
{
    types.Add<ScrollReel>("ScrollReel")
        .Field("tiles", &ScrollReel::m_Tiles).Field("tile", &ScrollReel::m_Tile).Field("marker", &ScrollReel::m_Marker).Field("light", &ScrollReel::m_LightFrame)
        .Field("stepTime", &ScrollReel::m_StepTime).Field("fastStepTime", &ScrollReel::m_FastStepTime).Field("bounceTime", &ScrollReel::m_BounceTime)
        .Field("tileSize", &ScrollReel::m_TileSize);
    types.Add<SlotMachine, GameMachine>("SlotMachine")
        .Field("lever", &SlotMachine::m_Lever).Call("Pull", &SlotMachine::Pull).Field("reels", &SlotMachine::m_Reels).Field("plan", &SlotMachine::m_Plan).Field("rollSound", &SlotMachine::m_RollSound).Field("stopSound", &SlotMachine::m_StopSound)
        .Field("winSound", &SlotMachine::m_WinSound).Field("lines", &SlotMachine::m_Lines)
        .Field("show", &SlotMachine::m_WinShow).Field("linePrize", &SlotMachine::m_LinePrize).Field("louder", &SlotMachine::m_Louder).Field("suspense", &SlotMachine::m_Suspense).Field("freeReels", &SlotMachine::m_FreeReels).Field("about", &SlotMachine::m_About).Field("freeSpins", &SlotMachine::m_FreeSpins);
    types.Add<FreeSpins>("FreeSpins")
        .Field("opening", &FreeSpins::m_Opening).Field("panel", &FreeSpins::m_Panel).Field("closing", &FreeSpins::m_Closing)
        .Field("scene", &FreeSpins::m_Scene).Field("won", &FreeSpins::m_Won).Field("left", &FreeSpins::m_Left).Field("more", &FreeSpins::m_More).Field("factors", &FreeSpins::m_Factors).Field("groups", &FreeSpins::m_Groups).Field("details", &FreeSpins::m_Details).Field("sum", &FreeSpins::m_Sum).Field("total", &FreeSpins::m_Total)
        .Field("openingStays", &FreeSpins::m_OpeningStays).Field("closingStays", &FreeSpins::m_ClosingStays).Field("pause", &FreeSpins::m_Pause).Field("music", &FreeSpins::m_Music)
        .Call("GoOn", &FreeSpins::GoOn);
    types.Add<LineBar>("LineBar").Field("buttons", &LineBar::m_Buttons).Field("drawings", &LineBar::m_Drawings).Field("colors", &LineBar::m_Colors).Call("Toggle", &LineBar::Toggle);
    types.Add<BonusGame>("BonusGame")
        .Field("bonus", &BonusGame::m_Bonus).Field("intro", &BonusGame::m_Intro).Field("game", &BonusGame::m_Game).Field("won", &BonusGame::m_Won)
        .Field("total", &BonusGame::m_Total).Field("stays", &BonusGame::m_Stays).Field("explains", &BonusGame::m_Explains).Field("collects", &BonusGame::m_Collects).Field("withLines", &BonusGame::m_WithLines)
        .Field("music", &BonusGame::m_Music).Call("Begin", &BonusGame::Begin);
    types.Add<PickGame, BonusGame>("PickGame")
        .Field("stages", &PickGame::m_Stages).Field("pickSound", &PickGame::m_PickSound).Field("emptySound", &PickGame::m_EmptySound).Field("faster", &PickGame::m_Faster).Call("Pick", &PickGame::Pick);
    types.Add<MatchThree, BonusGame>("MatchThree")
        .Field("items", &MatchThree::m_Items).Field("pickSound", &MatchThree::m_PickSound).Field("thirdSound", &MatchThree::m_ThirdSound).Field("shuffles", &MatchThree::m_Shuffles)
        .Call("Pick", &MatchThree::Pick);
    types.Add<LockGame, BonusGame>("LockGame")
        .Field("locks", &LockGame::m_Locks).Field("sum", &LockGame::m_Sum).Field("price", &LockGame::m_Price).Field("offer", &LockGame::m_Offer).Field("start", &LockGame::m_Start)
        .Field("hand", &LockGame::m_Hand).Field("shuffles", &LockGame::m_Shuffles).Field("coins", &LockGame::m_Coins).Field("openSound", &LockGame::m_OpenSound).Field("priceText", &LockGame::m_PriceText).Field("action", &LockGame::m_Action)
        .Field("command", &LockGame::m_Command).Field("priceKey", &LockGame::m_PriceKey)
        .Call("Open", &LockGame::Open).Call("Collect", &LockGame::Collect);
    types.Add<HoldMeter>("HoldMeter")
        .Field("button", &HoldMeter::m_Button).Field("levels", &HoldMeter::m_Levels).Field("time", &HoldMeter::m_Time).Field("timeUp", &HoldMeter::m_TimeUp)
        .Field("least", &HoldMeter::m_Least).Field("most", &HoldMeter::m_Most).Field("byItself", &HoldMeter::m_ByItself).Field("onFire", &HoldMeter::onFire);
    types.Add<WheelGame, BonusGame>("WheelGame").Field("wheel", &WheelGame::m_Wheel).Call("Stop", &WheelGame::Stop);
    types.Add<DiceGame, BonusGame>("DiceGame").Field("dice", &DiceGame::m_Dice).Field("faces", &DiceGame::m_Faces).Field("seconds", &DiceGame::m_Seconds).Call("Roll", &DiceGame::Roll);
    types.Add<DevilGame, BonusGame>("DevilGame")
        .Field("inner", &DevilGame::m_Inner).Field("outer", &DevilGame::m_Outer).Field("medals", &DevilGame::m_Medals).Field("sum", &DevilGame::m_Sum).Field("hint", &DevilGame::m_Hint)
        .Field("spinButton", &DevilGame::m_SpinButton).Call("Spin", &DevilGame::Spin).Call("Choose", &DevilGame::Choose);
    types.Add<SlotPays>("SlotPays").Field("cell", &SlotPays::m_Cell).Field("symbol", &SlotPays::m_Symbol).Field("words", &SlotPays::m_Words);
    types.Add<SlotLines>("SlotLines").Field("cell", &SlotLines::m_Cell).Field("square", &SlotLines::m_Square);
    types.Add<SlotGames>("SlotGames").Field("cell", &SlotGames::m_Cell);
    types.Add<UIJackpotHWLX, UIJackpot>("UIJackpotHWLX");
    types.Add<BigWinAnimationListener>("BigWinAnimationListener").Call("OnAnimationComplete", &BigWinAnimationListener::OnAnimationComplete);
    types.Add<PopupMiniGameCollect, BasicPopup>("PopupMiniGameCollect").Field("amount", &PopupMiniGameCollect::m_TextLabel).Call("OnClick", &PopupMiniGameCollect::OnClick);
}
