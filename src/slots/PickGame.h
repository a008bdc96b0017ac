#pragma once
#include "slots/BonusGame.h"

// Whatever the player taps shows what the server has next. Either one thing of a stage, where an empty one leads on to the next
// stage; or thing after thing, until one is empty.
class PickGame final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Pick(int item); // of the present stage, from 0

    // the things of a stage are its children; each has a "Value" text, an "Empty" look, and "Open" if something comes out of it
    std::vector<Ref<Object>> m_Stages;
    std::string m_PickSound, m_EmptySound;
    float m_Faster = 0; // with each that was taken the animations of the others run faster, at the end by this

protected:
    void OnOpen() override;

private:
    void SetPace();
    void Reveal(Object& item, int value, bool picked);
    void ShowOthers(std::size_t stage, int picked, int step);
    std::vector<bool> m_Taken;
    std::size_t m_Step = 0;
    double m_Sum = 0;
};
