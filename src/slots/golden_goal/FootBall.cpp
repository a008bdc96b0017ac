#include "slots/golden_goal/FootBall.h"

// If the reply lacks a part of a game, the game doesn't open. Its win is part of the round's win anyway.
std::optional<OpenedBonus> FootBall::ReadBonus(const events::ServerSpinEvent& e)
{
    const Value& reply = e.reply;
    auto prizes = reply["football_list"].As<std::vector<double>>(), cups = reply["cup_list"].As<std::vector<double>>();
    auto goals = reply["football_hit_goal_res"].As<std::vector<bool>>();
    bool shots = prizes && goals && goals->size() <= prizes->size();
    OpenedBonus opened{.rules = m_Rules.Bonus(shots ? "penalties" : "trophies")};
    if (!opened.rules || (!shots && (!cups || !reply.Has("cup_bonus")))) return {};
    List coins;
    if (shots) {
        for (std::size_t i = 0; i < goals->size(); ++i) {
            coins.push_back((*goals)[i] ? (*prizes)[i] : 0);
            opened.win += coins.back().Number();
        }
    } else {
        for (double prize : *cups) coins.push_back(prize);
        opened.win = reply["cup_bonus"].Number();
    }
    opened.TakeCoins(coins);
    return opened;
}
