#pragma once
#include "engine/Component.h"
#include "engine/Templates.h"

// Shows an effect again and again, so that it can be looked at. Rewards fly from here.
class GalleryEffect final : public Component {
public:
    static void Register(ComponentTypes& types);
    TemplateRef m_Effect;
    Ref<Object> m_Stage; // what it lies in; none: its own object
    double m_Bets = 0;   // instead of the effect: a win of so many bets
    float m_Every = 4;   // seconds; 0: only when it is told to

    void Play();
    void Start() override;
};

// Sends balls along the check points beside it.
class GalleryBalls final : public Component {
public:
    static void Register(ComponentTypes& types);
    TemplateRef m_Ball;
    int m_Count = 8;

    void Start() override { StartRoutine(Roll()); }

private:
    Routine Roll();
};
