#include "slots/wild_forest/AnimalSlot.h"
#include <algorithm>

namespace {

// The bonus games by the server's numbers.
enum Kind { DeerRun = 1, Cans, CansThenBears, Dice, Wheel };

// The place of this value in the stage. An unknown value takes the last place, so that the player sees what was won.
int PlaceOf(std::vector<slots::BonusGame::Choice>& stage, int value)
{
    auto found = std::ranges::find(stage, value, &slots::BonusGame::Choice::value);
    if (found == stage.end()) {
        --found;
        found->value = value;
    }
    return int(found - stage.begin());
}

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
    opened.before = std::max(0.0, m_Win - opened.win);
    if (kind == DeerRun) return opened;
    std::vector<int> steps{luck};
    if (kind == Cans) steps = {PlaceOf(m_Game.stages[0], luck)};
    if (kind == CansThenBears) steps = {PlaceOf(m_Game.stages[0], 0), PlaceOf(m_Game.stages[1], luck)};
    if (kind == Dice || kind == Wheel) PlaceOf(m_Game.stages[0], luck);
    opened.drawn = m_Game.Follow(steps);
    return opened;
}
