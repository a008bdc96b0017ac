#pragma once
#include "practice/World.h"
#include <optional>

namespace practice {

double WeekEnd(double now); // the next Monday

// One player's missions of this week, in his login data; data/practice/missions.json lists what there is to do. Nothing is
// counted below the level that opens them.
class Missions {
public:
    Missions(World& world, Account& player); // a new week begins anew

    // Something happened that missions may ask for. `kind`: of machine, 0 for what is done elsewhere.
    std::optional<RoundRewards::Mission> Count(std::string_view what, double amount, int kind = 0, double bet = 0);

    std::optional<Value> Collect(std::int64_t id); // the rewards; none when it isn't done. Another takes its place
    bool Replace(std::int64_t id);                 // with another, for those who have the privilege
    std::optional<Value> CollectWeek();            // the rewards of the week's score; none when it isn't reached
    const Value& State() const { return m_State; }

private:
    bool Open() const { return m_Player.Level() >= m_State["unlock_level"].Int(); }
    Value Find(std::int64_t id) const;
    Value Make();

    World& m_World;
    Account& m_Player;
    Value m_State;
};

}
