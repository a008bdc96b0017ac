#pragma once
#include "rules/bingo/Machine.h"
#include <functional>
#include <memory>
#include <span>

namespace bingo {

// The cards of a player in one round: what is marked on them, and what they win. The server pays by this record and the game shows it. A
// theme that changes the rules of a round changes them here, on both sides.
class Cards {
public:
    Cards(const Machine& machine, std::vector<std::uint8_t> numbers, int open, int bet = 1);

    void Mark(int ball);
    void Unmark(); // removes the marks of all balls

    // ---- What a theme may change
    int balls;                                                        // of the draw, without extra balls
    void ChangePatterns(const std::function<void(Pattern&)>& change); // each pattern keeps its place in the list
    void Give(int card, int cell);                                    // marks a cell without a ball, for the whole round
    void AlsoMark(int card, int cell, int other, Cells cells); // a ball that marks this cell also marks these cells of the card `other`
    void SetFactor(int card, int factor);                      // multiplies all wins of this card
    // Multiplies the card's win of this group. The card gets that win alone if it is more than all others together.
    void MultiplyGroup(int card, std::string group, int factor);
    void AddBonus(double coins) { m_Bonus += coins; } // won in a game beside the cards

    // ---- What they win
    int Open() const { return int(m_Cards.size()); }
    int Bet() const { return m_Bet; } // on each card
    const Patterns& InPlay() const { return m_Patterns ? *m_Patterns : m_Machine->patterns; }
    int Factor(int card) const { return Plays(card) ? m_Cards[std::size_t(card)].factor : 1; } // of all its wins
    Cells Marks(int card) const { return Plays(card) ? m_Cards[std::size_t(card)].marks : 0; }
    std::vector<Match> Won(int card) const;
    // The first card on which this pattern is complete, even if a richer one covers it; -1: none.
    int CardWith(std::string_view pattern) const;
    std::vector<Hint> Hints(int card) const;                           // what one more mark would win
    std::int64_t Prize(int card) const;                                // in bets
    std::int64_t Prize() const;                                        // of all cards, in bets
    double Win(int card) const { return double(Prize(card)) * m_Bet; } // coins
    double Bonus() const { return m_Bonus; }
    double Win() const { return double(Prize()) * m_Bet + m_Bonus; }

    // ---- For the server
    std::vector<std::uint8_t> Drum() const; // the balls that a round may draw
    bool Misses(int number) const;          // an open card has this number, and it isn't marked
    // What one more ball out of these adds to the prize on average. 0 while no card misses just one number of a pattern for which balls
    // are sold and that pays more than the card has won.
    double NextBallGain(std::span<const std::uint8_t> left) const;
    // The best number for the player to choose when `following` balls out of `left` come after it. 0: all numbers are marked.
    int BestNumber(int following, int left) const;
    std::int64_t GainOf(int number) const; // what this number adds to the prize at once
    // Numbers that would complete this pattern on a card, each by itself.
    std::vector<std::uint8_t> Completing(std::string_view pattern) const;

private:
    struct Card {
        Cells marks = 0, given = 0;
        int factor = 1;
        std::string group; // the group whose win is multiplied
        int groupFactor = 1;
        std::vector<Match> kept; // wins of earlier balls, on machines that keep them
    };
    struct Link {
        int card, cell, other;
        Cells cells;
    };
    template<class F> void EachShape(std::string_view pattern, F use) const;
    bool Plays(int card) const { return card >= 0 && card < Open(); }
    void Mark(Card& card, Cells cells);
    std::vector<Match> Won(const Card& card, Cells marks) const;
    std::int64_t Prize(const Card& card, Cells marks) const;

    const Machine* m_Machine;
    std::vector<std::uint8_t> m_Numbers;
    std::vector<Card> m_Cards; // the open ones
    std::vector<Link> m_Links;
    std::shared_ptr<const Patterns> m_Patterns; // null: those of the machine
    int m_Bet;
    double m_Bonus = 0;
};

}
