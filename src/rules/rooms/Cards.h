#pragma once
#include "engine/Fields.h"
#include "rules/rooms/Pattern.h"

namespace rooms {

// A card as the server deals it, and its marks. Cells are counted row by row from the top left.
struct CardVO {
    struct Position {
        int column = 0, row = 0;
    };
    struct WonPattern {
        std::string patternName;
        int gridIndex = -1; // the cell that has completed it; -1: none
    };

    std::string uuid;
    std::vector<int> numbers;     // 0: this cell has none
    std::vector<Position> free;   // marked from the start
    std::vector<int> coinsNumber; // cells with coins
    bool isNew = false;           // dealt for the coming round
    bool bingo = false;           // it has won already
    std::vector<WonPattern> bingoByPattern;
    int almost = 0; // this and the next two are notes of the server
    bool falseBingo = false;
    std::vector<int> prizes;

    // ---- In the game
    void Init(int height, int width); // call this first
    bool SelectNumber(int index);     // marks a cell. False: it was marked before, or there is no such cell
    void ShowFree(int index) { free.push_back({index % Width, index / Width}); } // a player who comes back sees this mark as a free one
    bool IsSelected(int index) const { return Pattern::IsInPattern(Marks, index, Length()); }
    std::vector<int> SelectedBalls() const; // for a claim: 1 for each marked cell, 0 for the others
    int GetIndex(int number) const;         // the cell with this number; -1: none
    int Length() const { return Height * Width; }
    int MarksInRow(int row) const;
    int MarkCount() const { return std::popcount(Marks); }

    Mask Marks = 0;
    bool IsBingo = false; // it plays no longer: it has a bingo, or is out of the game
    int Height = 0, Width = 0;
};
const Fields<CardVO>& FieldsOf(CardVO*);
const Fields<CardVO::Position>& FieldsOf(CardVO::Position*);
const Fields<CardVO::WonPattern>& FieldsOf(CardVO::WonPattern*);

// A pattern that can be won in a room.
struct PatternVO {
    std::string patternName;
    float winPer = 0, value = 0; // value: what a win pays, in prices of a card
    int prize = 0;
    int winCount = 0;           // how often it can still be won in this round
    int jackpotLimitAmount = 0; // within this number of balls it also wins its jackpot
    int limitCount = 0;         // marks that it needs, for patterns that count marks
};
const Fields<PatternVO>& FieldsOf(PatternVO*);

// Patterns that count marks come first, the smallest first. The others keep their order.
void SortPatterns(std::vector<PatternVO>& patterns);

// All shapes of these patterns.
std::vector<Mask> MasksOf(const std::vector<PatternVO>& patterns);

// The price of a number of cards at a price level.
struct CardPrice {
    enum CurrencyType : int { coin = 1, chip = 2 };
    int Level = 1, CardAmount = 1;
    CurrencyType Type = coin;
    double Price = 0;
    CurrencyType AwardType{};     // 0: there is no award
    double Award = 0, Second = 0; // what the winner and the second one get
    int Seats = 0;                // racers
};
const CardPrice* FindPrice(const std::vector<CardPrice>& prices, int level, int cards);

// What a win pays. value: in prices of a card.
double RewardOf(float value, double cardPrice);

// What the player pays for his cards, as the panel shows it and the server takes it. Free cards cost nothing.
double ToPay(double price, int cards, int freeCards);

}
