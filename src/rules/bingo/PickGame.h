#pragma once
#include "engine/Fields.h"
#include <span>
#include <string>
#include <vector>

class Random;

namespace bingo {

// A game that a pattern opens: the player taps one thing after another, and whatever he taps shows the value that the server has next.
// The server draws its values and pays their total, the view lets him find them.
class PickGame {
public:
    enum class Ends {
        LastValue, // with the last value
        TapAfter,  // when a tap finds nothing
        Zero,      // the same, and the server ends its list with a 0 if there is room for it
    };
    // A row of the machine's file. What it gives back on average is known from that.
    struct Rules {
        std::string key;     // by which replies tell the values
        std::string pattern; // opens it when it is complete on an open card, once a round
        Ends ends = Ends::LastValue;
        int taps = 64;                 // there are no more, whatever is left
        bool paysRest = true;          // what nobody has found counts all the same
        std::vector<int> values{1, 1}; // so many are drawn, the fewest and the most
        std::vector<int> prizes;       // each is one of these, times the bet on a card; some may be 0

        double Average() const; // that a game brings, in bets
        std::vector<double> Draw(Random& random, double bet) const;
        double Total(std::span<const double> values) const;
    };

    PickGame() = default;
    PickGame(const Rules& rules, std::vector<double> values, int things); // so many lie there to be tapped

    double Open(); // the next thing: what is in it
    bool Over() const { return m_Over; }
    int Opened() const { return m_Opened; }
    int Left() const { return int(m_Values.size()) - std::min(m_Opened, int(m_Values.size())); } // values that are still hidden
    double Found() const { return m_Found; }                                                     // their sum so far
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
