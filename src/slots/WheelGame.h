#pragma once
#include "bonuses/wheel/PrizeWheel.h"
#include "engine/Graphic.h"
#include "slots/BonusGame.h"

// A wheel that turns until the player stops it, where the server said.
class WheelGame final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Stop(); // once

    Ref<PrizeWheel> m_Wheel;

    void Start() override;

protected:
    void OnOpen() override;
    void OnBegin() override;

private:
    std::int64_t Coins(int value) const { return std::int64_t(value * m_Opened.Worth()); }
    Tween m_Idle;
    bool m_Stopped = false;
};

// Some dice, of which the player rolls one.
class DiceGame final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Roll(int die); // from 0; once

    std::vector<Ref<Image>> m_Dice;
    std::vector<Sprite> m_Faces; // 1 to 6
    float m_Seconds = 1.4f;

protected:
    void OnOpen() override;

private:
    void Turn(int die, float left);
    bool m_Rolled = false;
};

// Two wheels turn together; then a medal is turned over. All three are multiplied.
class DevilGame final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Spin();            // once
    void Choose(int medal); // from 0, when the wheels stand

    Ref<PrizeWheel> m_Inner, m_Outer;
    std::vector<Ref<Object>> m_Medals; // each has a "Value" text
    Ref<Text> m_Sum;                   // 2 x 3 x 5
    Ref<Text> m_Hint;                  // what there is to do, and then what it comes to
    Ref<Object> m_SpinButton;

    void Start() override;

protected:
    void OnOpen() override;

private:
    void Stopped();
    void TurnOver(Object& medal, int value, bool his);
    Routine Count();
    void Tell();
    int m_Known = 0; // of the three numbers
    bool m_Spins = false, m_Chosen = false;
};
