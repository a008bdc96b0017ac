#include "gameshell/GameMachine.h"
#include "backend/SocialImpl.h"
#include "core/UIManager.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "gameshell/OpenGame.h"
#include "ui/PopupManager.h"
#include "ui/effects/WinCelebration.h"

namespace {
constexpr float Patience = 60;   // seconds; the line itself stops waiting for an answer sooner
constexpr float SmallWin = 2.5f; // seconds to look at a win that isn't celebrated
}

void GameMachine::Register(ComponentTypes& types)
{
    types.Add<GameMachine>("GameMachine")
        .Field("game", &GameMachine::m_GameID)
        .Field("theme", &GameMachine::m_Theme)
        .Field("help", &GameMachine::m_Help)
        .Field("bar", &GameMachine::m_Bar)
        .Field("isGuest", &GameMachine::m_IsGuest)
        .Field("sounds", &GameMachine::m_SoundDictionary)
        .Field("jackpotSound", &GameMachine::JackpotAC);
}

void GameMachine::Awake()
{
    OpenGame::Set(*this);
    MachineSounds::Use(*this, m_SoundDictionary);
    SocialImpl::Instance().MachineID = m_GameID;
    auto& bus = Events::Instance();
    bus.AddListener(*this, &GameMachine::onLogin);
    bus.AddListener(*this, &GameMachine::onServerSpin);
    bus.AddListener(*this, &GameMachine::onServerRoundOverResponseEvent);
    bus.AddListener(*this, &GameMachine::onServerError);
    bus.AddListener(*this, &GameMachine::onGBBetChangeEvent);
    bus.AddListener(*this, &GameMachine::onServerJackpotWinEvent);
    bus.AddListener(*this, &GameMachine::onLowBalance);
    bus.AddListener(*this, &GameMachine::onInfo);
    bus.AddListener(*this, &GameMachine::onJoinTournament);
    bus.AddListener(*this, &GameMachine::onTournamentLevelUp);
    bus.AddListener(*this, &GameMachine::onBetSteps);
    bus.AddListener(*this, &GameMachine::onLevel);
}

void GameMachine::Start()
{
    Enter(Phase::Asked); // until the game server has let him in
    ConnectToServer();
    SetCurrentBet(StoredValue<int>("last_bet_" + Room()));
    if (!m_IsGuest) UIManager::Instance().LoadState(m_Bar);
}

// Rounds

void GameMachine::Enter(Phase phase, std::string choice)
{
    m_Status.phase = phase;
    m_Status.choice = std::move(choice);
    if (phase != Phase::Closing) StopRoutine(m_Ending); // otherwise it would close the next round
    CancelInvoke("Reconnect");
    if (phase == Phase::Asked || phase == Phase::Closing) Invoke("Reconnect", Patience, [this] { Reconnect(); });
    OnPhase();
    CancelInvoke("Seen");
    if (!m_Status.IsOver()) return void(Stage::Instance().Enter(*this, Act::Round));
    bool looks = !m_PlaysOn && GetTotalPrize() >= 1 && !DeservesCelebration(GetTotalPrize(), double(CurrentBet()) * Units());
    Invoke("Seen", looks ? SmallWin : 0, [this] { Stage::Instance().Leave(*this); });
}

void GameMachine::Close(Routine ending)
{
    Enter(Phase::Closing);
    m_Ending = StartRoutine(std::move(ending));
}

void GameMachine::PlayOn()
{
    if (m_Status.phase != Phase::Closing) return;
    m_PlaysOn = true;
    WinCelebration::End();
}

Routine GameMachine::Look(float seconds)
{
    double end = app().clock.Game() + seconds;
    co_await Until([this, end] { return m_PlaysOn || app().clock.Game() >= end; });
}

void GameMachine::onLogin(const events::ServerLoginEvent&)
{
    m_IsIn = true;
    if (m_Status.phase == Phase::Asked) Enter(Phase::Idle);
}

bool GameMachine::CallSpin()
{
    if (m_Status.phase != Phase::Idle) return false;
    if (!m_IsIn) {
        Reconnect();
        return false;
    }
    if (!Affords(!OpenGame::IsFree() && m_Status.freeGamesLeft <= 0 && LowCoins(double(CurrentBet()) * Units()), "coin", "spin"))
        return false;
    BeginRound();
    Spin();
    return true;
}

void GameMachine::BeginRound()
{
    Enter(Phase::Asked);
    m_Status.ball = {};
    m_Status.goesOn = false;
    m_Gate.Reset();
    m_Status.jackpot = 0;
    m_PlaysOn = false;
    Voice().StopLoopDelayVO();
    Voice().Stop();
}

void GameMachine::onServerSpin(const events::ServerSpinEvent&)
{
    m_Refusals = 0;
    Enter(Phase::Playing);
}

void GameMachine::onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e)
{
    m_Refusals = 0;
    Enter(Phase::Idle);
    m_Status.freeGamesLeft = e.left_free_spin_amount;
    auto& session = SocialImpl::Instance();
    if (session.UpdateMission && e.mission_id)
        session.UpdateMission(Table{{"mission_id", e.mission_id}, {"mission_value", e.mission_value}});
    if (m_Status.jackpot <= 0) return;
    Voice().Stop();
    Say(JackpotAC);
}

void GameMachine::onServerJackpotWinEvent(const events::ServerJackpotWinEvent& e) { AddJackpot(e.jackpotWinAmount); }

// Some servers tell of it only after the round. What the round had won before was celebrated then.
void GameMachine::AddJackpot(double coins)
{
    if (m_Status.HasEnded()) m_Status.jackpot = 0;
    m_Status.jackpot += coins;
}

// A second refusal in a row means that the server sees the round otherwise: a new line begins with what the server knows.
void GameMachine::onServerError(const events::ServerInternalError&)
{
    if (m_Refusals == 0 && RetryAfterRefusal()) return void(++m_Refusals);
    m_Gate.Reset();
    Refused();
    if (++m_Refusals < 2) return;
    Enter(Phase::Asked);
    Invoke("Reconnect", 0, [this] { Reconnect(); });
}

// If the lost round had won something, the lobby pays it.
void GameMachine::Reconnect()
{
    m_Refusals = 0;
    m_Status.ball = {};
    Enter(Phase::Asked);
    ConnectToServer();
}

void GameMachine::SetAutoMode(bool on)
{
    if (on) Events::Instance().Raise(events::GBAutoPlay());
    m_AutoMode = on;
}

void GameMachine::Say(const std::string& sound)
{
    auto found = MachineSounds::Find(sound);
    if (!found.clip) return;
    if (found.m_Loop) Voice().PlayLoopDelayVO(found.clip, 1);
    else Voice().PlayVO(found.clip, {.force = true});
}

// Bets and balances

void GameMachine::SetCurrentBet(int bet)
{
    StoredValue<int>("last_bet_" + Room()) = bet;
    Storage::Instance().CurrentBet(Room()) = bet;
}

void GameMachine::onGBBetChangeEvent(const events::GBBetChangeEvent& e)
{
    SetCurrentBet(e.bet);
    if (auto* server = Server()) server->CallChangeBet();
}

bool GameMachine::Affords(bool low, const char* type, const char* action)
{
    if (low) Events::Instance().Raise(events::UILowBalanceSpinEvent(type, action, m_GameID));
    return !low;
}

void GameMachine::onLowBalance(const events::UILowBalanceSpinEvent& e)
{
    if (auto* server = Server()) server->CallRecordLowBalance(CurrentBet(), e.m_Action);
}

// The lobby shows the jackpot that the player's highest bet would win.
void GameMachine::onBetSteps(const events::SocialMachineBetStepsUpdate&)
{
    auto steps = Storage::Instance().BetStepValues();
    const auto* server = Server();
    if (const BetVO* highest = steps.empty() || !server ? nullptr : server->GetBetVO(steps.back()))
        Storage::Instance().JackpotRate(m_GameID) = float(highest->JackpotRate);
}

// Around the game

void GameMachine::onInfo(const events::UIInfoButtonClickedEvent&)
{
    if (!m_Help.empty()) PopupManager::Instance().Open({.popup = m_Help});
}
void GameMachine::CallTournamentArena()
{
    if (auto* server = Server()) server->CallTournamentArena();
}

void GameMachine::onJoinTournament(const events::UIClickJoinTournament& e)
{
    if (!Server()) return;
    const TournamentData& tournament = *e.data;
    const bool chips = tournament.CostsChips(), low = chips ? LowChips(tournament.OptInChip) : LowCoins(tournament.OptInCoins);
    if (Affords(low, chips ? "chip" : "coin", "joinTournament")) Server()->CallJoinTournament(tournament);
}

void GameMachine::onTournamentLevelUp(const events::UpdateTournamentOnUserLevelUp& e)
{
    if (Server()) Server()->CallTournamentUserLevelUp(*e.data);
}

void GameMachine::onLevel(const events::UIUpdateLevel& e)
{
    int level = e.level;
    if (level < 1) return;
    if (m_LevelAtStart < 1) m_LevelAtStart = level;
    else if (const auto* server = Server(); server && m_LevelAtStart < level && level == server->TutorialHappyHoursTriggerLevel())
        PopupManager::Instance().OpenFromBundle({.popup = "popup_shoter_happyhour", .backgroundClose = false, .act = Act::News});
}
