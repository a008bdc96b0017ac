#pragma once
#include "backend/RewardItem.h"
#include "rules/Wheel.h"
#include <vector>

// The presents of 25 days as the login data have them: which day it is, what it brings, and how many coins that is in all.
class Daily25 {
public:
    struct DayVO {
        int ID = 0, Day = 0;
        bool IsToday = false, IsCollected = false;
        int CoinsLevel = 0; // the size of its heap of coins, from 0 to 2
        std::vector<RewardItem> RewardItems;
    };
    struct Prize {
        enum class Type { Wheel, Days, VIP, RewardItem };
        Type type{};
        double value = 0;
        const ::RewardItem* item = nullptr; // only for the type RewardItem
    };

    explicit Daily25(const Value& login);

    const DayVO* CurrentDay() const { return m_Today < 0 ? nullptr : &Days[std::size_t(m_Today)]; } // null: there is nothing to collect
    Wheel GetWheel() const; // today's wheel; empty when there is none
    // Today's prizes in the order in which they are shown.
    std::vector<Prize> Prizes(double spinValue, double loyaltyShare) const;
    static double Total(const std::vector<Prize>& prizes); // the coins of all these prizes

    std::vector<DayVO> Days;

private:
    int m_Today = -1;
};
