#pragma once
#include <algorithm>
#include <cmath>

// What a purchase brings with the extra share of the player's loyalty level, in whole coins or chips.
inline double WithLoyalty(double amount, double share) { return std::floor(amount * (1 + share) + 1e-6); }

// The loyalty points that a purchase brings: more with each purchase of the month, up to a limit.
inline double PurchaseLoyaltyPoints(double base, int purchasesThisMonth, double factor, double most)
{
    return base > 0 && factor > 0 ? std::min(std::floor((purchasesThisMonth / factor + 1) * base), most) : 0;
}
