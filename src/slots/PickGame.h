#pragma once
#include "slots/BonusGame.h"

// The player taps things, and each shows the next prize of the server. In games with one prize an empty thing leads on to the next stage;
// in others the player goes on until a thing is empty.
class PickGame final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Pick(int item); // of the present stage, from 0

    // the things of a stage are its children; each has a "Value" text, an "Empty" look, and "Open" if something comes out of it
    std::vector<Ref<Object>> m_Stages;
    std::string m_PickSound, m_EmptySound;
    float m_Faster = 0; // the fewer things are left, the faster they move: by this part for the last one

protected:
    void OnOpen() override;

private:
    void SetPace();
    void Reveal(Object& item, double value, bool picked); // value: in points
    void ShowOthers(std::size_t stage, int picked, int step);
    std::vector<bool> m_Taken;
    std::size_t m_Step = 0;
    double m_Sum = 0;
};
