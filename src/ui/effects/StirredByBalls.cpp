#include "ui/effects/StirredByBalls.h"
#include "core/Events.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "engine/Particles.h"

void StirredByBalls::Register(ComponentTypes& types)
{
    types.Add<StirredByBalls>("StirredByBalls")
        .Field("push", &StirredByBalls::m_Push)
        .Field("turn", &StirredByBalls::m_Turn)
        .Field("grow", &StirredByBalls::m_Grow)
        .Field("every", &StirredByBalls::m_Every)
        .Field("first", &StirredByBalls::m_First);
}

void StirredByBalls::Start() { Events::Instance().AddListener(*this, &StirredByBalls::OnBall); }

void StirredByBalls::OnBall(const events::GPBallMoveEvent&)
{
    constexpr float seconds = 0.4f;
    constexpr int vibrations = 5;
    if (m_Balls++ % m_Every != m_First || m_Stirs.Running()) return; // balls may come faster than it swings
    if (m_Push != Vec2{}) m_Stirs = PunchPosition(object(), m_Push, seconds, vibrations, 0);
    if (m_Turn != 0) m_Stirs = PunchRotation(object(), m_Turn, seconds, vibrations);
    if (m_Grow != 0) m_Stirs = PunchScale(object(), {m_Grow, m_Grow}, seconds, vibrations);
    for (Particles* particles : object().GetAllBelow<Particles>()) particles->Burst();
}
