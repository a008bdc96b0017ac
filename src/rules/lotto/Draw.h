#pragma once
#include "rules/MachinePot.h"
#include <cstdint>
#include <map>
#include <span>
#include <string>
#include <vector>

class Files;

// The digit lottery as the client and the practice server both know it: on each card the player sets a digit for every place, and the
// first ball counts for the first place only, the second for the second, and so on.
namespace lotto {

struct Pattern {
    std::string code; // "11100": these places must all have hit; or, of "any" patterns, so many in whatever place
    int prize = 0;    // times the bet on a card
    bool jackpot = false;

    int BitAmount() const;
    std::uint32_t BinaryCode() const; // the first place is the highest bit
};

struct Machine {
    int id = 0;
    std::string name;
    int cards = 4;
    std::vector<Pattern> sequence, any; // the richest first
    double silver = 0, gold = 0;        // how often a draw has such a ball: it doubles, it triples
    int minBet = 1, maxBet = 1;
    MachinePot jackpot;

    int Places() const { return sequence.empty() ? 0 : int(sequence.front().code.size()); }
    double GivesBack(double jackpotInBets) const; // the part of a bet on a card; exact, whatever its digits are
};
const Fields<Machine>& FieldsOf(Machine*);
std::map<int, Machine> ReadMachines(const Files& files); // data/lotto/machines

enum class BallType : std::uint8_t { Normal, Slive, Gold };

// A card in a draw. It has up to two prizes: of the best sequence, and of how many places have hit. Silver and gold count crosswise:
// those of the one row raise the prize of the other. An amount stays as it was when its row was reached.
struct Card {
    enum class Mark : std::uint8_t { None, Any, Sequence };
    struct Row {
        int pattern = -1; // its place in the table
        double win = 0;   // coins
        bool silver = false, gold = false;
    };
    std::vector<int> digits;
    std::vector<Mark> marks;
    Row sequence, any;

    double Win() const { return sequence.win + any.win; }
};

// One draw on all cards. What is won is the highest sum that they have reached.
class Draw {
public:
    Draw(const Machine& machine, int bet, std::span<const int> digits); // card after card
    void Ball(int digit, BallType type);                                // the next one
    const std::vector<Card>& Cards() const { return m_Cards; }
    int Drawn() const { return m_Drawn; }
    double Win() const { return m_Win; }
    bool IsJackpot() const;

private:
    void MarkCard(Card& card, BallType type) const;
    const Machine* m_Machine;
    int m_Bet, m_Drawn = 0;
    std::vector<Card> m_Cards;
    double m_Win = 0;
};

}
