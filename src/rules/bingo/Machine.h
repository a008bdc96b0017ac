#pragma once
#include "engine/Geometry.h"
#include "rules/bingo/Patterns.h"
#include "rules/bingo/PickGame.h"
#include "rules/bingo/SFSBingoCardVO.h"
#include <map>
#include <memory>

class Files;

namespace bingo {

// A video bingo machine as the client and the practice server both know it: data/bingo/machines/<name>.json.
struct Machine {
    struct Jackpot {
        std::string pattern; // its name; won without a bought ball it brings the jackpot
        double start = 0;    // coins in it at first, and again after a win
        double share = 0;    // of every bet that goes into it
        int minBet = 1;
    };

    // A ball whose number the player chooses.
    struct MagicBall {
        double draws = 0, extraBalls = 0; // in how many of them it comes: 0.2 is every fifth
    };

    int id = 0;
    std::string name;
    int cards = 4;
    std::vector<int> rows{5, 5, 5}; // cells in each, from the top
    Shape free;                     // cells that need no ball
    int numbers = 90;               // on cards and balls: 1 to this
    bool fixedCards = false;        // "cardTable": its server only knows the cards of that table; else they are dealt
    std::shared_ptr<const SFSBingoCardVO> cardTable;
    bool everyBallHits = false;         // only numbers that lie on the player's cards are drawn
    int balls = 30;                     // of every round
    int extraBalls = 0;                 // that may follow, bought one by one
    int megaBalls = 0;                  // so many of these, the last ones, cost chips
    int minBet = 1, maxBet = 1'000'000; // on one card
    int ballSpeed = 0;                  // 10: as fast as the balls themselves say; 0: the theme knows
    float ballDelay = 0.1f;             // seconds from one to the next, if there is a speed
    Jackpot jackpot;
    MagicBall magicBall;
    WinRule winRule = WinRule::BiggestPrizeWins;
    bool keepsWins = false;                 // a pattern that is won stays won, whatever richer one comes after it
    double ownShare = 0;                    // of all bets, that comes back by what is its own: letters, wheels, mini games
    std::vector<PickGame::Rules> pickGames; // that patterns open
    Patterns patterns;

    int CellCount() const;
    Cells Row(int row) const;
    Vec2 PlaceOf(int cell) const; // from the middle of the card, in cells: rows are centred

    // Patterns that don't fit the card are reported and left out; the rest is refused as a whole when it can't be played.
    static bool Read(const Value& from, Machine& to, const FieldContext& context);
};

// All machines of the game's data, by their ids. What can't be read is reported and left out.
std::map<int, Machine> ReadMachines(const Files& files);

// Cards that belong to another kind of game, by its id: data/bingo/boards.
std::map<int, Machine> ReadBoards(const Files& files);

// The numbers of a machine's cards, card after card, each row by row. The same board has the same numbers for ever; a card table
// has only so many boards.
std::vector<std::uint8_t> DealCards(const Machine& machine, int board);

}
