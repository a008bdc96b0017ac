#pragma once
#include "backend/LevelEvents.h"
#include "core/MachineSounds.h"
#include "core/VOSource.h"
#include "core/eUIState.h"
#include "core/events/LowBalance.h"
#include "core/events/Rounds.h"
#include "engine/Object.h"
#include "gameserver/JackpotEvents.h"
#include "gameserver/LineEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameserver/SFSServer.h"
#include "gameserver/ServerLine.h"
#include "gameshell/BetEvents.h"
#include "gameshell/IMachine.h"
#include "gameshell/LevelEvents.h"
#include "gameshell/Presses.h"
#include "gameshell/RoundGate.h"

// What all machines share: the line to the game server, bet, auto play, sounds, levels, tournaments, help, and the offer when coins
// are short. It also knows where the round stands: the bar asks for a round, the server's answer begins it, and the server ends it.
// What happens in between is written in the game's own class:
//
//   class FruitSlot : public GameMachine {
//       void ConnectToServer() override { m_Server = &Line().Open(std::make_unique<SFSFruitImpl>(m_GameID)); }
//       void Spin() override { m_Server->CallSpin(CurrentBet(), Units()); }
//       ...reels turn, then m_Gate.WhenFree([this] { Enter(Phase::Closing); m_Server->CallRoundOver(); });
class GameMachine : public Component, public virtual IGame {
public:
    static void Register(ComponentTypes& types);
    // ---- Driven by the bar
    int GameID() const override { return m_GameID; }
    const GameStatus& Status() const override { return m_Status; }
    int CurrentBet() const override { return Storage::Instance().CurrentBet(Room()); }
    bool AutoMode() const override { return m_AutoMode; }
    void SetAutoMode(bool on) override;
    bool CallSpin() override;
    void PlayOn() override;

    // ---- For the other parts of the game
    void Enter(Phase phase, std::string choice = {}); // with Phase::Held: the bar shows the buttons for this choice
    RoundGate& Gate() { return m_Gate; }              // a part that holds it keeps the round from going on
    void CallTournamentArena();

    void Awake() override;
    void Start() override;

    int m_GameID = 0;
    eUIState m_Bar = eUIState::Game; // the kind of bar that the game has
    bool m_IsGuest = false;          // a mini game in a room: the room has its bar, and great wins aren't celebrated
    std::string m_Theme;             // the folder with its own pictures: "bingo/themes/circus"
    std::string m_Help;              // the popup that explains rules and prizes
    std::shared_ptr<const BingoMachineSounds> m_SoundDictionary;
    std::string JackpotAC; // key of the sound for a won jackpot

protected:
    // ---- What makes it this game
    virtual void ConnectToServer() = 0;
    virtual void Spin() = 0; // asks the server for a round, when there are coins for it

    // ---- What a game may change
    virtual void onServerSpin(const events::ServerSpinEvent& e);
    virtual void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e);
    virtual void onServerJackpotWinEvent(const events::ServerJackpotWinEvent& e);
    virtual bool RetryAfterRefusal() { return false; } // called when the server refuses something. True: the player may press again
    virtual void Refused() { Enter(Phase::Idle); }     // the server refuses what was asked for, and it can't be asked for again
    virtual void SetCurrentBet(int bet);
    virtual void OnPhase() {} // called when a phase begins

    void Close(Routine ending); // the round closes: `ending` shows the win, and then tells the server
    void BeginRound();          // for rounds that the game asks for by itself; those of the bar begin in CallSpin
    bool Affords(bool low, const char* type, const char* action); // `low`: the player is short of coins or chips, and hears of it
    bool LowCoins(double price) const { return Storage::Instance().Coins < price; }
    bool LowChips(double price) const { return Storage::Instance().Chips < price; }
    ServerLine& Line() const { return object().GetOrAdd<ServerLine>(); }
    SFSServer* Server() const { return dynamic_cast<SFSServer*>(Line().Server()); }
    VOSource& Voice() const { return object().GetOrAdd<VOSource>(); }
    void AddJackpot(double coins);      // the player has won these coins of the jackpot
    Routine Look(float seconds);        // lets the player look at what was won; he may play on sooner
    void Answered() { m_Refusals = 0; } // the server has done what a mini game asked for
    void Say(const std::string& sound); // says this sound again and again if the machine's table of sounds wants it
    std::string Room() const { return "Sala" + std::to_string(m_GameID); }

    GameStatus m_Status;
    RoundGate m_Gate;
    RoutineHandle m_Ending; // of the round; when it is over, the server has been told
    bool m_PlaysOn = false; // the player has asked for the next round already

private:
    void Reconnect();
    void onLogin(const events::ServerLoginEvent&);
    void onServerError(const events::ServerInternalError&);
    void onGBBetChangeEvent(const events::GBBetChangeEvent& e);
    void onLowBalance(const events::UILowBalanceSpinEvent& e);
    void onInfo(const events::UIInfoButtonClickedEvent&);
    void onJoinTournament(const events::UIClickJoinTournament& e);
    void onTournamentLevelUp(const events::UpdateTournamentOnUserLevelUp& e);
    void onBetSteps(const events::SocialMachineBetStepsUpdate&);
    void onLevel(const events::UIUpdateLevel& e);

    int m_LevelAtStart = 0; // when the game was opened
    int m_Refusals = 0;     // refusals of the server, one after another
    bool m_IsIn = false;    // signed in at the game server. If that was refused, the next press on Play tries again
    bool m_AutoMode = false;
};
