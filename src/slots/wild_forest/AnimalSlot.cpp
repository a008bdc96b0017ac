#include "slots/wild_forest/AnimalSlot.h"
#include <algorithm>
#include <numeric>

namespace {

// The bonus games by the server's numbers.
enum Kind { DeerRun = 1, Cans, CansThenBears, Dice, Wheel };

}

std::optional<OpenedBonus> AnimalSlot::ReadBonus(const events::ServerSpinEvent& e)
{
    const Value& reply = e.reply;
    int kind = reply["buff_id"].Int(), luck = std::max(0, reply["luck_bonus"].Int());
    auto game = std::ranges::find(m_Rules.bonuses, kind == CansThenBears ? Cans : kind, &slots::BonusGame::type);
    if (game == m_Rules.bonuses.end()) return {};
    OpenedBonus opened{.rules = *game, .win = reply["current_bonus"].Number()};
    if (kind == DeerRun) { // its win is the sum of what the deer show
        opened.prizes = PrizesIn(reply["bonus"]);
        opened.win = std::accumulate(opened.prizes.begin(), opened.prizes.end(), 0.0);
        return opened;
    }
    slots::BonusGame& rules = opened.rules;
    std::vector<int> steps;
    if (kind == CansThenBears) steps = {rules.Include(0), rules.Include(luck, 1)};
    else steps = {rules.Include(luck)};
    if (kind == Dice || kind == Wheel) steps = {luck}; // the others are told by their places
    opened.drawn = rules.Follow(steps);
    return opened;
}
