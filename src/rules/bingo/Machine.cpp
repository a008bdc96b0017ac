/*
 * Reads machines from their files, checks them and deals their cards. Machine::Read fills a File,
 * refuses it if Fault finds something, drops patterns and pick games that don't fit, and only then
 * hands the result over. CellCount, Row and PlaceOf derive a card's geometry from `rows`, with
 * cells numbered row by row. DealCards takes the numbers from the shared table that ReadMachines
 * attaches, or shuffles them with a generator seeded by machine and board.
 */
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
    // Counts through the bit sets of rows: for 2 of 3 rows it takes 3, 5 and 6. With 16 rows or
    // more it yields nothing, and Read then drops the pattern.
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

namespace {

// What a file says that the machine keeps in another form.
struct File : Machine {
    // Stay here until `rows` and `winRule` are known, which the final Patterns need.
    std::vector<Pattern> all;
};

const Fields<File>& FieldsOf(File*)
{
    static const Fields<File> fields =
        Fields<File>()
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
            .Add("pickGames", &Machine::pickGames)
            .Required("patterns", &File::all);
    return fields;
}

bool Within(int number, int least, int most) { return number >= least && number <= most; }

// What keeps the machine from being played; empty: nothing.
std::string Fault(const Machine& machine)
{
    // Checks single rows first, so the sum can't overflow. The cells of a card are the bits of one
    // Cells value.
    if (!std::ranges::all_of(machine.rows, [](int cells) { return Within(cells, 1, 64); }) || !Within(int(machine.rows.size()), 1, 64) ||
        machine.CellCount() > 64)
        return "`rows` must make a card of 1 to 64 cells";
    if (!Within(machine.cards, 1, 100)) return "`cards` must be 1 to 100";
    // Numbers are stored in bytes. A dealt card has no number twice, so it needs as many as it has
    // cells.
    if (!Within(machine.numbers, machine.CellCount(), 255)) return "`numbers` must be 255 at most, and enough for a card";
    // If only balls on the cards are drawn, two cards of nine with 30 numbers leave 18 at most.
    int drum = machine.everyBallHits ? std::min(machine.numbers, machine.cards * machine.CellCount()) : machine.numbers;
    if (machine.balls < 1 || machine.extraBalls < 0 || machine.balls + machine.extraBalls > drum)
        return "`balls` and `extraBalls` together must be 1 to " + std::to_string(drum);
    if (!Within(machine.megaBalls, 0, machine.extraBalls)) return "`megaBalls` are some of the `extraBalls`";
    if (machine.free.size && machine.free.size != machine.CellCount()) return "`free` doesn't fit the card";
    if (!Within(machine.minBet, 1, machine.maxBet)) return "`minBet` must be at least 1, and `maxBet` no less";
    return {};
}

}

// `to` changes only on success. Misfit patterns and games are reported and left out without
// failing the machine.
bool Machine::Read(const Value& from, Machine& to, const FieldContext& context)
{
    File file;
    if (!ReadRecord(from, file, context)) return false;
    Machine& read = file;
    std::vector<Pattern>& patterns = file.all;
    // Comes before FullRows, which builds its bit sets from the row lengths checked here.
    if (std::string fault = Fault(read); !fault.empty()) {
        context.Report(fault);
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
    // Comes after the patterns are sorted out, so a game of a dropped pattern goes as well.
    // `values` must be two numbers from 1 to `taps`, the second no less than the first.
    std::erase_if(read.pickGames, [&](const PickGame::Rules& game) {
        bool fits = std::ranges::count(patterns, game.pattern, &Pattern::name) && game.values.size() == 2 &&
            Within(game.values[0], 1, game.values[1]) && game.values[1] <= game.taps && !game.prizes.empty() &&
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
    // With rows of 3, 3, 3, row 1 starts at cell 3, so 7 << 3 = 56 stands for cells 3 to 5.
    return ((Cells(1) << rows[std::size_t(row)]) - 1) << first;
}

// The middle of the card is the origin; x rises along a row, and y is greatest in the first. With
// rows of 3, 3, 3, cell 5 becomes cell 2 of row 1, at (1, 0). Shorter rows are centred.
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
        // Loaded once, for the first machine that needs it, and shared with the others.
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
    // The same machine and board get the same seed. The cast to 32 bits keeps a negative board out
    // of the id's half.
    Random random(std::uint64_t(machine.id) << 32 | std::uint32_t(board));
    std::vector<std::uint8_t> dealt, deck;
    auto cells = std::size_t(machine.CellCount());
    std::vector<int> order(cells); // numbers rise down each column, then to the right
    std::iota(order.begin(), order.end(), 0);
    // Cells of one column stay in row order: 0, 3, 6, 1, 4, 7, 2, 5, 8 for three by three.
    std::ranges::stable_sort(order, {}, [&](int cell) { return machine.PlaceOf(cell).x; });
    for (int card = 0; card < machine.cards; ++card) {
        std::vector<std::uint8_t> hand;
        // The deck goes on from card to card: with 30 numbers and nine cells, the fourth card
        // takes the last 3 and then 6 from a new deck.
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
        // On a card of three by three, hand[1], the second lowest, goes to cell 3.
        for (std::size_t i = 0; i < cells; ++i) dealt[first + std::size_t(order[i])] = hand[i];
    }
    return dealt;
}

}
