#pragma once
#include "practice/MachineGame.h"
#include "practice/World.h"
#include <optional>

namespace practice {

// The race of the missions: who plays the most rounds at some machines wins. One race follows the other; data/practice/missions.json has
// the rules. Each player runs against rivals of his own, played by the server: what they have done depends on the time only.
class MissionRace {
public:
    MissionRace(const World& world, Account& player);
    void MoveOn(); // ends the last race if its time is over, and begins the next
    void Count(const PlayedRound& round);
    Table Tell(); // the keys of an answer
    // Answers the prize of a race that has ended; an empty list if he has won none, nothing if there is no such result.
    std::optional<Value> Collect(int id);

private:
    struct Racer {
        Value person; // of crowd.json; none: the player
        int rounds = 0;
    };
    bool Open() const { return m_Player.Level() >= m_Rules["from_level"].Int(); }
    std::vector<Racer> Standing(double part) const; // after this part of the race; the best first
    void Begin(int number);
    void End();
    void TellResult();
    double Start() const { return m_State["number"].Number() * m_Rules["seconds"].Number(); }
    double LeastBet(int game) const;
    double Prize(std::size_t place) const; // in coins; places count from 0

    const World& m_World;
    Account& m_Player;
    const Value m_Rules;
    Value m_State, m_Results; // the running race; those that have ended, until he is told
};

}
