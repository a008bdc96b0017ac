#pragma once
#include "engine/Component.h"
#include "engine/Signal.h"
#include "engine/Sound.h"
#include <string>

namespace events {
struct UILoadViewEvent;
}

// An effect over the screen with a sound at its beginning and one at its end. It can send a message when it has ended.
class ScreenEffect final : public Component {
public:
    static void Register(ComponentTypes& types);
    bool destroyBYTime = false;
    float destroyDuration = 5; // seconds
    Clip startVO, endVO;
    Ref<Object> target; // is sent `message` at the end
    std::string message;

    void end();
    void Start() override;
    void Update() override;
};

// Destroys its object after this many seconds.
class DestroyTime final : public Component {
public:
    static void Register(ComponentTypes& types);
    float time = 1;
    void End() { time = 0; }

    void Update() override;
};

// Runs an operation when its object starts: onStart="Chest.Open"
class OnStartEventCaller final : public Component {
public:
    static void Register(ComponentTypes& types);
    Signal<> OnStartEvent;

    void Start() override { OnStartEvent.Tell(*this); }
};

// Keeps an effect over the view for as long as its object is shown.
class ShowsEffect final : public Component {
public:
    static void Register(ComponentTypes& types);
    std::string m_Effect; // "effect_almost"

    void OnEnable() override;
    void OnDisable() override;

private:
    Ref<Object> m_Shown;
};

// Of all effects with this component in a layer, only the newest one stays. It ends with the next tap on the screen, whatever that
// is meant for, and when the player leaves the game.
class OnlyNewest final : public Component {
public:
    void Awake() override;
    void Update() override;

private:
    void OnView(const events::UILoadViewEvent&);
    double m_Since = 0;
};
