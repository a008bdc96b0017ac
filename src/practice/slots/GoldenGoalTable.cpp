#include "practice/slots/GoldenGoalTable.h"

namespace practice {

void GoldenGoalTable::OnSpin(const Round& round, Table& reply)
{
    if (!round.bonus) return;
    std::vector<std::int64_t> prizes;
    std::vector<bool> goals;
    const auto& steps = round.drawn.steps;
    for (std::size_t i = 0; i < steps.size(); ++i) {
        goals.push_back(steps[i] > 0);
        int missed = round.bonus->stages[i % round.bonus->stages.size()].back().value; // what a goal would have brought
        prizes.push_back(std::int64_t(Worth(round, steps[i] ? steps[i] : missed)));
    }
    bool trophies = round.bonus->kind == slots::BonusGame::Kind::MatchThree;
    reply.Set(trophies ? "cup_list" : "football_list", Value::ArrayOf(std::move(prizes)));
    reply.Set(trophies ? "cup_bonus" : "football_bonus", std::int64_t(round.bonusWin));
    if (!trophies) reply.Set("football_hit_goal_res", Value::ArrayOf(std::move(goals)));
}

}
