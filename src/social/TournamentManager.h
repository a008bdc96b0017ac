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

// Knows the tournament at the open machine, opens the popup with all tournaments, and reminds of them.
class TournamentManager final : public Manager<TournamentManager> {
public:
    static constexpr const char* ObjectName = "Tournaments";

    const TournamentData* Current() const { return m_Current.get(); }        // null when there is none now or soon
    const TournamentData::Player* Me() const;                                // null while the player's wins don't count yet
    double Moment() const { return m_Moment; }                               // when the tournament ends, or starts, on the server's clock
    double ToStake() const { return std::max(0.0, m_Threshold - m_Staked); } // what the player must still bet until his wins count
    bool CanJoin() const { return m_Current && m_Current->IsOpt && !m_Current->IsJoined; }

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
    void Take(const std::shared_ptr<const TournamentData>& data);
    void Drop(); // the player has no tournament any more

    std::vector<TournamentReminder> m_Reminders;
    std::shared_ptr<const TournamentData> m_Current;
    std::optional<TournamentHistory> m_Ended; // the player hears of it once his round is over
    int m_GameID = 0, m_Level = 0;            // the machine that has told of the tournament, and the player's level
    double m_Moment = 0, m_Staked = 0, m_Threshold = 0;
};
