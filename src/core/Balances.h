#pragma once
#include "core/LoginValue.h"

// What the player has. Two of them tell whether something has changed it meanwhile.
struct Balances {
    double coins = 0, chips = 0;

    static Balances Now() { return {ReadLoginData("score.coins").Number(), ReadLoginData("score.chips").Number()}; }
    bool operator==(const Balances&) const = default;
};
