#include "social/PopupSocialHandler.h"
#include "account/Support.h"
#include "backend/SocialImpl.h"
#include "bonuses/LoyaltyLevelupPopup.h"
#include "core/EffectManager.h"
#include "core/MusicMixer.h"
#include "core/QA.h"
#include "core/SceneUtils.h"
#include "core/SoundManager.h"
#include "gameserver/LineEvents.h"
#include "social/LobbySteps.h"
#include "social/SmallPopups.h"
#include "ui/LobbyEntry.h"
#include "ui/Offers.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"

namespace {

constexpr const char* Loader = "effect_loader";

void HideLoader() { EffectManager::Instance().removeByName(Loader); }

// What a player who can't pay is led to: a bonus that is due, else the shop.
void OpenWayOut(bool chips)
{
    const Offers& offers = Offers::Instance();
    if (!chips && offers.OpenBonus && offers.OpenBonus()) return;
    if (offers.OpenShop) offers.OpenShop(chips);
    else ShowMessage(chips ? "out_of_chips" : "out_of_coins");
}

// Asks every few levels, and more often at high levels.
bool IsEligibleForRateUs(int level)
{
    int every = level <= 200 ? 10 : level <= 600 ? 8 : 5;
    return !StoredValue<bool>("rated") && level % every == 0;
}

}

void PopupSocialHandler::Start()
{
    Events& events = Events::Instance();
    events.AddListener(*this, &PopupSocialHandler::OnLoadView);
    events.AddListener(*this, &PopupSocialHandler::OnEnterGame);
    events.AddListener(*this, &PopupSocialHandler::OnShopClose);
    events.AddListener(*this, &PopupSocialHandler::OnShopState);
    events.AddListener(*this, &PopupSocialHandler::OnClubChat);
    events.AddListener(*this, &PopupSocialHandler::OnAdvertClosed);
    events.AddListener(*this, &PopupSocialHandler::OnPendingRound);
    events.AddListener(*this, &PopupSocialHandler::OnTournamentEnd);

    events.AddListener(*this, &PopupSocialHandler::ShowLoader<events::ServerDelayEvent>);
    events.AddListener(*this, &PopupSocialHandler::ShowLoader<events::SocialDelayEvent>);
    events.AddListener(*this, &PopupSocialHandler::ShowLoader<events::ServerConnectionRetryEvent>);
    events.AddListener(*this, &PopupSocialHandler::HideLoader<events::SocialResponseEvent>);
    events.AddListener(*this, &PopupSocialHandler::HideLoader<events::ServerResponseEvent>);
    events.AddListener(*this, &PopupSocialHandler::HideLoader<events::ServerConnectionResumeEvent>);
    // The player has left before the answer came.
    events.AddListener(*this, &PopupSocialHandler::HideLoader<events::ServerDisconnectEvent>);
    events.AddListener(*this, &PopupSocialHandler::OnLost);
    events.AddListener(*this, &PopupSocialHandler::OnLogout);
    events.AddListener(*this, &PopupSocialHandler::OnBlocked);
    events.AddListener(*this, &PopupSocialHandler::OnLowBalance);
    events.AddListener(*this, &PopupSocialHandler::OnLevelUp);
    events.AddListener(*this, &PopupSocialHandler::OnLoyalty);
    events.AddListener(*this, &PopupSocialHandler::OnGifts);
}

// In the lobby

void PopupSocialHandler::OnLoadView(const events::UILoadViewEvent& event)
{
    m_IsEnterLobby = event.view == SocialEngine::VIEW_LOBBY;
    if (!m_IsEnterLobby) return;
    bool signedIn = event.last_view == SocialEngine::VIEW_LOGIN;
    QA::Log("onLobbyEnter: " + ReadLoginData("is_new").Text());
    if (signedIn) LoadDownloadedTexts();
    if (Storage::Instance().isDuplicate) {
        PopupManager::Instance().Open({.popup = "popup_duplicate", .backgroundClose = false, .force = true});
        return;
    }
    SoundManager::Instance().StopMusic();
    MusicMixer::Instance().RequestMusic(MusicRequest::MusicOf("lobby"));
    LobbyEntry::Instance().Run(signedIn);
}

void PopupSocialHandler::OnPendingRound(const events::SocialPendingRoundFoundEvent&)
{
    if (m_IsEnterLobby) LobbyEntry::Instance().RunStep("pending rounds");
}

// A prize waits at the backend. A player in a game finds it when he comes back to the lobby.
void PopupSocialHandler::OnTournamentEnd(const events::ServerTournamentEndEvent& event)
{
    if (event.pending_round_id > 0 && m_IsEnterLobby) LobbyEntry::Instance().RunStep("claims");
}

void PopupSocialHandler::OnShopState(const events::ShopStateEvent&)
{
    if (m_IsEnterLobby) LobbyEntry::Instance().RunStep("personal offers");
}

// Elsewhere

void PopupSocialHandler::OnEnterGame(const events::UIEnterGame& event)
{
    m_IsEnterLobby = false;
    Offers::Instance().Show(eTriggerType::enter_game_id, event.game_id);
    if (std::exchange(m_AfterInterstitialAds, false)) Offers::Instance().Show(eTriggerType::after_interstitial_ads);
}

void PopupSocialHandler::OnShopClose(const events::UIShopClose&) { Offers::Instance().Show(eTriggerType::exit_bank); }
void PopupSocialHandler::OnClubChat(const events::UIOnOpenClubChatView&) { Offers::Instance().Show(eTriggerType::enter_club); }

void PopupSocialHandler::OnAdvertClosed(const events::OnISInterstitialAdClosedEvent&)
{
    m_AfterInterstitialAds = true;
    if (!m_IsEnterLobby) Offers::Instance().Show(eTriggerType::after_interstitial_ads);
}

void PopupSocialHandler::OnLevelUp(const events::SocialLevelUpEvent&)
{
    const Storage& storage = Storage::Instance();
    if (storage.IsOpenRate && IsEligibleForRateUs(storage.Level))
        PopupManager::Instance().Open({.popup = "popup_rate_up", .backgroundClose = false, .act = Act::News});
}

void PopupSocialHandler::OnLoyalty(const events::SocialUserLoyaltyLevelUpEvent& event)
{
    auto* popup = PopupManager::Instance().Open<LoyaltyLevelupPopup>(
        {.popup = "popup_loyalty_levelup", .name = "popup_loyalty_levelup-PopupSocialHandler", .act = Act::Level});
    if (popup) popup->SetUpPopup(event.level_before, event.level_after);
}

void PopupSocialHandler::OnGifts(const events::SocialCheckUserGiftsEvent& event)
{
    constexpr const char* Name = "Gift_receive_dialog-PopupSocialHandler";
    auto& popups = PopupManager::Instance();
    if (popups.HasPopup(Name)) return;
    if (auto* popup = popups.Open<ReceiveGiftsPopup>({.popup = "popup_receive_gifts", .name = Name, .act = Act::News}))
        popup->Show(event.FriendAmountWhoSentGifts, event.SenderName, event.CoinsGotten);
}

void PopupSocialHandler::OnLowBalance(const events::UILowBalanceSpinEvent& event)
{
    PopupManager::Instance().GiveWay(); // the bet may have come from a button in a popup, which must not cover the offers
    const Offers& offers = Offers::Instance();
    const bool chips = event.m_Type == "chip", wantsThing = !event.m_Type.empty();
    using enum eTriggerType;
    eTriggerType trigger = chips ? out_of_chips_game_id : event.m_Action == "extra_ball" ? eb_out_of_coins_game_id : out_of_coins_game_id;
    if (!wantsThing || !offers.Show(trigger, event.m_GameId, Offers::LowBalance)) OpenWayOut(chips);
    if (wantsThing && !chips && offers.OpenVideo) offers.OpenVideo(AdsConfigVO::EAdsTrigger::ooc, {});
    if (wantsThing) offers.Show(trigger, TriggerSet::AnyGame, Offers::JustPigBank);
}

// Lines and accounts

template<class E> void PopupSocialHandler::ShowLoader(const E&)
{
    ::HideLoader();
    EffectManager::Instance().AddEffect(Loader);
}

template<class E> void PopupSocialHandler::HideLoader(const E&) { ::HideLoader(); }

void PopupSocialHandler::OnLost(const events::ServerConnectionLostEvent& event)
{
    PopupManager::Instance().closeAll();
    EffectManager::Instance().removeAll(); // nobody waits any more
    const char* why = "connection_error";
    if (event.error == "game_locked") why = "game_locked"; // the server's word for a game above the player's level
    if (event.error == "no session") why = "other_device";
    ShowMessage(why, [inGame = event.is_game_play] {
        if (inGame) SocialEngine::Instance().loadView(SocialEngine::VIEW_LOBBY);
        else SceneUtils::LoadScene(0);
    });
}

void PopupSocialHandler::OnLogout(const events::ServerStartLogoutEvent&)
{
    PopupManager::Instance().closeAll();
    ShowMessage("logout");
}

void PopupSocialHandler::OnBlocked(const events::SocialUserBlockedEvent&)
{
    ShowMessage("blocked", [mail = SupportMail()] { WriteToSupport(mail); });
    Storage::Instance().Clean(); // nobody reads the data of a blocked account
}
