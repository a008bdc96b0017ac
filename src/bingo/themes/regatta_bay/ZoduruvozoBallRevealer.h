#pragma once
#include "bingo/engine/Peek.h"

// A curtain before the big ball that rolls up, tap by tap. Once it has been lifted as far as the ball is high, nothing hides it any more.
class ZoduruvozoBallRevealer final : public IRevealLogic {
public:
    static void Register(ComponentTypes& types);
    bool Reveal() override;
    void FullReveal() override;
    void Initialize() override;
    void Start() override;

    Ref<Object> m_Mask, m_Curtain, m_CurtainRoll, m_CurtainRod; // what is seen of it; the cloth; what is rolled up of it; what it hangs on
    std::vector<float> m_RevealArray{0.35f, 0.7f, 1};           // how far it is lifted with each tap, in parts of it

private:
    bool Lift(float part);
    Tween m_PlayingTween;
    std::size_t m_Next = 0;
    Vec2 m_StartingPos, m_StartingSize;
};
