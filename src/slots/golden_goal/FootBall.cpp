#include "slots/golden_goal/FootBall.h"

// If the reply lacks a part of a game, the game doesn't open. Its win is part of the round's win anyway.
std::optional<OpenedBonus> FootBall::ReadBonus(const events::ServerSpinEvent& e)
{
    const Value& reply = e.reply;
    auto prizes = reply["football_list"].As<std::vector<double>>(), cups = reply["cup_list"].As<std::vector<double>>();
    auto goals = reply["football_hit_goal_res"].As<std::vector<bool>>();
    bool shots = prizes && goals && goals->size() <= prizes->size();
    const auto* rules = m_Rules.Bonus(shots ? "penalties" : "trophies");
    if (!rules || (!shots && (!cups || !reply.Has("cup_bonus")))) return {};
    if (!shots) return OpenedBonus{.rules = *rules, .prizes = *cups, .win = reply["cup_bonus"].Number()};
    OpenedBonus opened{.rules = *rules};
    for (std::size_t i = 0; i < goals->size(); ++i) {
        opened.prizes.push_back((*goals)[i] ? (*prizes)[i] : 0);
        opened.win += opened.prizes.back();
    }
    return opened;
}
