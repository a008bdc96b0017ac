/*
 * Splits the four reels into runs of equal icons and adds up what each run of two or more pays.
 */
#include "rules/bingo/ReelGame.h"

namespace bingo {

std::vector<ReelGame::Win> ReelGame::Wins(const Row& row)
{
    std::vector<Win> wins;
    for (int first = 0, next; first < Reels; first = next) {
        // `next` stops at the first different icon, where the next run begins, so {4, 4, 0, 0}
        // gives two wins.
        for (next = first + 1; next < Reels && row[std::size_t(next)] == row[std::size_t(first)]; ++next) {}
        if (next - first > 1) wins.push_back({row[std::size_t(first)], first, next - first});
    }
    return wins;
}

int ReelGame::PrizeOf(int icon, int length)
{
    // `times` is indexed by the length of the run: three of icon 2 pay 3 * 5 = 15, and runs of 0
    // or 1 pay nothing.
    static constexpr int pairs[Icons] = {1, 2, 3, 4, 6, 10}, times[] = {0, 0, 1, 5, 25};
    return icon >= 0 && icon < Icons && length >= 0 && length <= Reels ? pairs[icon] * times[length] : 0;
}

int ReelGame::Prize(const Row& row)
{
    int sum = 0;
    for (const Win& win : Wins(row)) sum += PrizeOf(win.icon, win.length);
    return sum;
}

}
