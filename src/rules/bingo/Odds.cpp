#include "rules/bingo/Odds.h"
#include <algorithm>
#include <bit>
#include <cmath>
#include <stdexcept>

namespace bingo {

namespace {

constexpr std::size_t MostShapes = 22; // as all sets of them are counted

// [n]: the chance that n given cells of a card are all marked when the draw is over.
std::vector<double> Chances(const Machine& machine)
{
    int cells = machine.CellCount(), drum = machine.everyBallHits ? std::min(machine.numbers, machine.cards * cells) : machine.numbers;
    std::vector<double> chances{1};
    for (int marked = 0; marked < cells; ++marked)
        chances.push_back(chances.back() * std::max(0, machine.balls - marked) / (drum - marked));
    return chances;
}

// What the patterns of a machine are made of.
std::vector<Cells> ShapesOf(const Machine& machine)
{
    std::vector<Cells> shapes;
    for (const Pattern& pattern : machine.patterns) {
        if (!pattern.inPlay) continue;
        // "any two rows" has many shapes, but all are made of single rows
        if (pattern.rows)
            for (int row = 0; row < int(machine.rows.size()); ++row) shapes.push_back(machine.Row(row));
        else
            for (const Shape& shape : pattern.cells) shapes.push_back(shape.cells);
    }
    std::ranges::sort(shapes);
    shapes.erase(std::unique(shapes.begin(), shapes.end()), shapes.end());
    if (shapes.size() > MostShapes) throw std::runtime_error(machine.name + " has too many patterns to count");
    return shapes;
}

}

// What a card wins depends on the shapes that are complete on it. So this counts all sets of shapes, which are far fewer than all sets of
// marks. First comes the chance that at least the shapes of a set are complete; taking away the sets with one more shape leaves the chance
// that exactly these are.
Odds OddsOf(const Machine& machine)
{
    const std::vector<Cells> shapes = ShapesOf(machine);
    std::vector<double> all = Chances(machine), chances(std::size_t(1) << shapes.size());
    std::vector<Cells> marks(chances.size());
    for (std::size_t set = 0; set < chances.size(); ++set) {
        if (set) marks[set] = marks[set & (set - 1)] | shapes[std::size_t(std::countr_zero(set))];
        chances[set] = all[std::size_t(std::popcount(marks[set] & ~machine.free.cells))];
    }
    for (std::size_t shape = 1; shape < chances.size(); shape *= 2)
        for (std::size_t set = 0; set < chances.size(); ++set)
            if (!(set & shape)) chances[set] -= chances[set | shape];

    Odds odds;
    odds.patterns.resize(std::size_t(machine.patterns.size()));
    odds.games.resize(machine.pickGames.size());
    for (std::size_t set = 1; set < chances.size(); ++set) {
        bool closed = true; // false: these shapes are never complete without another one
        for (std::size_t i = 0; i < shapes.size(); ++i) closed = closed && (set >> i & 1 || shapes[i] & ~marks[set]);
        if (!closed) continue;
        for (std::size_t game = 0; game < odds.games.size(); ++game)
            for (const Pattern& pattern : machine.patterns)
                if (pattern.name == machine.pickGames[game].pattern &&
                    std::ranges::any_of(pattern.cells, [&](const Shape& shape) { return (shape.cells & ~marks[set]) == 0; }))
                    odds.games[game].chance += chances[set];
        std::vector<Match> matches = machine.patterns.Won(marks[set]);
        if (!matches.empty()) odds.wins += chances[set];
        for (const Match& won : matches) {
            Odds::Share& share = odds.patterns[std::size_t(won.pattern)];
            share.chance += chances[set];
            share.back += chances[set] * machine.patterns[won.pattern].prize;
            odds.back += chances[set] * machine.patterns[won.pattern].prize;
        }
    }
    for (std::size_t game = 0; game < odds.games.size(); ++game) { // any of the cards opens it, once
        Odds::Share& share = odds.games[game];
        share.chance = (1 - std::pow(1 - share.chance, machine.cards)) / machine.cards;
        share.back = share.chance * machine.pickGames[game].Average();
        odds.back += share.back;
    }
    return odds;
}

}
