#include "slots/wild_forest/AnimalSlot.h"
#include <algorithm>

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
    m_Game = *game;
    OpenedBonus opened{.rules = &m_Game, .win = reply["current_bonus"].Number()};
    if (kind == DeerRun) { // its win is the sum of what the deer show
        opened.win = 0;
        for (double coins : reply["bonus"].As<std::vector<double>>().value_or(std::vector<double>())) opened.win += std::max(0.0, coins);
        opened.TakeCoins(reply["bonus"]);
    }
    if (kind == DeerRun) return opened;
    std::vector<int> steps{luck};
    if (kind == Cans) steps = {PlaceOf(luck, m_Game.stages[0])};
    if (kind == CansThenBears) steps = {PlaceOf(0, m_Game.stages[0]), PlaceOf(luck, m_Game.stages[1])};
    if (kind == Dice || kind == Wheel) PlaceOf(luck, m_Game.stages[0]);
    opened.drawn = m_Game.Follow(steps);
    return opened;
}
