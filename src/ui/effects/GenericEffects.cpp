#include "ui/effects/GenericEffects.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include <algorithm>

void GenericBlink::Register(ComponentTypes& types)
{
    types.Add<GenericBlink>("GenericBlink")
        .Field("speed", &GenericBlink::BlinkSpeed)
        .Field("times", &GenericBlink::BlinkTime)
        .Field("onTurnsOn", &GenericBlink::m_TurnsOn)
        .Field("onTurnsOff", &GenericBlink::m_TurnsOff)
        .Field("onOver", &GenericBlink::m_Over)
        .Call("Play", &GenericBlink::Play)
        .Call("Stop", &GenericBlink::Stop);
}

void GenericBlink::Play()
{
    m_BlinkSequence.Kill(); // else an effect that starts again in m_Over would never end
    Ref<CanvasGroup> group = object().GetOrAdd<CanvasGroup>();
    auto turn = [this, group](float alpha, const Signal<>& told) {
        group->SetAlpha(alpha);
        told.Tell(*this);
    };
    float half = 1 / std::max(BlinkSpeed, 0.01f);
    Sequence blink(*this);
    blink.AppendInterval(half).AppendCall([=, this] { turn(0, m_TurnsOff); }).AppendInterval(half).AppendCall([=, this] {
        turn(1, m_TurnsOn);
    });
    m_BlinkSequence = blink.SetLoops(BlinkTime).OnComplete([this] { m_Over.Tell(*this); });
}

void GenericPulse::Register(ComponentTypes& types)
{
    types.Add<GenericPulse>("GenericPulse")
        .Field("range", &GenericPulse::k_DefaultPulseRange)
        .Field("onTurnsBigger", &GenericPulse::m_TurnsBigger)
        .Field("onTurnsSmaller", &GenericPulse::m_TurnsSmaller)
        .Call("Play", &GenericPulse::Play)
        .Call("Stop", &GenericPulse::Stop);
}

void GenericPulse::Pulse(Vec2 i_PulseBetween, float i_Time)
{
    auto [small, large] = i_PulseBetween;
    Sequence pulse(*this);
    for (int i = 0; i < 2; ++i)
        pulse.Append(ScaleTo(object(), large, 0.25f).SetOwner(*this).OnUpdate([this, large] {
            m_TurnsSmaller.Tell(*this, large);
        })).Append(ScaleTo(object(), small, 0.25f).SetOwner(*this).OnUpdate([this, small] { m_TurnsBigger.Tell(*this, small); }));
    pulse.AppendInterval(0.3f);
    m_PulseSequence = pulse.SetLoops(int(i_Time));
}

void PulseEffect::Register(ComponentTypes& types)
{
    types.Add<PulseEffect>("PulseEffect")
        .Field("scaleTo", &PulseEffect::m_ScaleTo)
        .Field("scaleBack", &PulseEffect::m_ScaleBack)
        .Field("time", &PulseEffect::m_ScaleTime)
        .Field("pause", &PulseEffect::m_DelayBetweenShines)
        .Field("delay", &PulseEffect::m_OneTimeDaly)
        .Field("loop", &PulseEffect::m_LoopType);
}

void PulseEffect::Start()
{
    Sequence(*this)
        .Append(ScaleTo(object(), m_ScaleTo, m_ScaleTime))
        .Append(ScaleTo(object(), m_ScaleBack, m_ScaleTime).SetEase(Ease::InOutQuad))
        .AppendInterval(m_DelayBetweenShines)
        .SetLoops(-1, m_LoopType)
        .SetDelay(m_OneTimeDaly);
}

void GenericBounce::Register(ComponentTypes& types)
{
    types.Add<GenericBounce>("GenericBounce")
        .Field("direction", &GenericBounce::m_BounceDir)
        .Field("intensity", &GenericBounce::m_Intensity)
        .Field("time", &GenericBounce::m_Time)
        .Field("ease", &GenericBounce::m_Ease)
        .Field("loops", &GenericBounce::m_LoopTime)
        .Field("loop", &GenericBounce::m_LoopType);
}

void GenericBounce::OnEnable()
{
    m_Home = object().Position();
    bool upright = m_BounceDir == Direction::UP || m_BounceDir == Direction::DOWN;
    float way = m_BounceDir == Direction::UP || m_BounceDir == Direction::LEFT ? m_Intensity : -m_Intensity;
    tween = upright ? MoveYTo(object(), m_Home.y + way, m_Time) : MoveXTo(object(), m_Home.x + way, m_Time);
    tween.SetEase(m_Ease).SetLoops(m_LoopTime, m_LoopType);
}

void GenericBounce::OnDisable()
{
    tween.Kill();
    object().SetPosition(m_Home);
}

void GenericSwing::Register(ComponentTypes& types)
{
    types.Add<GenericSwing>("GenericSwing").Field("rotation", &GenericSwing::MaxRotation).Field("time", &GenericSwing::Duration);
}

void GenericSwing::Start()
{
    object().SetRotation(-MaxRotation);
    RotateTo(object(), MaxRotation, Duration).SetEase(Ease::InOutSine).SetLoops(-1, Loop::BackAndForth);
}

void GenericGlimmerEffect::Register(ComponentTypes& types)
{
    types.Add<GenericGlimmerEffect>("GenericGlimmerEffect")
        .Field("from", &GenericGlimmerEffect::StartPosition)
        .Field("to", &GenericGlimmerEffect::EndPostion)
        .Field("speed", &GenericGlimmerEffect::Speed);
}

void GenericGlimmerEffect::Start() { object().SetLocalPosition(StartPosition); }

void GenericGlimmerEffect::Update()
{
    Vec2 way = EndPostion - object().LocalPosition();
    float step = Speed * app().clock.Delta();
    if (step <= 0) return;
    object().SetLocalPosition(way.Length() <= step ? StartPosition : object().LocalPosition() + way * (step / way.Length()));
}

void GenericGlitterEffect::Register(ComponentTypes& types)
{
    types.Add<GenericGlitterEffect>("GenericGlitterEffect")
        .Field("from", &GenericGlitterEffect::StartValue)
        .Field("to", &GenericGlitterEffect::EndValue)
        .Field("time", &GenericGlitterEffect::Duration)
        .Field("ease", &GenericGlitterEffect::m_Ease)
        .Field("loops", &GenericGlitterEffect::LoopTimes)
        .Field("loop", &GenericGlitterEffect::LoopType);
}

void GenericGlitterEffect::Start()
{
    auto& group = object().GetOrAdd<CanvasGroup>();
    group.SetAlpha(StartValue);
    FadeTo(group, EndValue, Duration).SetEase(m_Ease).SetLoops(LoopTimes, LoopType);
}

void TweenBounceHorizontal::Register(ComponentTypes& types)
{
    types.Add<TweenBounceHorizontal>("TweenBounceHorizontal")
        .Field("intensity", &TweenBounceHorizontal::intensity)
        .Field("time", &TweenBounceHorizontal::time);
}

void TweenBounceHorizontal::Start()
{
    Vec2 place = object().WorldPosition();
    MoveWorldTo(object(), {place.x - intensity, place.y}, time).SetEase(Ease::InElastic).SetLoops(-1, Loop::BackAndForth);
}

void ButtonShineEffect::Register(ComponentTypes& types)
{
    types.Add<ButtonShineEffect>("ButtonShineEffect")
        .Field("time", &ButtonShineEffect::m_ShineSpeed)
        .Field("pause", &ButtonShineEffect::m_DelayBetweenShines)
        .Field("delay", &ButtonShineEffect::m_OneTimeDaly);
}

void ButtonShineEffect::Start()
{
    Vec2 size = object().Size();
    object().SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    object().SetSize(size);
    float aside = std::max(size.x, size.y) + size.x;
    object().SetPosition({-aside, 0});
    Sequence(*this)
        .Append(MoveTo(object(), {aside, 0}, m_ShineSpeed))
        .AppendInterval(m_DelayBetweenShines)
        .SetLoops(-1)
        .SetDelay(m_OneTimeDaly);
}

void WaitEffect::Start()
{
    if (auto* group = object().GetBelow<CanvasGroup>(Inactive::Include)) FadeTo(*group, 1, 2);
}
