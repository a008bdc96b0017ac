#pragma once
#include "engine/Component.h"
#include "engine/Tween.h"
#include <vector>

// The cover over the big ball, where the player uncovers a ball that may win much before it flies.
class IRevealLogic : public Component {
public:
    virtual bool Reveal() = 0; // one step; true: nothing hides the ball any more
    virtual void FullReveal() = 0;
    virtual void Initialize() = 0;               // covers it again
    virtual bool Covers() const { return true; } // else there is nothing to uncover
};

// A cover that shrinks step by step, upwards or downwards.
class VerticalBallRevealer final : public IRevealLogic {
public:
    static void Register(ComponentTypes& types);
    bool Reveal() override;
    void FullReveal() override;
    void Initialize() override;
    bool Covers() const override { return bool(m_Mask); }
    void Start() override;

    Ref<Object> m_Mask;                                         // with a RectMask; what hangs below it is the cover
    bool RevelUpwards = false;                                  // the cover goes up and away
    std::vector<float> m_RevealArray{0.1f, 0.15f, 0.25f, 0.5f}; // parts of it that go, one a click; the last one takes what is left

private:
    bool Shrink(float part);
    void SetHeight(float height);
    Tween m_PlayingTween;
    std::size_t m_Next = 0;
    float m_StartingSize = 0, m_Height = 0;
    Vec2 m_CoverSize;
};
