#pragma once
#include "engine/Graphic.h"
#include "engine/Routine.h"
#include "engine/Sound.h"
#include "rules/lottery/BetSheet.h"

class LotteryBar;
class LotteryCard;
class RollingAmount;

// Shows the draw: five numbers, digit by digit, with their animals, beside the bars that the player has bet on. At the end it shows
// what he has won.
class DrawShow final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Play(std::vector<std::string> numbers, lottery::BetWay way, std::vector<lottery::Bar> bars, std::int64_t bonus);
    void Close(); // the first tap shows everything, the second one closes it

    std::vector<Ref<Text>> m_Numbers;
    std::vector<Ref<LotteryCard>> m_Animals;
    std::vector<Ref<LotteryBar>> m_Bars;
    std::vector<Ref<Object>> m_Ring; // all animals, around the draw; each has a "Light"
    Ref<Object> m_Prize, m_GoOn;
    Ref<Text> m_Words; // for a bet that has won nothing
    Ref<RollingAmount> m_Amount;
    Clip m_DigitClip, m_WinClip;

private:
    void Begin(lottery::BetWay way, const std::vector<lottery::Bar>& bars);
    void LightUp(std::size_t animal, bool stays);
    Routine Show(std::vector<std::string> numbers, lottery::BetWay way, std::vector<lottery::Bar> bars, std::int64_t bonus);
    bool m_IsHurried = false, m_IsOver = false;
};
