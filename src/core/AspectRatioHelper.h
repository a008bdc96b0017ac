#pragma once
#include "engine/Component.h"
#include "engine/Geometry.h"

// Leaves bars at the edges of screens that are wider or higher than the game is drawn for, and keeps clear of notches
// and of the testers' row of languages.
class AspectRatioHelper final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override { Update(); }
    void Update() override; // follows a window that changes its size

    float m_MaxAspectRatio = 7.f / 3, m_MinAspectRatio = 4.f / 3;

private:
    Vec2 m_Screen;
};
