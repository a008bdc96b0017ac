#pragma once
#include "engine/Button.h"
#include "engine/Graphic.h"
#include <vector>

// A button that is held: the longer, the stronger. It acts when it is let go, or by itself when its time is up.
class HoldMeter final : public Component {
public:
    static void Register(ComponentTypes& types);
    Signal<int> onFire; // whole seconds that it was held, as many as there are levels at most

    Ref<Button> m_Button;
    std::vector<Ref<Object>> m_Levels; // lit one after another, by the second
    Ref<Image> m_Time;                 // drains
    Ref<Object> m_TimeUp;              // there until it is let go
    float m_Least = 0, m_Most = 5;     // seconds; shorter doesn't count
    bool m_ByItself = true;            // else it waits at its strongest

    void Start() override;
    void Update() override;

private:
    void Show();
    void Fire();
    float m_Held = -1; // seconds; below 0: nobody holds it
    bool m_Fired = false;
};
