#pragma once
#include "bingo/engine/Peek.h"

// A curtain before the big ball. Each tap rolls it up a little further.
class ZoduruvozoBallRevealer final : public IRevealLogic {
public:
    static void Register(ComponentTypes& types);
    bool Reveal() override;
    void FullReveal() override;
    void Initialize() override;
    void Start() override;

    Ref<Object> m_Mask;                               // cuts off what is rolled up
    Ref<Object> m_Curtain;                            // the cloth
    Ref<Object> m_CurtainRoll, m_CurtainRod;          // the rolled up part, and the rod that holds it
    std::vector<float> m_RevealArray{0.35f, 0.7f, 1}; // how far it is rolled up after each tap; 1: completely

private:
    bool Lift(float part);
    Tween m_PlayingTween;
    std::size_t m_Next = 0;
    Vec2 m_StartingPos, m_StartingSize;
};
