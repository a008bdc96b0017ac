#pragma once
#include "engine/Fields.h"
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace bingo {

// A set of cells of a card, such as its marks or the shape of a pattern. Bit i is cell i, row by row from the top.
using Cells = std::uint64_t;

// One of the two lies within the other.
inline bool Nested(Cells a, Cells b) { return (a & b) == a || (a & b) == b; }

// Written in rows as on the card: "##### ..... #####".
struct Shape {
    Cells cells = 0;
    int size = 0; // the number of cells of such a card

    static bool Read(const Value& from, Shape& to, const FieldContext& context);
};

// A pattern that a card can win. Views give it a look by its name or group. The paytable shows each group as one.
struct Pattern {
    std::string name, group;
    int prize = 0;                             // a multiple of the bet on the card
    std::vector<Shape> cells;                  // each of these shapes wins it; most patterns have one
    int rows = 0;                              // in place of `cells`: any two (or three...) full rows
    bool inPlay = true;                        // false: it only counts in rounds for which the theme says so
    bool always = false;                       // it also counts when a richer one covers it
    std::string notBeside;                     // it doesn't count on a card that has won this pattern or group
    bool hint = true;                          // cards hint at the last missing number
    bool extraBall = false;                    // while one number of it is missing, the player can buy another ball
    bool anticipation = false;                 // while one number of it is missing, the machine is tense
    bool peek = false, peekOnLastBall = false; // the player uncovers an extra ball that could complete it; only the last one
};
const Fields<Pattern>& FieldsOf(Pattern*);

enum class WinRule {
    BiggestPrizeWins,         // each card wins one pattern
    AllThatAreNotOverlapping, // each card wins all patterns but those that lie within a richer one, or around it
};

// A pattern on a card, won or nearly won.
struct Match {
    int pattern = 0;   // its place in the list
    Cells cells = 0;   // its cells on this card
    Cells missing = 0; // cells that complete it, each by itself; 0: it is won
};

// What a mark on one more cell would win.
struct Hint {
    int cell = 0;
    int prize = 0;   // of all patterns that it completes, in bets on the card
    int pattern = 0; // the richest of these patterns
};

// The patterns of a machine, the lowest prize first, and equal prizes by their names.
class Patterns {
public:
    Patterns() = default;
    Patterns(std::vector<Pattern> patterns, WinRule rule);

    std::vector<Match> Won(Cells marks) const;
    std::int64_t Prize(Cells marks) const;                               // of all patterns in Won, in bets on the card
    std::vector<Match> GetNearPatterns(Cells marks) const;               // patterns that miss one mark
    std::vector<Match> GetNearPatternsNotOverlapping(Cells marks) const; // the richest first, without those that lie within a richer one

    std::vector<Hint> Hints(Cells marks) const; // for all cells that would add to the win, in the order of the cells

    Patterns Changed(const std::function<void(Pattern&)>& change) const; // a copy with changes; the order stays

    int size() const { return int(m_Patterns.size()); }
    const Pattern& operator[](int index) const { return m_Patterns[std::size_t(index)]; }
    auto begin() const { return m_Patterns.begin(); }
    auto end() const { return m_Patterns.end(); }

private:
    template<class Found> void EachWon(Cells marks, Found found) const;
    bool Counts(int pattern, Cells cells, Cells marks) const;

    std::vector<Pattern> m_Patterns;
    WinRule m_Rule = WinRule::BiggestPrizeWins;
};

}
