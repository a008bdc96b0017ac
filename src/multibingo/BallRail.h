#pragma once
#include "engine/Component.h"
#include "engine/Ease.h"
#include "engine/Templates.h"
#include "engine/Tween.h"
#include <deque>
#include <functional>

// The last balls of a room in a row. The newest one is large and lies at the start; each new ball moves the others on. The last place is
// out of sight, and a ball that has reached it is used again.
class BallRail final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Add(int number);                     // a new ball
    void Show(const std::vector<int>& balls); // the last ones of these, without a flight
    void Clear();
    Object* Newest() const { return m_Balls.empty() ? nullptr : m_Balls.front().ball.Get(); }
    const Object* Entry() const { return m_Places.empty() ? nullptr : m_Places.front().Get(); }
    void RollAway();                                                    // the round is over
    std::function<void(int place, int number)> moved = [](int, int) {}; // a ball moves on to this place. The newest ball lies in place 0

    std::vector<Ref<Object>> m_Places;
    std::vector<Ref<Object>> m_Path; // from the first place to the second one; empty: a straight line
    TemplateRef m_Ball;
    float m_ScaleRatio = 1.5f, m_AnimationTime = 0.8f; // size of the newest ball; seconds of each move
    Ease m_Ease = Ease::OutQuad;                       // along the path

private:
    Object* Take(int number);
    void GoOn();
    struct Rolling {
        Ref<Object> ball;
        int number;
    };
    std::deque<Rolling> m_Balls; // the newest first
    std::vector<Ref<Object>> m_Spare;
};
