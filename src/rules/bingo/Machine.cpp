#include "rules/bingo/Machine.h"
#include "engine/Random.h"
#include "rules/MachineFiles.h"
#include <algorithm>
#include <bit>
#include <numeric>

namespace bingo {

const Fields<Machine::Jackpot>& FieldsOf(Machine::Jackpot*)
{
    static const Fields<Machine::Jackpot> fields =
        Fields<Machine::Jackpot>()
            .Required("pattern", &Machine::Jackpot::pattern)
            .Add("start", &Machine::Jackpot::start)
            .Add("share", &Machine::Jackpot::share)
            .Add("minBet", &Machine::Jackpot::minBet);
    return fields;
}

// All sets of the given number of rows.
static std::vector<Shape> FullRows(const Machine& machine, int count)
{
    std::vector<Shape> shapes;
    for (unsigned set = 0; machine.rows.size() < 16 && set >> machine.rows.size() == 0; ++set) {
        if (std::popcount(set) != count) continue;
        Shape shape{0, machine.CellCount()};
        for (int row = 0; row < int(machine.rows.size()); ++row)
            if (set >> row & 1) shape.cells |= machine.Row(row);
        shapes.push_back(shape);
    }
    return shapes;
}

const Fields<Machine::MagicBall>& FieldsOf(Machine::MagicBall*)
{
    static const Fields<Machine::MagicBall> fields =
        Fields<Machine::MagicBall>().Add("draws", &Machine::MagicBall::draws).Add("extraBalls", &Machine::MagicBall::extraBalls);
    return fields;
}

bool Machine::Read(const Value& from, Machine& to, const FieldContext& context)
{
    static const Fields<Machine> fields =
        Fields<Machine>()
            .Required("id", &Machine::id)
            .Required("name", &Machine::name)
            .Add("cards", &Machine::cards)
            .Add("rows", &Machine::rows)
            .Add("free", &Machine::free)
            .Add("numbers", &Machine::numbers)
            .Add("everyBallHits", &Machine::everyBallHits)
            .Add("cardTable", &Machine::fixedCards)
            .Add("balls", &Machine::balls)
            .Add("extraBalls", &Machine::extraBalls)
            .Add("megaBalls", &Machine::megaBalls)
            .Add("minBet", &Machine::minBet)
            .Add("maxBet", &Machine::maxBet)
            .Add("ballSpeed", &Machine::ballSpeed)
            .Add("ballDelay", &Machine::ballDelay)
            .Add("jackpot", &Machine::jackpot)
            .Add("magicBall", &Machine::magicBall)
            .Add("winRule", &Machine::winRule)
            .Add("keepsWins", &Machine::keepsWins)
            .Add("ownShare", &Machine::ownShare)
            .Add("pickGames", &Machine::pickGames);
    static const auto patternList = &FieldType<std::vector<Pattern>>::Read;

    Machine read;
    std::vector<Pattern> patterns;
    if (!fields.Read(from, read, context) || !patternList(from["patterns"], patterns, context)) return false;

    auto within = [](int number, int least, int most) { return number >= least && number <= most; };
    int drum = read.everyBallHits ? std::min(read.numbers, read.cards * read.CellCount()) : read.numbers;
    bool playable = std::ranges::all_of(read.rows, [&](int cells) { return within(cells, 1, 64); }) &&
        within(int(read.rows.size()), 1, 64) && within(read.cards, 1, 100) && within(read.numbers, 1, 255) &&
        read.CellCount() <= std::min(read.numbers, 64) && within(read.balls, 1, drum) && within(read.extraBalls, 0, drum - read.balls) &&
        (!read.free.size || read.free.size == read.CellCount()) && within(read.megaBalls, 0, read.extraBalls) &&
        within(read.minBet, 1, read.maxBet);
    if (!playable) {
        context.Report("card, balls or bets that can't be played");
        return false;
    }
    for (Pattern& pattern : patterns)
        if (pattern.rows) pattern.cells = FullRows(read, pattern.rows);
    std::erase_if(patterns, [&](const Pattern& pattern) {
        bool fits = pattern.prize > 0 && !pattern.cells.empty() &&
            std::ranges::all_of(pattern.cells, [&](const Shape& shape) { return shape.size == read.CellCount(); });
        if (!fits) context.Report("pattern " + pattern.name + " doesn't fit the card, or pays nothing");
        return !fits;
    });
    std::erase_if(read.pickGames, [&](const PickGame::Rules& game) {
        bool fits = std::ranges::count(patterns, game.pattern, &Pattern::name) && game.values.size() == 2 &&
            within(game.values[0], 1, game.values[1]) && game.values[1] <= game.taps && !game.prizes.empty() &&
            std::ranges::min(game.prizes) >= (game.ends == PickGame::Ends::LastValue ? 0 : 1);
        if (!fits) context.Report("game " + game.key + " can't be opened or played");
        return !fits;
    });
    read.patterns = Patterns(std::move(patterns), read.winRule);
    to = std::move(read);
    return true;
}

int Machine::CellCount() const { return std::accumulate(rows.begin(), rows.end(), 0); }

Cells Machine::Row(int row) const
{
    int first = std::accumulate(rows.begin(), rows.begin() + row, 0);
    return ((Cells(1) << rows[std::size_t(row)]) - 1) << first;
}

Vec2 Machine::PlaceOf(int cell) const
{
    std::size_t row = 0;
    while (row + 1 < rows.size() && cell >= rows[row]) cell -= rows[row++];
    return {float(cell) - float(rows[row] - 1) / 2, float(rows.size() - 1) / 2 - float(row)};
}

std::map<int, Machine> ReadBoards(const Files& files) { return ReadMachineFiles<Machine>(files, "bingo/boards"); }

std::map<int, Machine> ReadMachines(const Files& files)
{
    auto machines = ReadMachineFiles<Machine>(files, "bingo/machines");
    std::shared_ptr<const SFSBingoCardVO> table;
    for (auto& [id, machine] : machines) {
        if (!machine.fixedCards) continue;
        if (!table) table = std::make_shared<const SFSBingoCardVO>(files);
        machine.cardTable = table;
        machine.everyBallHits = true; // a ball is told by its place on the cards
    }
    return machines;
}

std::vector<std::uint8_t> DealCards(const Machine& machine, int board)
{
    if (machine.cardTable) {
        std::vector<int> numbers = machine.cardTable->get(board, machine.id);
        return {numbers.begin(), numbers.end()};
    }
    Random random(std::uint64_t(machine.id) << 32 | std::uint32_t(board));
    std::vector<std::uint8_t> dealt, deck;
    auto cells = std::size_t(machine.CellCount());
    std::vector<int> order(cells); // numbers rise down each column, then to the right
    std::iota(order.begin(), order.end(), 0);
    std::ranges::stable_sort(order, {}, [&](int cell) { return machine.PlaceOf(cell).x; });
    for (int card = 0; card < machine.cards; ++card) {
        std::vector<std::uint8_t> hand;
        while (hand.size() < cells) {
            if (deck.empty()) { // more cells than numbers: cards share some, no card has one twice
                deck.resize(std::size_t(machine.numbers));
                std::iota(deck.begin(), deck.end(), std::uint8_t(1));
                std::erase_if(deck, [&](std::uint8_t number) { return std::ranges::count(hand, number) > 0; });
                random.Shuffle(deck);
            }
            hand.push_back(deck.back());
            deck.pop_back();
        }
        std::ranges::sort(hand);
        std::size_t first = dealt.size();
        dealt.resize(first + cells);
        for (std::size_t i = 0; i < cells; ++i) dealt[first + std::size_t(order[i])] = hand[i];
    }
    return dealt;
}

}
