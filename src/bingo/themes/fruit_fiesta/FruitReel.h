#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"

// A reel that shows one fruit when it rests. Fruits that leave at the bottom come again at the top.
class FruitReel final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(int icon);
    void Spin();
    void Stop(int icon); // this fruit comes after the next one
    bool Turning() const { return m_Turning; }

    void Update() override;

    std::vector<Ref<Image>> m_Cells; // from the top; the middle one can be seen
    std::vector<Sprite> m_Faces;
    float m_Step = 200; // units from one fruit to the next
    float m_Speed = 14; // fruits a second

private:
    void Place();
    double m_At = 0;
    int m_Stop = -1, m_Left = 0; // the fruit to stop at, and the steps until then
    bool m_Turning = false;
};
