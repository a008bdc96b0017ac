#include "lobby/RegisterLobby.h"
#include "engine/ComponentTypes.h"
#include "lobby/GameAssets.h"
#include "lobby/HomeButton.h"
#include "lobby/LobbyController.h"
#include "lobby/LobbyControls.h"
#include "lobby/LobbyIconLoyaltyLock.h"
#include "lobby/LobbyMachineDownloader.h"
#include "lobby/LobbyPromotion.h"
#include "lobby/LobbySideBar.h"
#include "lobby/LobbyTabsController.h"
#include "lobby/LobbyUIController.h"
#include "lobby/MultiplayerButton.h"
#include "lobby/TileLabels.h"
#include "lobby/UIGameLoadingScreen.h"
#include "lobby/UpdateRibben.h"
#include "lobby/WatchAdButton.h"
#include "lobby/tutorial/RegisterTutorial.h"

namespace {

void RegisterTiles(ComponentTypes& types)
{
    types.Add<GameAssets>("GameAssets").Field("games", &GameAssets::m_Games).Field("overlay", &GameAssets::m_Templates);
    types.Add<LobbyButtonUI>("LobbyButtonUI")
        .Field("art", &LobbyButtonUI::m_Art).Field("title", &LobbyButtonUI::m_Name).Field("jackpot", &LobbyButtonUI::m_Prize)
        .Field("stage", &LobbyButtonUI::m_Stage).Field("figure", &LobbyButtonUI::m_Figure)
        .Field("front", &LobbyButtonUI::m_Front).Field("play", &LobbyButtonUI::m_Play).Call("OnClick", &LobbyButtonUI::OnClick);
    types.Add<UnlockLevelTextLocalization>("UnlockLevelTextLocalization");
    types.Add<LobbyHappyHourOverlay>("LobbyHappyHourOverlay");
    types.Add<LobbyJackpotBar>("LobbyJackpotBar").Field("amount", &LobbyJackpotBar::m_Amount);
    types.Add<MultiplayerButton>("MultiplayerButton")
        .Field("closed", &MultiplayerButton::m_CloseMask).Field("open", &MultiplayerButton::m_Open)
        .Field("free", &MultiplayerButton::m_Free).Field("countdown", &MultiplayerButton::m_CountDown);
    types.Add<LobbyIconLoyaltyLock>("LobbyIconLoyaltyLock")
        .Field("loyaltyLock", &LobbyIconLoyaltyLock::m_LoyaltyLock).Field("levelLock", &LobbyIconLoyaltyLock::m_LevelLock)
        .Field("unlocked", &LobbyIconLoyaltyLock::m_Unlocked).Field("icons", &LobbyIconLoyaltyLock::m_Icons)
        .Field("countdown", &LobbyIconLoyaltyLock::m_CountDown)
        .Field("infoLeft", &LobbyIconLoyaltyLock::m_InfoLeft).Field("infoRight", &LobbyIconLoyaltyLock::m_InfoRight)
        .Call("onLobbyPopupClicked", &LobbyIconLoyaltyLock::onLobbyPopupClicked).Call("onShowRibben", &LobbyIconLoyaltyLock::onShowRibben);
    types.Add<UpdateRibben>("UpdateRibben").Call("OnClick", &UpdateRibben::OnClick);
    types.Add<WatchAdButton>("WatchAdButton")
        .Field("button", &WatchAdButton::m_UnlockButton).Field("timeLeft", &WatchAdButton::m_TimeLeft).Call("OnUnlock", &WatchAdButton::OnUnlock);
    types.Add<LobbyMachineDownloader>("LobbyMachineDownloader")
        .Field("button", &LobbyMachineDownloader::m_Button).Field("progress", &LobbyMachineDownloader::m_Progress)
        .Field("bar", &LobbyMachineDownloader::m_Bar).Field("size", &LobbyMachineDownloader::m_Size).Call("OnClick", &LobbyMachineDownloader::OnClick);
}

void RegisterButtons(ComponentTypes& types)
{
    using Buttons = LobbyUIController;
    types.Add<Buttons>("LobbyUIController")
        .Field("tournaments", &Buttons::m_TournamentArena).Field("collection", &Buttons::m_CollectBtn).Field("friends", &Buttons::m_FriendBtn)
        .Field("loyalty", &Buttons::m_LoyaltyBtn).Field("clubs", &Buttons::m_ClubBtn).Field("clubState", &Buttons::m_Club)
        .Field("lottery", &Buttons::m_JogodoBtn).Field("lotteryCollect", &Buttons::m_JogodoCollectBtn).Field("lotteryDot", &Buttons::m_RedPoint)
        .Field("goldTournament", &Buttons::m_GoldTournamentNotice).Field("onGuest", &Buttons::OnGuestLogin).Field("onGoogle", &Buttons::OnGoogleLogin)
        .Call("OpenPopup", &Buttons::OpenPopup);
    types.Add<LobbyClubButton>("LobbyClubButton")
        .Field("animator", &LobbyClubButton::m_ClubAnimator).Field("season", &LobbyClubButton::m_LiveEffect).Call("OnUnLock", &LobbyClubButton::OnUnLock);
    types.Add<LobbyPlayer>("LobbyPlayer")
        .Field("title", &LobbyPlayer::m_Name).Field("level", &LobbyPlayer::m_Level).Field("progress", &LobbyPlayer::m_Progress);
    types.Add<LobbyInviteButtonViewPresenter>("LobbyInviteButtonViewPresenter").Field("badge", &LobbyInviteButtonViewPresenter::m_RewardNotification);
    using Side = LobbySideBarViewPresenter;
    types.Add<Side>("LobbySideBarViewPresenter")
        .Field("sideBar", &Side::m_SideBar).Field("block", &Side::m_BlockClick).Field("width", &Side::m_Width)
        .Field("survey", &Side::m_SurveyButton).Field("surveyCount", &Side::m_ReminderCount)
        .Field("support", &Side::m_Support).Field("supportLock", &Side::m_SupportLock)
        .Call("Toggle", &Side::Toggle).Call("OnSurveyClicked", &Side::OnSurveyClicked)
        .Call("OnZendeskClicked", &Side::OnZendeskClicked).Call("OnSupportClicked", &Side::OnSupportClicked);
    types.Add<LobbyLoader>("LobbyLoader").Field("bar", &LobbyLoader::m_Bar);
    types.Add<LobbyBackgroundSetter>("LobbyBackgroundSetter");
    types.Add<LobbyDynamicImagePopup>("LobbyDynamicImagePopup")
        .Field("picture", &LobbyDynamicImagePopup::m_Picture).Field("loyaltyLock", &LobbyDynamicImagePopup::m_LoyaltyLock).Call("OnClick", &LobbyDynamicImagePopup::OnClick);
    using Strip = LobbyPromotionViewPresentor;
    types.Add<Strip>("LobbyPromotionViewPresentor")
        .Field("placeHolder", &Strip::PromotionPlaceHolder).Field("newUser", &Strip::m_NewUserShow).Field("banners", &Strip::LobbyPromotionPosition)
        .Field("banner", &Strip::m_Banner).Field("pages", &Strip::m_ScrollSnap).Call("Animate", &Strip::Animate);
    RegisterLobbyClicks();
}

}

void RegisterLobby(ComponentTypes& types)
{
    RegisterTiles(types);
    RegisterButtons(types);
    RegisterTutorial(types);
    using Loading = UIGameLoadingScreen;
    types.Add<Loading, BasicPopup>("UIGameLoadingScreen")
        .Field("progress", &Loading::m_ProgressBar).Field("icon", &Loading::m_GameIcon).Field("title", &Loading::m_GameName)
        .Field("home", &Loading::m_HomeBtn).Field("loadingMusic", &Loading::m_LoadingMusic).Field("gameMusic", &Loading::m_GameMusic);
    types.Add<UIGameQuickLoadingScreen>("UIGameQuickLoadingScreen");
    types.Add<HomeButton>("HomeButton").Field("asksIn", &HomeButton::m_AsksIn).Call("OnHomeClick", &HomeButton::OnHomeClick);
    types.Add<LobbyController>("LobbyController").Field("tabs", &LobbyController::m_Tabs).Field("loading", &LobbyController::m_Loading);
    types.Add<LobbyTabsController>("LobbyTabsController").Field("tabs", &LobbyTabsController::m_Tabs);
    types.Add<LobbyViewPresenter>("LobbyViewPresenter")
        .Field("type", &LobbyViewPresenter::LobbyType).Field("content", &LobbyViewPresenter::m_Content)
        .Field("dots", &LobbyViewPresenter::m_Dots).Field("page", &LobbyViewPresenter::m_Page).Field("tile", &LobbyViewPresenter::m_Tile)
        .Field("wideTile", &LobbyViewPresenter::m_WideTile).Field("highTile", &LobbyViewPresenter::m_HighTile).Call("Arrange", &LobbyViewPresenter::Arrange);
}
