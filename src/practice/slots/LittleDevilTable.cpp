#include "practice/slots/LittleDevilTable.h"
#include <span>

namespace practice {

void LittleDevilTable::OnSpin(const Round& round, Table& reply)
{
    if (!round.bonus || round.bonus->name != "devil") return;
    const auto& steps = round.drawn.steps;
    std::vector<int> medals{steps.back()}; // the player's own, then those that he leaves
    for (const auto& choice : round.bonus->stages.back())
        if (choice.value != steps.back()) medals.push_back(choice.value);
    std::span others(medals.begin() + 1, medals.end());
    m_Random.Shuffle(others);
    reply.Set("posicoesArrayBonus", Value::ArrayOf(std::vector<int>()));
    reply.Set("monsterBonus", true);
    reply.Set("innerChange", steps[0]);
    reply.Set("outterChange", steps[1]);
    reply.Set("modalList", Value::ArrayOf(medals));
    reply.Set("lineCount", round.opened);
    reply.Set("monsterBonusWon", round.bonusWin);
}

}
