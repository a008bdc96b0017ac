#pragma once
#include "engine/Ref.h"
#include "gameserver/SFSBingoUserVO.h"
#include "gameserver/TournamentData.h"
#include "wire/Client.h"
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

// One bet that a machine takes, and the part of the jackpot that is won with it.
struct BetVO {
    int Value = 0;
    double JackpotRate = 0;
};

// The connection of a game to its server: logs into the zone, joins the room, sends commands and turns replies into events.
// Its owner pumps it (see ServerLine): nothing happens outside FixedStep. A game's own class names its replies in its
// constructor, On("jogada", &SFSBingoV2Impl::onSpin), and sends its start command in onJoinRoom.
class SFSServer : public Tracked {
public:
    static constexpr int VERSION = 227;                            // sent with the start commands

    struct Profile {
        std::string zone, room;                                    // no room: none is joined
        float delayLimit = 5;                                      // seconds until an answer counts as late; 0: nobody counts
        bool isGame = true;                                        // false: closes quietly when something is wrong, and tells nobody of late answers
    };
    explicit SFSServer(int gameID);                                // "Zona12", "Sala12"
    SFSServer(int gameID, Profile profile) : m_GameID(gameID), m_Profile(std::move(profile)) { NameReplies(); }
    virtual ~SFSServer() = default;

    void Connect(const std::string& host, int port);
    virtual void FixedStep();
    void Disconnect();                                             // for good
    void KillConnection() { m_Client.Drop(); }                     // as if the line had been cut

    void callSFS(std::string_view cmd, Value parameters = Table()) { Ask(cmd, std::move(parameters), nullptr); }
    void CallRoomSFS(std::string_view cmd, Value parameters, const wire::Room& room) { Ask(cmd, std::move(parameters), &room); }

    void CallChangeBet() { TellJackpot(true); }                    // after the room's current bet was stored
    void CallRecordLowBalance(int bet, const std::string& action); // the player couldn't pay for this
    void CallTournamentArena() { callSFS("common.getTournamentArena"); }
    void CallJoinTournament(const TournamentData& data) { callSFS(data.IsRunning ? "join_tournament" : "pre_join_tournament", Table{{"tourId", data.ID}}); }
    void CallTournamentUserLevelUp(const TournamentData& data) { callSFS("tournament_user_level_up", Table{{"tourId", data.ID}}); }

    int GameID() const { return m_GameID; }
    bool CallInProgress() const { return !m_Awaited.empty(); }
    bool SpinStarted() const { return m_SpinStarted; }             // a round was bought and isn't over
    const std::vector<BetVO>& Bets() const { return m_Bets; }
    const BetVO* GetBetVO(double bet) const;                       // the step nearest to it; between two, the higher one
    const BetVO* GetCurrentBetVO() const { return GetBetVO(CurrentBet()); }
    int CurrentBet() const { return Storage::Instance().CurrentBet(m_Profile.room); }
    virtual double GetShowJackpot() const;                         // at the current bet
    double GetCurrentTotalWin() const { return m_CurrentTotalWin; }
    int TutorialHappyHoursTriggerLevel() const { return m_TriggerLevel; }
    SFSBingoUserVO GetUserVO() const { return {}; }

protected:
    virtual void onLogin();                                        // joins the room
    virtual void onJoinRoom() {}                                   // a game sends its start command
    virtual void OnMachineLogin(const Value& reply);
    virtual void OnJackpotUpdate(const Value& reply);
    virtual void OnJackpotWin(const Value& reply);
    void onError(const Value& reply);

    // The reply of this name goes there; a later one of the same name takes its place.
    void On(std::string name, std::function<void(const Value&)> handler) { m_Replies[std::move(name)] = std::move(handler); }
    template<class T> void On(std::string name, void (T::*handler)(const Value&)) { On(std::move(name), [this, handler](const Value& reply) { (static_cast<T&>(*this).*handler)(reply); }); }
    Table ParseMachineLogin(const Value& reply) const;             // the keys of ServerLoginEvent that all machines share
    void TellHappyHours(const Value& reply);                       // when it has any
    void dispatchUserEvent();                                      // balances changed
    bool StartSpin();                                              // false while a round runs
    void EndSpin() { m_SpinStarted = false; }
    void Send(std::string_view cmd, Value parameters = Table()) { m_Client.Call(cmd, std::move(parameters)); }       // without waiting for an answer
    wire::Client& client() { return m_Client; }

    double m_Jackpot = 0;                                          // of all players, as last told
    double m_CurrentTotalWin = 0;

private:
    void NameReplies();
    void Take(const wire::Event& event);
    void onExtnResponse(const std::string& cmd, const Value& params, int call);
    void OnUserVarUpdate(const wire::Event& event);
    void Lost(const std::string& reason);
    void Leave();
    void Ask(std::string_view cmd, Value parameters, const wire::Room* room);
    void AskAgain();
    void CheckAnswer(float seconds);
    void TellJackpot(bool switchBet);
    template<class E> void OnTournament(const Value& reply);
    void OnTournamentUpdate(const Value& reply);
    void OnTournamentThreshold(const Value& reply);
    void OnTournamentEnd(const Value& reply);
    void OnTournamentList(const Value& reply);
    void OnTournamentJoin(const Value& reply);

    int m_GameID;
    Profile m_Profile;
    wire::Client m_Client;
    std::map<std::string, std::function<void(const Value&)>, std::less<>> m_Replies;
    std::vector<BetVO> m_Bets;
    int m_TriggerLevel = 0;
    float m_Waited = 0, m_NextTry = 0;                             // seconds since the last command
    std::vector<int> m_Awaited;                                    // calls that have no answer yet
    bool m_DelayRaised = false, m_SpinStarted = false;
};
