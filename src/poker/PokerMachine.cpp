#include "poker/PokerMachine.h"
#include "core/MusicMixer.h"
#include "core/QA.h"
#include "core/events/Play.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Files.h"
#include "gameshell/BarCommands.h"
#include "gameshell/LevelCalls.h"
#include "gameshell/OpenGame.h"
#include "gameshell/RulesOf.h"
#include "poker/HandBrowser.h"
#include "ui/PopupManager.h"
#include "ui/Stage.h"
#include "ui/effects/WinCelebration.h"

namespace {

constexpr float BetweenAutoDeals = 0.9f, AfterWin = 1.6f, BonusIsSeen = 1.5f; // seconds
constexpr float HandIsSeen = 1.2f;                                            // before a great win is celebrated

std::vector<PokerCardInfo> ReadHand(const Value& cards, std::size_t most)
{
    std::vector<PokerCardInfo> hand;
    for (std::size_t i = 0; i < std::min(cards.Size(), most); ++i)
        hand.push_back(PokerCardInfo::FromServer(cards[i]["icon"].Int(-1), cards[i]["flower"].Int()));
    return hand;
}

}

void PokerMachine::Register(ComponentTypes& types)
{
    types.Add<PokerMachine, GameMachine>("PokerMachine")
        .Field("cards", &PokerMachine::m_PokerHoldManager)
        .Field("rows", &PokerMachine::m_Rows)
        .Field("buttons", &PokerMachine::m_BonusButtons)
        .Field("meter", &PokerMachine::m_BonusSlider)
        .Field("doubleUp", &PokerMachine::m_BonusGame)
        .Call("TakePrize", &PokerMachine::TakePrize)
        .Call("OnClickGamble", &PokerMachine::OnClickGamble)
        .Call("BuyPokerLock", &PokerMachine::BuyPokerLock);
}

void PokerMachine::Awake()
{
    m_Rules = RulesOf(poker::ReadMachines(app().files), m_GameID);
    GameMachine::Awake();
    auto& bus = Events::Instance();
    bus.AddListener(*this, &PokerMachine::onLogin);
    bus.AddListener(*this, &PokerMachine::onStop);
    bus.AddListener(*this, &PokerMachine::onFreeDeal);
    bus.AddListener(*this, &PokerMachine::onHalfPrize);
    bus.AddListener(*this, &PokerMachine::onSelectColor);
    bus.AddListener(*this, &PokerMachine::onBuyedPokerLock);
}

void PokerMachine::Start()
{
    m_BonusGame->onPick = [this] {
        Enter(Phase::Asked);
        m_Server->CallSelectColor();
    };
    m_BonusGame->onHalf = [this] {
        Enter(Phase::Asked);
        m_Server->CallHalfPrize();
    };
    m_BonusGame->onTake = [this] { TakePrize(); };
    m_BonusGame->onClosed = [this] {
        if (auto* music = object().Get<MusicRequest>()) music->OnEnable();
    };
    GameMachine::Start();
#ifndef NDEBUG
    HandBrowser::OpenFrom(*this);
#endif
}

// A new connection begins without a round. What the last one had won waits in the lobby.
void PokerMachine::ConnectToServer()
{
    StopAllRoutines();
    m_Deal = 0;
    m_Status.open = false;
    m_TotalWin = m_SeenWin = 0;
    m_FreeDeal = false;
    m_Next = Next::None;
    m_PokerHoldManager->Clear();
    m_BonusGame->HideUI();
    m_Server = &Line().Open(std::make_unique<SFSSuperPokerImpl>(m_GameID));
}

void PokerMachine::onLogin(const events::ServerLoginEvent& e)
{
    m_BonusSlider->SetBonusValue(e.reply["base_bonus"].Number(m_Rules.bonus));
    ReadPoints(e.reply["amount_by_bet"]);
    ShowPoints();
}

// What the player may do now

void PokerMachine::LateUpdate()
{
    if (m_Next != Next::None && m_Deal == 0 && Status().phase != Phase::Closing) DealNext();
    const Phase phase = Status().phase;
    const bool rests = (phase == Phase::Idle || (phase == Phase::Held && m_FreeDeal)) && m_Deal > 0 && !m_BonusGame->IsOpen();
    m_BonusButtons->Show({.gamble = rests && m_MayGamble && m_TotalWin > 0,
        .take = rests && m_TotalWin > 0,
        .lock = rests && m_LockNeeded,
        .lockPrice = m_LockPrice});

    auto& bus = Events::Instance();
    const bool spinDim = rests && m_PokerHoldManager->AllHeld(), betDim = m_TotalWin > 0 || m_FreeDeal || phase != Phase::Idle;
    if (spinDim != std::exchange(m_SpinDim, spinDim)) bus.Raise(events::GameBarDimSpinBar(spinDim));
    if (betDim != std::exchange(m_BetDim, betDim)) bus.Raise(events::GameBarDimBetBar(betDim));
}

void PokerMachine::Rest()
{
    m_Status.open = m_Deal > 0;
    if (m_FreeDeal) Enter(Phase::Held, "free_deal");
    else Enter(Phase::Idle);
}

void PokerMachine::Refused()
{
    m_Next = Next::None;
    if (!m_BonusGame->IsOpen()) return Rest();
    Enter(Phase::Held);
    m_BonusGame->Ready();
}

void PokerMachine::SetCurrentBet(int bet)
{
    const bool changed = bet != CurrentBet();
    GameMachine::SetCurrentBet(bet);
    m_Rows->Fill(m_Rules, CurrentBet());
    ShowPoints();
    if (!changed) return;
    m_PokerHoldManager->ReleaseAll(); // these cards were dealt at another bet
    m_LockNeeded = false;
}

// Deals

int PokerMachine::Price() const { return OpenGame::IsFree() ? 0 : CurrentBet(); }
bool PokerMachine::CallSpin() { return (m_Deal == 0 || !m_PokerHoldManager->AllHeld()) && GameMachine::CallSpin(); }

void PokerMachine::onFreeDeal(const events::SuperPokerUIFreeSpinClicked&)
{
    if (Status().phase != Phase::Held || !m_FreeDeal) return;
    Enter(Phase::Asked);
    Deal(true);
}

void PokerMachine::Deal(bool free)
{
    if (m_Deal == 0) ClearTable(); // somebody may have tried hands out
    const std::vector<int> held = m_PokerHoldManager->TakeHeld();
    if (m_Deal > 0 && held.empty()) {
        m_Next = free ? Next::FreeDeal : Next::Deal;
        m_NextPrice = Price();
        return CallRoundOver();
    }
    if (free) m_Server->CallFreeSpin(CurrentBet(), held);
    else m_Server->CallSpin(CurrentBet(), held);
}

void PokerMachine::onServerSpin(const events::ServerSpinEvent& e)
{
    GameMachine::onServerSpin(e);
    ++m_Deal;
    m_FreeDeal = m_LockNeeded = false;
    m_TotalWin = e.win;
    m_MayGamble = e.reply["triggered"].Bool();
    m_LockPrice = e.reply["lock_card_price"].Int();
    ReadPoints(e.reply["amount_by_bet"]);
    m_BonusSlider->StopWinAnimation();
    m_Rows->Fill(m_Rules, CurrentBet());
    if (e.reply["poker"]) m_Hand = ReadHand(e.reply["poker"], m_PokerHoldManager->m_PokerList.size());
    StartRoutine(ShowDeal());
}

CheckedHand PokerMachine::Judge(const std::vector<PokerCardInfo>& hand, int deal, double win)
{
    const CheckedHand checked = CheckHoldPokerType(hand);
    const poker::Machine::Holds holds = m_Rules.HoldsAfter(deal);
    if (holds != poker::Machine::Holds::Over) m_PokerHoldManager->Suggest(checked.m_AutoLockPokerIndex);
    m_PokerHoldManager->LockAll(holds);
    m_LockNeeded = holds == poker::Machine::Holds::Paid;
    m_BonusButtons->ShowDeal(deal);
    if (win > 0) {
        m_PokerHoldManager->Mark(checked.m_WinPokerIndex);
        m_Rows->MarkWinPattern(checked.m_WinPattern, win);
    }
    return checked;
}

// The order in which the parts of a deal are shown. The server says what it has won; which cards have done it is found here.
Routine PokerMachine::ShowDeal()
{
    co_await m_PokerHoldManager->Show(m_Hand);
    const CheckedHand checked = Judge(m_Hand, m_Deal, m_TotalWin);
    Voice().Stop();

    const bool better = m_TotalWin > std::exchange(m_SeenWin, m_TotalWin);
    const int prize = int(std::min(m_TotalWin / CurrentBet(), 1e9));                 // in bets
    const bool celebrates = better && DeservesCelebration(m_TotalWin, CurrentBet()); // then the bar counts with it
    if (!celebrates) Events::Instance().Raise(events::UpdateTotalWin(m_TotalWin, std::max(prize, 1)));
    if (better) {
        Say("basegame_win_eff");
        Events::Instance().Raise(events::GPCardWinEvent(m_TotalWin, prize));
        if (celebrates) co_await Seconds(HandIsSeen);
        if (Ref<WinCelebration> win = CelebrateWin(m_TotalWin, CurrentBet())) co_await While([win] { return bool(win); });
    }
    // nothing is left to deal
    if (AutoMode() && checked.m_AutoLockPokerIndex.size() == m_PokerHoldManager->m_PokerList.size()) SetAutoMode(false);
    if (AutoMode()) co_await Seconds(better ? AfterWin : BetweenAutoDeals);
    Rest();
}

// The end of a round

void PokerMachine::ClearTable()
{
    m_LockNeeded = false;
    m_PokerHoldManager->ReleaseAll();
    m_PokerHoldManager->Mark({});
    m_Rows->Fill(m_Rules, CurrentBet());
    m_BonusButtons->ShowDeal(0);
}

void PokerMachine::TakePrize()
{
    if (m_Deal == 0 || (Status().phase != Phase::Idle && Status().phase != Phase::Held)) return;
    SetAutoMode(false);
    CallRoundOver();
}

void PokerMachine::CallRoundOver()
{
    Enter(Phase::Closing);
    m_Server->CallRoundOver();
}

void PokerMachine::onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e)
{
    StopAllRoutines();
    m_Deal = 0;
    m_Status.open = false;
    m_TotalWin = 0;
    m_SeenWin = 0;
    ClearTable();
    m_BonusGame->HideUI();
    ReadPoints(e.reply["amount_by_bet"]);
    const bool bonus = e.reply["prize"].Number() > 0;
    if (bonus) m_BonusSlider->BonusWin();
    else ShowPoints();
    GameMachine::onServerRoundOverResponseEvent(e);
    if (bonus) StartRoutine(LookAtBonus());
    else Rest();
}

Routine PokerMachine::LookAtBonus()
{
    Enter(Phase::Closing);
    co_await Look(BonusIsSeen);
    Rest();
}

// Late in the frame, so that others could see that the round is over. What they have to show comes first.
void PokerMachine::DealNext()
{
    const bool free = std::exchange(m_Next, Next::None) == Next::FreeDeal;
    const bool shows = m_Status.jackpot > 0 || IsLevelReached() || Stage::Instance().IsWanted() || PopupManager::Instance().HasPopup();
    if (shows || Price() > m_NextPrice) return; // the last free spin is used up, or he hasn't seen the new bet
    if (free) {
        Enter(Phase::Asked);
        Deal(true);
    } else {
        CallSpin();
    }
}

// The gamble

void PokerMachine::OnClickGamble()
{
    if (m_Deal == 0 || m_TotalWin <= 0 || !m_MayGamble || (Status().phase != Phase::Idle && Status().phase != Phase::Held)) return;
    SetAutoMode(false);
    Enter(Phase::Held);
    m_BonusGame->ShowUI(m_TotalWin);
}

// The server may say so when nobody gambles; that changes nothing.
bool PokerMachine::AsksInGamble() const { return Status().phase == Phase::Asked && m_BonusGame->IsOpen(); }

void PokerMachine::onHalfPrize(const events::SuperPokerOnHalfPrize& e)
{
    if (!AsksInGamble()) return;
    if (e.Result) m_TotalWin = std::floor(m_TotalWin / 2);
    Enter(Phase::Held);
    m_BonusGame->OnHalfPrize(m_TotalWin);
}

void PokerMachine::onSelectColor(const events::SuperPokerOnSelectColor& e)
{
    if (!AsksInGamble()) return;
    m_TotalWin = e.Prize;
    Enter(Phase::Held);
    StartRoutine(ShowPick(e.Result, e.Prize));
}

Routine PokerMachine::ShowPick(bool won, double prize)
{
    co_await m_BonusGame->OnSelectColor(won, prize);
    Events::Instance().Raise(events::UpdateTotalWin(prize, 1));
    if (!won) TakePrize(); // the half that he has taken before is still to be paid
}

// The lock

void PokerMachine::BuyPokerLock()
{
    if (!m_LockNeeded || Status().phase != Phase::Idle || !Affords(LowChips(m_LockPrice), "chip", "buy_poker_lock")) return;
    Enter(Phase::Asked);
    m_Server->CallBuyPokerLock();
}

void PokerMachine::onBuyedPokerLock(const events::SuperPokerOnBuyedPokerLock& e)
{
    if (Status().phase != Phase::Asked || !m_LockNeeded) return;
    if (e.Result) {
        m_FreeDeal = true;
        m_LockNeeded = false;
        m_PokerHoldManager->LockAll(poker::Machine::Holds::Free);
    } else {
        QA::Log("the lock isn't sold: " + e.Message);
    }
    Rest();
}

// The bonus meter

void PokerMachine::ReadPoints(const Value& amounts)
{
    if (!amounts) return;
    m_Points = {};
    for (std::size_t i = 0; i < amounts.Size(); ++i) m_Points.Set(amounts[i]["bet"].Int(), amounts[i]["amount"].Int());
}

void PokerMachine::ShowPoints() { m_BonusSlider->SetValue(m_Points.Get(CurrentBet())); }
