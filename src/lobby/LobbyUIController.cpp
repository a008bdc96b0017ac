#include "lobby/LobbyUIController.h"
#include "backend/SocialImpl.h"
#include "core/AssetBundleManager.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "gameserver/TournamentData.h"
#include "lobby/LobbyEvents.h"
#include "models/TutorialManager.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"

namespace {

constexpr const char* ClubView = "club_system_2";

// Without a template in the program or on the server, the view is still being built.
bool CanOpen(const std::string& view)
{
    if (SocialEngine::Instance().IsViewPrefabExist(view) || AssetBundleManager::Instance().Find(view)) return true;
    ShowMessage("not_yet");
    return false;
}

}

void LobbyUIController::Register(ComponentTypes& types)
{
    types.Add<LobbyUIController>("LobbyUIController")
        .Field("tournaments", &LobbyUIController::m_TournamentArena)
        .Field("collection", &LobbyUIController::m_CollectBtn)
        .Field("friends", &LobbyUIController::m_FriendBtn)
        .Field("loyalty", &LobbyUIController::m_LoyaltyBtn)
        .Field("clubs", &LobbyUIController::m_ClubBtn)
        .Field("clubState", &LobbyUIController::m_Club)
        .Field("lottery", &LobbyUIController::m_JogodoBtn)
        .Field("lotteryCollect", &LobbyUIController::m_JogodoCollectBtn)
        .Field("lotteryDot", &LobbyUIController::m_RedPoint)
        .Field("goldTournament", &LobbyUIController::m_GoldTournamentNotice)
        .Field("onGuest", &LobbyUIController::OnGuestLogin)
        .Field("onGoogle", &LobbyUIController::OnGoogleLogin)
        .Call("OpenPopup", &LobbyUIController::OpenPopup);
}

void LobbyUIController::Start()
{
    eSocialEnvType way = Storage::Instance().LoginPlatform;
    if (way == eSocialEnvType::GoogleImpl) OnGoogleLogin.Tell(*this);
    if (way == eSocialEnvType::GuestImpl) OnGuestLogin.Tell(*this);

    using Type = TutorialManager::TutorialType;
    auto lock = [](Type type, const Ref<Button>& button, bool isTiled) {
        if (button) TutorialManager::Instance().LockSystem(type, button->object(), isTiled);
    };
    lock(Type::tournament_system, m_TournamentArena, false);
    lock(Type::collect_system, m_CollectBtn, false);
    lock(Type::friend_system, m_FriendBtn, false);
    lock(Type::loyalty_system, m_LoyaltyBtn, false);
    if (m_TournamentArena) m_TournamentArena->onClick.Add(*this, &LobbyUIController::TournamentOnClick);
    if (m_Club && m_Club->Init()) {
        if (m_ClubBtn) m_ClubBtn->onClick.Add(*this, &LobbyUIController::ClubBtnOnClick);
        for (const auto& button : {m_JogodoBtn, m_JogodoCollectBtn})
            if (button) button->onClick.Add(*this, &LobbyUIController::JogodoBtnOnClick);
        lock(Type::club_system, m_ClubBtn, true);
    }
    Events::Instance().AddListener(*this, &LobbyUIController::OnArena);
    Events::Instance().AddListener(*this, &LobbyUIController::OnDisconnect);
    Events::Instance().AddListener(*this, &LobbyUIController::OnTickets);
}

void LobbyUIController::Update()
{
    if (!m_GoldTournamentNotice) return;
    bool locked = !TutorialManager::Instance().IsFinish(TutorialManager::tournament_system); // the lock is shown in the same place
    auto gold = locked ? std::nullopt : GoldTournament();
    m_GoldTournamentNotice->SetActive(gold.has_value());
    auto* text = gold ? m_GoldTournamentNotice->GetBelow<Text>() : nullptr;
    if (!text) return;
    text->SetText(Utils::FormatGoldenTournamentDay(gold->first) + " - " + Utils::FormatGoldenTournamentDay(gold->second));
}

void LobbyUIController::TournamentOnClick()
{
    if (m_TournamentArena) m_TournamentArena->SetInteractable(false);
    Events::Instance().Raise(events::UILoadTournamentArena());
}

void LobbyUIController::OnArena(const events::ServerResponseTournamentArena&)
{
    if (m_TournamentArena) m_TournamentArena->SetInteractable(true);
}

void LobbyUIController::OnDisconnect(const events::ServerDisconnectEvent& event)
{
    if (event.isLobby && m_TournamentArena) m_TournamentArena->SetInteractable(true);
}

void LobbyUIController::ClubBtnOnClick()
{
    if (CanOpen(ClubView)) SocialEngine::Instance().LoadClubView("");
}
void LobbyUIController::JogodoBtnOnClick()
{
    if (CanOpen(SocialEngine::Instance().m_JogodoView)) SocialEngine::Instance().LoadJogodoView("");
}

void LobbyUIController::OpenPopup(std::string name)
{
    PopupManager::Instance().OpenFromBundle({.popup = std::move(name)}, [](BasicPopup* popup) {
        if (!popup) ShowMessage("not_yet");
    });
}

// Tickets of the animal lottery

void LobbyUIController::OnTickets(const events::CallUpdateUserTicketEvent& event)
{
    bool collect = event.m_Available_ticket_milliseconds < 1;
    NextTicket = Storage::Instance().ServerTime + double(event.m_Available_ticket_milliseconds) / 1000;
    if (m_JogodoBtn) m_JogodoBtn->object().SetActive(!collect);
    if (m_JogodoCollectBtn) m_JogodoCollectBtn->object().SetActive(collect);
    if (m_RedPoint) m_RedPoint->SetActive(!collect && (event.m_Available_wheel || event.m_Available_bet || event.m_Available_bonus));
}
