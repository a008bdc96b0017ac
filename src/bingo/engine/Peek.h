#pragma once
#include "core/events/Rounds.h"
#include "engine/Component.h"
#include "engine/Tween.h"
#include "gameshell/Presses.h"
#include <optional>
#include <vector>

class BingoMachine;

// A cover over the big ball that the player removes step by step.
class IRevealLogic : public Component {
public:
    virtual bool Reveal() = 0; // one step; true: the whole ball can be seen
    virtual void FullReveal() = 0;
    virtual void Initialize() = 0;               // covers the ball
    virtual bool Covers() const { return true; } // false: there is no cover, and the ball flies at once
};

// Beside a BingoMachine: a bought ball that may win much lies under a cover, and the player uncovers it before it flies.
class BallPeek final : public Component {
public:
    static void Register(ComponentTypes& types);
    bool IsWorthIt() const; // the next ball could win something great
    void Begin(const events::ServerEBEvent& ball);
    void Forget() { m_Ball.reset(); } // the round is over

    void Awake() override;

    Ref<IRevealLogic> m_Cover; // null: balls are never covered
    std::string m_Sound;       // the key of the sound that is repeated while the ball is covered
    float m_Waits = 0;         // seconds from the last step until the ball flies
    int m_LastBallAt = 0;      // the machine's last extra ball is covered when it could win this many bets; 0: as its patterns say

private:
    void onClicked(const events::UIPeekClicked& e);
    BingoMachine& Machine() const;
    std::optional<events::ServerEBEvent> m_Ball; // the ball that is covered
};

// A cover that shrinks upwards or downwards.
class VerticalBallRevealer final : public IRevealLogic {
public:
    static void Register(ComponentTypes& types);
    bool Reveal() override;
    void FullReveal() override;
    void Initialize() override;
    bool Covers() const override { return bool(m_Mask); }
    void Start() override;

    Ref<Object> m_Mask;                                         // has a RectMask; its children are the cover
    bool RevelUpwards = false;                                  // false: it shrinks downwards
    std::vector<float> m_RevealArray{0.1f, 0.15f, 0.25f, 0.5f}; // the part that each tap removes; the last tap removes the rest

private:
    bool Shrink(float part);
    void SetHeight(float height);
    Tween m_PlayingTween;
    std::size_t m_Next = 0; // the step that comes next
    float m_StartingSize = 0, m_Height = 0;
};
