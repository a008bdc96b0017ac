#include "slots/wild_forest/AnimalSlot.h"
#include <algorithm>

namespace {

enum Kind { DeerRun = 1, Cans, CansThenBears, Dice, Wheel };

// The place of this value. One that isn't there takes the last place, so that the player sees what he gets.
int PlaceOf(std::vector<slots::BonusGame::Choice>& stage, int value)
{
    auto found = std::ranges::find(stage, value, &slots::BonusGame::Choice::value);
    if (found == stage.end()) (--found)->value = value;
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
    opened.before = std::max(0.0, m_Win - opened.win);
    std::vector<int> steps{luck};
    if (kind == DeerRun) {
        steps = reply["bonus"].As<std::vector<int>>().value_or(std::vector<int>());
        for (int& step : steps) opened.drawn.points += step = std::max(0, step);
        opened.drawn.steps = std::move(steps); // in coins, as each deer shows them
        return opened;
    }
    if (kind == Cans) steps = {PlaceOf(m_Game.stages[0], luck)};
    if (kind == CansThenBears) steps = {PlaceOf(m_Game.stages[0], 0), PlaceOf(m_Game.stages[1], luck)};
    if (kind == Dice || kind == Wheel) PlaceOf(m_Game.stages[0], luck);
    opened.drawn = m_Game.Follow(steps);
    return opened;
}
