#include "gameshell/RegisterGameShell.h"
#include "engine/ComponentTypes.h"
#include "gameshell/BetStepProgressBar.h"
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
    types.Add<EBUseSavingsButtonViewPresenter>("EBUseSavingsButtonViewPresenter")
        .Field("savings", &EBUseSavingsButtonViewPresenter::m_SavingsButton).Field("buyAll", &EBUseSavingsButtonViewPresenter::m_BuyAllButton)
        .Call("onSavingsClicked", &EBUseSavingsButtonViewPresenter::onSavingsClicked);
    types.Add<CoinSavingsLable, RollingAmount>("CoinSavingsLable").Field("jar", &CoinSavingsLable::m_Jar);
    types.Add<GameUIController>("GameUIController")
        .Field("levelTip", &GameUIController::m_LimitLevelTip).Field("actions", &GameUIController::m_ActionButtons).Field("onState", &GameUIController::onState);
    types.Add<GameUIController>("SlotsGameUIController", [](GameUIController& bar) {
        bar.m_Rules = {.kind = FreeGameVO::Slot, .betGoesRound = true};
    });
    types.Add<GameUIController>("PokerGameUIController", [](GameUIController& bar) {
        bar.m_Rules = {.kind = FreeGameVO::Poker, .betGoesRound = true};
    });
    types.Add<GameUIView>("GameUIView")
        .Field("gameBar", &GameUIView::m_GameBar).Field("extraBar", &GameUIView::m_ExtraBar).Field("betBar", &GameUIView::m_BetBar)
        .Field("spinBar", &GameUIView::m_SpinBar).Field("auto", &GameUIView::m_Auto).Field("phaseControls", &GameUIView::m_PhaseControls).Field("dimmable", &GameUIView::m_DimmableControls);
    types.Add<ButtonBackgroundViewPresenter>("ButtonBackgroundViewPresenter")
        .Field("normal", &ButtonBackgroundViewPresenter::m_Normal).Field("extra", &ButtonBackgroundViewPresenter::m_Extra);
    types.Add<BetSelectorViewPresentor>("BetSelectorViewPresentor")
        .Field("label", &BetSelectorViewPresentor::m_CurrentBetLabel).Field("max", &BetSelectorViewPresentor::m_MaxBetButton)
        .Field("more", &BetSelectorViewPresentor::m_IncreaseButton).Field("less", &BetSelectorViewPresentor::m_DecreaseButton)
        .Call("onIncreaseBetClick", &BetSelectorViewPresentor::onIncreaseBetClick)
        .Call("onDecreaseBetClick", &BetSelectorViewPresentor::onDecreaseBetClick).Call("onMaxBetClick", &BetSelectorViewPresentor::onMaxBetClick);
    types.Add<PaidBallButton, PlayButton>("EBButtonViewPresenter")
        .Field("price", &PaidBallButton::coin_value_text).Field("priceIcons", &PaidBallButton::coin_images).Field("free", &PaidBallButton::free_texts)
        .Field("freeKey", &PaidBallButton::m_FreeLocalizationKey).Field("animators", &PaidBallButton::m_Animators)
        .Call("OnClick", &PaidBallButton::OnClick).Call("OnSavingsClicked", &PaidBallButton::OnSavingsClicked);
    types.Add<PaidBallButton, PlayButton>("MBButtonViewPresenter", [](PaidBallButton& button) { button.m_Mega = true; });
    types.Add<PlayButtonsViewManager>("PlayButtonsViewManager")
        .Field("normal", &PlayButtonsViewManager::m_NormalButtons).Field("happyHour", &PlayButtonsViewManager::m_HappyHourButtons);
    types.Add<GameMessageBar>("GameMessageBar").Field("text", &GameMessageBar::m_Text).Field("speed", &GameMessageBar::m_Speed);
}

void RegisterWins(ComponentTypes& types)
{
    types.Add<UIGameWinLabel, RollingAmount>("UIGameWinLabel").Field("nothingSound", &UIGameWinLabel::m_NothingSound);
    types.Add<UIGameMissingOneLabel, RollingAmount>("UIGameMissingOneLabel").Field("frame", &UIGameMissingOneLabel::m_Frame);
    types.Add<CollectWords>("CollectWords").Field("won", &CollectWords::m_Won).Field("nothing", &CollectWords::m_Nothing);
    types.Add<UISlotsGameWinLabel, RollingAmount>("UISlotsGameWinLabel");
    types.Add<LeaguePointsLabel, RollingAmount>("LeaguePointsLabel");
    types.Add<UIJackpot>("UIJackpot")
        .Field("amount", &UIJackpot::m_CurrentJackpotLabel).Field("art", &UIJackpot::m_Art).Field("stars", &UIJackpot::m_Stars).Field("lock", &UIJackpot::m_Lock).Field("why", &UIJackpot::m_Why)
        .Field("animator", &UIJackpot::m_JackpotAnimator).Field("effect", &UIJackpot::JackpotEffectName);
    types.Add<PopupJackpotEffect, BasicPopup>("PopupJackpotEffect")
        .Field("amount", &PopupJackpotEffect::m_AmountLable).Field("stage", &PopupJackpotEffect::m_Stage).Field("link", &PopupJackpotEffect::shareLink)
        .Call("Collect", &PopupJackpotEffect::Collect).Call("Share", &PopupJackpotEffect::Share);
    types.Add<UIGameWinBar>("UIGameWinBar").Field("coins", &UIGameWinBar::m_TextCoin).Field("league", &UIGameWinBar::m_TextLeague).Field("out", &UIGameWinBar::m_Out);
}

void RegisterBetSteps(ComponentTypes& types)
{
    types.Add<BetStepProgressBarFeaturePoint>("BetStepProgressBarFeaturePoint")
        .Field("icons", &BetStepProgressBarFeaturePoint::m_FeaturesGrid).Field("icon", &BetStepProgressBarFeaturePoint::m_Icon).Field("label", &BetStepProgressBarFeaturePoint::m_BetText);
    types.Add<BetStepProgressBarView>("BetStepProgressBarView")
        .Field("line", &BetStepProgressBarView::m_Line).Field("fill", &BetStepProgressBarView::m_Fill)
        .Field("point", &BetStepProgressBarView::m_FeaturePoint).Field("icons", &BetStepProgressBarView::m_Icons).Field("names", &BetStepProgressBarView::m_Names);
    types.Add<BetStepProgressBarController>("BetStepProgressBarController");
}

void RegisterLevels(ComponentTypes& types)
{
    types.Add<XPBar>("XPBar").Field("label", &XPBar::m_Label).Field("fill", &XPBar::fillImage).Field("percent", &XPBar::m_ShowPercent).Call("OnClick", &XPBar::OnClick);
    types.Add<LevelLabel>("LevelLabel").Field("addText", &LevelLabel::m_AddLevelText);
    types.Add<LevelUps>("LevelUps").Field("controls", &LevelUps::m_Controls).Field("effect", &LevelUps::m_Effect).Field("quiet", &LevelUps::m_Quiet);
    types.Add<MultiplayerUserBar>("MultiplayerUserBar");
    types.Add<MultiplayerClosed, BasicPopup>("MultiplayerClosed").Field("text", &MultiplayerClosed::m_Content).Call("Leave", &MultiplayerClosed::Leave);
    types.Add<LevelUpPopup>("LevelUpPopup")
        .Field("window", &LevelUpPopup::m_LevelUpWindow).Field("maxBet", &LevelUpPopup::m_MaxBet).Field("maxBetText", &LevelUpPopup::m_NexMaxBet)
        .Field("coins", &LevelUpPopup::m_LevelUpBonus).Field("coinsText", &LevelUpPopup::m_LevelUpBonusText)
        .Field("loyalty", &LevelUpPopup::m_LoyaltyPointsBonus).Field("loyaltyText", &LevelUpPopup::m_LoyaltyBonusText)
        .Field("below", &LevelUpPopup::m_Below);
    types.Add<UnlockNewGameView>("UnlockNewGameView").Field("icon", &UnlockNewGameView::m_GameIcon).Call("PlayTheGame", &UnlockNewGameView::PlayTheGame);
}

}

void RegisterGameShell(ComponentTypes& types)
{
    types.Add<GameMachine>("GameMachine")
        .Field("game", &GameMachine::m_GameID).Field("theme", &GameMachine::m_Theme).Field("help", &GameMachine::m_Help).Field("bar", &GameMachine::m_Bar).Field("isGuest", &GameMachine::m_IsGuest)
        .Field("sounds", &GameMachine::m_SoundDictionary).Field("jackpotSound", &GameMachine::JackpotAC);
    types.Add<ThemePicture>("ThemePicture").Field("picture", &ThemePicture::m_Picture);
    RegisterBarButtons(types);
    RegisterBars(types);
    RegisterWins(types);
    RegisterBetSteps(types);
    RegisterLevels(types);
}
