#pragma once
#include "engine/Component.h"
#include "engine/Tween.h"
#include <memory>
#include <string>
#include <vector>

class CanvasGroup;

// Keeps in step with all others of its kind and tag that are on the screen, whenever each of them appeared. One of them, the
// source, beats time for all; when it goes, another one takes over.
class SyncedEffect : public Component {
public:
    struct Group {
        std::vector<Ref<SyncedEffect>> members; // in the order in which they came
        Ref<SyncedEffect> source;
        bool isOn = false;    // what the source does next
        bool changed = false; // somebody came or went since the last beat
    };

    std::string m_Tag = "Mark";

    virtual void turnOn() = 0;
    virtual void turnOff() = 0;

    void OnEnable() override;
    void OnDisable() override { Leave(); }
    void OnDestroy() override { Leave(); }
    void FixedUpdate() override;

protected:
    virtual const char* Kind() const = 0; // groups of different kinds have nothing to do with each other
    virtual void Beat(Group& group) = 0;  // the source, 50 times a second
    bool isSource() const { return m_Group && m_Group->source == this; }
    void Leave();
    static void TellAll(Group& group, void (SyncedEffect::*what)());
    std::shared_ptr<Group> m_Group;
};

// All of a tag are seen and unseen at the same moments. A marker that shows its two halves in another way overrides turnOn
// and turnOff, and calls those of the base.
class SyncedBlinkEffect : public SyncedEffect {
public:
    static void Register(ComponentTypes& types);
    Ref<Object> m_ToBlink; // none: its own object
    float m_Speed = 0.4f;  // seconds of each half

    void StopBlink(); // it stays as it is, until it is shown anew
    void turnOn() override { Turn(true); }
    void turnOff() override { Turn(false); }

    void Awake() override;
    void OnDestroy() override { StopBlink(); }

protected:
    const char* Kind() const override { return "blink"; }
    void Beat(Group& group) override;
    Tween m_ThisBlinkingEffect; // lasts as long as a half

private:
    void Turn(bool on);
};

// All of a tag grow and shrink together; they begin anew whenever one comes or goes.
class SyncedTweenEffect : public SyncedEffect {
public:
    static void Register(ComponentTypes& types);
    Ref<Object> m_SyncedObject; // none: its own object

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

// Blinks when it is told to.
class IndependentBlinkEffect : public Component {
public:
    static void Register(ComponentTypes& types);
    Ref<Object> m_ToBlink; // none: its own object

    virtual void turnOn() { Turn(1); }
    virtual void turnOff() { Turn(0); }

    void Start() override;
    void OnDestroy() override { m_ThisBlinkingEffect.Kill(); }

private:
    void Turn(float alpha);
    Tween m_ThisBlinkingEffect;
};
