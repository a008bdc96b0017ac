#pragma once
#include "practice/World.h"
#include <map>
#include <optional>
#include <string_view>

namespace practice {

double WeekEnd(double now); // midnight before the next Monday

// A player's missions of this week, which stand in his login data; data/practice/missions.json lists all that there are. They count
// from the level that opens them.
class Missions {
public:
    Missions(World& world, Account& player); // chooses new ones if a new week has begun

    // Adds to all missions that count these, for example "rounds". `kind` is that of the machine, 0 for things that are done elsewhere.
    // Answers the one that the player hears of: one that is done now, else the first.
    using Amounts = std::map<std::string_view, double>;
    std::optional<RoundRewards::Mission> Count(const Amounts& amounts, int kind = 0, double bet = 0);

    std::optional<Value> Collect(std::int64_t id); // answers the rewards, and puts a new mission in its place; none if it isn't done
    bool Replace(std::int64_t id);                 // puts another mission in its place
    std::optional<Value> CollectWeek();            // the rewards for the week's score; none if it isn't reached
    const Value& State() const { return m_State; }

private:
    void BeginWeek();
    bool Open() const { return m_Player.Level() >= m_State["unlock_level"].Int(); }
    Value Find(std::int64_t id) const;
    Value Make();

    World& m_World;
    Account& m_Player;
    Value m_State;
};

}
