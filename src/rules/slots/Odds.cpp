#include "rules/slots/Machine.h"
#include <algorithm>
#include <numeric>

// What a machine gives back, counted over all that its reels can show.
namespace slots {

namespace {

using RowsOnReels = std::vector<std::vector<int>>; // of a line: which cells it has on each reel

// How many lines there are of each kind. rowsAreAlike: a line is of the same kind wherever it lies on a reel.
std::map<RowsOnReels, int> KindsOfLines(const Machine& machine, bool rowsAreAlike)
{
    std::map<RowsOnReels, int> kinds;
    for (int line : machine.AllLines()) {
        RowsOnReels rowsOn(machine.strips.size());
        for (int cell : machine.lines[std::size_t(line - 1)]) rowsOn[std::size_t(cell) % rowsOn.size()].push_back(cell / machine.Reels());
        for (auto& on : rowsOn)
            if (!on.empty() && rowsAreAlike)
                for (int first = std::ranges::min(on); int& row : on) row -= first;
        ++kinds[rowsOn];
    }
    return kinds;
}

}

std::vector<Machine::Share> Machine::Shares(double wild) const
{
    std::vector<Share> shares;
    for (const Pay& pay : pays) {
        const BonusGame* bonus = Bonus(pay.bonus);
        shares.push_back({&pay, 0, double(pay.prize) + (bonus ? bonus->ExpectedPoints() * bonus->factor : 0)});
    }
    if (ways) return SharesOfWays(std::move(shares));
    std::vector<std::vector<Rest>> columns;
    for (int reel = 0; reel < Reels(); ++reel) columns.push_back(Columns(reel));
    // Lines with one cell on each reel see the same icons equally often, so they are counted once.
    bool rowsAreAlike = columns.front().size() == strips.front().size(); // as reels rest only on neighbours of their strips
    const std::vector<int> all = AllLines();
    for (const auto& [rowsOn, count] : KindsOfLines(*this, rowsAreAlike)) {
        std::vector<std::map<std::vector<int>, double>> sights(strips.size()); // what the line can see of each reel, and how often
        for (std::size_t reel = 0; reel < strips.size(); ++reel) {
            for (const Rest& column : columns[reel]) {
                std::vector<int> sight;
                for (int row : rowsOn[reel]) sight.push_back(AsSeen(column.icons[std::size_t(row)]));
                sights[reel][sight] += column.chance * (sight.size() == 1 ? 1 - wild : 1);
            }
            if (wild > 0 && rowsOn[reel].size() == 1) sights[reel][{Pay::Wild}] += wild;
        }
        std::vector<int> shown; // on the line
        auto visit = [&](auto&& next, std::size_t reel, double chance) -> void {
            if (reel == strips.size()) {
                auto won = std::ranges::find_if(shares, [&](const Share& share) { return share.pay->On(shown, *this) != 0; });
                if (won != shares.end()) won->chance += chance;
                return;
            }
            for (const auto& [sight, often] : sights[reel]) {
                shown.insert(shown.end(), sight.begin(), sight.end());
                next(next, reel + 1, chance * often);
                shown.resize(shown.size() - sight.size());
            }
        };
        visit(visit, 0, double(count) / double(all.size()));
    }
    double rate = chosenLines ? 1 : double(all.size()) / (double(pricedLines) * betRate);
    for (Share& share : shares) share.back *= share.chance * rate;
    return shares;
}

// The reels are independent, so that the mean number of ways is the product of what each has on average.
std::vector<Machine::Share> Machine::SharesOfWays(std::vector<Share> shares) const
{
    struct Sight {
        double cells = 0, wilds = 0;   // how many cells continue a way on average, and how many of these are wild
        double some = 0, onlyWild = 0; // how often there are any, and how often only wild ones
    };
    for (Share& share : shares) {
        const Pay& pay = *share.pay;
        bool ofWilds = std::ranges::count(wilds, pay.icon) > 0;
        double count = 1, wildCount = 1, comes = 1, onlyWild = 1;
        for (int reel = 0; reel < std::min(pay.length + 1, Reels()); ++reel) {
            const auto& strip = strips[std::size_t(reel)];
            Sight sight;
            for (std::size_t stop = 0; stop < strip.size(); ++stop) {
                int own = 0, any = 0;
                for (std::size_t row = 0; row < std::size_t(rows); ++row) {
                    int icon = AsSeen(strip[(stop + row) % strip.size()]);
                    own += icon == pay.icon;
                    any += icon == Pay::Wild;
                }
                double part = 1 / double(strip.size());
                sight.cells += part * (own + any);
                sight.wilds += part * any;
                sight.some += own + any ? part : 0;
                sight.onlyWild += any && !own ? part : 0;
            }
            bool behind = reel == pay.length; // the run must end before this reel
            count *= behind ? 1 - sight.some : sight.cells;
            wildCount *= behind ? 1 - sight.some : sight.wilds;
            comes *= behind ? 1 - sight.some : sight.some;
            onlyWild *= behind ? 1 - sight.some : sight.onlyWild;
        }
        if (ofWilds && pay.length < Reels()) count = wildCount = comes = onlyWild = 0;
        share.chance = ofWilds ? comes : comes - onlyWild;
        share.back *= (ofWilds ? wildCount : count - wildCount) / (double(pricedLines) * betRate);
    }
    return shares;
}

std::vector<Machine::Rest> Machine::Columns(int reel) const
{
    std::vector<Rest> columns;
    const auto& strip = strips[std::size_t(reel)];
    for (std::size_t stop = 0; stop < strip.size(); ++stop) {
        Rest rest{FromStrip(std::size_t(reel), stop), 1 / double(strip.size())};
        for (const auto& part : parts) {
            Rest other = rest;
            double chance = part->OtherRest(other.icons);
            if (chance <= 0) continue;
            other.chance *= chance;
            rest.chance *= 1 - chance;
            columns.push_back(std::move(other));
        }
        columns.push_back(std::move(rest));
    }
    return columns;
}

// Of seeing the icon not at all, once, twice...
std::vector<double> Machine::ChancesToShow(int icon) const
{
    std::vector<double> chances{1};
    for (int reel = 0; reel < Reels(); ++reel) {
        std::vector<double> next(chances.size() + std::size_t(rows));
        for (const Rest& column : Columns(reel))
            for (std::size_t before = 0; before < chances.size(); ++before)
                next[before + std::size_t(std::ranges::count(column.icons, icon))] += chances[before] * column.chance;
        chances = std::move(next);
    }
    return chances;
}

double Machine::ChanceToShow(int icon, int count) const
{
    std::vector<double> chances = ChancesToShow(icon);
    return std::accumulate(chances.begin() + std::min(std::ptrdiff_t(count), std::ssize(chances)), chances.end(), 0.0);
}

double Machine::FreeSpinsPerSpin() const
{
    if (!freeSpins) return 0;
    std::vector<double> chances = ChancesToShow(freeSpins->icon);
    double spins = 0;
    for (std::size_t count = 0; count < chances.size(); ++count) spins += chances[count] * SpinsFor(int(count));
    return spins;
}

// Free spins bring further ones.
double Machine::RoundsPerPaidOne() const
{
    double spins = FreeSpinsPerSpin();
    return 1 + (freeSpins ? freeSpins->Factor() : 0) * spins / (1 - spins);
}

double Machine::ChanceToWin() const
{
    std::vector<int> all = AllLines();
    auto icons = std::vector<int>(std::size_t(CellCount()));
    std::vector<std::vector<Rest>> columns;
    for (int reel = 0; reel < Reels(); ++reel) columns.push_back(Columns(reel));
    double wins = 0;
    auto visit = [&](auto&& next, int reel, double chance) -> void {
        if (reel == Reels()) return void(wins += Wins(icons, all).empty() ? 0 : chance);
        for (const Rest& column : columns[std::size_t(reel)]) {
            for (int row = 0; row < rows; ++row) icons[std::size_t(row * Reels() + reel)] = column.icons[std::size_t(row)];
            next(next, reel + 1, chance * column.chance);
        }
    };
    visit(visit, 0, 1);
    return wins;
}

double Machine::LinesGiveBack(double wild) const
{
    double back = 0;
    for (const Share& share : Shares(wild)) back += share.back;
    return back;
}

double Machine::ReelsGiveBack() const
{
    double back = LinesGiveBack();
    for (const BonusGame& game : bonuses)
        if (game.icon > 0 && game.chips.empty())
            back += ChanceToShow(game.icon, BonusGame::Openers) * game.ExpectedPoints() * game.factor / pricedLines;
    return back;
}

double Machine::GivesBack() const
{
    double back = ReelsGiveBack();
    for (const auto& part : parts) back += part->Adds(*this);
    return back * RoundsPerPaidOne();
}

}
