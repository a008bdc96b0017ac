#pragma once
#include "gameserver/GameLine.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/SFSBingoUserVO.h"
#include "gameserver/TournamentData.h"
#include <vector>

// One bet that a machine takes, and the part of the jackpot that is won with it.
struct BetVO {
    int Value = 0;
    double JackpotRate = 0;
};
const BetVO* NearestBet(const std::vector<BetVO>& bets, double bet); // for a bet between two of them the higher one

// A machine's line to its server: "Zona12", "Sala12". Turns what all machines tell into events: bets, jackpots, tournaments. A
// game's own class sends its start command in onJoinRoom.
class SFSServer : public GameLine {
public:
    static constexpr int VERSION = 227; // sent with the start commands

    explicit SFSServer(int gameID);
    SFSServer(int gameID, Profile profile) : GameLine(std::move(profile)), m_GameID(gameID) { NameReplies(); }

    void CallChangeBet() { TellJackpot(true); }                    // call it after the room's current bet was stored
    void CallRecordLowBalance(int bet, const std::string& action); // tells the server what the player couldn't pay for
    void CallTournamentArena() { callSFS("common.getTournamentArena"); }
    void CallJoinTournament(const TournamentData& data)
    {
        callSFS(data.IsRunning ? "join_tournament" : "pre_join_tournament", Table{{"tourId", data.ID}});
    }
    void CallTournamentUserLevelUp(const TournamentData& data) { callSFS("tournament_user_level_up", Table{{"tourId", data.ID}}); }

    int GameID() const { return m_GameID; }
    bool SpinStarted() const { return m_SpinStarted; } // a round was bought and isn't over
    const std::vector<BetVO>& Bets() const { return m_Bets; }
    const BetVO* GetBetVO(double bet) const { return NearestBet(m_Bets, bet); }
    const BetVO* GetCurrentBetVO() const { return GetBetVO(CurrentBet()); }
    int CurrentBet() const { return Storage::Instance().CurrentBet(profile().room); }
    virtual double GetShowJackpot() const; // at the current bet
    double GetCurrentTotalWin() const { return m_CurrentTotalWin; }
    int TutorialHappyHoursTriggerLevel() const { return m_TriggerLevel; }
    SFSBingoUserVO GetUserVO() const { return {}; }

protected:
    void Take(const wire::Event& event) override;
    void Farewell() override { m_SpinStarted = false; }
    bool IsNews(std::string_view cmd) const override;
    bool IsAside(std::string_view cmd) const override;
    virtual void OnMachineLogin(const Value& reply);
    virtual void OnJackpotUpdate(const Value& reply);
    virtual void OnJackpotWin(const Value& reply);
    void TellJackpotWin(const Value& reply, double left); // tells of it only if this player has won it
    void onError(const Value& reply);

    events::ServerLoginEvent ParseMachineLogin(const Value& reply) const; // reads what the logins of all machines have
    void TellHappyHours(const Value& reply);                              // if the reply has any
    void dispatchUserEvent();                                             // tells that balances have changed
    bool StartSpin();                                                     // false while a round runs
    void EndSpin() { m_SpinStarted = false; }

    double m_Jackpot = 0; // the pot of all players, as the server has told it last
    double m_CurrentTotalWin = 0;

private:
    void NameReplies();
    void OnUserVarUpdate(const wire::Event& event);
    void TellJackpot(bool switchBet);
    template<class E> void OnTournament(const Value& reply);
    void OnTournamentUpdate(const Value& reply);
    void OnTournamentThreshold(const Value& reply);
    void OnTournamentEnd(const Value& reply);
    void OnTournamentList(const Value& reply);
    void OnTournamentJoin(const Value& reply);

    int m_GameID;
    std::vector<BetVO> m_Bets;
    int m_TriggerLevel = 0;
    bool m_SpinStarted = false;
};
