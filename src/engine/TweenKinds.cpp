/*
 * Builds tweens that move, scale, turn, size, count or swing something, each as a Playing record
 * with a handle returned to the caller. Plain changes go through Start, which notes a property and
 * the numbers to reach. Counting and swinging hand a Motion to MotionOf instead, and that object
 * works out what to show at each part of the way. A swing also compares what it reads with what it
 * wrote last, so it can share a property with others.
 */
#include "engine/Object.h"
#include "engine/Properties.h"
#include "engine/Random.h"
#include "engine/Scene.h"
#include "engine/TweenWork.h"
#include <cmath>
#include <numbers>

namespace {
// Whole turns of the past don't count: a ball that has spun to 720 degrees spins there again.
constexpr Property turn{1, [](const Tracked& target, float* values) {
    // fmod keeps the sign: -15 is read as -15, not 345, so a turn to 15 passes through 0.
    values[0] = std::fmod(static_cast<const Object&>(target).Rotation(), 360.0f);
}, [](Tracked& target, const float* values) { static_cast<Object&>(target).SetRotation(values[0]); }};

// Keeps only the address of the property, which has to outlive the tween. The values are copied
// without a check, and there is room for four. For a component, target is what gets written and
// object what leads to the scene.
Tween Start(Tracked& target, const Object& object, const Property& property, std::initializer_list<float> values, float seconds)
{
    Playing& tween = object.scene().app().tweens.work().New(target, object, seconds);
    tween.property = &property;
    std::copy(values.begin(), values.end(), tween.to);
    return Tweens::Work::Handle(tween);
}
}

Tween TweenTo(Object& target, const Property& property, std::initializer_list<float> values, float seconds)
{
    return Start(target, target, property, values, seconds);
}
Tween TweenTo(Component& target, const Property& property, std::initializer_list<float> values, float seconds)
{
    return Start(target, target.object(), property, values, seconds);
}

Tween MoveTo(Object& target, Vec2 to, float seconds) { return TweenTo(target, properties::position, {to.x, to.y}, seconds); }
Tween MoveLocalTo(Object& target, Vec2 to, float seconds) { return TweenTo(target, properties::localPosition, {to.x, to.y}, seconds); }
Tween MoveWorldTo(Object& target, Vec2 to, float seconds) { return TweenTo(target, properties::worldPosition, {to.x, to.y}, seconds); }
Tween MoveXTo(Object& target, float x, float seconds) { return TweenTo(target, properties::x, {x}, seconds); }
Tween MoveYTo(Object& target, float y, float seconds) { return TweenTo(target, properties::y, {y}, seconds); }
Tween ScaleTo(Object& target, Vec2 to, float seconds) { return TweenTo(target, properties::scale, {to.x, to.y}, seconds); }
Tween RotateTo(Object& target, float degrees, float seconds) { return TweenTo(target, turn, {degrees}, seconds); }
Tween SizeTo(Object& target, Vec2 to, float seconds) { return TweenTo(target, properties::size, {to.x, to.y}, seconds); }

Tween MotionOf(Tracked& target, const Object& object, float seconds, std::unique_ptr<Motion> motion)
{
    Playing& tween = object.scene().app().tweens.work().New(target, object, seconds);
    tween.motion = std::move(motion);
    return Tweens::Work::Handle(tween);
}

// Numbers

namespace {
struct NumberMotion final : Motion {
    double from, to;
    std::function<void(double)> apply;

    NumberMotion(double from, double to, std::function<void(double)> apply) : from(from), to(to), apply(std::move(apply)) {}
    void Show(Playing& tween, float part, std::int64_t loop, bool) override
    {
        // With Increment each finished loop adds the whole distance again: from 0 to 10, halfway
        // through loop 2, gives 10 * (0.5 + 2) = 25.
        double rounds = tween.loop == Loop::Increment ? double(loop) : 0;
        // The end is passed on just as it was given, since the sum may be off by a rounding.
        if (apply) apply(part == 1 && rounds == 0 ? to : from + (to - from) * (part + rounds));
    }
};

// Swings around a value. When something else changes the value meanwhile, it swings around the changed one.
struct SwingMotion final : Motion {
    const Property& property;
    float strength[2], swings, elasticity;
    Random* directions;       // none: always along the strength
    std::vector<float> turns; // direction of each swing
    // rest is the middle of the swing, shown what was written last.
    float rest[4] = {}, shown[4] = {};

    // Vibrations count per second: 10 over 2 seconds make 20 swings, while 2 over 0.2 seconds
    // round to 0 and are raised to 2.
    SwingMotion(const Property& property, Vec2 strength, float seconds, int vibrations, float elasticity, Random* directions)
        : property(property), strength{strength.x, strength.y}, swings(std::max(2.0f, std::round(float(vibrations) * seconds))),
          elasticity(elasticity), directions(directions)
    {}

    void Start(Playing& tween) override
    {
        property.read(*tween.target, rest);
        std::copy(rest, rest + 4, shown);
        // One more than there are swings, because Show at part 1 looks up the index that equals
        // swings.
        if (directions)
            for (int i = 0; i <= int(swings); ++i) turns.push_back(directions->Between(0.0f, 2 * std::numbers::pi_v<float>));
    }

    void Show(Playing& tween, float part, std::int64_t, bool) override
    {
        part = std::clamp(part, 0.0f, 1.0f);
        // Each swing is half a sine wave, every second one to the other side, and all fade towards
        // the end: with 10 swings, part 0.05 gives sin(pi / 2) * 0.95 = 0.95 of the strength.
        float swing = part * swings, out = std::sin(swing * std::numbers::pi_v<float>) * (1 - part);
        if (out < 0) out *= elasticity;
        Vec2 offset = Vec2{strength[0], strength[1]} * (part < 1 ? out : 0);
        if (directions) {
            float turn = turns[std::size_t(swing)];
            // Only x of the strength counts here, as the length along the drawn direction.
            offset = Vec2{std::cos(turn), std::sin(turn)} * offset.x;
        }
        float now[4] = {};
        property.read(*tween.target, now);
        for (int n = 0; n < 2; ++n) {
            // If rest is 110, shown 115 and now 215, rest moves on to 210.
            if (now[n] != shown[n]) rest[n] += now[n] - shown[n];
            shown[n] = rest[n] + (n ? offset.y : offset.x);
        }
        property.write(*tween.target, shown);
    }
};

Tween Swing(
    Object& target, const Property& property, Vec2 strength, float seconds, int vibrations, float elasticity, Random* directions = nullptr)
{
    auto motion = std::make_unique<SwingMotion>(property, strength, seconds, vibrations, elasticity, directions);
    // Show does its own fading; another ease would crowd the swings towards one end.
    return MotionOf(target, target, seconds, std::move(motion)).SetEase(Ease::Linear);
}
}

Tween NumberTo(Component& owner, double from, double to, float seconds, std::function<void(double)> apply)
{
    return MotionOf(owner, owner.object(), seconds, std::make_unique<NumberMotion>(from, to, std::move(apply)));
}

Tween PunchPosition(Object& target, Vec2 strength, float seconds, int vibrations, float elasticity)
{
    return Swing(target, properties::position, strength, seconds, vibrations, elasticity);
}
Tween PunchScale(Object& target, Vec2 strength, float seconds, int vibrations, float elasticity)
{
    return Swing(target, properties::scale, strength, seconds, vibrations, elasticity);
}
Tween PunchRotation(Object& target, float degrees, float seconds, int vibrations, float elasticity)
{
    // Not turn: its reading drops whole turns, so a rotation of 400 would come to rest at 40.
    return Swing(target, properties::rotation, {degrees, 0}, seconds, vibrations, elasticity);
}
Tween Shake(Object& target, float strength, float seconds, int vibrations)
{
    return Swing(target, properties::position, {strength, 0}, seconds, vibrations, 1, &target.scene().app().random);
}
