#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"

// A reel that shows one fruit when it rests. Fruits that leave at the bottom come again at the top.
class FruitReel final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(int icon); // -1: nothing
    void Spin();
    void Stop(int icon); // this fruit comes in at the top, and the reel rests when it has reached the middle
    bool Turning() const { return m_Turning; }

    void Update() override;

    std::vector<Ref<Image>> m_Cells; // from the top; the middle one can be seen
    std::vector<Sprite> m_Faces;
    float m_Step = 200; // units from one fruit to the next
    float m_Speed = 14; // fruits a second

private:
    Sprite FaceOf(int icon) const;
    void Put(std::size_t cell, const Sprite& face);
    void Place();
    double m_At = 0;           // how far the fruits are on their way to the next cell, from 0 to 1
    std::optional<int> m_Stop; // the fruit to stop at; none: not yet known
    int m_Left = 0;            // steps until the reel rests
    bool m_Turning = false;
};
