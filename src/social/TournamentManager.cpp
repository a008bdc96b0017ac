#include "social/TournamentManager.h"
#include "account/PendingRoundPopup.h"
#include "backend/SocialImpl.h"
#include "core/Localization.h"
#include "core/SocialEngine.h"
#include "core/Storage.h"
#include "core/Utils.h"
#include "engine/Clock.h"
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

std::optional<TournamentData::Player> TournamentManager::Race::Me() const { return data->IsRunning ? data->Me() : std::nullopt; }

TournamentManager::Race* TournamentManager::Find(int id)
{
    auto found = id ? std::ranges::find(m_Races, id, [](const Race& race) { return race.data->ID; }) : m_Races.begin();
    return found == m_Races.end() ? nullptr : &*found;
}

void TournamentManager::Take(Race race)
{
    const int game = OpenGame::Game() ? OpenGame::Game()->GameID() : 0;
    if (std::exchange(m_GameID, game) != game) m_Races.clear();
    const TournamentData& data = *race.data;
    const double now = Storage::Instance().ServerTime;
    race.moment = now + (data.IsRunning ? double(data.Duration) : double(data.StartSeconds));
    if (data.IsGolden && !data.IsRunning) RememberGoldTournament(race.moment, race.moment + data.Duration);
    else if (data.IsGolden) { // only its end is told now: if it's the known one, that has its start
        auto known = GoldTournament();
        if (!known || std::abs(known->second - race.moment) > Exact) RememberGoldTournament(now, race.moment);
    }
    if (Race* known = Find(data.ID)) *known = std::move(race);
    else m_Races.push_back(std::move(race));
    std::ranges::stable_sort(m_Races, {}, [](const Race& each) { return std::pair(!each.data->IsRunning, each.moment); });
    onChange.Tell(*this);
}

void TournamentManager::Drop(int id)
{
    if (const Race* race = Find(id)) m_Races.erase(m_Races.begin() + (race - m_Races.data()));
    onChange.Tell(*this);
}

template<class E> void TournamentManager::OnTournament(const E& event)
{
    if (event.eligible) Take({.data = event.tournamentData, .staked = event.currentTreshold, .threshold = event.threshold});
    else Drop(event.tournamentData->ID); // the player can't take part, perhaps since his level has changed
}

void TournamentManager::OnUpdate(const ServerTournamentUpdateEvent& event)
{
    Race* race = Find(event.tournamentData->ID);
    if (!race) return;
    auto data = std::make_shared<TournamentData>(*race->data);
    data->UpdateUserList(*event.tournamentData);
    race->data = std::move(data);
    onChange.Tell(*this);
}

// The answer may tell the whole tournament, or only that he takes part.
void TournamentManager::OnJoined(const ServerJoinTournament& event)
{
    if (!event.result) return;
    const TournamentData& told = *event.tournamentData;
    Race* known = Find(told.ID);
    const bool isWhole = told.Duration > 0;
    if (!known && !isWhole) return;
    auto data = std::make_shared<TournamentData>(isWhole ? told : *known->data);
    data->UpdateUserList(told);
    data->IsJoined = true;
    Race joined = known ? *known : Race();
    joined.data = std::move(data);
    if (isWhole) return Take(std::move(joined));
    *known = std::move(joined);
    onChange.Tell(*this);
}

void TournamentManager::OnStaked(const ServerTournamentChargeEvent& event)
{
    Race* race = Find(event.tourId);
    if (!race) return;
    race->staked = event.currentTreshold;
    race->threshold = event.threshold;
    onChange.Tell(*this);
}

// Who isn't told of at the end keeps the place that he had. A prize of unknown size is told in the lobby.
void TournamentManager::OnEnd(const ServerTournamentEndEvent& event)
{
    const TournamentData& ended = *event.tournamentData;
    const Race* race = Find(ended.ID);
    auto me = ended.Me();
    if (!me && race) me = race->Me();
    const bool waits = event.pending_round_id > 0;
    if (me && (waits ? me->Prize > 0 : me->Rank > 0))
        m_Ended = TournamentHistory{.Name = event.tournamentName,
            .PendingRoundID = std::to_string(event.pending_round_id),
            .Rank = me->Rank,
            .GameIDs = {},
            .Prize = waits ? double(me->Prize) : 0};
    Drop(ended.ID);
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
        if (!std::exchange(m_Races, {}).empty()) onChange.Tell(*this);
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
    if (before <= 0 || level <= before || !game || game->GameID() != m_GameID) return;
    for (const Race& race : std::vector(m_Races)) Events::Instance().Raise(UpdateTournamentOnUserLevelUp(race.data));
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
    const LobbyButtonVO* where = LobbyModel::Find(reminder.GameID);
    const bool here = game && (game->GameID() == reminder.GameID || std::ranges::count(reminder.GameIDs, game->GameID()) > 0);
    if (over || !where || !where->IsOpen() || here) return; // a video may have opened the game for a while only
    ShowMessage("tournament_reminder", [id = where->id] {
        if (const LobbyButtonVO* tile = LobbyModel::Find(id)) GoToGame(*tile);
    }, {reminder.Name});
}
