#pragma once
#include "backend/BonusEvents.h"
#include "backend/CallEvents.h"
#include "backend/FriendEvents.h"
#include "backend/LevelEvents.h"
#include "backend/SignInEvents.h"
#include "core/events/Line.h"
#include "core/events/LowBalance.h"
#include "core/events/Views.h"
#include "engine/Component.h"
#include "gameserver/TournamentEvents.h"
#include "lobby/LobbyEvents.h"
#include "shop/ShopWindowEvents.h"
#include "social/SettingsEvents.h"

// Opens popups for what waits for the player when he enters the lobby, and for what can happen anywhere: lost and slow connections, a
// blocked account, too few coins.
class PopupSocialHandler final : public Component {
public:
    void Start() override;

private:
    void OnLoadView(const events::UILoadViewEvent& event);
    void OnEnterGame(const events::UIEnterGame& event);
    void OnShopClose(const events::UIShopClose&);
    void OnShopState(const events::ShopStateEvent&);
    void OnClubChat(const events::UIOnOpenClubChatView&);
    void OnAdvertClosed(const events::OnISInterstitialAdClosedEvent&);
    void OnPendingRound(const events::SocialPendingRoundFoundEvent&);
    void OnTournamentEnd(const events::ServerTournamentEndEvent& event);

    template<class E> void ShowLoader(const E&);
    template<class E> void HideLoader(const E&);
    void OnLost(const events::ServerConnectionLostEvent& event);
    void OnLogout(const events::ServerStartLogoutEvent&);
    void OnBlocked(const events::SocialUserBlockedEvent&);
    void OnLowBalance(const events::UILowBalanceSpinEvent& event);
    void OnLevelUp(const events::SocialLevelUpEvent&);
    void OnLoyalty(const events::SocialUserLoyaltyLevelUpEvent& event);
    void OnGifts(const events::SocialCheckUserGiftsEvent& event);

    bool m_IsEnterLobby = false;
    bool m_AfterInterstitialAds = false; // offers that follow an advert are still to be shown
};
