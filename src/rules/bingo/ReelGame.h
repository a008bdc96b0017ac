#pragma once
#include <array>
#include <vector>

namespace bingo {

// The four reels of Fruit Fiesta. Two, three or four equal fruits side by side pay.
class ReelGame {
public:
    static constexpr int Reels = 4, Icons = 6; // cherry, lemon, orange, grapes, melon, pineapple
    using Row = std::array<int, Reels>;
    struct Win {
        int icon = 0, first = 0, length = 0; // first: the first reel from the left, from 0
    };

    static std::vector<Win> Wins(const Row& row);
    static int PrizeOf(int icon, int length); // in bets on a card
    static int Prize(const Row& row);
};

}
