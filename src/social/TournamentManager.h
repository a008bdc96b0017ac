#pragma once
#include "core/Manager.h"
#include "engine/Signal.h"
#include "gameserver/TournamentData.h"
#include "gameserver/TournamentEvents.h"
#include "gameshell/LevelEvents.h"
#include "core/events/Session.h"
#include "lobby/LobbyEvents.h"
#include "social/TournamentReminders.h"
#include <optional>

// The tournament at the machine in play, as its server tells it, and the door to all of them.
class TournamentManager final : public Manager<TournamentManager> {
public:
    static constexpr const char* ObjectName = "Tournaments";

    const TournamentData* Current() const { return m_Current.get(); }        // none: none is near
    const TournamentData::Player* Me() const;                                // none: his wins don't count yet
    double Moment() const { return m_Moment; }                               // when it ends, or starts, on the server's clock
    double ToStake() const { return std::max(0.0, m_Threshold - m_Staked); } // before his wins count
    bool CanJoin() const { return m_Current && m_Current->IsOpt && !m_Current->IsJoined; }

    // Reminds the player before a tournament begins, also after a restart.
    static constexpr int RemindAhead = 90; // seconds
    void Mark(const TournamentReminder& reminder, bool on);
    bool IsMarked(const TournamentReminder& reminder) const;
    const TournamentReminder* NextReminder() const; // none: nothing is marked

    void Forget(const std::string& pendingRound); // its prize was collected elsewhere

    void Awake() override;
    void Update() override;
    void OnDestroy() override { SaveTournamentReminders(m_Reminders); }

    Signal<> onChange;

private:
    template<class E> void OnTournament(const E& event); // it is announced, or runs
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
    void Drop(); // there is none for the player any more

    std::vector<TournamentReminder> m_Reminders;
    std::shared_ptr<const TournamentData> m_Current;
    std::optional<TournamentHistory> m_Ended; // told once the round is over
    int m_GameID = 0, m_Level = 0;            // the machine that told of it
    double m_Moment = 0, m_Staked = 0, m_Threshold = 0;
};
