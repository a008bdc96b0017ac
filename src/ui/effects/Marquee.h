#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include <vector>

class Animator;

// Decorations that move as long as they are shown.

// Six large lights chase around a frame. Its children are named "Light (0)", "Light (1)"...
class DrawMarquee final : public Component {
public:
    static void Register(ComponentTypes& types);
    float m_ScrollSpeed = 0.2f, m_FadeDuration = 0.1f; // seconds a step
    void Awake() override;
    void Start() override;

private:
    void Step();
    std::vector<Ref<Image>> m_LightList;
    std::size_t lightIndex = 0;
};

// One light is dark, and that wanders backwards through the row.
class MarqueeController final : public Component {
public:
    static void Register(ComponentTypes& types);
    std::vector<Ref<Object>> m_Lights;
    void Update() override;

private:
    float timer = 0;
    int count = 0;
};

// Every second light is bright, and they take turns.
class LightBallsController final : public Component {
public:
    static void Register(ComponentTypes& types);
    std::vector<Ref<CanvasGroup>> m_CanvasGroups;
    float waitTime = 0.5f, alpha = 0.6f;
    void Update() override;

private:
    float timer = 0;
};

// Shows and hides the children of its object in turn. When it is destroyed, they are visible again.
class BlinkingObject final : public Component {
public:
    static void Register(ComponentTypes& types);
    float delayTime = 0, waitTime = 0.5f;
    void Start() override { timer -= delayTime; }
    void Update() override;
    void OnDestroy() override { Show(true); }

private:
    void Show(bool shown);
    float timer = 0;
};

// Every four seconds it plays the state "Flow" on its animators, one after another.
class ShinyFlowManager final : public Component {
public:
    static void Register(ComponentTypes& types);
    std::vector<Ref<Animator>> ShinyFlows;
    void Start() override { StartRoutine(Run()); }

private:
    Routine Run();
    Routine Sweep();
};

class RainbowRotateController final : public Component {
public:
    static void Register(ComponentTypes& types);
    float RotateSpeed = 1100; // degrees a second
    void Update() override;
};

class Rotator final : public Component {
public:
    static void Register(ComponentTypes& types);
    float speed = 0.1f, delay = 0; // degrees in each fixed step; seconds before it begins
    bool CW = true, play = true;
    void FixedUpdate() override;
};

// What stands on the screen's foot grows where there is more room above it than on a phone: up to `most` times at 4:3. What stands at its
// edges moves towards the middle, so that it stays on the screen.
class FillsHeight final : public Component {
public:
    static void Register(ComponentTypes& types);
    float m_Most = 1.15f, m_Inwards = 0;
    std::vector<Ref<Object>> m_Edges;
    void Update() override;
};

// Grows with a background that covers the view, so that objects drawn over the picture stay at their places in it.
class CoversView final : public Component {
public:
    void Update() override;
};
