#pragma once
#include "engine/Fields.h"
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace bingo {

// A set of a card's cells: bit i stands for cell i, row by row from the top. A card's marks are one, a pattern's shape another.
using Cells = std::uint64_t;

// Either lies within the other.
inline bool Nested(Cells a, Cells b) { return (a & b) == a || (a & b) == b; }

// Written as the card's rows: "##### ..... #####".
struct Shape {
    Cells cells = 0;
    int size = 0; // of the card that it was drawn for

    static bool Read(const Value& from, Shape& to, const FieldContext& context);
};

// What a card can win. Templates give looks and sounds by the name, displays show the patterns of a group as one.
struct Pattern {
    std::string name, group;
    int prize = 0;                             // times the card's bet
    std::vector<Shape> cells;                  // any one of them wins; most patterns have only one
    int rows = 0;                              // in place of `cells`: so many full rows, whichever they are
    bool inPlay = true;                        // else only in rounds for which the theme says so
    bool always = false;                       // it counts beside richer ones that cover it
    std::string notBeside;                     // it doesn't count on a card that has won this one, or one of this group
    bool hint = true;                          // cards show where it misses one cell
    bool extraBall = false;                    // missing one cell of it, the player may buy another ball
    bool anticipation = false;                 // and hears and sees how near it is
    bool peek = false, peekOnLastBall = false; // and uncovers that ball slowly
};
const Fields<Pattern>& FieldsOf(Pattern*);

enum class WinRule {
    BiggestPrizeWins,         // one pattern a card
    AllThatAreNotOverlapping, // all but those nested in a richer one
};

// A pattern on a card with marks.
struct Match {
    int pattern = 0;   // its place in the list
    Cells cells = 0;   // where it lies on this card
    Cells missing = 0; // the cells of which any one completes it; none when it is won
};

// What one more mark would win.
struct Hint {
    int cell = 0;
    int prize = 0;   // of all patterns that it completes, times the card's bet
    int pattern = 0; // the richest of them
};

// The patterns of one machine, in order of their prizes; equal ones in order of their names.
class Patterns {
public:
    Patterns() = default;
    Patterns(std::vector<Pattern> patterns, WinRule rule);

    std::vector<Match> Won(Cells marks) const;
    std::int64_t Prize(Cells marks) const;                               // of all that Won gives, times the card's bet
    std::vector<Match> GetNearPatterns(Cells marks) const;               // one mark completes them
    std::vector<Match> GetNearPatternsNotOverlapping(Cells marks) const; // the richest first, without those nested in a richer one

    std::vector<Hint> Hints(Cells marks) const; // cells that would win more than the card has, in their order

    Patterns Changed(const std::function<void(Pattern&)>& change) const; // in the same order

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
