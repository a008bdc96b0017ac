#include "gameshell/RegisterGameShell.h"
#include "engine/ComponentTypes.h"
#include "gameshell/BetStepProgressBar.h"
#include "gameshell/BonusPlace.h"
#include "gameshell/Experience.h"
#include "gameshell/GameMachine.h"
#include "gameshell/GameMessageBar.h"
#include "gameshell/GameUIController.h"
#include "gameshell/Jackpot.h"
#include "gameshell/LevelUps.h"
#include "gameshell/MultiplayerUserBar.h"
#include "gameshell/PaidBallButton.h"
#include "gameshell/PlayButtonsViewManager.h"
#include "gameshell/Savings.h"
#include "gameshell/ThemePicture.h"
#include "gameshell/UnlockNewGameView.h"
#include "gameshell/WinLabels.h"

namespace {

void RegisterBars(ComponentTypes& types)
{
    types.Register<EBUseSavingsButtonViewPresenter, CoinSavingsLable, GameUIController>();
    types.Add<GameUIController>(
        "SlotsGameUIController", [](GameUIController& bar) { bar.m_Rules = {.kind = FreeGameVO::Slot, .betGoesRound = true}; });
    types.Add<GameUIController>(
        "PokerGameUIController", [](GameUIController& bar) { bar.m_Rules = {.kind = FreeGameVO::Poker, .betGoesRound = true}; });
    types.Register<GameUIView, ButtonBackgroundViewPresenter, BetSelectorViewPresentor, PaidBallButton>();
    types.Add<PaidBallButton, PlayButton>("MBButtonViewPresenter", [](PaidBallButton& button) { button.m_Mega = true; });
    types.Register<PlayButtonsViewManager, GameMessageBar>();
}

void RegisterWins(ComponentTypes& types)
{
    types.Register<UIGameWinLabel, UIGameMissingOneLabel, CollectWords>();
    types.Add<UISlotsGameWinLabel, RollingAmount>("UISlotsGameWinLabel");
    types.Add<LeaguePointsLabel, RollingAmount>("LeaguePointsLabel");
    types.Register<UIJackpot, PopupJackpotEffect, UIGameWinBar>();
}

void RegisterBetSteps(ComponentTypes& types)
{
    types.Register<BetStepProgressBarFeaturePoint, BetStepProgressBarView>();
    types.Add<BetStepProgressBarController>("BetStepProgressBarController");
}

void RegisterLevels(ComponentTypes& types)
{
    types.Register<XPBar, LevelLabel, LevelUps>();
    types.Add<MultiplayerUserBar>("MultiplayerUserBar");
    types.Register<MultiplayerClosed, LevelUpPopup, UnlockNewGameView>();
}

}

void RegisterGameShell(ComponentTypes& types)
{
    types.Register<GameMachine, ThemePicture, BonusPlace>();
    types.Add<GameName>("GameName");
    RegisterBarButtons(types);
    RegisterBars(types);
    RegisterWins(types);
    RegisterBetSteps(types);
    RegisterLevels(types);
}
