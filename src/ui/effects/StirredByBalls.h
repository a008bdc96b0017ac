#pragma once
#include "core/events/Play.h"
#include "engine/Component.h"
#include "engine/Tween.h"

// A thing of the scene that takes part in the draw: balls push it, and particles below it are thrown once more.
class StirredByBalls final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    Vec2 m_Push;                  // how far it goes, and comes back
    float m_Turn = 0, m_Grow = 0; // degrees; part of its size
    int m_Every = 1, m_First = 0; // of two gloves, each takes every second ball

private:
    void OnBall(const events::GPBallMoveEvent& event);
    int m_Balls = 0;
    Tween m_Stirs;
};
