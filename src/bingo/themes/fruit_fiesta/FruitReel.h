#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"

// A reel that shows one fruit at rest. Its pictures lie one above the other and come again at the top.
class FruitReel final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(int icon);
    void Spin();
    void Stop(int icon); // it is the next but one to come
    bool Turning() const { return m_Turning; }

    void Update() override;

    std::vector<Ref<Image>> m_Cells; // from above; the middle one is seen
    std::vector<Sprite> m_Faces;
    float m_Step = 200, m_Speed = 14; // units from one to the next; fruits in a second

private:
    void Place();
    double m_At = 0;
    int m_Stop = -1, m_Left = 0; // where it shall stop, and the steps until then
    bool m_Turning = false;
};
