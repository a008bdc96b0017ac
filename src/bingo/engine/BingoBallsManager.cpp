#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/BingoBoard.h"
#include "bingo/engine/CardManager.h"
#include "core/MachineSounds.h"
#include "core/ObjectPool.h"
#include "core/events/Bingo.h"
#include "core/events/General.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Log.h"
#include "gameshell/OpenGame.h"
#include <algorithm>

namespace {

constexpr float SpeedAfterStop = 3;                                // at which balls leave
constexpr float MissedSpeed = 2;

template<class E> void Tell(BingoBall& ball) { Events::Instance().Raise(E(Table{{"bingoBall", Value::Box(Ref<BingoBall>(&ball))}})); }

}

void BingoBallsManager::Awake()
{
    m_Board = BingoBoard::Of(*this);
    auto& bus = Events::Instance();
    bus.AddListener(*this, &BingoBallsManager::onLogin);
    bus.AddListener(*this, &BingoBallsManager::onSpin);
    bus.AddListener(*this, &BingoBallsManager::onBallArrived);
    bus.AddListener(*this, &BingoBallsManager::onGPCardWinEvent);
    bus.AddListener(*this, &BingoBallsManager::onGBStop);
    bus.AddListener(*this, &BingoBallsManager::onChangeNumber);
    bus.AddListener(*this, &BingoBallsManager::onRoundOver);
}

// The server may have a say in the speed.
void BingoBallsManager::onLogin(const events::ServerLoginEvent& e)
{
    const Value& config = e["machineConfig"];
    ballSpeed = std::clamp(float(config["ballSpeed"].Number(ballSpeed)), 1.f, 100.f);
    ballDelay = std::clamp(float(config["ballDelay"].Number(ballDelay)), 0.01f, 5.f);
}

void BingoBallsManager::Clear()
{
    StopAllRoutines();
    m_StopClicked = m_Held = false;
    m_Pause = m_ExtraBallPause = m_Clock = 0;
    m_HoldAfter = -1;
    m_Waiting.clear();
    m_Next = 0;
    m_PaytableWinOrdered.clear();
    for (auto& ball : m_BallsCurrentlyOnScene) if (ball) object().GetOrAdd<ObjectPool>().PoolObject(ball->object());
    m_BallsCurrentlyOnScene.clear();
    if (m_FreeBallPlaceHolder) m_FreeBallPlaceHolder->Destroy();
    Paths().resetPath();
}

// A round

void BingoBallsManager::onSpin(const events::ServerSpinEvent& e)
{
    Clear();
    m_CurrentEBBallAmount = m_freeIndex = ballMoveCount = 0;
    isExtraBallRound = e["isExtraBallPendding"].Bool() || e["isMegaBallPending"].Bool();
    m_freeIndex = isExtraBallRound ? std::clamp(e["FreeBallIndex"].Int(), 0, m_Board->Rules().extraBalls) : 0;
    auto numbers = m_Board->ReadBalls(e["numbers"], m_Board->Rules().numbers);
    if (numbers.empty()) return Events::Instance().Raise(events::GPLastBallArrivedEvent(Table()), 0);      // the round ends all the same
    MarkFreeBall();
    for (std::size_t i = 0; i < numbers.size(); ++i) m_Waiting.push_back({numbers[i], false, int(i) == e["free"].Int(-1), false, i + 1 == numbers.size()});
    m_Clock = 0.001f;
}

// One clock for all that waits: it can stand still, and a long frame lets several go.
void BingoBallsManager::Update()
{
    float passed = app().clock.Delta();
    if (m_Pause > 0) {
        m_Pause -= passed;
        if (m_Pause > 0) return;
        if (m_PausesDraw) ShowNextWin();
        else if (!m_Held) resume();
        return;
    }
    if (m_Held || m_Next == m_Waiting.size()) return;
    m_Clock += passed * (m_StopClicked ? SpeedAfterStop : 1);
    while (m_Next < m_Waiting.size() && m_Clock > 0 && m_Pause <= 0 && !m_Held && (m_HoldAfter < 0 || int(m_Next) < m_HoldAfter)) {
        Launch launch = m_Waiting[m_Next++];
        m_Clock -= launch.missed ? 0 : ballDelay;
        Fly(launch);
    }
}

void BingoBallsManager::Fly(const Launch& launch)
{
    Object* place = parent ? parent.Get() : &object();
    if (m_ParentEach && m_BallsCurrentlyOnScene.size() < place->Children().size()) place = place->Children()[m_BallsCurrentlyOnScene.size()];
    Object* made = object().GetOrAdd<ObjectPool>().GetObjectForType(m_BallTemplateName, false, place);
    auto* ball = made ? made->Get<BingoBall>() : nullptr;
    if (!ball) return Log("no ball called " + m_BallTemplateName, LogLevel::Error);
    m_BallsCurrentlyOnScene.push_back(ball);
    made->MoveLast();
    ball->m_Manager = this;
    ball->setNumber(launch.number, launch.extra, launch.free);
    ball->SetMissed(launch.missed);
    if (!launch.missed) ++ballMoveCount;

    auto path = Paths().GetPath();
    auto* modifier = Paths().GetCurrentSpeedModifier();
    Ref<BingoBall> flying = ball;
    ball->move(std::move(path), ballSpeed / 10 * (modifier ? modifier->perSpeed : 1) * (launch.missed ? MissedSpeed : 1), launch.last);
    if (m_StopClicked && !launch.extra && flying) flying->SpeedUp();
}

void BingoBallsManager::HoldAfter(int balls)
{
    m_HoldAfter = balls;
    if (m_Board->Cards()) m_Board->Cards()->HoldMarks(balls);
}

void BingoBallsManager::GoOn(const std::vector<int>& numbers)
{
    m_HoldAfter = -1;
    if (m_Board->Cards()) m_Board->Cards()->GoOn(int(m_Next), numbers);
    m_Waiting.resize(m_Next);
    for (std::size_t i = 0; i < numbers.size(); ++i) m_Waiting.push_back({numbers[i], false, false, false, i + 1 == numbers.size()});
}

// Extra balls

bool BingoBallsManager::NextIsLastExtraBall() const { return m_CurrentEBBallAmount + 1 == m_Board->Rules().extraBalls; }

void BingoBallsManager::MoveBall(const Value& reply)
{
    int number = std::clamp(reply["number"].Int(), 1, m_Board->Rules().numbers);
    bool unseen = m_LastBallUnseen && NextIsLastExtraBall() && m_LastBallDisplay;
    ++m_CurrentEBBallAmount;
    m_freeIndex = std::clamp(reply["FreeBallIndex"].Int(m_freeIndex), 0, m_Board->Rules().extraBalls);
    isExtraBallRound = reply["isExtraBallPendding"].Bool() || reply["isMegaBallPending"].Bool();
    MarkFreeBall();
    Paths().switchToEBCheckpoint();
    if (unseen) {
        m_LastBallDisplay->setNumber(number, true, false);
        m_LastBallDisplay->move({}, 1, true);
        return;
    }
    m_Clock = 0.001f - std::exchange(m_ExtraBallPause, 0.f);
    m_Waiting.push_back({number, true, m_freeIndex == m_CurrentEBBallAmount, false, true});
}

void BingoBallsManager::MarkFreeBall()
{
    if (m_FreeBallPlaceHolder && m_CurrentEBBallAmount >= m_freeIndex) m_FreeBallPlaceHolder->Destroy();
    if (m_FreeBallPlaceHolder || m_CurrentEBBallAmount >= m_freeIndex || !m_FreeBallTemplate) return;
    m_FreeBallPlaceHolder = m_FreeBallTemplate.Create(parent ? parent.Get() : &object());
    if (m_FreeBallPlaceHolder) m_FreeBallPlaceHolder->SetWorldPosition(Paths().GetExtraBallPosition(m_freeIndex - 1));
}

void BingoBallsManager::onBallArrived(const events::GPLastBallArrivedEvent& e)
{
    if (!isExtraBallRound) return;
    Paths().switchToEBCheckpoint();
    Events::Instance().Raise(events::GPPenddingEBEvent(e.param));
    if (m_freeIndex == m_CurrentEBBallAmount + 1)
        if (Clip sound = MachineSounds::Find(FreeExtraBallSound).clip) VOSource::PlayAndDisposeGlobal(sound, 2.f);
}

void BingoBallsManager::onRoundOver(const events::ServerRoundOverResponseEvent& e)
{
    if (e["missed_ebs"] && isExtraBallRound) ShowMissed(m_Board->ReadBalls(e["missed_ebs"], m_Board->Rules().extraBalls - m_CurrentEBBallAmount));
}

void BingoBallsManager::ShowMissed(std::span<const int> numbers)
{
    if (numbers.empty()) return;
    Paths().switchToEBCheckpoint();
    if (m_LastBallUnseen && m_LastBallDisplay && int(numbers.size()) + m_CurrentEBBallAmount == m_Board->Rules().extraBalls) {
        m_LastBallDisplay->setNumber(numbers.back(), true, false);
        m_LastBallDisplay->SetMissed(true);
        numbers = numbers.first(numbers.size() - 1);
    }
    for (int number : numbers) m_Waiting.push_back({number, true, false, true, false});
    m_Clock = 0.001f;
}

// What holds or hurries them

void BingoBallsManager::pause(float seconds)
{
    if (m_StopClicked || seconds <= 0) return;
    m_Pause = std::max(m_Pause, seconds);
    EachBall(&BingoBall::pause);
}

void BingoBallsManager::onGPCardWinEvent(const events::GPCardWinEvent& e)
{
    auto* paytable = e["paytable"].Unbox<PaytableRef>();
    if (!paytable) return;
    float seconds = (*paytable)->look.interuptDuration;
    if (OpenGame::Game() && OpenGame::Game()->AutoMode()) m_ExtraBallPause = seconds;
    if (!m_PausesDraw) return pause(seconds);
    if (m_StopClicked) return;
    auto* card = e["card"].Unbox<Ref<BasicBingoCard>>();
    m_PaytableWinOrdered.push_back({*paytable, card ? *card : nullptr});
    if (m_Pause <= 0) ShowNextWin();
}

void BingoBallsManager::ShowNextWin()
{
    m_Pause = 0;
    if (m_PaytableWinOrdered.empty()) return;
    StackItem win = m_PaytableWinOrdered.front();
    m_PaytableWinOrdered.pop_front();
    m_Pause = std::max(0.001f, win.m_Paytable->look.interuptDuration);
    const NumberEffect& effect = win.m_Paytable->look.effect;
    if (Clip sound = MachineSounds::Find(effect.m_ACKey).clip) object().GetOrAdd<VOSource>().PlayVO(sound, {.force = true, .pitch = effect.ACPitch});
    Events::Instance().Raise(events::PauseControlledGPPaytableWinMarking(Table{{"card", Value::Box(win.m_CardRef)}, {"paytable", Value::Box(win.m_Paytable)}}));
}

void BingoBallsManager::onGBStop(const events::GBStop&)
{
    m_PaytableWinOrdered.clear();
    if (m_Pause > 0) resume();
    m_StopClicked = true;
    EachBall(&BingoBall::SpeedUp);
}

// Lessons

bool BingoBallsManager::Guides() const { return m_Board->m_Guided; }
void BingoBallsManager::WillFlyBalls() { StartRoutine(FlyAll()); }

Routine BingoBallsManager::FlyAll()
{
    auto balls = std::exchange(m_BallsCurrentlyOnScene, {});
    for (auto& ball : balls) {
        if (!ball) continue;
        Tell<events::TutorialBallWillMoveEvent>(*ball);
        co_await Seconds(2 * ballDelay);
    }
}

void BingoBallsManager::FlyBall(BingoBall& ball, Object* cell)
{
    Object& flying = ball.object();
    auto land = [this, landed = Ref<BingoBall>(&ball)] {
        if (!landed) return;
        landed->object().GetOrAdd<CanvasGroup>().SetAlpha(1);
        landed->object().SetScale(1);
        bool last = landed->isLastBall;
        Tell<events::TutorialBallArrivedEvent>(*landed);
        if (last) Tell<events::GPLastBallArrivedEvent>(*landed);
        if (landed) object().GetOrAdd<ObjectPool>().PoolObject(landed->object());
    };
    if (!cell) return land();
    flying.MoveLast();
    flying.SetScale(2);
    Sequence(*this).Append(MoveWorldTo(flying, cell->WorldPosition(), 0.6f)).Join(ScaleTo(flying, 1, 0.6f))
        .Append(ScaleTo(flying, 1.3f, 0.2f)).Join(FadeTo(flying.GetOrAdd<CanvasGroup>(), 0, 0.2f)).AppendCall(land);
}
