#pragma once
#include "rules/bingo/Machine.h"
#include <functional>
#include <memory>
#include <span>

namespace bingo {

// A player's cards in one round: what is marked on those that play, and what they win by it. The server pays by this record and
// the game shows by it, so whatever a theme changes for a round, it changes here, on both sides.
class Cards {
public:
    Cards(const Machine& machine, std::vector<std::uint8_t> numbers, int open, int bet = 1);

    void Mark(int ball);
    void Unmark(); // what the balls have marked

    // ---- What a theme may change
    int balls;                                                        // that the round draws, the bought ones apart
    void ChangePatterns(const std::function<void(Pattern&)>& change); // each keeps its place in the machine's list
    void Give(int card, int cell);                                    // marked without a ball, and for the whole round
    void AlsoMark(int card, int cell, int other, Cells cells);        // the ball that marks this cell marks these on the other card too
    void SetFactor(int card, int factor);                             // of all that this card wins
    // its win of this group counts so many times: besides the rest, or in its place when it is more
    void MultiplyGroup(int card, std::string group, int factor);
    void AddBonus(double coins) { m_Bonus += coins; } // won in a game beside the cards

    // ---- What they win
    int Open() const { return int(m_Cards.size()); }
    int Bet() const { return m_Bet; } // on each
    const Patterns& InPlay() const { return m_Patterns ? *m_Patterns : m_Machine->patterns; }
    Cells Marks(int card) const { return Plays(card) ? m_Cards[std::size_t(card)].marks : 0; }
    std::vector<Match> Won(int card) const;
    int CardWith(std::string_view pattern) const; // the first one on which all of it is marked, whatever richer one lies over it; -1: none
    std::vector<Hint> Hints(int card) const;      // what one more mark would win
    std::int64_t Prize(int card) const;           // times the bet
    std::int64_t Prize() const;                   // of all cards
    double Win(int card) const { return double(Prize(card)) * m_Bet; } // coins
    double Bonus() const { return m_Bonus; }
    double Win() const { return double(Prize()) * m_Bet + m_Bonus; }

    // ---- For the server
    std::vector<std::uint8_t> Drum() const; // the balls that a round may draw
    bool Misses(int number) const;          // it lies unmarked on an open card
    // What one more ball out of these adds to the prize on average. Nothing while no card is near an extra-ball pattern that
    // would pay more than the card has.
    double NextBallGain(std::span<const std::uint8_t> left) const;
    // The free number that is best to have when so many balls out of so many follow it. 0: no card has a free one.
    int BestNumber(int following, int left) const;
    std::int64_t GainOf(int number) const;                                // what it adds to the prize at once
    std::vector<std::uint8_t> Completing(std::string_view pattern) const; // numbers of which any one does so on a card

private:
    struct Card {
        Cells marks = 0, given = 0;
        int factor = 1;
        std::string group; // whose win counts so many times
        int groupFactor = 1;
        std::vector<Match> kept; // won before, where a win stays whatever comes after it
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
    std::shared_ptr<const Patterns> m_Patterns; // none: the machine's
    int m_Bet;
    double m_Bonus = 0;
};

}
