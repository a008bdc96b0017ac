/*
 * Throws small pictures that fly, turn and fade. Throw draws each particle's random start values
 * once; Update ages the particles, drops the finished ones and feeds the stream. Build works out
 * place, size and colour from those values and the age alone, so no moving state is kept between
 * frames. m_Goes is set from a throw until onEnd is told.
 */
#include "engine/Particles.h"
#include "engine/App.h"
#include "engine/Beat.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Mesh.h"
#include "engine/Object.h"
#include "engine/Random.h"
#include <cmath>
#include <numbers>

namespace {
constexpr std::size_t most = 1000; // a few are pretty; more are a mistake in a template
constexpr float radians = std::numbers::pi_v<float> / 180;
}

void Particles::Register(ComponentTypes& types)
{
    types.Add<Particles, Graphic>("Particles")
        .Field("sprite", &Particles::m_Sprite)
        .Field("count", &Particles::m_Count)
        .Field("rate", &Particles::m_Rate)
        .Field("life", &Particles::m_Life)
        .Field("speed", &Particles::m_Speed)
        .Field("angle", &Particles::m_Angle)
        .Field("spread", &Particles::m_Spread)
        .Field("gravity", &Particles::m_Gravity)
        .Field("drag", &Particles::m_Drag)
        .Field("size", &Particles::m_Size)
        .Field("spin", &Particles::m_Spin)
        .Field("frameRate", &Particles::m_FrameRate)
        .Field("area", &Particles::m_Area)
        .Field("colors", &Particles::m_Colors)
        .Field("sizeOverLife", &Particles::m_SizeOverLife)
        .Field("alphaOverLife", &Particles::m_AlphaOverLife)
        .Field("onEnd", &Particles::onEnd)
        .Call("Burst", &Particles::Burst)
        .Call("SetStreaming", &Particles::SetStreaming);
}

void Particles::Burst() { Throw(m_Count); }

void Particles::Throw(int count)
{
    if (count < 1) return;
    // Set before the switch is asked, so that a burst with particles switched off still reaches
    // onEnd.
    m_Goes = true;
    if (!Service<ParticleSwitch>().isOn()) return;
    Random& random = app().random;
    auto any = [&](Vec2 range) { return random.Between(range.x, range.y); };
    // Beyond `most` the rest of the count is dropped, not kept for later.
    for (; count > 0 && m_Thrown.size() < most; --count) {
        // The spread lies half on each side: 90 with a spread of 40 gives 70 to 110 degrees.
        float direction = (m_Angle + random.Between(-m_Spread / 2, m_Spread / 2)) * radians;
        // The life has a lower limit because Build divides by it. Without spin the picture starts
        // upright instead of at a random angle.
        m_Thrown.push_back({
            .from = {random.Between(-m_Area.x / 2, m_Area.x / 2), random.Between(-m_Area.y / 2, m_Area.y / 2)},
            .speed = Vec2{std::cos(direction), std::sin(direction)} * any(m_Speed),
            .age = 0,
            .life = std::max(any(m_Life), 0.01f),
            .size = any(m_Size),
            .angle = random.Between(0.0f, m_Spin == Vec2{} ? 0.0f : 360.0f),
            .spin = any(m_Spin),
            .frame = int(random.Below(m_Sprite.Frames())),
            .color = m_Colors.empty() ? Color{} : random.Pick(m_Colors),
        });
    }
    Changed();
}

void Particles::Update()
{
    float seconds = app().clock.Delta();
    // The top speed up to which motion counts as drift: a smallest size of 100 gives 130. For
    // lights a largest size of 70 raises that to 175, and this part stops at 200.
    float slow = std::max(60.f, m_Size.x * 1.3f); // large ones are soft, and lights more so
    if (m_Light) slow = std::max(slow, std::min(200.f, m_Size.y * 2.5f));
    bool drift = m_Gravity == 0 && m_Speed.y <= slow;
    // Drifting particles are thrown and redrawn only on a beat, others every frame.
    bool steps = !drift || BeatOf(app().clock) != Beat::None;
    if (m_Streaming && m_Rate > 0) m_Due += seconds * m_Rate;
    if (steps && m_Due >= 1) {
        Throw(int(m_Due));
        // Keeps the fraction: a rate of 30 over 0.05 seconds is 1.5, so one is thrown and 0.5
        // waits. Between beats the due ones add up.
        m_Due -= std::floor(m_Due);
    }
    if (!m_Thrown.empty()) {
        // Ages grow every frame, even without a redraw, so motion keeps its speed.
        for (Particle& each : m_Thrown) each.age += seconds;
        std::erase_if(m_Thrown, [](const Particle& each) { return each.age >= each.life; });
        // When the last one is gone it doesn't wait for a beat, or its picture would linger.
        if (steps || m_Thrown.empty()) Changed();
    }
    if (!m_Thrown.empty() || !m_Goes || (m_Rate > 0 && m_Streaming)) return;
    // Cleared before the call, so that a listener may start a new burst and get its own end.
    m_Goes = false;
    onEnd.Tell(*this);
}

void Particles::Build(Mesh& mesh) const
{
    Vec2 picture = m_Sprite.Size();
    float longer = std::max(picture.x, picture.y);
    if (longer <= 0) return;
    mesh.KeepColors(false);
    for (const Particle& each : m_Thrown) {
        // With drag the way levels off: a drag of 2 gives 0.43 seconds' worth of speed after 1
        // second. Zero drag needs its own case, as the formula would divide by it.
        float life = each.age / each.life, slowed = m_Drag > 0 ? (1 - std::exp(-m_Drag * each.age)) / m_Drag : each.age;
        // Gravity isn't slowed by drag: 100 pulls down by 200 in 2 seconds.
        Vec2 center = each.from + each.speed * slowed - Vec2{0, m_Gravity * each.age * each.age / 2};
        // The size is that of the longer side: a 64 by 32 picture at size 100 becomes 100 by 50.
        Vec2 size = picture * (each.size * m_SizeOverLife.At(life) / longer);
        float turn = (each.angle + each.spin * each.age) * radians;
        Vec2 right = Vec2{std::cos(turn), std::sin(turn)} * (size.x / 2), up = Vec2{-std::sin(turn), std::cos(turn)} * (size.y / 2);
        Color color = each.color.WithAlpha(each.color.a * m_AlphaOverLife.At(life));
        // Each particle plays on from its random first frame and starts over after the last; max
        // prevents a remainder by zero.
        int frame = (each.frame + int(each.age * m_FrameRate)) % std::max(m_Sprite.Frames(), 1);
        mesh.Add(m_Sprite.Frame(frame),
            {{{center - right + up, {0, 1}}, {center + right + up, {1, 1}}, {center + right - up, {1, 0}}, {center - right - up, {0, 0}}}},
            size, color);
    }
}
