#include "gameserver/SFSBingoUserVO.h"
#include <set>

// The highest bets of all levels, as far as this level may bet them, with the small ones everybody knows.
std::vector<int> SFSBingoUserVO::BetStepsList() const
{
    const Value& score = Storage::Instance().m_UserDataDictionary["score"];
    std::string level = std::to_string(this->level());
    if (!score["min_bets"].Has(level) || !score["max_bets"].Has(level)) return {};
    int least = score["min_bets"][level].Int(), most = score["max_bets"][level].Int();
    std::set<int> steps{1, 2, 3, 5, least};
    for (const auto& [each, bet] : *score["max_bets"].AsTable()) steps.insert(bet.Int());
    std::erase_if(steps, [&](int bet) { return bet < least || bet > most; });
    return {steps.begin(), steps.end()};
}
