#pragma once
#include "rules/MachinePot.h"
#include <cstdint>
#include <map>
#include <span>
#include <string>
#include <vector>

class Files;

// The digit lottery as both the game and the practice server know it. On each card the player sets a digit for every place. The first
// ball counts only for the first place, the second ball for the second place, and so on.
namespace lotto {

struct Pattern {
    std::string code; // "11100": the places that must be right. For patterns in `any` only the number of ones counts
    int prize = 0;    // a multiple of the bet on a card
    bool jackpot = false;

    int BitAmount() const;
    std::uint32_t BinaryCode() const; // the first place is the highest bit
};

struct Machine {
    int id = 0;
    std::string name;
    int cards = 4;
    std::vector<Pattern> sequence, any; // the richest first
    double silver = 0, gold = 0;        // how often a draw has such a ball. Silver doubles the win, gold triples it
    int minBet = 1, maxBet = 1;
    MachinePot jackpot;

    int Places() const { return sequence.empty() ? 0 : int(sequence.front().code.size()); }
    double GivesBack(double jackpotInBets) const; // the part of a bet that comes back; exact, and the same for all digits
};
const Fields<Machine>& FieldsOf(Machine*);
std::map<int, Machine> ReadMachines(const Files& files); // data/lotto/machines

enum class BallType : std::uint8_t { Normal, Slive, Gold };
constexpr int SILVER_BALL_REWARD = 2, GOLD_BALL_REWARD = 3; // what these balls multiply prizes with

// A card in a draw. It can have two prizes: for the best sequence, and for the number of right digits. Silver and gold balls of one row
// multiply the prize of the other row. The amount of a row stays as it was when the row was reached.
struct Card {
    enum class Mark : std::uint8_t { None, Any, Sequence };
    struct Row {
        int pattern = -1; // its place in the table; -1: none
        double win = 0;   // coins
        bool silver = false, gold = false;
    };
    std::vector<int> digits;
    std::vector<Mark> marks;
    Row sequence, any;

    double Win() const { return sequence.win + any.win; }
};

// One draw on all cards. The round wins the highest sum that the cards have reached.
class Draw {
public:
    Draw(const Machine& machine, int bet, std::span<const int> digits); // of all cards, card after card
    void Ball(int digit, BallType type);                                // the next ball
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
