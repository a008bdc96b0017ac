#pragma once
#include "backend/BonusEvents.h"
#include "engine/Animator.h"
#include "gameshell/LevelEvents.h"
#include "ui/Countdown.h"

// Shows on the level bar that the player earns double experience: a star, the time that is left, and an arrow whenever he gains some.
// When double experience begins or is prolonged, an effect covers the whole screen.
class LevelDoubleXpBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    void OnEnable() override { Refresh(); }

    Ref<Object> m_DoubleXpStar; // the star holds the other parts
    Ref<Countdown> m_DoubleXpTimeBar;
    Ref<Animator> m_ArrowGroup; // plays "arrow"

private:
    void Refresh();
    void OnUpdate(const events::UIDoubleXpUpdateEvent&);
    void OnExperience(const events::UIObtainXpEvent&);
};
