#include "practice/slots/WildForestTable.h"
#include <cmath>

namespace practice {

void WildForestTable::OnSpin(const Round& round, Table& reply)
{
    using Kind = slots::BonusGame::Kind;
    const auto* game = round.bonus;
    const auto& steps = round.drawn.steps;
    int kind = game ? game->type : 0, luck = 0;
    std::vector<double> prizes; // of the deer, in coins
    if (game && game->kind == Kind::UntilZero) {
        for (int step : steps) prizes.push_back(Worth(round, step));
    } else if (game) {
        bool onwards = steps.size() > 1; // from the cans to the bears
        luck = game->kind == Kind::PickOn ? game->stages[steps.size() - 1][std::size_t(steps.back())].value : steps[0];
        kind += onwards;
    }
    reply.Set("buff_id", kind);
    reply.Set("luck_bonus", luck);
    reply.Set("current_bonus", round.bonusWin);
    reply.Set("bonus", Value::ArrayOf(prizes));
}

}
