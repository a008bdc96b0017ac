#include "bingo/engine/RegisterBingo.h"
#include "bingo/engine/BallDisplays.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/BingoMachine.h"
#include "bingo/engine/CardManager.h"
#include "bingo/engine/CardPick.h"
#include "bingo/engine/CardSelection.h"
#include "bingo/engine/CellEffects.h"
#include "bingo/engine/MachineControls.h"
#include "bingo/engine/MagicBall.h"
#include "bingo/engine/MusicKeeper.h"
#include "bingo/engine/NearVoice.h"
#include "bingo/engine/NumberPick.h"
#include "bingo/engine/PickGameView.h"
#include "bingo/engine/displays/RegisterDisplays.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"

void RegisterBingoEngine(ComponentTypes& types)
{
    RegisterBingoDisplays(types);
    types.Add<BingoBoard>("BingoBoard").Field("rules", &BingoBoard::m_RulesID).Field("commonLook", &BingoBoard::m_CommonLooks).Field("look", &BingoBoard::m_Looks);
    types.Add<BingoMachine, GameMachine>("BingoMachine")
        .Field("server", &BingoMachine::m_ServerType)
        .Field("anticipation", &BingoMachine::m_Anticipation).Field("peek", &BingoMachine::m_PeekLogic).Field("peekLastBallAt", &BingoMachine::m_PeekLastBallMultiplier).Field("peekedBallWaits", &BingoMachine::m_PeekedBallWaits)
        .Field("extraBallSound", &BingoMachine::ExtraBallModeAC).Field("extraBallEnterSound", &BingoMachine::ExtraBallEnterModeAC)
        .Field("peekSound", &BingoMachine::PeekModeAc).Field("wonSound", &BingoMachine::RoundOverWin).Field("afterExtraBalls", &BingoMachine::m_AfterExtraBalls);
    types.Add<CardManager>("CardManager")
        .Field("cellStep", &CardManager::m_CellStep).Field("cellSize", &CardManager::m_CellSize).Field("winStyle", &CardManager::m_WinStyle).Field("missingStyle", &CardManager::m_MissingStyle)
        .Field("mark", &CardManager::markEffect).Field("missing", &CardManager::missingEffect).Field("largeMissing", &CardManager::m_LargeMissing).Field("won", &CardManager::numberWinEffect)
        .Field("arrow", &CardManager::m_MissingArrow).Field("freeBall", &CardManager::freeEffect).Field("titleColors", &CardManager::m_CardTitleColors)
        .Field("leastOpen", &CardManager::m_LeastOpen).Field("changeSound", &CardManager::m_ChangeNumberACKey).Field("markPaytables", &CardManager::m_MarkPaytablePatterns).Field("marksAsTheyFly", &CardManager::m_MarksAsTheyFly).Field("onMarked", &CardManager::m_CardsMarked);
    types.Add<BasicBingoCard>("BasicBingoCard")
        .Field("canClick", &BasicBingoCard::canClick).Field("mirror", &BasicBingoCard::m_Mirror)
        .Field("cellStep", &BasicBingoCard::m_CellStep).Field("cellSize", &BasicBingoCard::m_CellSize).Field("cell", &BasicBingoCard::m_SingleNumber).Field("freeCell", &BasicBingoCard::m_FreeNumber).Field("numbers", &BasicBingoCard::m_NumberLayer)
        .Field("front", &BasicBingoCard::m_EffectFrontLayer).Field("back", &BasicBingoCard::m_EffectBackLayer).Field("arrows", &BasicBingoCard::m_EffectArrowLayer)
        .Field("id", &BasicBingoCard::m_CardIDLabel).Field("amount", &BasicBingoCard::m_CardBetLabel).Field("betCaption", &BasicBingoCard::m_CardBetTextLabel)
        .Field("winCaption", &BasicBingoCard::m_CardWinTextLabel).Field("background", &BasicBingoCard::m_Background)
        .Field("title", &BasicBingoCard::m_CardTitleBackground).Field("closed", &BasicBingoCard::m_ClosedCover).Field("ownWin", &BasicBingoCard::m_OwnWin).Call("OnClick", &BasicBingoCard::OnClick).Call("Enlarge", &BasicBingoCard::Enlarge);
    types.Add<CardPick>("CardPick").Field("number", &CardPick::m_Number).Field("card", &CardPick::m_Card).Field("sign", &CardPick::m_Sign).Field("patience", &CardPick::m_Patience);
    types.Add<PatternGames>("PatternGames");
    types.Add<PatternGame>("PatternGame").Field("key", &PatternGame::m_Key).Field("pattern", &PatternGame::m_Pattern).Field("afterLastBall", &PatternGame::m_AfterLastBall)
        .Field("announcement", &PatternGame::m_Announcement).Field("onCard", &PatternGame::m_OnCard).Field("announcementSeconds", &PatternGame::m_AnnouncementSeconds)
        .Field("announcementSound", &PatternGame::m_AnnouncementSound).Field("music", &PatternGame::m_Music).Field("hidesBar", &PatternGame::m_HidesBar);
    types.Add<PickGameView, PatternGame>("PickGameView")
        .Field("things", &PickGameView::m_Things).Field("lights", &PickGameView::m_Lights).Field("left", &PickGameView::m_Left).Field("balance", &PickGameView::m_Balance)
        .Field("found", &PickGameView::m_Found).Field("end", &PickGameView::m_End).Field("total", &PickGameView::m_Total).Field("roundWin", &PickGameView::m_RoundWin)
        .Field("foundSound", &PickGameView::m_FoundSound).Field("emptySound", &PickGameView::m_EmptySound).Field("endSound", &PickGameView::m_EndSound)
        .Field("opensIn", &PickGameView::m_OpensIn).Field("reveals", &PickGameView::m_Reveals).Field("showsLeft", &PickGameView::m_ShowsLeft).Field("stays", &PickGameView::m_Stays).Field("fades", &PickGameView::m_Fades)
        .Field("patience", &PickGameView::m_Patience).Field("onPicked", &PickGameView::onPicked).Call("Pick", &PickGameView::Pick);
    types.Add<MusicKeeper>("MusicKeeper").Field("quietRounds", &MusicKeeper::m_QuietRounds).Field("rest", &MusicKeeper::m_Rest);
    types.Add<BingoCardNumber>("BingoCardNumber").Field("times", &BingoCardNumber::m_Times)
        .Field("number", &BingoCardNumber::m_LabelNumber).Field("win", &BingoCardNumber::m_OptionalWin).Field("background", &BingoCardNumber::m_Background)
        .Field("face", &BingoCardNumber::m_Face).Field("faces", &BingoCardNumber::m_Faces).Field("effects", &BingoCardNumber::m_EffectLayer).Field("digits", &BingoCardNumber::m_MinNumberLength);
    types.Add<EffectReferences>("EffectReferences");

    types.Add<CheckPoints>("BallPathCheckPoints");
    types.Add<BingoBall>("BingoBall")
        .Field("flight", &BingoBall::m_Flight).Field("colors", &BingoBall::m_SpriteNumbers).Field("numbers", &BingoBall::m_TextNumberReference)
        .Field("face", &BingoBall::m_ImageNumberBackgroundReference).Field("body", &BingoBall::m_ImageBackgroundReference)
        .Field("magic", &BingoBall::m_MagicIcon).Field("chosen", &BingoBall::m_MagicMarkIcon).Field("cross", &BingoBall::cross).Field("startEffect", &BingoBall::spawnEffect).Field("sound", &BingoBall::m_NormalACKey)
        .Field("extraSound", &BingoBall::m_ExtraBallACKey).Field("freeSound", &BingoBall::m_FreeExtraBallACKey);
    types.Add<BingoBall>("GameBingoBall");
    types.Add<BingoBall>("NoSpinBingoBall", [](BingoBall& ball) { ball.m_Flight.spin = ball.m_Flight.extraSpin = 0; });
    types.Add<LastBingoBall>("LastBingoBall");
    types.Add<BingoBallsManager>("BingoBallsManager")
        .Field("ball", &BingoBallsManager::m_BallTemplateName).Field("speed", &BingoBallsManager::ballSpeed).Field("delay", &BingoBallsManager::ballDelay).Field("stoppedDelay", &BingoBallsManager::m_BallSpeedUpInterval)
        .Field("parent", &BingoBallsManager::parent).Field("parentEach", &BingoBallsManager::m_ParentEach).Field("display", &BingoBallsManager::m_LastBallDisplay)
        .Field("freePlace", &BingoBallsManager::m_FreeBallTemplate).Field("freeSound", &BingoBallsManager::FreeExtraBallSound)
        .Field("lastUnseen", &BingoBallsManager::m_LastBallUnseen).Field("lastShift", &BingoBallsManager::m_LastBallShift).Field("flourish", &BingoBallsManager::m_Flourish)
        .Field("flourishLight", &BingoBallsManager::m_FlourishAnimator).Field("offerSound", &BingoBallsManager::m_ExtraBallRoundSound).Field("missedSound", &BingoBallsManager::m_MissedExtraBallACKey)
        .Field("megaBall", &BingoBallsManager::m_MegaBallPrefabName).Field("megaSound", &BingoBallsManager::m_MegaBallAC);
    types.Add<BingoBallsManager>("BingoBallsManagerWithPauseFeature", [](BingoBallsManager& balls) {
        balls.m_PausesDraw = true;
        balls.ballDelay = 0.05f;
    });
    types.Add<VerticalBallRevealer>("VerticalBallRevealer")
        .Field("mask", &VerticalBallRevealer::m_Mask).Field("upwards", &VerticalBallRevealer::RevelUpwards).Field("steps", &VerticalBallRevealer::m_RevealArray);

    types.Add<ModeDependantSyncedBlink, SyncedBlinkEffect>("ModeDependantSyncedBlink")
        .Field("under", &ModeDependantSyncedBlink::m_UnderImage).Field("above", &ModeDependantSyncedBlink::m_AboveImage)
        .Field("gameUnder", &ModeDependantSyncedBlink::m_GameModeUnder).Field("gameAbove", &ModeDependantSyncedBlink::m_GameModeAbove)
        .Field("extraUnder", &ModeDependantSyncedBlink::m_EBModeUnder).Field("extraAbove", &ModeDependantSyncedBlink::m_EBModeAbove)
        .Field("changes", &ModeDependantSyncedBlink::m_ChangeOnEBMode);
    types.Add<MissingEffectPaytable, ModeDependantSyncedBlink>("MissingEffectPaytable")
        .Field("on", &MissingEffectPaytable::whenOnGameMode).Field("off", &MissingEffectPaytable::whenOffGameMode)
        .Field("extraOn", &MissingEffectPaytable::whenOnEBMode).Field("extraOff", &MissingEffectPaytable::whenOffEBMode)
        .Field("ballColors", &MissingEffectPaytable::m_BallColors).Field("tellsWin", &MissingEffectPaytable::m_AlwaysTellsWin);
    types.Add<PatternOutline>("PatternOutline").Field("cell", &PatternOutline::m_Cell);
    types.Add<MarkEffectPaytable>("MarkEffectPaytable").Field("speed", &MarkEffectPaytable::BlinkSpeed).Field("times", &MarkEffectPaytable::BlinkTime)
        .Field("on", &MarkEffectPaytable::m_BlinkOnColor).Field("off", &MarkEffectPaytable::m_BlinkOffColor);
    types.Add<CardBingoEffect>("CardBingoEffect").Field("patterns", &CardBingoEffect::m_Paytable).Call("HideEffect", &CardBingoEffect::HideEffect);

    types.Add<UIBingoBall, BingoBall>("UIBingoBall")
        .Field("empty", &UIBingoBall::m_EmptyBall).Field("free", &UIBingoBall::m_Free).Field("idle", &UIBingoBall::m_Default).Field("price", &UIBingoBall::m_Price)
        .Field("magic", &UIBingoBall::m_Magic).Field("tag", &UIBingoBall::m_Tag).Field("coin", &UIBingoBall::m_Coin).Field("chip", &UIBingoBall::m_Chip)
        .Field("showsPrice", &UIBingoBall::m_ShowExtraBallPrice).Field("priceAfter", &UIBingoBall::m_WaitTimeBeforeShowPrice)
        .Field("idleAfter", &UIBingoBall::m_WaitTimeBeforeShowDefault);
    types.Add<BallCounter>("BallCounter");
    types.Add<BingoCageAnimation>("BingoCageAnimation")
        .Field("radius", &BingoCageAnimation::radius).Field("from", &BingoCageAnimation::speedFrom).Field("to", &BingoCageAnimation::speedTo);
    types.Add<ExtraBallPlaceHolder>("ExtraBallPlaceHolder")
        .Field("normal", &ExtraBallPlaceHolder::m_Normal).Field("extra", &ExtraBallPlaceHolder::m_Extra).Field("hides", &ExtraBallPlaceHolder::hideOnRoundOver)
        .Field("oneByOne", &ExtraBallPlaceHolder::m_OneByOne).Field("each", &ExtraBallPlaceHolder::m_AppearRate);
    types.Add<ExtraBallPlaceHolder>("MegaBallPlaceHolder", [](ExtraBallPlaceHolder& place) { place.m_Mega = true; });
    types.Add<ExtraBallPlaceHolder>("EBSpaceEnabler", [](ExtraBallPlaceHolder& place) { place.hideOnRoundOver = false; });

    types.Add<CardSelection>("CardSelection").Field("frame", &CardSelection::m_Frame).Field("seconds", &CardSelection::m_Shortest).Call("Next", &CardSelection::Next);
    types.Add<HintHand>("HintHand").Field("wait", &HintHand::m_Wait).Field("each", &HintHand::m_Each).Field("between", &HintHand::m_Between).Field("blinks", &HintHand::m_Blinks);
    types.Add<NumberPick>("NumberPick").Field("place", &NumberPick::m_Place).Field("seconds", &NumberPick::m_Seconds).Field("onPicked", &NumberPick::onPicked).Field("onLate", &NumberPick::onLate)
        .Call("Begin", &NumberPick::Begin).Call("End", &NumberPick::End);
    types.Add<NearVoice>("NearVoice").Field("sound", &NearVoice::m_ACKey).Field("beyond", &NearVoice::m_Beyond);
    types.Add<MagicBall>("MagicBall")
        .Field("begins", &MagicBall::m_Begins).Field("handOver", &MagicBall::m_HandOver).Field("window", &MagicBall::m_MagicBallPopup).Field("announced", &MagicBall::m_Announced).Field("shows", &MagicBall::m_Shown)
        .Field("pick", &MagicBall::m_Pick).Field("hand", &MagicBall::m_HandTips)
        .Field("voice", &MagicBall::m_MagicBallACKey).Field("click", &MagicBall::m_ClickNumberAC).Field("music", &MagicBall::m_MagicBgMusicAC);

    types.Add<CloseCardButton>("CloseCardButton").Call("OnClick", &CloseCardButton::OnClick);
    types.Add<ChangeNumberButton>("ChangeNumberButton").Call("OnClick", &ChangeNumberButton::OnClick);
    types.Add<BetPerCardDisplayer>("BetPerCardDisplayer");
    types.Add<BrevikController>("BrevikController").Field("scale", &BrevikController::m_Scale);
}
