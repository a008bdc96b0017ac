#pragma once
#include "engine/Button.h"
#include "engine/Graphic.h"
#include <vector>

// A button for kicks and throws: the longer it is held, the stronger they are. It acts when the player lets go, or when the time is up.
class HoldMeter final : public Component {
public:
    static void Register(ComponentTypes& types);
    Signal<int> onFire; // the level that was reached, from 1: one for each second

    Ref<Button> m_Button;
    std::vector<Ref<Object>> m_Levels; // one more is lit each second
    Ref<Image> m_Time;                 // a bar that shows the time that is left
    Ref<Object> m_TimeUp;              // shown when the time is up, until the player lets go
    float m_Least = 0, m_Most = 5;     // seconds; a shorter press does nothing
    bool m_ByItself = true;            // acts when the time is up. Otherwise it waits for the player

    void Start() override;
    void Update() override;

private:
    void Show();
    void Fire();
    float m_Held = -1; // seconds; below 0: nobody holds it
    bool m_Fired = false;
};
