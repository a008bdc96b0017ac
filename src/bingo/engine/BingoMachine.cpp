#include "bingo/engine/BingoMachine.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/CardManager.h"
#include "bingo/engine/OldServer.h"
#include "bingo/engine/OtherServers.h"
#include "bingo/engine/PatternGames.h"
#include "core/EffectManager.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "gameshell/OpenGame.h"
#include "ui/effects/WinCelebration.h"
#include <algorithm>

using enum GameStatus::Ball;

namespace {
constexpr double LongestCelebration = 40; // seconds
}

void BingoMachine::Register(ComponentTypes& types)
{
    types.Add<BingoMachine, GameMachine>("BingoMachine")
        .Field("server", &BingoMachine::m_ServerType)
        .Field("anticipation", &BingoMachine::m_Anticipation)
        .Field("panels", &BingoMachine::m_PanelParent)
        .Field("extraBallSound", &BingoMachine::ExtraBallModeAC)
        .Field("extraBallEnterSound", &BingoMachine::ExtraBallEnterModeAC)
        .Field("wonSound", &BingoMachine::RoundOverWin)
        .Field("afterExtraBalls", &BingoMachine::m_AfterExtraBalls);
}

BingoMachine* BingoMachine::GetInstance() { return dynamic_cast<BingoMachine*>(OpenGame::Game()); }

void BingoMachine::Awake()
{
    GameMachine::Awake();
    auto& bus = Events::Instance();
    bus.AddListener(*this, &BingoMachine::onServerEBEvent);
    bus.AddListener(*this, &BingoMachine::onLastballArrived);
    bus.AddListener(*this, &BingoMachine::onGPCardWinEvent);
    bus.AddListener(*this, &BingoMachine::onServerChangeNumberEvent);
    bus.AddListener(*this, &BingoMachine::onSelectMagicNumber);
    bus.AddListener(*this, &BingoMachine::onServerMagicEvent);
    bus.AddListener(*this, &BingoMachine::onWholeDraw);
    bus.AddListener(*this, &BingoMachine::onMagicBallMoved);
    bus.AddListener(*this, &BingoMachine::onMagicBallNumber);
    bus.AddListener(*this, &BingoMachine::onServerEBErrorEvent);
}

std::unique_ptr<SFSBingoImpl> BingoMachine::MakeServer()
{
    switch (m_ServerType) {
    case ServerType::V1: return std::make_unique<SFSBingoV1Impl>(m_GameID, Board().Rules().balls);
#ifndef NDEBUG
    case ServerType::V1QA: return std::make_unique<SFSBingoQAV1Impl>(m_GameID);
#endif
    case ServerType::Zirevu: return std::make_unique<SFSZazizaDevidImpl>(m_GameID);
    case ServerType::Licious: return std::make_unique<SFSBingoLicious>(m_GameID);
    default: return std::make_unique<SFSBingoV2Impl>(m_GameID);
    }
}

void BingoMachine::AnticipationLogic(bool i_Active)
{
    if (m_Anticipation) m_Anticipation->SetActive(i_Active);
}

int BingoMachine::Units() const { return Board().Cards() ? Board().Cards()->OpenCards() : 0; }
double BingoMachine::GetTotalPrize() const { return m_Paid.value_or(Board().Cards() ? Board().Cards()->GetCardsTotalPrize() : 0); }
double BingoMachine::GetTotalPossible() const { return Board().Cards() ? Board().Cards()->GetCardsTotalPossible() : 0; }

std::vector<IMachine::CardWin> BingoMachine::CardWins() const
{
    std::vector<CardWin> wins;
    if (!Board().Cards()) return wins;
    const auto& cards = Board().Cards()->CardList();
    for (std::size_t i = 0; i < cards.size(); ++i)
        if (cards[i] && cards[i]->CurrentWinAmount() != 0) wins.push_back({int(i) + 1, cards[i]->CurrentWinAmount()});
    return wins;
}

void BingoMachine::OnPhase()
{
    m_ChoiceSent = false;
    if (m_Status.phase != Phase::Idle) return;
    Peek().Forget();
    m_EnteredExtraBalls = Board().round.sellsBalls = false;
    if (Board().Cards()) Board().Cards()->DimCards(false);
}

// The draw

void BingoMachine::Spin()
{
    if (m_Status.freeGamesLeft > 0) server->CallFreeSpin(CurrentBet());
    else server->CallSpin(CurrentBet(), Units());
    Board().round.isLesson = server->Guided();
}

void BingoMachine::ReadOffer(const events::BallOffer& offer)
{
    m_Told.reset();
    m_Paid.reset();
    m_Next = {offer.isMegaBallPending ? Mega : offer.isExtraBallPendding ? Extra : None, offer.EBPrice};
}

void BingoMachine::onServerSpin(const events::ServerSpinEvent& e)
{
    GameMachine::onServerSpin(e);
    ReadOffer(e);
    if (e.magic_ball_pos < 0 && e.zoduvaRazu < 0) m_Told = e.win;
}

void BingoMachine::onWholeDraw(const events::ZoduruvozoServerSpinResumeEvent& e)
{
    bool mega = m_Next.ball == Mega; // only the first part of the draw tells this
    ReadOffer(e);
    if (mega) m_Next.ball = Mega;
    Answered();
    if (m_ChoiceSent || m_Status.choice == "magic_ball") Enter(Phase::Playing);
}

void BingoMachine::onServerEBEvent(const events::ServerEBEvent& e)
{
    ReadOffer(e);
    if (e.magic_ball_pos < 0) m_Told = e.win;
    Enter(Phase::Playing);
    if (e.magic_ball_pos < 0 && Covers(e)) return Peek().Begin(e); // a magic ball has no number yet
    if (auto* balls = Board().Balls()) balls->MoveBall(e);
}

void BingoMachine::onSelectMagicNumber(const events::OnSelectMagicNumber& e)
{
    if (m_Status.choice != "magic_ball") return;
    Enter(Phase::Held);
    m_ChoiceSent = true;
    server->CallSelectMagicBallNumber(e.SelectBall);
}

void BingoMachine::onMagicBallMoved(const events::OnMagicBallMoved&)
{
    if (m_Status.phase == Phase::Playing) Enter(Phase::Held, "magic_ball");
}

void BingoMachine::onMagicBallNumber(const events::OnMagicBallNumberUpdate& e)
{
    m_Told = e.reply["ganho"].As<double>();
    Answered();
    if (m_ChoiceSent || m_Status.choice == "magic_ball") Enter(Phase::Playing);
}

// The machine is silent while a card tells of its win.
void BingoMachine::onGPCardWinEvent(const events::GPCardWinEvent&)
{
    Voice().StopLoopDelayVO();
    Voice().Stop();
}

void BingoMachine::onLastballArrived(const events::GPLastBallArrivedEvent&)
{
    if (m_Status.phase == Phase::Playing) WaitAtGate(&BingoMachine::GoOn); // otherwise the round was ended while they flew
}

void BingoMachine::WaitAtGate(void (BingoMachine::*next)())
{
    BeforeRoundGoesOn();
    if (!m_Gate.Free()) Enter(Phase::Held);
    m_Gate.WhenFree([this, next] { (this->*next)(); });
}

// What the server pays counts, even if the cards show another win. Its sum may leave out what games have brought.
void BingoMachine::TakeServersWin()
{
    const CardManager* cards = Board().Cards();
    if (!cards || !m_Told || *m_Told <= 0) return;
    const double shown = cards->GetCardsTotalPrize();
    if (*m_Told < shown - cards->Round().Bonus() || *m_Told > shown) m_Paid = m_Told;
}

void BingoMachine::GoOn()
{
    TakeServersWin();
    m_Status.ball = m_Next.ball;
    m_Status.price = m_Next.price;
    auto& bus = Events::Instance();
    if (!IsEBRound()) {
        EndRound();
        return bus.Raise(events::GPNoExtraBallExpected());
    }
    Enter(Phase::Offered);
    callExtraBallLogic();
    if (IsMBRound()) bus.Raise(events::GPMegaBallExpected());
    else bus.Raise(events::GPExtraBallExpected());
}

// Extra balls

void BingoMachine::callExtraBallLogic()
{
    if (!std::exchange(m_EnteredExtraBalls, true)) {
        if (Clip enter = MachineSounds::Find(ExtraBallEnterModeAC).clip) Voice().PlayAndDispose(enter);
        Invoke("ExtraBallMode", 0.2f, [this] { Board().round.sellsBalls = m_EnteredExtraBalls; });
    }
    Say(ExtraBallModeAC);
    PaytableRef best = Board().Cards() ? Board().Cards()->GetHighestNearPattern().paytable : nullptr;
    if (!best) {
        AnticipationLogic(false);
        Voice().Stop();
    } else if (best->pattern.anticipation) {
        AnticipationLogic(true);
        if (Clip almost = MachineSounds::Find(best->look.m_AlmostSoundKey).clip; almost && !Voice().isLooping())
            Voice().PlayLoopDelayVO(almost, almost.Seconds() - 0.116f);
    }
}

bool BingoMachine::CallExtraBall() { return Offers(Extra) && Affords(LowCoins(m_Status.price), "coin", "extra_ball") && BuyBall(); }
bool BingoMachine::CallMegaBall() { return Offers(Mega) && Affords(LowChips(m_Status.price), "chip", "mega_ball") && BuyBall(); }
void BingoMachine::CallEBWithSavings()
{
    if (Offers(Extra)) BuyBall(&SFSBingoImpl::callEBWithSavings);
}

bool BingoMachine::BuyBall(void (SFSBingoImpl::*pay)())
{
    Enter(Phase::Asked);
    if (MachineSounds::Find(ExtraBallModeAC).clip) Voice().StopLoopDelayVO();
    (server->*pay)();
    Events::Instance().Raise(events::GPExtraBallClicked());
    return true;
}

// The server refuses to sell this ball.
void BingoMachine::onServerEBErrorEvent(const events::ServerEBErrorEvent&)
{
    if (m_Status.phase != Phase::Asked || !IsEBRound()) return;
    Enter(Phase::Offered);
    OnUIEBCollect();
}

void BingoMachine::OnUIEBCollect()
{
    if (m_Status.phase != Phase::Offered) return;
    Voice().Stop();
    SayRoundIsOver("");
    WaitAtGate(&BingoMachine::Collect);
}

// The end

void BingoMachine::Collect()
{
    CloseRound(&SFSBingoImpl::callCollectCredits);
    Events::Instance().Raise(events::GPNoExtraBallExpected());
}

void BingoMachine::EndRound()
{
    SayRoundIsOver(GetTotalPrize() >= 1 ? RoundOverWin : "");
    CloseRound(&SFSBingoImpl::CallRoundOver);
}

void BingoMachine::SayRoundIsOver(const std::string& otherwise)
{
    Clip after = m_EnteredExtraBalls ? MachineSounds::Find(m_AfterExtraBalls).clip : Clip(),
         sound = after ? after : MachineSounds::Find(otherwise).clip;
    if (!sound) return;
    Voice().Stop();
    VOSource::PlayAndDisposeGlobal(sound, MachineSounds::Loud);
}

// The server is told after the player has seen his win, as auto play goes on with its answer.
void BingoMachine::CloseRound(void (SFSBingoImpl::*close)())
{
    AnticipationLogic(false);
    Voice().StopLoopDelayVO();
    Close(Celebrate(GetTotalPrize(), close));
}

// First the effects of the patterns end, then the whole win is celebrated.
Routine BingoMachine::Celebrate(double prize, void (SFSBingoImpl::*close)())
{
    if (prize >= 1) {
        const Clock& clock = app().clock;
        double end = clock.Game() + LongestCelebration; // even if an effect never ends
        while (Board().WordsFly() && clock.Game() < end && !m_PlaysOn) co_await NextFrame();
        Ref<WinCelebration> win = m_IsGuest || m_PlaysOn ? nullptr : CelebrateWin(prize, double(CurrentBet()) * Units());
        while (win && clock.Game() < end && !m_PlaysOn) co_await NextFrame();
    }
    (server->*close)();
}

void BingoMachine::onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e)
{
    if (m_Status.jackpot > 0 && Board().Cards()) Board().Cards()->StopCardsSound();
    GameMachine::onServerRoundOverResponseEvent(e);
}

// After a refused number the player chooses another one. A running game goes on.
bool BingoMachine::RetryAfterRefusal()
{
    if (auto* games = object().Get<PatternGames>(); games && games->Playing()) return true;
    if (!m_ChoiceSent) return false;
    Enter(Phase::Held, "magic_ball");
    Events::Instance().Raise(events::OnMagicBallRefused());
    return true;
}

// The round must be closed at the server, which would refuse the next one otherwise.
void BingoMachine::Refused()
{
    Phase phase = m_Status.phase;
    if (auto* games = object().Get<PatternGames>()) games->GiveUp();
    if (phase == Phase::Idle || (phase == Phase::Asked && !IsEBRound())) return Enter(Phase::Idle);
    if (phase != Phase::Closing) Enter(Phase::Held);    // balls that land now don't end the round
    if (auto* balls = Board().Balls()) balls->Finish(); // he sees what he is paid
    if (phase != Phase::Closing) return Collect();
    if (!m_Ending)
        Invoke("Collect", 1, [this] {
            if (m_Status.phase == Phase::Closing) server->callCollectCredits();
        });
}

// Cards

void BingoMachine::OnUIChangeNumber()
{
    if (m_Status.phase != Phase::Idle) return;
    Enter(Phase::Asked);
    m_Status.ball = None;
    if (Board().Cards()) Board().Cards()->DimCards(true);
    server->callChangeNumbers(); // some lines answer at once
}

void BingoMachine::onServerChangeNumberEvent(const events::ServerChangeNumberEvent& e)
{
    if (m_Status.phase == Phase::Asked) Enter(Phase::Idle);
    if (!Board().Cards()) return;
    if (!e.cardNumbers.empty()) Board().Cards()->ChangesNumbers(e.cardNumbers);
}

void BingoMachine::onUICloseCard()
{
    if (m_Status.phase == Phase::Idle && Board().Cards()) Board().Cards()->CloseACard();
}
