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

// What every machine has, whatever is played on it: the line to its server, its bet, auto play, sounds, levels, tournaments, its
// help, and the word that coins are short. It keeps where the round stands: asked for by the bar, begun by the server's answer,
// over when the server says so. What lies between is the game's:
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
    void Disconnect() override { Line().Close(); }

    // ---- For whoever is part of the game
    void Enter(Phase phase, std::string choice = {}); // Phase::Held with a choice: the bar shows the buttons of that name
    RoundGate& Gate() { return m_Gate; }              // hold it to finish something before the round goes on
    void CallTournamentArena();

    void Awake() override;
    void Start() override;

    int m_GameID = 0;
    eUIState m_Bar = eUIState::Game; // the kind of bar below it
    bool m_IsGuest = false;          // lies in the view of a room, with a bar of its own there, and is quiet about great wins
    std::string m_Theme;             // folder of the pictures that are its own: "bingo/themes/circus"
    std::string m_Help;              // its popup with rules and prizes
    std::shared_ptr<const BingoMachineSounds> m_SoundDictionary;
    std::string JackpotAC; // key of the sound for who has won the jackpot

protected:
    // ---- What makes it this game
    virtual void ConnectToServer() = 0;
    virtual void Spin() = 0; // the coins are there: asks the server for a round

    // ---- What a game may change
    virtual void onServerSpin(const events::ServerSpinEvent& e);
    virtual void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e);
    virtual bool Retries() { return false; }       // what was refused can be pressed again, in a mini game say. A second refusal ends it
    virtual void Refused() { Enter(Phase::Idle); } // by the server: what was asked for doesn't come
    virtual void SetCurrentBet(int bet);
    virtual void OnPhase() {} // another one has begun

    void BeginRound();                                            // one that the game asks for by itself; the bar's begin with CallSpin
    bool Affords(bool low, const char* type, const char* action); // tells everybody when it doesn't
    bool LowCoins(double price) const { return Storage::Instance().Coins < price; }
    bool LowChips(double price) const { return Storage::Instance().Chips < price; }
    ServerLine& Line() const { return object().GetOrAdd<ServerLine>(); }
    SFSServer* Server() const { return dynamic_cast<SFSServer*>(Line().Server()); }
    VOSource& Voice() const { return object().GetOrAdd<VOSource>(); }
    Routine Look(float seconds);        // at what was won. The player may play on sooner
    void Answered() { m_Refusals = 0; } // the server has done what a mini game asked for
    void Say(const std::string& sound); // again and again, if the table says so
    std::string Room() const { return "Sala" + std::to_string(m_GameID); }

    GameStatus m_Status;
    RoundGate m_Gate;
    bool m_IsJackpotRound = false; // the player has won it in this round
    bool m_PlaysOn = false;        // he has asked for the next one already

private:
    void Reconnect();
    void onLogin(const events::ServerLoginEvent&);
    void onServerError(const events::ServerInternalError&);
    void onGBBetChangeEvent(const events::GBBetChangeEvent& e);
    void onServerJackpotWinEvent(const events::ServerJackpotWinEvent&) { m_IsJackpotRound = true; }
    void onLowBalance(const events::UILowBalanceSpinEvent& e);
    void onInfo(const events::UIInfoButtonClickedEvent&);
    void onJoinTournament(const events::UIClickJoinTournament& e);
    void onTournamentLevelUp(const events::UpdateTournamentOnUserLevelUp& e);
    void onBetSteps(const events::SocialMachineBetStepsUpdate&);
    void onLevel(const events::UIUpdateLevel& e);

    int Current_Level = 0; // the first one heard
    int m_Refusals = 0;    // one after another
    bool m_IsIn = false;   // the server has told what there is; refused at the door, he asks again with his next press
    bool m_AutoMode = false;
};
