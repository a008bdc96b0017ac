#pragma once
#include "engine/Geometry.h"
#include "rules/bingo/Patterns.h"
#include "rules/bingo/PickGame.h"
#include "rules/bingo/SFSBingoCardVO.h"
#include <map>
#include <memory>

class Files;

namespace bingo {

// A video bingo machine as both the game and the practice server know it: data/bingo/machines/<name>.json.
struct Machine {
    struct Jackpot {
        std::string pattern; // the pattern that wins the jackpot if no extra ball was bought
        double start = 0;    // coins in it at the beginning and after each win
        double share = 0;    // the part of each bet that goes into it
        int minBet = 1;
    };

    // A ball whose number the player chooses.
    struct MagicBall {
        double draws = 0, extraBalls = 0; // how often it comes: 0.2 is in every fifth draw, and every fifth extra ball
    };

    int id = 0;
    std::string name;
    int cards = 4;
    std::vector<int> rows{5, 5, 5}; // the number of cells in each row, from the top
    Shape free;                     // cells that need no ball
    int numbers = 90;               // cards and balls have the numbers 1 to this
    bool fixedCards = false;        // "cardTable" in the file: the cards come from a fixed table. Otherwise they are dealt
    std::shared_ptr<const SFSBingoCardVO> cardTable;
    bool everyBallHits = false;         // only numbers of the player's cards are drawn
    int balls = 30;                     // of each draw
    int extraBalls = 0;                 // how many balls can be bought after the draw, one by one
    int megaBalls = 0;                  // how many of the extra balls cost chips: the last ones
    int minBet = 1, maxBet = 1'000'000; // the lowest and the highest bet on one card
    int ballSpeed = 0;                  // 10: as the flight of the balls says; 0: the view decides
    float ballDelay = 0.1f;             // seconds from one ball to the next; only counts with a ballSpeed
    Jackpot jackpot;
    MagicBall magicBall;
    WinRule winRule = WinRule::BiggestPrizeWins;
    bool keepsWins = false;                 // a pattern stays won when a richer one covers it later
    double ownShare = 0;                    // the part of all bets that comes back by letters, wheels and mini games
    std::vector<PickGame::Rules> pickGames; // the games that patterns open
    Patterns patterns;

    int CellCount() const;
    Cells Row(int row) const;
    Vec2 PlaceOf(int cell) const; // the middle of this cell, seen from the middle of the card, in cells; rows are centred

    // Reports patterns that don't fit the card and leaves them out. False: the machine can't be played at all.
    static bool Read(const Value& from, Machine& to, const FieldContext& context);
};

// All machines of data/bingo/machines by their ids. Files that can't be read are reported and left out.
std::map<int, Machine> ReadMachines(const Files& files);

// Cards that belong to games of another kind, by the id of the game: data/bingo/boards.
std::map<int, Machine> ReadBoards(const Files& files);

// The numbers of all cards, card after card, each row by row. The same board always has the same numbers. Machines with a card table have
// SFSBingoCardVO::Boards boards.
std::vector<std::uint8_t> DealCards(const Machine& machine, int board);

}
