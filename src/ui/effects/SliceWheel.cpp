#include "ui/effects/SliceWheel.h"
#include "core/VOSource.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include <algorithm>
#include <cmath>

namespace {
constexpr float TouchesAt = -0.16f, SlipsAt = 0.2f;            // of a slice, from where the peg is right below the pin
constexpr float SpringsBack = 0.1f, LeastBetweenTicks = 0.05f; // seconds
}

void SliceWheel::Register(ComponentTypes& types)
{
    types.Add<SliceWheel>("SliceWheel")
        .Field("seconds", &SliceWheel::m_Seconds)
        .Field("fullTurns", &SliceWheel::m_FullTurns)
        .Field("curve", &SliceWheel::m_StoppedOnTheLabelCurve)
        .Field("stopper", &SliceWheel::m_Stopper)
        .Field("bends", &SliceWheel::m_StopperBends)
        .Field("tick", &SliceWheel::m_Tick)
        .Field("onStart", &SliceWheel::onStart)
        .Field("onStop", &SliceWheel::onStop);
}

void SliceWheel::SetPegs(int count, float first)
{
    m_Pegs = count;
    m_FirstPeg = first;
}

void SliceWheel::SetAngle(float degrees)
{
    m_RotationTween.Kill();
    object().SetRotation(degrees);
    m_LastRotation = degrees;
}

void SliceWheel::Spin(float degrees)
{
    SetAngle(std::remainder(object().Rotation(), 360.0f));
    m_RotationTween =
        RotateTo(object(), degrees + 360 * float(m_FullTurns), m_Seconds)
            .SetEase(m_StoppedOnTheLabelCurve)
            .SetOwner(*this)
            .OnStart([this] {
        onStart.Tell(*this);
    }).OnComplete([this] { onStop.Tell(*this); });
}

void SliceWheel::Update()
{
    if (!m_Stopper || m_Pegs == 0) return;
    m_Bent = std::max(0.0f, m_Bent - app().clock.Delta() / SpringsBack);
    if (float turned = object().Rotation(); turned != m_LastRotation) Bend(turned);
    m_Stopper->SetRotation((m_FullTurns < 0 ? 1 : -1) * m_Bent * m_StopperBends);
}

void SliceWheel::Bend(float turned)
{
    float way = m_FullTurns < 0 ? -1.0f : 1.0f, slices = float(m_Pegs) / 360 * way;
    float now = (turned - m_FirstPeg) * slices - SlipsAt, before = (std::exchange(m_LastRotation, turned) - m_FirstPeg) * slices - SlipsAt;
    if (std::floor(now) > std::floor(before)) { // one slipped past
        m_Bent = 1;
        if (double time = app().clock.Game(); time - m_LastTick > LeastBetweenTicks) {
            m_LastTick = time;
            VOSource::PlayAndDisposeGlobal(m_Tick);
        }
    }
    float pushed = 1 - (std::ceil(now) - now) / (SlipsAt - TouchesAt);
    m_Bent = std::max(m_Bent, pushed);
}
