#include "bingo/engine/RegisterBingo.h"
#include "bingo/engine/BallDisplays.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/BingoMachine.h"
#include "bingo/engine/CardManager.h"
#include "bingo/engine/CardPick.h"
#include "bingo/engine/CardSelection.h"
#include "bingo/engine/CellEffects.h"
#include "bingo/engine/FirstMegaBallEffect.h"
#include "bingo/engine/GuidedDraw.h"
#include "bingo/engine/MachineControls.h"
#include "bingo/engine/MagicBall.h"
#include "bingo/engine/MusicKeeper.h"
#include "bingo/engine/NearVoice.h"
#include "bingo/engine/NumberPick.h"
#include "bingo/engine/PausingBalls.h"
#include "bingo/engine/PickGameView.h"
#include "bingo/engine/displays/RegisterDisplays.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"

void RegisterBingoEngine(ComponentTypes& types)
{
    RegisterBingoDisplays(types);
    types.Register<BingoBoard, BingoMachine, CardManager, BasicBingoCard, CardPick>();
    types.Add<PatternGames>("PatternGames");
    types.Register<PatternGame, PickGameView, MusicKeeper, BingoCardNumber>();
    types.Add<EffectReferences>("EffectReferences");

    types.Add<CheckPoints>("BallPathCheckPoints");
    types.Register<BingoBall>();
    types.Add<BingoBall>("GameBingoBall");
    types.Add<BingoBall>("NoSpinBingoBall", [](BingoBall& ball) { ball.m_Flight.spin = ball.m_Flight.extraSpin = 0; });
    types.Add<LastBingoBall>("LastBingoBall");
    types.Register<BingoBallsManager>();
    types.Add<BingoBallsManagerWithPauseFeature, BingoBallsManager>("BingoBallsManagerWithPauseFeature");
    types.Add<GuidedDraw>("GuidedDraw");
    types.Add<WinTeller>("WinTeller");
    types.Register<BallPeek, VerticalBallRevealer>();

    types.Register<ModeDependantSyncedBlink, MissingEffectPaytable, PatternOutline, MarkEffectPaytable, CardBingoEffect>();

    types.Register<UIBingoBall>();
    types.Add<BallCounter>("BallCounter");
    types.Register<BingoCageAnimation, ExtraBallPlaceHolder>();
    types.Add<ExtraBallPlaceHolder>("MegaBallPlaceHolder", [](ExtraBallPlaceHolder& place) { place.m_Mega = true; });
    types.Register<FirstMegaBallEffect>();
    types.Add<ExtraBallPlaceHolder>("EBSpaceEnabler", [](ExtraBallPlaceHolder& place) { place.hideOnRoundOver = false; });

    types.Register<CardSelection, HintHand, NumberPick, NearVoice, MagicBall>();

    types.Register<CloseCardButton, ChangeNumberButton, PrizesButton>();
    types.Add<BetPerCardDisplayer>("BetPerCardDisplayer");
    types.Register<BrevikController>();
}
