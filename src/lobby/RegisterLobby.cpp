#include "lobby/RegisterLobby.h"
#include "core/Localization.h"
#include "core/NotificationManager.h"
#include "core/Storage.h"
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
    types.Register<GameAssets, LobbyButtonUI>();
    types.Add<UnlockLevelTextLocalization>("UnlockLevelTextLocalization");
    types.Add<LobbyHappyHourOverlay>("LobbyHappyHourOverlay");
    types.Register<LobbyJackpotBar, MultiplayerButton, LobbyIconLoyaltyLock, UpdateRibben, WatchAdButton, LobbyMachineDownloader>();
}

void RegisterButtons(ComponentTypes& types)
{
    types.Register<LobbyUIController, LobbyClubButton, LobbyPlayer, LobbyInviteButtonViewPresenter>();
    types.Register<LobbySideBarViewPresenter, LobbyLoader>();
    types.Add<LobbyBackgroundSetter>("LobbyBackgroundSetter");
    types.Register<LobbyDynamicImagePopup>();
    types.Register<LobbyPromotionViewPresentor>();
    RegisterLobbyClicks();
}

}

void RegisterLobby(ComponentTypes& types)
{
    RegisterTiles(types);
    RegisterButtons(types);
    RegisterTutorial(types);
    NotificationManager::Instance().Set(
        "ticket", [] { return Notice{NextTicket - Storage::Instance().ServerTime, Localize("notice_ticket")}; });
    types.Register<UIGameLoadingScreen>();
    types.Add<UIGameQuickLoadingScreen>("UIGameQuickLoadingScreen");
    types.Register<HomeButton, LobbyController, LobbyTabsController, LobbyViewPresenter>();
}
