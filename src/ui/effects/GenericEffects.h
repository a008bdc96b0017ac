#pragma once
#include "engine/Component.h"
#include "engine/Geometry.h"
#include "engine/Signal.h"
#include "engine/Tween.h"

// Small effects that make a part of the screen move or shine. Those without Play begin by themselves and never end.

class IGenericEffect {
public:
    virtual void Stop() = 0;
    virtual bool IsPlaying() const = 0;
    virtual void Play() = 0;

protected:
    ~IGenericEffect() = default;
};

// Blinks a few times when Play is called.
class GenericBlink final : public Component, public IGenericEffect {
public:
    static void Register(ComponentTypes& types);
    float BlinkSpeed = 4; // changes a second: on, off, on...
    int BlinkTime = 3;    // how often it blinks
    Signal<> m_TurnsOn, m_TurnsOff, m_Over;

    void Play() override;
    void Stop() override { m_BlinkSequence.Complete(); } // the object stays visible
    bool IsPlaying() const override { return m_BlinkSequence.Running(); }

private:
    Tween m_BlinkSequence;
};

// Grows twice, rests, and grows again.
class GenericPulse final : public Component, public IGenericEffect {
public:
    static void Register(ComponentTypes& types);
    static constexpr float k_DefaultPlayTime = 2;
    Vec2 k_DefaultPulseRange{1, 1.1f};
    Signal<float> m_TurnsBigger, m_TurnsSmaller;

    void Pulse(Vec2 i_PulseBetween, float i_Time); // i_Time: how often; -1: forever
    void Play() override { Pulse(k_DefaultPulseRange, k_DefaultPlayTime); }
    void Stop() override { m_PulseSequence.Kill(); }
    bool IsPlaying() const override { return m_PulseSequence.Running(); }

private:
    Tween m_PulseSequence;
};

class PulseEffect final : public Component {
public:
    static void Register(ComponentTypes& types);
    float m_ScaleTo = 1.3f, m_ScaleBack = 1, m_ScaleTime = 0.8f, m_DelayBetweenShines = 0, m_OneTimeDaly = 0;
    Loop m_LoopType = Loop::Restart;
    void Start() override;
};

class GenericBounce final : public Component {
public:
    static void Register(ComponentTypes& types);
    enum class Direction : std::uint8_t { UP, DOWN, LEFT, RIGHT }; // LEFT moves to the right, and RIGHT to the left
    Direction m_BounceDir = Direction::UP;
    float m_Intensity = 30, m_Time = 1;
    Ease m_Ease = Ease::InElastic;
    int m_LoopTime = -1;
    Loop m_LoopType = Loop::BackAndForth;

    void OnEnable() override;
    void OnDisable() override;

private:
    Vec2 m_Home;
    Tween tween;
};

class GenericSwing final : public Component {
public:
    static void Register(ComponentTypes& types);
    float MaxRotation = 15, Duration = 3;
    void Start() override;
};

// Moves from one place to another, again and again.
class GenericGlimmerEffect final : public Component {
public:
    static void Register(ComponentTypes& types);
    Vec2 StartPosition, EndPostion;
    float Speed = 0; // units a second
    void Start() override;
    void Update() override;
};

class GenericGlitterEffect final : public Component {
public:
    static void Register(ComponentTypes& types);
    int LoopTimes = -1;
    float Duration = 0.5f, StartValue = 0, EndValue = 1;
    Ease m_Ease = Ease::Linear;
    Loop LoopType = Loop::BackAndForth;
    void Start() override;
};

class TweenBounceHorizontal final : public Component {
public:
    static void Register(ComponentTypes& types);
    float intensity = 30, time = 1;
    void Start() override;
};

// A light that sweeps over its button now and then. It is seen only inside the button's mask.
class ButtonShineEffect final : public Component {
public:
    static void Register(ComponentTypes& types);
    float m_ShineSpeed = 0, m_DelayBetweenShines = 4, m_OneTimeDaly = 0; // seconds
    void Start() override;
};

// Appears slowly, so that it isn't seen when the wait is short.
class WaitEffect final : public Component {
public:
    void Start() override;
};
