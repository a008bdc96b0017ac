#include "engine/Ease.h"
#include <cmath>
#include <numbers>

namespace {
constexpr float pi = std::numbers::pi_v<float>;

float OutBounce(float t)
{
    constexpr float k = 7.5625f, d = 2.75f;
    if (t < 1 / d) return k * t * t;
    if (t < 2 / d) {
        t -= 1.5f / d;
        return k * t * t + 0.75f;
    }
    if (t < 2.5f / d) {
        t -= 2.25f / d;
        return k * t * t + 0.9375f;
    }
    t -= 2.625f / d;
    return k * t * t + 0.984375f;
}

// Each family as it begins; its Out and InOut forms are this one turned round.
enum class Family : std::uint8_t { Quad, Cubic, Quart, Quint, Sine, Expo, Circ, Back, Elastic, Bounce };

float In(Family family, float t)
{
    switch (family) {
    case Family::Quad: return t * t;
    case Family::Cubic: return t * t * t;
    case Family::Quart: return t * t * t * t;
    case Family::Quint: return t * t * t * t * t;
    case Family::Sine: return 1 - std::cos(t * pi / 2);
    case Family::Expo: return std::exp2(10 * (t - 1));
    case Family::Circ: return 1 - std::sqrt(1 - t * t);
    case Family::Back: return t * t * (2.70158f * t - 1.70158f); // goes back by a tenth first
    case Family::Elastic: return -std::exp2(10 * (t - 1)) * std::sin((t - 1.075f) * 2 * pi / 0.3f);
    case Family::Bounce: return 1 - OutBounce(1 - t);
    }
    return t;
}
}

float Eased(Ease ease, float t)
{
    if (ease == Ease::OutQuad) return t * (2 - t); // the usual one
    if (t <= 0) return 0;
    if (t >= 1) return 1;
    if (ease == Ease::Linear) return t;
    auto family = Family((int(ease) - 1) / 3);
    switch ((int(ease) - 1) % 3) {
    case 0: return In(family, t);
    case 1: return 1 - In(family, 1 - t);
    default: return t < 0.5f ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2;
    }
}
