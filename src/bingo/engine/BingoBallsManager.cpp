#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/BallEvents.h"
#include "bingo/engine/BingoBoard.h"
#include "bingo/engine/CardManager.h"
#include "bingo/engine/GuidedDraw.h"
#include "core/MachineSounds.h"
#include "core/ObjectPool.h"
#include "engine/Animator.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Log.h"
#include "engine/Random.h"
#include "gameshell/OpenGame.h"
#include <algorithm>

namespace {

constexpr float MissedSpeed = 2;
constexpr const char* Choice = "choice"; // holds the draw behind the ball whose number the player chooses

}

void BingoBallsManager::Register(ComponentTypes& types)
{
    types.Add<BingoBallsManager>("BingoBallsManager")
        .Field("ball", &BingoBallsManager::m_BallTemplateName)
        .Field("speed", &BingoBallsManager::ballSpeed)
        .Field("delay", &BingoBallsManager::ballDelay)
        .Field("stoppedDelay", &BingoBallsManager::m_BallSpeedUpInterval)
        .Field("parent", &BingoBallsManager::parent)
        .Field("parentEach", &BingoBallsManager::m_ParentEach)
        .Field("display", &BingoBallsManager::m_LastBallDisplay)
        .Field("freePlace", &BingoBallsManager::m_FreeBallTemplate)
        .Field("freeSound", &BingoBallsManager::FreeExtraBallSound)
        .Field("lastUnseen", &BingoBallsManager::m_LastBallUnseen)
        .Field("lastShift", &BingoBallsManager::m_LastBallShift)
        .Field("flourish", &BingoBallsManager::m_Flourish)
        .Field("flourishLight", &BingoBallsManager::m_FlourishAnimator)
        .Field("offerSound", &BingoBallsManager::m_ExtraBallRoundSound)
        .Field("missedSound", &BingoBallsManager::m_MissedExtraBallACKey)
        .Field("megaBall", &BingoBallsManager::m_MegaBallPrefabName)
        .Field("megaSound", &BingoBallsManager::m_MegaBallAC);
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
    bus.AddListener(*this, &BingoBallsManager::onChosen);
    bus.AddListener(*this, &BingoBallsManager::onMagicOffer);
    bus.AddListener(*this, &BingoBallsManager::onWholeDraw);
}

// The server may have a say in the speed.
void BingoBallsManager::onLogin(const events::ServerLoginEvent& e)
{
    ballSpeed = std::clamp(e.ballSpeed.value_or(ballSpeed), 1.f, 100.f);
    ballDelay = std::clamp(e.ballDelay.value_or(ballDelay), 0.01f, 5.f);
}

void BingoBallsManager::Clear()
{
    StopAllRoutines();
    m_StopClicked = m_Held = false;
    m_Pause = m_ExtraBallPause = m_Clock = 0;
    m_Draw.clear();
    m_Waiting.clear();
    m_Chosen = nullptr;
    m_Next = 0;
    OnClear();
    for (auto& ball : m_BallsCurrentlyOnScene)
        if (ball) object().GetOrAdd<ObjectPool>().PoolObject(ball->object());
    m_BallsCurrentlyOnScene.clear();
    m_FreeBalls.Clear();
    Paths().resetPath();
}

// A round

void BingoBallsManager::onSpin(const events::ServerSpinEvent& e)
{
    Clear();
    m_Drawn = true;
    m_CurrentEBBallAmount = ballMoveCount = 0;
    isExtraBallRound = e.Any();
    m_MegaBall = false;
    m_NextIsMega = e.isMegaBallPending;
    m_Draw = m_Board->ReadBalls(e.numbers, m_Board->Rules().numbers);
    int chosen = m_Asks ? e.zoduvaRazu : -1;
    // beyond the draw there is nothing to choose
    m_MoreToCome = chosen >= 0 && (chosen < int(m_Draw.size()) || int(m_Draw.size()) < m_Board->Rules().balls);
    m_Asked = false;
    if (m_MoreToCome) {
        m_Draw.resize(std::min(m_Draw.size(), std::size_t(chosen)));
        Hold(Choice, int(m_Draw.size()));
    } else if (m_Draw.empty()) return Events::Instance().Raise(events::GPLastBallArrivedEvent(), 0); // the round ends all the same
    m_FreeDrawn = e.free;
    m_ChooseAt = m_Asks ? e.magic_ball_pos : -1;
    if (m_ChooseAt >= int(m_Draw.size())) m_ChooseAt = -1;
    if (m_ChooseAt >= 0) Hold(Choice, m_ChooseAt + 1);
    ReadFreeBalls(e);
    QueueDraw();
    m_Clock = 0.001f;
}

void BingoBallsManager::QueueDraw()
{
    m_Waiting.resize(m_Next);
    for (int i = int(m_Next); i < int(m_Draw.size()); ++i)
        m_Waiting.push_back({.number = m_Draw[std::size_t(i)],
            .free = i == m_FreeDrawn,
            .last = !m_MoreToCome && i + 1 == int(m_Draw.size()),
            .announced = i != m_ChooseAt});
}

// All waiting balls share one clock, which can stand still. In a long frame several balls leave.
void BingoBallsManager::Update()
{
    float passed = app().clock.Delta();
    if (m_Pause > 0) {
        m_Pause -= passed;
        if (m_Pause > 0) return;
        OnPauseOver();
        return;
    }
    if (m_Held) return;
    if (m_MoreToCome && m_Next == m_Waiting.size() && !std::exchange(m_Asked, true)) Events::Instance().Raise(events::OnMagicBallMoved());
    if (m_Next == m_Waiting.size()) return;
    m_Clock += passed;
    while (m_Next < m_Waiting.size() && m_Clock > 0 && m_Pause <= 0 && !m_Held && int(m_Next) < m_Holds.Limit(int(m_Waiting.size()))) {
        BallLaunch launch = m_Waiting[m_Next++];
        m_Clock -= launch.kind == BallLaunch::Kind::Missed ? 0 : Delay();
        Fly(std::move(launch));
    }
    if (m_Next < m_Waiting.size()) m_Clock = std::min(m_Clock, Delay()); // after a pause the balls don't leave all at once
}

float BingoBallsManager::Delay() const { return m_StopClicked ? std::min(m_BallSpeedUpInterval, ballDelay) : ballDelay; }

void BingoBallsManager::Launch(BallLaunch ball)
{
    m_Clock = std::max(m_Clock, 0.001f);
    m_Waiting.push_back(std::move(ball));
}

Object& BingoBallsManager::ParentOf(const BallLaunch& launch)
{
    if (launch.parent) return *launch.parent;
    Object& place = parent ? *parent : object();
    const std::size_t next = m_BallsCurrentlyOnScene.size();
    return m_ParentEach && next < place.Children().size() ? *place.Children()[next] : place;
}

void BingoBallsManager::Fly(BallLaunch launch)
{
    bool extra = launch.kind != BallLaunch::Kind::Drawn, missed = launch.kind == BallLaunch::Kind::Missed;
    OnLaunch(launch);
    const std::string& kind = launch.ball.empty() ? m_BallTemplateName : launch.ball;
    Object* made = object().GetOrAdd<ObjectPool>().GetObjectForType(kind, false, &ParentOf(launch));
    auto* ball = made ? made->Get<BingoBall>() : nullptr;
    if (!ball) return Log("no ball called " + kind, LogLevel::Error);
    m_BallsCurrentlyOnScene.push_back(ball);
    made->MoveLast();
    ball->BelongTo(*this);
    ball->setNumber(launch.number, extra, launch.free);
    ball->SetMissed(missed);
    if (!missed) ++ballMoveCount;
    bool chosen = m_ChooseAt >= 0 && ballMoveCount == m_ChooseAt + 1 && !missed;
    if (chosen) {
        m_Chosen = ball;
        ball->ShowMagicIcon();
    }
    bool flourish = launch.kind == BallLaunch::Kind::Extra &&
        m_Flourish.Fits({m_CurrentEBBallAmount, m_MegaBall, launch.free, chosen}, m_Board->Cards(), app().random);
    if (flourish) ball->SetIsEffectBall(m_Flourish);
    if (flourish && m_FlourishAnimator) m_FlourishAnimator->SetTrigger("EffectBall");

    CheckPoints& paths = launch.paths ? *launch.paths : Paths();
    auto path = paths.GetPath();
    if (launch.last && !extra && isExtraBallRound && path.size() > 1) path[1] = path[1] + m_LastBallShift;
    auto* modifier = paths.GetCurrentSpeedModifier();
    Ref<BingoBall> flying = ball;
    ball->move(std::move(path), ballSpeed / 10 * (modifier ? modifier->perSpeed : 1) * (missed ? MissedSpeed : 1), launch.last,
        launch.announced && !chosen);
    if (chosen && !m_AsksAsItLands) Events::Instance().Raise(events::OnMagicBallMoved());
    if (m_StopClicked && !extra && flying) flying->SpeedUp();
}

void BingoBallsManager::Landed(const BingoBall& unannounced)
{
    if (m_Chosen == &unannounced && m_AsksAsItLands) Events::Instance().Raise(events::OnMagicBallMoved());
}

// A draw that stands still

int BingoBallsManager::Known() const
{
    int known = m_Holds.Limit(int(m_Draw.size()));
    return m_ChooseAt >= 0 ? std::min(known, m_ChooseAt) : known;
}

void BingoBallsManager::Release(std::string_view name)
{
    m_Holds.Release(name);
    if (auto* cards = m_Board->Cards()) cards->CatchUp();
}

void BingoBallsManager::GoOn(const std::vector<int>& draw)
{
    if (draw.size() < m_Next || m_Next > m_Draw.size()) return;
    m_MoreToCome = false;
    m_Draw = draw;
    QueueDraw();
}

void BingoBallsManager::Finish()
{
    if (!m_Drawn || (m_Next >= m_Draw.size() && m_ChooseAt < 0)) return;
    m_Holds.Reset();
    if (m_ChooseAt >= 0) Events::Instance().Raise(events::OnMagicBallNumberUpdate()); // the player is no longer asked
    onGBStop({});
    if (auto* cards = m_Board->Cards()) cards->MarkAll();
}

// The player has chosen a number. Without one the ball keeps its own.
void BingoBallsManager::onChosen(const events::OnMagicBallNumberUpdate& e)
{
    int at = std::exchange(m_ChooseAt, -1);
    if (at < 0) return;
    Ref<BingoBall> ball = std::exchange(m_Chosen, nullptr);
    if (at < int(m_Draw.size())) {
        auto draw = m_Board->ReadBalls(e.numbers, m_Board->Rules().numbers);
        GoOn(draw.size() == m_Draw.size() ? draw : m_Draw);
    }
    if (ball) {
        if (e.NewBallNumber > 0) ball->setNumber(e.NewBallNumber, ball->IsExtra(), ball->IsFree());
        ball->ShowMagicMarkIcon();
        if (at < int(m_Draw.size())) m_Draw[std::size_t(at)] = ball->Number();
    }
    Release(Choice);
    if (ball) ball->Announce(); // everything is marked by now, and this may end the draw
}

void BingoBallsManager::onWholeDraw(const events::ZoduruvozoServerSpinResumeEvent& e)
{
    isExtraBallRound = e.isExtraBallPendding;
    GoOn(m_Board->ReadBalls(e.numbers, m_Board->Rules().numbers));
    MarkFreeBalls();
    Release(Choice);
}

void BingoBallsManager::onMagicOffer(const events::OnServerMagicEvent& e)
{
    isExtraBallRound = e.Any();
    m_NextIsMega = e.isMegaBallPending;
    MarkFreeBalls();
}

// Extra balls

bool BingoBallsManager::NextIsLastExtraBall() const { return m_CurrentEBBallAmount + 1 == m_Board->Rules().extraBalls; }

bool BingoBallsManager::AppearsOnDisplay(int extraBall) const
{
    return m_LastBallUnseen && m_LastBallDisplay && extraBall == m_Board->Rules().extraBalls;
}

Vec2 BingoBallsManager::NextExtraPlace()
{
    return AppearsOnDisplay(m_CurrentEBBallAmount + 1)
        ? m_LastBallDisplay->object().WorldPosition()
        : Paths().GetExtraBallPosition(m_CurrentEBBallAmount);
}

void BingoBallsManager::MoveBall(const events::ServerEBEvent& e)
{
    int number = std::clamp(e.number, 1, m_Board->Rules().numbers);
    bool unseen = AppearsOnDisplay(m_CurrentEBBallAmount + 1);
    ++m_CurrentEBBallAmount;
    ReadFreeBalls(e);
    isExtraBallRound = e.Any();
    m_MegaBall = std::exchange(m_NextIsMega, e.isMegaBallPending);
    m_ChooseAt = m_Asks && !unseen && e.magic_ball_pos == ballMoveCount ? ballMoveCount : -1;
    Paths().switchToEBCheckpoint();
    if (unseen) {
        m_LastBallDisplay->setNumber(number, true, false);
        m_LastBallDisplay->move({}, 1, true);
        return;
    }
    m_Clock = 0.001f - std::exchange(m_ExtraBallPause, 0.f) - BringExtraBall(number, m_FreeBalls.Has(m_CurrentEBBallAmount));
    if (m_NextIsMega) MachineSounds::Play(m_MegaBallAC);
    m_Waiting.push_back({.number = number,
        .kind = BallLaunch::Kind::Extra,
        .free = m_FreeBalls.Has(m_CurrentEBBallAmount),
        .last = true,
        .ball = m_MegaBall ? m_MegaBallPrefabName : ""});
}

// The server counts the free extra balls from 1.
void BingoBallsManager::ReadFreeBalls(const events::DrawEvent& e)
{
    std::vector<int> free = e.FreeEBBallIndexes;
    free.push_back(e.FreeBallIndex);
    for (int ball : free)
        if (ball > 0 && ball <= m_Board->Rules().extraBalls) m_FreeBalls.Add(ball);
    MarkFreeBalls();
}

void BingoBallsManager::MarkFreeBalls()
{
    m_FreeBalls.ShowSigns(m_CurrentEBBallAmount, [this](int place) -> Object* {
        Object* sign = isExtraBallRound && m_FreeBallTemplate && !AppearsOnDisplay(place)
            ? m_FreeBallTemplate.Create(parent ? parent.Get() : &object())
            : nullptr;
        if (sign) sign->SetWorldPosition(Paths().GetExtraBallPosition(place - 1));
        return sign;
    });
}

void BingoBallsManager::onBallArrived(const events::GPLastBallArrivedEvent& e)
{
    if (!isExtraBallRound) return;
    Paths().switchToEBCheckpoint();
    Events::Instance().Raise(events::GPPenddingEBEvent());
    BingoBall* ball = e.bingoBall.Get();
    if (ball && !ball->IsExtra()) MachineSounds::Play(m_ExtraBallRoundSound, MachineSounds::Loud);
    if (m_FreeBalls.Has(m_CurrentEBBallAmount + 1)) MachineSounds::Play(FreeExtraBallSound, MachineSounds::Loud);
}

void BingoBallsManager::onRoundOver(const events::ServerRoundOverResponseEvent& e)
{
    Finish(); // what still holds the draw comes too late
    m_Holds.Reset();
    m_Drawn = m_MoreToCome = false;
    m_FreeBalls.Clear();
    if (isExtraBallRound) ShowMissed(m_Board->ReadBalls(e.missed_ebs, m_Board->Rules().extraBalls - m_CurrentEBBallAmount));
}

void BingoBallsManager::ShowMissed(std::span<const int> numbers)
{
    if (numbers.empty()) return;
    MachineSounds::Say(*this, m_MissedExtraBallACKey);
    Paths().switchToEBCheckpoint();
    if (AppearsOnDisplay(m_CurrentEBBallAmount + int(numbers.size()))) {
        m_LastBallDisplay->setNumber(numbers.back(), true, false);
        m_LastBallDisplay->SetMissed(true);
        numbers = numbers.first(numbers.size() - 1);
    }
    for (int number : numbers) m_Waiting.push_back({.number = number, .kind = BallLaunch::Kind::Missed});
    m_Clock = 0.001f;
}

// What holds or hurries them

void BingoBallsManager::pause()
{
    if (m_StopClicked) return;
    m_Held = true;
    EachBall(&BingoBall::pause);
}

void BingoBallsManager::resume()
{
    m_Held = false;
    m_Pause = 0;
    EachBall(&BingoBall::resume);
}

void BingoBallsManager::pause(float seconds)
{
    if (m_StopClicked || seconds <= 0) return;
    m_Pause = std::max(m_Pause, seconds);
    EachBall(&BingoBall::pause);
}

void BingoBallsManager::onGPCardWinEvent(const events::GPCardWinEvent& e)
{
    const Paytable* paytable = e.paytable.get();
    if (!paytable) return;
    if (OpenGame::Game() && OpenGame::Game()->AutoMode())
        m_ExtraBallPause = std::max(m_ExtraBallPause, paytable->look.interuptDuration); // one ball can win several patterns
    OnWin(e.paytable, e.card.Get());
}

void BingoBallsManager::OnWin(const PaytableRef& paytable, BasicBingoCard*) { pause(paytable->look.interuptDuration); }

void BingoBallsManager::OnPauseOver()
{
    if (!m_Held) resume();
}

void BingoBallsManager::onGBStop(const events::GBStop&)
{
    if (m_Pause > 0) resume();
    m_StopClicked = true;
    EachBall(&BingoBall::SpeedUp);
}

// Lessons

bool BingoBallsManager::Guides() const { return m_Board->round.isLesson; }
void BingoBallsManager::FlyToCards() { object().GetOrAdd<GuidedDraw>().Fly(std::exchange(m_BallsCurrentlyOnScene, {})); }
