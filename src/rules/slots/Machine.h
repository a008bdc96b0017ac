#pragma once
#include "rules/bingo/Machine.h"
#include "rules/slots/BonusGame.h"
#include <algorithm>
#include <map>
#include <optional>
#include <span>

class Files;
class Random;

// Slot machines as the client and the practice server both know them. Cells are counted row by row from the top left, lines from 1,
// as the servers do; whoever wants the cells of one reel asks for its Column.
namespace slots {

using CellSet = std::uint32_t; // bit i stands for cell i
struct Machine;

// What a line can win.
struct Pay {
    std::string name;           // "i7i7i7", as servers write it
    std::vector<int> icons;     // of the line's cells in their order; see Machine::blanks
    int icon = 0, length = 0;   // or so many cells with this icon...
    bool scattered = false;     // ...that needn't lie next to each other
    int prize = 0;              // times the bet on the line
    std::string bonus, jackpot; // what it opens; what it brings besides

    static constexpr int Wild = -1;                                            // in a line: any icon, but none that opens something
    std::uint32_t On(std::span<const int> line, const Machine& machine) const; // its cells, as places of the line; 0: it isn't there
};

// A pot that grows. Won by a pay that names it, from its least bet on.
struct Jackpot {
    std::string name;
    double start = 0, perSecond = 0, most = 0; // coins; or bets, where it belongs to a pattern
    bool inBets = false;
    int minBet = 1;
};

struct LineWin {
    int line = 0; // 0: it was won in ways
    int pay = 0;  // its place among the machine's
    CellSet cells = 0;
    int times = 1; // in so many ways
};

// Spins that cost nothing, won by so many of an icon anywhere on the reels.
struct FreeSpins {
    int icon = 0, from = 3;
    std::vector<int> spins;                 // for `from` of them, one more...; more than that bring no more
    std::vector<BonusGame::Choice> factors; // how often their wins count: one of these for each series; none: once
    double Factor() const;                  // on average
};

// A meter that fills with the rounds, one for each bet. Full, it sends lanterns: for some rounds they stand on the reels, one on a reel
// at most, and whatever lies below is wild.
struct Lanterns {
    int full = 0, rounds = 0;
    double chance = 0; // that a reel has one
};

// Each reel that shows this icon opens a cage with so many bingo balls. As long as all lines are played, they play on a card.
struct Cages {
    int icon = 0, least = 1, most = 6;
    bingo::Machine card; // data/bingo/boards
};
const Fields<Cages>& FieldsOf(Cages*);

// A meter that grows in each round that shows its icon. Full, a god comes and turns all of one icon into another; they win as what they
// are then.
struct Gods {
    struct Change {
        int from = 0, to = 0;
    };
    int icon = 0, full = 3;
    std::vector<Change> changes; // of the first god, the second...
};
struct GodActs {
    int god = 0, from = 0, to = 0;
    std::vector<int> cells;
}; // god: from 1
const Fields<Gods::Change>& FieldsOf(Gods::Change*);
const Fields<Gods>& FieldsOf(Gods*);

// Each paid round that shows this icon fills it by one, for each bet apart. Full, it opens one of the bonus games.
struct Meter {
    int icon = 0, full = 6;
};
const Fields<Meter>& FieldsOf(Meter*);

// Places of this icon are covered; in each round all of them turn out to be the same one of these.
struct Mystery {
    int icon = 0;
    std::vector<int> becomes;
};
const Fields<Mystery>& FieldsOf(Mystery*);

// Two red envelopes on the reels, now and then, with so many bets in them.
struct Envelope {
    double chance = 0;
    std::vector<BonusGame::Choice> prizes;
};
const Fields<Envelope>& FieldsOf(Envelope*);

struct Machine {
    enum class Dialect { Base, V3 }; // how its server speaks

    int id = 0;
    std::string name;
    Dialect dialect = Dialect::Base;
    std::vector<std::string> icons; // their names, by the numbers of the servers
    bool blanks = false;            // icon 0 is an empty place; else a 0 in a pay means any icon
    int rows = 3;
    std::vector<std::vector<int>> strips; // one a reel, in a circle
    std::vector<std::vector<int>> lines;  // their cells
    bool ways = false;                    // no lines: a run takes one cell of each reel, whichever there are
    bool leftToRight = false;             // runs begin on the first reel; else anywhere on the line
    std::vector<int> wilds;               // icons that stand for any other
    bool chosenLines = false;             // the player switches them on and off; else all are played...
    int pricedLines = 0;                  // ...and cost as much as so many
    int betRate = 1;                      // a prize is so many times this part of the bet
    int minBet = 1, maxBet = 1'000'000;
    double halves = 0;       // two rows: how often a reel rests on one icon instead; below it there's a blank
    std::vector<int> ladder; // wins count so often after one lost round, two...
    std::vector<Pay> pays;   // the richest first
    std::vector<BonusGame> bonuses;
    std::vector<Jackpot> jackpots;
    std::optional<FreeSpins> freeSpins;
    std::optional<Lanterns> lanterns;
    std::optional<Cages> cages;
    std::optional<Gods> gods;
    std::optional<Meter> meter;
    std::optional<Mystery> mystery;
    std::optional<Envelope> envelope;

    int Reels() const { return int(strips.size()); }
    int CellCount() const { return Reels() * rows; }
    std::vector<int> Column(std::span<const int> icons, int reel) const; // from the top
    int PricedLines(int chosen) const { return chosenLines ? chosen : pricedLines; }
    const BonusGame* Bonus(std::string_view bonus) const;
    const BonusGame* OpenedBy(std::span<const int> icons) const; // by icons that may lie anywhere
    CellSet Openers(std::span<const int> icons) const;           // cells of icons that open a game or win free spins, wherever they lie
    const Jackpot* FindJackpot(std::string_view jackpot) const;

    std::vector<int> Spin(Random& random) const; // the icons of all cells
    // `wild`: cells on which something wild stands, whatever their icons.
    std::optional<LineWin> WinOn(int line, std::span<const int> icons, CellSet wild = 0) const;
    std::vector<LineWin> Wins(std::span<const int> icons, std::span<const int> played, CellSet wild = 0) const;
    double Coins(const LineWin& win, int bet) const; // that it pays, without what it opens
    int FreeSpinsIn(std::span<const int> icons) const;
    std::vector<std::vector<int>> DrawCages(std::span<const int> icons, Random& random) const; // the balls of each cage that opens
    std::vector<int> SendLanterns(std::span<const int> icons, Random& random) const;           // their cells, at least one

    // How often each pay comes on a line, or in ways, and the part of a bet that it gives back, its bonus game included. Of lines,
    // on average.
    struct Share {
        const Pay* pay;
        double chance, back;
    };
    std::vector<Share> Shares(double wild = 0) const; // `wild`: the chance of each cell to have a lantern
    double FreeSpinsPerSpin() const;
    int OnLadder(int lost) const { return lost < 1 || ladder.empty() ? 1 : ladder[std::min(std::size_t(lost), ladder.size()) - 1]; }
    std::optional<GodActs> Act(std::vector<int>& icons, Random& random) const; // one of those that find something to change
    double GodsGiveBack() const;                                               // more than the same rounds without them, by trying
    std::vector<int> Uncover(std::vector<int>& icons, Random& random) const;   // which cells were covered
    double ChanceToShow(int icon, int count = 1) const;                        // at least so many, in a round
    double CardGivesBack() const;                                              // by the balls of cages, with all lines
    double GivesBack() const;                                                  // of a coin, with free spins and lanterns; without jackpots

    static bool Read(const Value& from, Machine& to, const FieldContext& context);

private:
    int AsSeen(int icon) const { return std::ranges::count(wilds, icon) ? Pay::Wild : icon; }
    int SpinsFor(int count) const; // for so many of their icon
    double MeanOnLadder() const;
    std::vector<LineWin> WinsInWays(std::span<const int> icons, CellSet wild) const;
    std::vector<Share> SharesOfWays(std::vector<Share> shares) const;
};

std::map<int, Machine> ReadMachines(const Files& files); // data/slots/machines

}
