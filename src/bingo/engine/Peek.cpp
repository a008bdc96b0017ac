#include "bingo/engine/Peek.h"
#include "bingo/engine/BallEvents.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/BingoMachine.h"
#include "bingo/engine/CardManager.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"

namespace {
constexpr float StepSeconds = 1.1f, AsGoodAsGone = 3;
}

void BallPeek::Register(ComponentTypes& types)
{
    types.Add<BallPeek>("BallPeek")
        .Field("cover", &BallPeek::m_Cover)
        .Field("sound", &BallPeek::m_Sound)
        .Field("waits", &BallPeek::m_Waits)
        .Field("lastBallAt", &BallPeek::m_LastBallAt);
}

void BallPeek::Awake() { Events::Instance().AddListener(*this, &BallPeek::onClicked); }
BingoMachine& BallPeek::Machine() const { return *object().Get<BingoMachine>(); }

bool BallPeek::IsWorthIt() const
{
    auto* balls = Machine().Board().Balls();
    auto* cards = Machine().Board().Cards();
    if (!m_Cover || !m_Cover->Covers() || !balls || !cards) return false;
    PaytableRef best = cards->GetHighestNearPattern().paytable;
    if (!best) return false;
    if (!balls->NextIsLastExtraBall()) return best->pattern.peek;
    PaytableRef any = cards->GetHighestNearPattern(false).paytable;
    return best->pattern.peekOnLastBall || best->pattern.peek || (m_LastBallAt > 0 && any->prize() >= m_LastBallAt);
}

void BallPeek::Begin(const events::ServerEBEvent& ball)
{
    Machine().Enter(Phase::Held, "peek");
    m_Ball = ball;
    m_Cover->Initialize();
    if (auto* balls = Machine().Board().Balls(); balls && balls->m_LastBallDisplay)
        balls->m_LastBallDisplay->setNumber(ball.number, true, false);
    if (Clip sound = MachineSounds::Find(m_Sound).clip) object().GetOrAdd<VOSource>().PlayLoopDelayVO(sound, sound.Seconds());
}

void BallPeek::onClicked(const events::UIPeekClicked& e)
{
    if (!m_Ball || Machine().Status().phase != Phase::Held) return;
    if (e.m_LongPress) {
        if (e.m_ResetFirst) m_Cover->Initialize();
        m_Cover->FullReveal();
    } else if (!m_Cover->Reveal()) return;
    object().GetOrAdd<VOSource>().StopLoopDelayVO();
    Machine().Enter(Phase::Playing);
    auto fly = [this, ball = *std::exchange(m_Ball, std::nullopt)] {
        if (auto* balls = Machine().Board().Balls(); balls && Machine().Status().phase == Phase::Playing) balls->MoveBall(ball);
    };
    if (m_Waits > 0) Invoke("Fly", m_Waits, fly);
    else fly();
}

void VerticalBallRevealer::Register(ComponentTypes& types)
{
    types.Add<VerticalBallRevealer>("VerticalBallRevealer")
        .Field("mask", &VerticalBallRevealer::m_Mask)
        .Field("upwards", &VerticalBallRevealer::RevelUpwards)
        .Field("steps", &VerticalBallRevealer::m_RevealArray);
}

void VerticalBallRevealer::Start()
{
    if (!m_Mask) return;
    m_StartingSize = m_Mask->Size().y;
    Vec2 pivot{0.5f, RevelUpwards ? 1.f : 0.f}, edge = m_Mask->ToWorld((pivot - m_Mask->Pivot()) * m_Mask->Size());
    m_Mask->SetPivot(pivot);
    m_Mask->SetWorldPosition(edge);
    for (Object* cover : m_Mask->Children()) { // the cover stays in its place while the mask shrinks
        Vec2 place = cover->WorldPosition();
        cover->SetAnchors(pivot, pivot);
        cover->SetWorldPosition(place);
    }
    SetHeight(0);
}

void VerticalBallRevealer::SetHeight(float height)
{
    m_Height = height;
    m_Mask->SetSize({m_Mask->Size().x, std::max(0.f, height)});
    m_Mask->SetActive(height > 0);
}

void VerticalBallRevealer::Initialize()
{
    if (!m_Mask) return;
    m_PlayingTween.Kill();
    m_Next = 0;
    SetHeight(m_StartingSize);
}

bool VerticalBallRevealer::Shrink(float part)
{
    m_PlayingTween.Complete();
    float to = m_Height - m_StartingSize * part;
    m_PlayingTween = NumberTo(*this, m_Height, to, StepSeconds, [this](double height) { SetHeight(float(height)); });
    return to < AsGoodAsGone;
}

bool VerticalBallRevealer::Reveal()
{
    if (!m_Mask || m_Next >= m_RevealArray.size()) return false;
    float part = m_RevealArray[m_Next++];
    return Shrink(m_Next == m_RevealArray.size() ? 1 : part);
}

void VerticalBallRevealer::FullReveal()
{
    m_PlayingTween.Kill();
    if (m_Mask) Shrink(1);
}
