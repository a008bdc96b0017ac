#pragma once
#include <vector>

namespace bingo {

// What a player has spent of late, at each bet by itself. It drains while he rests; from its target on something may come of it, and
// when it is full something does. The server keeps it and tells it with each draw, the game lets what it shows drain in between.
class SpendMeter {
public:
    struct Level {
        int bet = 0;
        double target = -1, max = -1, spent = -1; // coins; below 0: not told
        double before = -1;                       // spent, until the last change
        int drain = -1;                           // coins that it loses in so many seconds
        bool Usable() const { return target > 0 && max > 0; }
        bool Ripe() const { return spent >= target; }
    };

    void Tell(const Level& news);      // a new bet; of one that is known what isn't told stays
    void Spend(int bet, double spent); // it has this in it now
    void Drain(double seconds);        // go by
    const Level* At(int bet) const;
    const std::vector<Level>& Levels() const { return m_Levels; }

    int drainSeconds = 0; // in which each level loses its `drain`; 0: nothing is lost

private:
    std::vector<Level> m_Levels;
};

}
