#pragma once
#include <vector>

namespace bingo {

// What a player has spent lately, for each bet. It drains while he rests. Above its target something can happen, and when it is full
// something does. The server keeps it and tells it with each draw; between two draws the game lets it drain by itself.
class SpendMeter {
public:
    struct Level {
        int bet = 0;
        double target = -1, max = -1, spent = -1; // coins; -1: the server has not told this
        double before = -1;                       // `spent` before the last change
        int drain = -1;                           // coins that it loses every `drainSeconds`
        bool Usable() const { return target > 0 && max > 0; }
        bool Ripe() const { return spent >= target; }
    };

    void Tell(const Level& news);      // values that the server has not told stay as they were
    void Spend(int bet, double spent); // the coins of this bet now
    void Drain(double seconds);        // these seconds have passed
    const Level* At(int bet) const;
    const std::vector<Level>& Levels() const { return m_Levels; }

    int drainSeconds = 0; // 0: nothing is lost

private:
    std::vector<Level> m_Levels;
};

}
