#pragma once
#include "engine/Component.h"
#include "engine/Ease.h"
#include "engine/Templates.h"
#include "engine/Tween.h"
#include <deque>
#include <functional>

// The balls of a room: the newest one large at the start, those before it further and further along. In the last place nobody sees
// them any more, and they are used again.
class BallRail final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Add(int number);                     // rolls in; the others move on
    void Show(const std::vector<int>& balls); // the last of these, at once
    void Clear();
    Object* Newest() const { return m_Balls.empty() ? nullptr : m_Balls.front().ball.Get(); }
    const Object* Entry() const { return m_Places.empty() ? nullptr : m_Places.front().Get(); }
    void RollAway();                                                    // the round is over
    std::function<void(int place, int number)> moved = [](int, int) {}; // a ball goes to this place, from 1

    std::vector<Ref<Object>> m_Places;
    std::vector<Ref<Object>> m_Path; // from the first place to the second; none: straight
    TemplateRef m_Ball;
    float m_ScaleRatio = 1.5f, m_AnimationTime = 0.8f; // of the newest one; seconds
    Ease m_Ease = Ease::OutQuad;                       // on that path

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
