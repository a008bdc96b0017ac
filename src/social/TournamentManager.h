#pragma once
#include "core/Manager.h"
#include "core/events/Session.h"
#include "engine/Signal.h"
#include "gameserver/TournamentData.h"
#include "gameserver/TournamentEvents.h"
#include "gameshell/LevelEvents.h"
#include "lobby/LobbyEvents.h"
#include "social/TournamentReminders.h"
#include <optional>

// Knows the tournaments at the open machine, opens the popup with all tournaments, and reminds of them.
class TournamentManager final : public Manager<TournamentManager> {
public:
    static constexpr const char* ObjectName = "Tournaments";

    struct Race {
        std::shared_ptr<const TournamentData> data;
        double moment = 0;                                // when it ends, or starts, on the server's clock
        double staked = 0, threshold = 0;                 // what the player has bet, and must bet until his wins count
        std::optional<TournamentData::Player> Me() const; // none while his wins don't count yet
        double ToStake() const { return std::max(0.0, threshold - staked); }
        bool CanJoin() const { return data->IsOpt && !data->IsJoined; }
    };
    // The one that is shown: of several the one that runs, and ends or starts first. Null when there is none now or soon.
    const Race* Current() const { return m_Races.empty() ? nullptr : &m_Races.front(); }

    // Reminds the player before a tournament begins, also after a restart.
    static constexpr int RemindAhead = 90; // seconds
    void Mark(const TournamentReminder& reminder, bool on);
    bool IsMarked(const TournamentReminder& reminder) const;
    const TournamentReminder* NextReminder() const; // null when no tournament is marked

    void Forget(const std::string& pendingRound); // call it when the prize was collected elsewhere

    void Awake() override;
    void Update() override;
    void OnDestroy() override { SaveTournamentReminders(m_Reminders); }

    Signal<> onChange;

private:
    template<class E> void OnTournament(const E& event); // a tournament is announced, or runs
    void OnUpdate(const events::ServerTournamentUpdateEvent& event);
    void OnJoined(const events::ServerJoinTournament& event);
    void OnStaked(const events::ServerTournamentChargeEvent& event);
    void OnEnd(const events::ServerTournamentEndEvent& event);
    void OnArena(const events::UILoadTournamentArena& event);
    void OnLevel(const events::UIUpdateLevel& event);
    void OnLogin(const events::SocialLoginEvent&);
    void OnLogout(const events::ServerLogoutEvent&) { m_Reminders.clear(); }
    void Remind();
    void TellEnd(const TournamentHistory& ended, int gameID);
    Race* Find(int id); // 0: the one that is shown, as the server names none
    void Take(Race race);
    void Drop(int id);

    std::vector<TournamentReminder> m_Reminders;
    std::vector<Race> m_Races;                // at the machine m_GameID, the one that is shown first
    std::optional<TournamentHistory> m_Ended; // the player hears of it once his round is over
    int m_GameID = 0, m_Level = 0;            // m_Level: the player's
};
