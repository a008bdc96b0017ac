#pragma once
#include "bonuses/wheel/PrizeWheel.h"
#include "engine/Graphic.h"
#include "slots/BonusGame.h"

// A wheel that turns until the player stops it. It stops where the server has decided.
class WheelGame final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Stop();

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

// The wheel of a stage's values, each multiplied with what a point is worth.
Wheel WheelOf(const std::vector<slots::BonusGame::Choice>& stage, double worth);

// The player rolls one of several dice.
class DiceGame final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Roll(int die); // from 0

    std::vector<Ref<Image>> m_Dice;
    std::vector<Sprite> m_Faces; // from 1 to 6
    float m_Seconds = 1.4f;

protected:
    void OnOpen() override;

private:
    void Turn(int die, float left);
    bool m_Rolled = false;
};
