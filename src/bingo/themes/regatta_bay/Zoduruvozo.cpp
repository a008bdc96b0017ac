#include "bingo/themes/regatta_bay/Zoduruvozo.h"
#include "bingo/themes/regatta_bay/CopBuffPanel.h"
#include "bingo/themes/regatta_bay/RegattaServer.h"
#include "bingo/themes/regatta_bay/ZoduruvozoCardManager.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "gameshell/BetBar.h"
#include "ui/TextPopup.h"
#include <algorithm>
#include <cstdlib>

void Zoduruvozo::Register(ComponentTypes& types)
{
    types.Add<Zoduruvozo, BingoMachine>("Zoduruvozo").Field("board", &Zoduruvozo::m_BuffPanel);
}

void Zoduruvozo::Awake()
{
    BingoMachine::Awake();
    auto& bus = Events::Instance();
    bus.AddListener(*this, &Zoduruvozo::OnServerLogin);
    bus.AddListener(*this, &Zoduruvozo::onBetChange);
    bus.AddListener(*this, &Zoduruvozo::onNumbers);
    bus.AddListener(*this, &Zoduruvozo::OnServerUpdateBuff);
    bus.AddListener(*this, &Zoduruvozo::OnServerBoatStart);
    bus.AddListener(*this, &Zoduruvozo::OnServerBoatGetTurbo);
    bus.AddListener(*this, &Zoduruvozo::OnServerBoatGameOver);
}

std::unique_ptr<SFSBingoImpl> Zoduruvozo::MakeServer()
{
    auto made = std::make_unique<RegattaServer>(m_GameID);
    m_Server = made.get();
    return made;
}

// Which advantage counts

void Zoduruvozo::OnServerLogin(const events::ServerLoginEvent& e)
{
    m_Buffs.Login(e);
    m_AskedBet = 0;
    if (std::ranges::count(m_Server->Bets(), CurrentBet(), &BetVO::Value)) UseBet(); // otherwise the bar is about to choose a bet
}

void Zoduruvozo::UseBet()
{
    if (m_Buffs.Use(CurrentBet())) ShowBuff(true);
    else AskForBuff();
}

// One bet after the other, as the answer doesn't name its bet.
void Zoduruvozo::AskForBuff()
{
    if (!AwaitsBuff() && m_Server->KnowsBoard()) CallBuff("init");
}

bool Zoduruvozo::AwaitsBuff() const { return m_AskedBet && m_Server->CallInProgress(); }

void Zoduruvozo::CallBuff(const std::string& action)
{
    m_AskedBet = CurrentBet();
    m_Server->callUpdateCPBBuff(action, m_AskedBet);
}

void Zoduruvozo::ShowBuff(bool isNew)
{
    if (m_Status.phase == Phase::Idle) Enter(Phase::Idle); // the bar offers to play, or to roll
    Events::Instance().Raise(events::ZoduruvozoBuffUpdateEvent(isNew));
}

void Zoduruvozo::OnPhase()
{
    BingoMachine::OnPhase();
    if (m_Status.phase == Phase::Idle && m_Buffs.Known() && m_Buffs.Buff().BuffCount == 0) m_Status.choice = "board";
}

// Rounds

void Zoduruvozo::Spin()
{
    if (!m_Buffs.Known() && !m_Server->CallInProgress()) UseBet();
    m_SpinsWhenKnown = !m_Buffs.Known();
    if (m_SpinsWhenKnown) return;
    if (m_Buffs.Buff().BuffCount > 0 && !m_Buffs.OwesRace()) {
        lastBet = CurrentBet();
        return BingoMachine::Spin();
    }
    GoToBoard();
    if (int rounds = m_Buffs.RoundsAt(lastBet); rounds > 0 && lastBet != CurrentBet()) WarnOfOtherBet(rounds);
    else LoadBuffPanel();
}

// The player may have forgotten that the old bet still has an advantage.
void Zoduruvozo::WarnOfOtherBet(int rounds)
{
    Ref<Zoduruvozo> me = this;
    int other = std::exchange(lastBet, CurrentBet()); // so that the player is asked only once
    auto back = std::make_shared<bool>(false);
    TextPopup* warning = ShowMessage("regatta_other_bet", [back] { *back = true; }, {rounds, Utils::FormatBalance(other * Units())});
    if (!warning) return LoadBuffPanel();
    warning->OnClose([me, back, other] {
        if (!me || !me->m_AtBoard) return;
        if (!*back) return me->LoadBuffPanel();
        me->m_AtBoard = false;
        me->Enter(Phase::Idle);
        Events::Instance().Raise(events::ZoduruvozoBetChangeBackEvent(other));
        me->CallSpin();
    });
}

void Zoduruvozo::onServerSpin(const events::ServerSpinEvent& e)
{
    BingoMachine::onServerSpin(e);
    m_Buffs.RoundBegins();
    ShowBuff(false);
}

void Zoduruvozo::onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e)
{
    BingoMachine::onServerRoundOverResponseEvent(e);
    if (m_Buffs.Bet() != CurrentBet()) UseBet();            // the bet has changed during the round
    else if (m_Buffs.Buff().BuffCount == 0) ShowBuff(true); // the advantage is no longer shown
}

// The curtain hides balls that complete a great pattern, or whose number is one off.
bool Zoduruvozo::Covers(const events::ServerEBEvent& e) const
{
    return Peek().IsWorthIt() && static_cast<const ZoduruvozoCardManager*>(Board().Cards())->JustMisses(e.number);
}

// The board

void Zoduruvozo::GoToBoard()
{
    m_AtBoard = true;
    SetAutoMode(false);
    Enter(Phase::Held);
}

void Zoduruvozo::LoadBuffPanel()
{
    if (buffPanel) return;
    buffPanel = OpenPanel<CopBuffPanel>(m_BuffPanel);
    if (buffPanel) buffPanel->Init(*this);
}

bool Zoduruvozo::CallGetBuff(const std::string& action)
{
    if (m_Server->CallInProgress()) return false;
    CallBuff(action);
    return true;
}

bool Zoduruvozo::CallBoatGame(const std::string& action, int boatIndex)
{
    if (m_Server->CallInProgress()) return false;
    m_Server->CallBoatGame(action, boatIndex);
    return true;
}

bool Zoduruvozo::LacksChips(int price, const char* action) { return !Affords(LowChips(price), "chip", action); }

void Zoduruvozo::OnServerUpdateBuff(const events::ServerZoduruvozoReceiveBuffEvent& e)
{
    Answered();
    if (int bet = std::exchange(m_AskedBet, 0); bet && bet != m_Buffs.Bet()) { // the player has another bet by now
        if (!m_Buffs.Known()) AskForBuff();
        return;
    }
    m_Buffs.Receive(e);
    if (buffPanel) return m_Buffs.IsDouble ? buffPanel->OnDoubleBuff() : buffPanel->OnRollDice();
    ShowBuff(true);
    if (std::exchange(m_SpinsWhenKnown, false) && m_Status.phase == Phase::Asked) return Spin();
    if (m_Buffs.OwesRace() && m_Status.phase == Phase::Idle) { // a race that wasn't finished
        GoToBoard();
        LoadBuffPanel();
    }
}

void Zoduruvozo::onNumbers(const events::ServerChangeNumberEvent& e)
{
    auto cells = RegattaServer::ReadCells(e.reply);
    if (!cells) return;
    m_Buffs.ChangeCells(*std::move(cells));
    ShowBuff(true);
}

void Zoduruvozo::OnAccept()
{
    if (!buffPanel) return;
    buffPanel->object().Destroy();
    buffPanel = nullptr;
    m_AtBoard = false;
    Enter(Phase::Idle);
    UseBet();
}

void Zoduruvozo::OnServerBoatStart(const events::ZoduruvozoBoatStartEvent& e)
{
    Answered();
    if (buffPanel && e.state) buffPanel->OnSelectBoat();
}

void Zoduruvozo::OnServerBoatGetTurbo(const events::ZoduruvozoBoatGetTurboEvent& e)
{
    Answered();
    if (buffPanel) buffPanel->OnGetTurbo(e.isGetTurbo);
}

void Zoduruvozo::OnServerBoatGameOver(const events::ZoduruvozoBoatOverEvent& e)
{
    Answered();
    m_Buffs.OnBoatGameOver(e);
    if (buffPanel) buffPanel->JumpToNextBuff();
}

// After one refusal the player can press again. After the second one the game connects anew and gets the state of the server.

bool Zoduruvozo::RetryAfterRefusal()
{
    if (BingoMachine::RetryAfterRefusal()) return true;
    if (buffPanel) buffPanel->Retry();
    return bool(buffPanel);
}

void Zoduruvozo::Refused()
{
    m_Buffs.Forget();
    m_SpinsWhenKnown = false;
    if (!std::exchange(m_AtBoard, false)) return BingoMachine::Refused();
    if (buffPanel) buffPanel->object().Destroy();
    buffPanel = nullptr;
    Enter(Phase::Idle);
}
