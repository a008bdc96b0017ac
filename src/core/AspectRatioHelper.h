#pragma once
#include "engine/Component.h"

// Leaves bars at the edges of screens that are wider or higher than the game is drawn for, and keeps clear of notches.
class AspectRatioHelper final : public Component {
public:
    void Awake() override;

    float m_MaxAspectRatio = 7.f / 3, m_MinAspectRatio = 4.f / 3;
};
