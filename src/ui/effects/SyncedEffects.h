#pragma once
#include "engine/Component.h"
#include "engine/Tween.h"
#include <memory>
#include <string>
#include <vector>

class CanvasGroup;

// Keeps step with all other effects of its kind and tag on the screen, no matter when each appeared. One of them, the source, gives
// the beat; when it goes, another one takes over.
class SyncedEffect : public Component {
public:
    struct Group {
        std::vector<Ref<SyncedEffect>> members; // in the order in which they appeared
        Ref<SyncedEffect> source;
        bool isOn = false;    // the next beat turns the members on
        bool changed = false; // a member has come or gone since the last beat
    };

    std::string m_Tag = "Mark";

    virtual void turnOn() = 0;
    virtual void turnOff() = 0;

    void OnEnable() override;
    void OnDisable() override { Leave(); }
    void OnDestroy() override { Leave(); }
    void FixedUpdate() override;

protected:
    virtual const char* Kind() const = 0; // only effects of the same kind keep step
    virtual void Beat(Group& group) = 0;  // called on the source, 50 times a second
    bool isSource() const { return m_Group && m_Group->source == this; }
    void Leave();
    static void TellAll(Group& group, void (SyncedEffect::*what)());
    std::shared_ptr<Group> m_Group;
};

// Blinks together with all others of its tag. A class that shows the two states in another way overrides turnOn and turnOff, and
// calls those of the base.
class SyncedBlinkEffect : public SyncedEffect {
public:
    static void Register(ComponentTypes& types);
    Ref<Object> m_ToBlink; // its own object unless given
    float m_Speed = 0.4f;  // seconds in each of the two states

    void StopBlink(); // until its object is shown again
    void turnOn() override { Turn(true); }
    void turnOff() override { Turn(false); }

    void Awake() override;
    void OnDestroy() override { StopBlink(); }

protected:
    const char* Kind() const override { return "blink"; }
    void Beat(Group& group) override;
    Tween m_ThisBlinkingEffect; // lasts as long as one state

private:
    void Turn(bool on);
};

// Grows and shrinks together with all others of its tag. They start over whenever one comes or goes.
class SyncedTweenEffect : public SyncedEffect {
public:
    static void Register(ComponentTypes& types);
    Ref<Object> m_SyncedObject; // its own object unless given

    void StopTween();
    void turnOn() override;
    void turnOff() override;

    void Awake() override;
    void OnDestroy() override { StopTween(); }

protected:
    const char* Kind() const override { return "pulse"; }
    void Beat(Group& group) override;

private:
    Tween m_ThisTweenEffect;
};

// Blinks when turnOn and turnOff are called.
class IndependentBlinkEffect : public Component {
public:
    static void Register(ComponentTypes& types);
    Ref<Object> m_ToBlink; // its own object unless given

    virtual void turnOn() { Turn(1); }
    virtual void turnOff() { Turn(0); }

    void Start() override;
    void OnDestroy() override { m_ThisBlinkingEffect.Kill(); }

private:
    void Turn(float alpha);
    Tween m_ThisBlinkingEffect;
};
