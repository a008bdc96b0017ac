#pragma once
#include "engine/Fields.h"
#include <span>
#include <string>
#include <vector>

class Random;

namespace bingo {

// A game that a pattern opens. The player taps one thing after another, and each shows the next value, whichever he taps. The server
// draws the values and pays their total.
class PickGame {
public:
    enum class Ends {
        LastValue, // it ends with the last value
        TapAfter,  // it ends when a tap after the last value finds nothing
        Zero,      // the same, and the server tells the empty tap as a 0
    };
    // A row in the machine's file.
    struct Rules {
        std::string key;     // the key of the values in replies
        std::string pattern; // opens the game when it is complete on an open card, once in a round
        Ends ends = Ends::LastValue;
        int taps = 64;                 // the game ends after this number of taps at the latest
        bool paysRest = true;          // values that were not found are paid, too
        std::vector<int> values{1, 1}; // the smallest and the largest number of values
        std::vector<int> prizes;       // each value is one of these, in bets on a card. 0 is allowed

        double Average() const; // what a game pays on average, in bets
        std::vector<double> Draw(Random& random, double bet) const;
        double Total(std::span<const double> values) const;
    };

    PickGame() = default;
    PickGame(const Rules& rules, std::vector<double> values, int things); // things: that can be tapped

    double Open(); // opens the next thing and tells its value
    bool Over() const { return m_Over; }
    int Opened() const { return m_Opened; }
    int Left() const { return int(m_Values.size()) - std::min(m_Opened, int(m_Values.size())); } // values that are still hidden
    double Found() const { return m_Found; }                                                     // the sum of all values that were found
    double Total() const { return m_Total; }                                                     // what is paid in the end

private:
    std::vector<double> m_Values;
    Ends m_Ends = Ends::LastValue;
    int m_Taps = 0, m_Opened = 0;
    double m_Found = 0, m_Total = 0;
    bool m_Over = true;
};
const Fields<PickGame::Rules>& FieldsOf(PickGame::Rules*);

}
