#pragma once
#include "backend/BonusEvents.h"
#include "engine/Animator.h"
#include "gameshell/LevelEvents.h"
#include "ui/Countdown.h"

// On the level bar while the player earns twice the experience: a star, the time that is left, and an arrow with every point
// gained. When it begins or is made longer, the whole screen hears of it.
class LevelDoubleXpBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    void OnEnable() override { Refresh(); }

    Ref<Object> m_DoubleXpStar; // with everything else in it
    Ref<Countdown> m_DoubleXpTimeBar;
    Ref<Animator> m_ArrowGroup; // plays "arrow"

private:
    void Refresh();
    void OnUpdate(const events::UIDoubleXpUpdateEvent&);
    void OnExperience(const events::UIObtainXpEvent&);
};
