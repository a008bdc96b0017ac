#pragma once
#include <array>
#include <vector>

namespace bingo {

// The reels of Fruit Fiesta: fruits of a kind that lie side by side pay, two, three or all four of them.
class ReelGame {
public:
    static constexpr int Reels = 4, Icons = 6; // cherry, lemon, orange, grapes, melon, pineapple
    using Row = std::array<int, Reels>;
    struct Win {
        int icon = 0, first = 0, length = 0;
    }; // reels, from the left

    static std::vector<Win> Wins(const Row& row);
    static int PrizeOf(int icon, int length); // times the bet on a card
    static int Prize(const Row& row);
};

}
