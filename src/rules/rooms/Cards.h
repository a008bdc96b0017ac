#pragma once
#include "engine/Fields.h"
#include "rules/rooms/Pattern.h"

namespace rooms {

// A card as the server deals it, and what is marked on it. Cells count row by row from the top left.
struct CardVO {
    struct Position {
        int column = 0, row = 0;
    };
    struct WonPattern {
        std::string patternName;
        int gridIndex = -1;
    }; // below 0: the win has no cell

    std::string uuid;
    std::vector<int> numbers;     // 0: a cell without one
    std::vector<Position> free;   // marked from the start
    std::vector<int> coinsNumber; // cells with coins
    bool isNew = false;           // dealt for the coming round
    bool bingo = false;           // it has won already
    std::vector<WonPattern> bingoByPattern;
    int almost = 0; // the last three are the server's own notes
    bool falseBingo = false;
    std::vector<int> prizes;

    // ---- On this side of the line
    void Init(int height, int width); // before anything else
    bool SelectNumber(int index);     // false: it was marked, or there is no such cell
    bool IsSelected(int index) const { return Pattern::IsInPattern(Marks, index, Length()); }
    std::vector<int> SelectedBalls() const; // a claim: 1 for each marked cell, 0 for the others
    int GetIndex(int number) const;         // of the cell that has it; -1: none
    int Length() const { return Height * Width; }
    int MarksInRow(int row) const;
    int MarkCount() const { return std::popcount(Marks); }

    Mask Marks = 0;
    bool IsBingo = false;
    int Height = 0, Width = 0;
};
const Fields<CardVO>& FieldsOf(CardVO*);
const Fields<CardVO::Position>& FieldsOf(CardVO::Position*);
const Fields<CardVO::WonPattern>& FieldsOf(CardVO::WonPattern*);

// What can be won in a room.
struct PatternVO {
    std::string patternName;
    float winPer = 0, value = 0; // value: of a win, times the price of a card
    int prize = 0;
    int winCount = 0;           // so often it can still be won in this round
    int jackpotLimitAmount = 0; // balls within which it also brings its jackpot
    int limitCount = 0;         // marks that a count pattern needs
};
const Fields<PatternVO>& FieldsOf(PatternVO*);

// The smallest count patterns first, others as the server has them.
void SortPatterns(std::vector<PatternVO>& patterns);

// All that wins one of these.
std::vector<Mask> MasksOf(const std::vector<PatternVO>& patterns);

// What so many cards cost at a price level.
struct CardPrice {
    enum CurrencyType : int { coin = 1, chip = 2 };
    int Level = 1, CardAmount = 1;
    CurrencyType Type = coin;
    double Price = 0;
    CurrencyType AwardType{};     // 0: no award is shown
    double Award = 0, Second = 0; // of the first; of the second, if he gets something
    int Seats = 0;                // of a race
};
const CardPrice* FindPrice(const std::vector<CardPrice>& prices, int level, int cards);

// What a win of so many card prices brings.
double RewardOf(float value, double cardPrice);

// What is to be paid, on the panel as at the till: free cards cost nothing, the others their share.
double ToPay(double price, int cards, int freeCards);

}
