#include "social/TournamentManager.h"
#include "account/PendingRoundPopup.h"
#include "backend/SocialImpl.h"
#include "core/Localization.h"
#include "core/SocialEngine.h"
#include "core/Storage.h"
#include "core/Utils.h"
#include "engine/Clock.h"
#include "gameserver/ServerLine.h"
#include "gameshell/OpenGame.h"
#include "models/LobbyModel.h"
#include "social/TournamentArena.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"
#include <algorithm>
#include <cmath>

using namespace events;

namespace {

constexpr float Exact = 70; // seconds by which times may differ, as the device keeps them less exactly than the server tells them

bool IsSame(const TournamentReminder& a, const TournamentReminder& b)
{
    return a.Name == b.Name && a.GameID == b.GameID && std::abs(a.StartTimestamp - b.StartTimestamp) < Exact;
}

}

void TournamentManager::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &TournamentManager::OnTournament<ServerTournamentOnLogin>);
    bus.AddListener(*this, &TournamentManager::OnTournament<ServerTournamentPreEvent>);
    bus.AddListener(*this, &TournamentManager::OnTournament<ServerTournamentStartEvent>);
    bus.AddListener(*this, &TournamentManager::OnTournament<ServerTournamentUserLevelUp>);
    bus.AddListener(*this, &TournamentManager::OnUpdate);
    bus.AddListener(*this, &TournamentManager::OnJoined);
    bus.AddListener(*this, &TournamentManager::OnStaked);
    bus.AddListener(*this, &TournamentManager::OnEnd);
    bus.AddListener(*this, &TournamentManager::OnArena);
    bus.AddListener(*this, &TournamentManager::OnLevel);
    bus.AddListener(*this, &TournamentManager::OnLogin);
    bus.AddListener(*this, &TournamentManager::OnLogout);
}

const TournamentData::Player* TournamentManager::Me() const
{
    if (!m_Current || !m_Current->IsRunning) return nullptr;
    auto me = std::ranges::find_if(m_Current->Players, &TournamentData::Player::IsMe);
    return me == m_Current->Players.end() ? nullptr : &*me;
}

void TournamentManager::Take(const std::shared_ptr<const TournamentData>& data)
{
    if (!data) return;
    const double now = Storage::Instance().ServerTime;
    m_Current = data;
    m_GameID = OpenGame::Game() ? OpenGame::Game()->GameID() : 0;
    m_Moment = now + (data->IsRunning ? double(data->Duration) : double(data->StartSeconds));
    if (data->IsGolden) RememberGoldTournament(data->IsRunning ? now : m_Moment, data->IsRunning ? m_Moment : m_Moment + data->Duration);
    onChange.Tell(*this);
}

template<class E> void TournamentManager::OnTournament(const E& event)
{
    if (!event.eligible) { // the player can't take part, perhaps since his level has changed
        if (m_Current && m_Current->ID == event.tournamentData->ID) Drop();
        return;
    }
    m_Staked = event.currentTreshold;
    m_Threshold = event.threshold;
    Take(event.tournamentData);
}

void TournamentManager::OnUpdate(const ServerTournamentUpdateEvent& event)
{
    if (!m_Current) return;
    auto data = std::make_shared<TournamentData>(*m_Current);
    data->UpdateUserList(*event.tournamentData);
    m_Current = std::move(data);
    onChange.Tell(*this);
}

void TournamentManager::OnJoined(const ServerJoinTournament& event)
{
    if (event.result) Take(event.tournamentData);
}

void TournamentManager::OnStaked(const ServerTournamentChargeEvent& event)
{
    m_Staked = event.currentTreshold;
    m_Threshold = event.threshold;
    onChange.Tell(*this);
}

void TournamentManager::OnEnd(const ServerTournamentEndEvent& event)
{
    const auto& players = event.tournamentData->Players;
    auto told = std::ranges::find_if(players, &TournamentData::Player::IsMe);
    const TournamentData::Player* me = told == players.end() ? Me() : &*told;
    if (me && me->Rank > 0)
        m_Ended = TournamentHistory{.Name = event.tournamentName,
            .PendingRoundID = std::to_string(event.pending_round_id),
            .Rank = me->Rank,
            .GameIDs = {},
            .Prize = event.pending_round_id > 0 ? double(me->Prize) : 0};
    Drop();
}

void TournamentManager::Drop()
{
    m_Current.reset();
    onChange.Tell(*this);
}

void TournamentManager::Forget(const std::string& pendingRound)
{
    if (m_Ended && m_Ended->PendingRoundID == pendingRound) m_Ended.reset();
}

// The end is told between two rounds. Players who have left the machine by then find their prize in the lobby.
void TournamentManager::Update()
{
    const IGame* game = OpenGame::Game();
    Remind();
    if (!game) {
        if (m_Current) Drop();
        m_Ended.reset();
    } else if (m_Ended && game->Status().IsOver() && !PopupManager::Instance().HasPopup())
        TellEnd(*std::exchange(m_Ended, std::nullopt), game->GameID());
}

void TournamentManager::TellEnd(const TournamentHistory& ended, int gameID)
{
    auto& popups = PopupManager::Instance();
    const std::string place = Utils::FormatAddOrdinal(ended.Rank);
    if (ended.Waits()) {
        if (auto* popup = popups.Open<PendingRoundPopup>({.popup = "popup_tournament_prize", .act = Act::News}))
            popup->InitPendingRoundPopup(
                gameID, ended.Prize, ended.PendingRoundID, Localize("tournament_prize_place", {ended.Name, place}));
    } else if (auto* popup = popups.Open<TextPopup>({.popup = "popup_tournament_over", .act = Act::News}))
        popup->SetupBox(place, Localize("tournament_over_text", {ended.Name}), Localize("continue"));
}

void TournamentManager::OnArena(const UILoadTournamentArena& event)
{
    const auto& first = SocialImpl::Instance().GetUserVO().ShowTournamentInfo;
    if (first) PopupManager::Instance().Open({.popup = "popup_tournament_info"});
    first = false;
    auto* popup = PopupManager::Instance().Open<TournamentArena>({.popup = "popup_tournament_arena"});
    if (popup) popup->m_Tab = event.tabIndex;
}

// Prizes depend on the player's level, so the server is asked for the new ones.
void TournamentManager::OnLevel(const UIUpdateLevel& event)
{
    const int level = event.level, before = std::exchange(m_Level, level);
    const IGame* game = OpenGame::Game();
    if (before > 0 && level > before && m_Current && game && game->GameID() == m_GameID)
        Events::Instance().Raise(UpdateTournamentOnUserLevelUp(m_Current));
}

// Reminders

void TournamentManager::OnLogin(const SocialLoginEvent&)
{
    if (m_Reminders.empty()) m_Reminders = LoadTournamentReminders();
    SaveTournamentReminders(m_Reminders);
}

bool TournamentManager::IsMarked(const TournamentReminder& reminder) const
{
    return std::ranges::any_of(m_Reminders, [&](const TournamentReminder& each) { return IsSame(each, reminder); });
}

void TournamentManager::Mark(const TournamentReminder& reminder, bool on)
{
    std::erase_if(m_Reminders, [&](const TournamentReminder& each) { return IsSame(each, reminder); });
    if (on) m_Reminders.push_back(reminder);
    SaveTournamentReminders(m_Reminders);
}

const TournamentReminder* TournamentManager::NextReminder() const
{
    auto next = std::ranges::min_element(m_Reminders, {}, &TournamentReminder::StartTimestamp);
    return next == m_Reminders.end() ? nullptr : &*next;
}

// In the lobby or between two rounds, when nothing else is in front. The machine's own sign tells players who are there already.
void TournamentManager::Remind()
{
    const TournamentReminder* next = NextReminder();
    if (!next || next->StartTimestamp - app().clock.Real() > RemindAhead) return;
    const IGame* game = OpenGame::Game();
    auto& engine = SocialEngine::Instance();
    const bool free = game ? game->Status().IsOver() : engine.getCurrentViewName() == SocialEngine::VIEW_LOBBY,
               over = next->StartTimestamp < app().clock.Real();
    if (!over && (!free || PopupManager::Instance().HasPopup())) return;
    TournamentReminder reminder = *next;
    Mark(reminder, false);
    auto* lobby = SocialImpl::Instance().Get<LobbyModel>();
    const LobbyButtonVO* where = lobby ? lobby->Find(reminder.GameID) : nullptr;
    if (over || !where || (game && game->GameID() == where->id)) return;
    ShowMessage("tournament_reminder", [name = where->ReferenceID, id = where->id] {
        if (OpenGame::Game()) ServerLine::Leave();
        SocialEngine::Instance().LoadGameView(name, id);
    }, {reminder.Name});
}
