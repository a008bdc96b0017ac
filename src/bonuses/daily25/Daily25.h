#pragma once
#include "backend/RewardItem.h"
#include "rules/Wheel.h"
#include <vector>

// The presents of 25 days, as the sign-in tells them: which day it is, what it brings, and how much that is together.
class Daily25 {
public:
    struct DayVO {
        int ID = 0, Day = 0;
        bool IsToday = false, IsCollected = false;
        int CoinsLevel = 0; // of its heap of coins: 0 to 2
        std::vector<RewardItem> RewardItems;
    };
    struct Prize {
        enum class Type { Wheel, Days, VIP, RewardItem };
        Type type{};
        double value = 0;
        const ::RewardItem* item = nullptr; // of the last type
    };

    explicit Daily25(const Value& login);

    const DayVO* CurrentDay() const { return m_Today < 0 ? nullptr : &Days[std::size_t(m_Today)]; } // none: there is nothing to collect
    Wheel GetWheel() const;                                                                         // today's; empty when it brings none
    // in the order in which they are shown; what isn't there is left out
    std::vector<Prize> Prizes(double spinValue, double loyaltyShare) const;
    static double Total(const std::vector<Prize>& prizes); // coins

    std::vector<DayVO> Days;

private:
    int m_Today = -1;
};
