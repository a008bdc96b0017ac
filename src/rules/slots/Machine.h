#pragma once
#include "rules/slots/BonusGame.h"
#include "rules/slots/Part.h"
#include <map>
#include <optional>
#include <span>

// Slot machines as the client and the practice server both know them. Cells are counted row by row from the top left, lines from 1, as
// the servers do.
namespace slots {

using CellSet = std::uint32_t; // bit i stands for cell i

// What a line can win: certain icons, or a run of one icon.
struct Pay {
    std::string name;           // the name that servers use: PayNamed in MachineFile.cpp reads it
    int id = -1;                // its number at the server that has told it
    std::vector<int> icons;     // the icons on the cells of the line, in their order; see Machine::blanks. Empty for a run
    int icon = 0, length = 0;   // for a run: its icon, and how many of them lie side by side
    bool scattered = false;     // the cells of the run may lie anywhere on the line
    int prize = 0;              // in bets on the line
    std::string bonus, jackpot; // the game that it opens; the pot that it brings besides

    static constexpr int Wild = -1; // on a line: stands for any icon that opens nothing
    // The places of the line on which it lies; 0: the line doesn't win it.
    std::uint32_t On(std::span<const int> line, const Machine& machine) const;
    std::uint32_t Places() const; // the same if nothing is wild and nothing is missing
};

// A pot that grows. A pay that names it wins it, from a least bet on.
struct Jackpot {
    std::string name;
    double start = 0, perSecond = 0, most = 0; // in coins, or in bets
    bool inBets = false;
    bool whole = false; // each bet wins all of it. Otherwise a smaller bet wins a smaller part
    int minBet = 1;
};

struct LineWin {
    static constexpr int NoPay = -1;
    int line = 0; // 0: it was won in ways, or its cells lie on no line
    int pay = 0;  // its place in the machine's list. NoPay: the server names a pay that it hasn't told
    CellSet cells = 0;
    int times = 1; // in how many ways it was won
};

// Rounds that cost nothing, won by enough of one icon anywhere on the reels.
struct FreeSpins {
    int icon = 0, from = 3;                 // how many icons it takes
    std::vector<int> spins;                 // for `from` icons, for one more, and so on; the last one holds for all further ones
    std::vector<BonusGame::Choice> factors; // the wins of a series are multiplied by one of these; empty: they count once
    double Factor() const { return factors.empty() ? 1 : Mean(factors); }
};

struct Machine {
    enum class Dialect { Base, V3 }; // of its server
    enum class Spins { None, Paid, All };

    int id = 0;
    std::string name;
    Dialect dialect = Dialect::Base;
    std::vector<std::string> icons; // their names; their places are the numbers of the servers
    bool blanks = false;            // icon 0 is an empty place. Otherwise a 0 in a pay means any icon
    int rows = 3;
    std::vector<std::vector<int>> strips; // the icons that lie on each reel, in a circle
    std::vector<std::vector<int>> lines;  // the cells of each line
    bool ways = false;                    // instead of lines: a run takes any one cell of each reel
    bool leftToRight = false;             // runs begin on the first reel. Otherwise anywhere on the line
    std::vector<int> wilds;               // icons that stand for any other
    bool chosenLines = false;             // the player switches lines on and off. Otherwise all are played
    Spins tellsLines = Spins::None;       // the spins that name the played lines; the list is empty if all are always played
    int pricedLines = 0;                  // what a round costs, in bets on a line, when all lines are played
    double allPriced = 0;                 // the same if betRate were 1
    double betRate = 1;                   // prizes are multiples of bet / betRate
    int minBet = 1, maxBet = 1'000'000;
    std::vector<Pay> pays; // the richest first
    std::vector<BonusGame> bonuses;
    std::vector<Jackpot> jackpots;
    std::optional<FreeSpins> freeSpins;
    std::vector<std::shared_ptr<Part>> parts; // rules that only some games have
    bool knowsPays = true, knowsGames = true; // false: the server may pay something else than `pays` and `bonuses` say

    template<class T> const T* Get() const // the rule of this kind; null: the machine doesn't have it
    {
        for (const auto& part : parts)
            if (auto* found = dynamic_cast<const T*>(part.get())) return found;
        return nullptr;
    }
    int Reels() const { return int(strips.size()); }
    int CellCount() const { return Reels() * rows; }
    std::vector<int> AllLines() const; // the lines that can win: of several with the same cells only the first
    bool HasIcons(const std::vector<int>& numbers) const;
    bool WinsWithBlanks() const;                                         // an empty place counts like an icon
    std::vector<int> Column(std::span<const int> icons, int reel) const; // the icons of this reel, from the top
    int PricedLines(int chosen) const { return chosenLines ? chosen : pricedLines; }
    const BonusGame* Bonus(std::string_view bonus) const;
    bool Opens(int icon) const;                                  // it opens a game or wins free spins, so nothing wild may cover it
    const BonusGame* OpenedBy(std::span<const int> icons) const; // the game that its icons open, wherever they lie
    CellSet Openers(std::span<const int> icons) const;           // the cells that open a game or win free spins, wherever they lie
    const Jackpot* FindJackpot(std::string_view jackpot) const;

    std::vector<int> Spin(Random& random) const; // the icons of all cells
    // `wild`: cells on which something wild stands, whatever their icons are.
    std::optional<LineWin> WinOn(int line, std::span<const int> icons, CellSet wild = 0) const;
    std::vector<LineWin> Wins(std::span<const int> icons, std::span<const int> played, CellSet wild = 0) const;
    double Coins(const LineWin& win, int bet) const; // the coins of this win without the game that it opens
    // What a server names as won holds, even if these rules wouldn't see it.
    std::vector<LineWin> WinsNamed(const Value& lines, std::span<const int> icons, CellSet wild = 0) const; // each with the id of its pay
    std::vector<LineWin> WaysNamed(const std::vector<int>& pays, std::span<const int> icons) const;         // by their ids
    std::optional<LineWin> WinOfIcon(int line, int icon, std::span<const int> icons) const; // nothing: there is no such line
    int FreeSpinsIn(std::span<const int> icons) const;
    // The reels on the left of this one miss a single icon for a game or free spins. On a line only the last reel is waited for.
    bool MissesOne(std::span<const int> icons, int reel, std::span<const int> played) const;

    // ---- What it gives back of all bets, jackpots apart (Odds.cpp)
    double GivesBack() const;
    struct Share {
        const Pay* pay;
        double chance; // the chance that a line wins it, or that it comes in any of the ways
        double back;   // the part of all bets that comes back by it, with its bonus game
    };
    std::vector<Share> Shares(double wild = 0) const; // `wild`: the chance of each cell to have something wild on it
    double LinesGiveBack(double wild = 0) const;      // the part of all bets that lines or ways give back
    double ReelsGiveBack() const;                     // the same with the games that icons open from anywhere
    struct Rest {
        std::vector<int> icons;
        double chance;
    };
    std::vector<Rest> Columns(int reel) const; // everything that this reel can show
    double ChanceToShow(int icon, int count = 1) const;
    double ChanceToWin() const; // anything, with all lines
    double FreeSpinsPerSpin() const;
    double RoundsPerPaidOne() const; // the free spins counted as often as their wins

    void Take(const Value& login); // the server's prices, lines and prizes hold, as far as it names them
    static bool Read(const Value& from, Machine& to, const FieldContext& context);

private:
    void TakeLines(std::vector<std::vector<int>> told);
    std::optional<std::size_t> PayWithId(int id) const; // its place in `pays`
    int AsSeen(int icon) const;
    std::vector<int> SeenOn(int line, std::span<const int> icons, CellSet wild) const;
    LineWin WinAt(int line, int pay, std::uint32_t places) const;
    std::vector<int> FromStrip(std::size_t reel, std::size_t stop) const;
    int SpinsFor(int count) const; // free spins for this number of their icon
    std::vector<LineWin> WinsInWays(std::span<const int> icons, CellSet wild) const;
    std::vector<Share> SharesOfWays(std::vector<Share> shares) const;
    std::vector<double> ChancesToShow(int icon) const;
};

std::map<int, Machine> ReadMachines(const Files& files); // data/slots/machines

}
