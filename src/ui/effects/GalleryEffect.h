#pragma once
#include "engine/Component.h"
#include "engine/Templates.h"

// Shows an effect again and again in the gallery. Rewards fly from this object.
class GalleryEffect final : public Component {
public:
    static void Register(ComponentTypes& types);
    TemplateRef m_Effect;
    Ref<Object> m_Stage; // holds the effect; its own object unless given
    double m_Bets = 0;   // above 0: celebrates a win of this many bets instead
    float m_Every = 4;   // seconds; 0: only when Play is called

    void Play();
    void Start() override;
};

// Sends balls along the CheckPoints on its object.
class GalleryBalls final : public Component {
public:
    static void Register(ComponentTypes& types);
    TemplateRef m_Ball;
    int m_Count = 8;

    void Start() override { StartRoutine(Roll()); }

private:
    Routine Roll();
};
