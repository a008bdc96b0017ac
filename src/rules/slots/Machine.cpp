#include "rules/slots/Machine.h"
#include "engine/Random.h"
#include <algorithm>
#include <cmath>

namespace slots {

namespace {

template<class Named> const Named* Find(const std::vector<Named>& list, std::string_view name)
{
    auto found = std::ranges::find(list, name, &Named::name);
    return found == list.end() ? nullptr : &*found;
}

}

// Pays

std::uint32_t Pay::Places() const
{
    std::uint32_t places = (1u << length) - 1;
    for (std::size_t i = 0; i < icons.size(); ++i)
        if (icons[i] > 0) places |= 1u << i;
    return places;
}

std::uint32_t Pay::On(std::span<const int> line, const Machine& machine) const
{
    std::uint32_t cells = 0;
    if (length == 0) {
        for (std::size_t i = 0; i < icons.size(); ++i) {
            if (icons[i] == 0 && !machine.blanks) continue;
            if (i >= line.size() || (line[i] != icons[i] && line[i] != Wild)) return 0;
            cells |= 1u << i;
        }
        return cells;
    }
    int found = 0;
    for (std::size_t i = 0; i < line.size(); ++i) {
        if (line[i] == icon || (line[i] == Wild && !scattered)) {
            ++found;
            cells |= 1u << i;
        } else if (scattered) {
            continue;
        } else if (found < length && !machine.leftToRight) { // too short: perhaps there's another one behind it
            found = 0;
            cells = 0;
        } else {
            break;
        }
    }
    return found >= length ? cells : 0;
}

// Machines

const BonusGame* Machine::Bonus(std::string_view bonus) const { return Find(bonuses, bonus); }
const Jackpot* Machine::FindJackpot(std::string_view jackpot) const { return Find(jackpots, jackpot); }

std::vector<int> Machine::Column(std::span<const int> icons, int reel) const
{
    std::vector<int> column;
    for (std::size_t cell = std::size_t(reel); cell < icons.size(); cell += strips.size()) column.push_back(icons[cell]);
    return column;
}

std::vector<int> Machine::Spin(Random& random) const
{
    auto cells = std::size_t(CellCount());
    std::vector<int> icons(cells);
    for (std::size_t reel = 0; reel < strips.size(); ++reel) {
        std::vector<int> column = FromStrip(reel, std::size_t(random.Below(std::int64_t(strips[reel].size()))));
        for (const auto& part : parts) {
            std::vector<int> other = column;
            if (double chance = part->OtherRest(other); chance > 0 && random.Chance(chance)) column = std::move(other);
        }
        for (std::size_t row = 0; row < column.size(); ++row) icons[row * strips.size() + reel] = column[row];
    }
    return icons;
}

std::vector<int> Machine::FromStrip(std::size_t reel, std::size_t stop) const
{
    std::vector<int> column;
    for (std::size_t row = 0; row < std::size_t(rows); ++row) column.push_back(strips[reel][(stop + row) % strips[reel].size()]);
    return column;
}

std::vector<int> Machine::AllLines() const
{
    std::vector<int> all;
    for (auto line = lines.begin(); line != lines.end(); ++line)
        if (std::find(lines.begin(), line, *line) == line) all.push_back(int(line - lines.begin()) + 1);
    return all;
}

bool Machine::HasIcons(const std::vector<int>& numbers) const
{
    return std::ranges::all_of(numbers, [this](int icon) { return icon >= 0 && icon < int(icons.size()); });
}

// What wins

std::optional<std::size_t> Machine::PayWithId(int id) const
{
    auto pay = std::ranges::find(pays, id, &Pay::id);
    return id < 0 || pay == pays.end() ? std::nullopt : std::optional(std::size_t(pay - pays.begin()));
}

int Machine::AsSeen(int icon) const { return std::ranges::count(wilds, icon) ? Pay::Wild : icon; }

bool Machine::WinsWithBlanks() const
{
    return blanks && std::ranges::any_of(strips, [](const auto& strip) { return std::ranges::count(strip, 0) > 0; });
}

// Empty if there is no such line.
std::vector<int> Machine::SeenOn(int line, std::span<const int> icons, CellSet wild) const
{
    std::vector<int> seen;
    if (line < 1 || line > int(lines.size()) || int(icons.size()) < CellCount()) return seen;
    for (int cell : lines[std::size_t(line - 1)]) seen.push_back(wild >> cell & 1 ? Pay::Wild : AsSeen(icons[std::size_t(cell)]));
    return seen;
}

LineWin Machine::WinAt(int line, int pay, std::uint32_t places) const
{
    LineWin win{line, pay};
    const auto& cells = lines[std::size_t(line - 1)];
    for (std::size_t i = 0; i < cells.size(); ++i)
        if (places >> i & 1) win.cells |= 1u << cells[i];
    return win;
}

std::optional<LineWin> Machine::WinOn(int line, std::span<const int> icons, CellSet wild) const
{
    std::vector<int> seen = SeenOn(line, icons, wild);
    for (std::size_t pay = 0; pay < pays.size() && !seen.empty(); ++pay)
        if (std::uint32_t on = pays[pay].On(seen, *this)) return WinAt(line, int(pay), on);
    return {};
}

std::vector<LineWin> Machine::Wins(std::span<const int> icons, std::span<const int> played, CellSet wild) const
{
    if (ways) return WinsInWays(icons, wild);
    std::vector<LineWin> wins;
    for (int line : played)
        if (auto win = WinOn(line, icons, wild)) wins.push_back(*win);
    return wins;
}

// Each way takes one cell of each reel from the first on, as far as there is one. Ways of wild cells alone go on with whatever comes next,
// so that they count only where they cross all reels.
std::vector<LineWin> Machine::WinsInWays(std::span<const int> icons, CellSet wild) const
{
    std::vector<LineWin> wins;
    if (int(icons.size()) < CellCount()) return wins;
    for (std::size_t i = 0; i < pays.size(); ++i) {
        const Pay& pay = pays[i];
        if (pay.length == 0) continue;
        CellSet cells = 0;
        int all = 1, onlyWild = 1, length = 0;
        bool ofWilds = std::ranges::count(wilds, pay.icon) > 0;
        for (int reel = 0; reel < Reels(); ++reel) {
            int own = 0, any = 0;
            for (int cell = reel; cell < CellCount(); cell += Reels()) {
                bool isWild = wild >> cell & 1 || AsSeen(icons[std::size_t(cell)]) == Pay::Wild;
                if (!isWild && icons[std::size_t(cell)] != pay.icon) continue;
                (isWild ? any : own)++;
                if (length == reel) cells |= 1u << cell;
            }
            if (own + any == 0) break;
            ++length;
            all *= own + any;
            onlyWild *= any;
        }
        int times = ofWilds ? (length == Reels() ? onlyWild : 0) : all - onlyWild;
        if (length == pay.length && times > 0) wins.push_back({.pay = int(i), .cells = cells, .times = times});
    }
    return wins;
}

// A pay that these rules don't see on the line lies where its own icons are.
std::vector<LineWin> Machine::WinsNamed(const Value& named, std::span<const int> icons, CellSet wild) const
{
    std::vector<LineWin> wins;
    for (std::size_t i = 0; i < named.Size(); ++i) {
        int line = named[i]["line"].Int();
        std::vector<int> seen = SeenOn(line, icons, wild);
        if (seen.empty()) continue;
        if (auto pay = PayWithId(named[i]["pattern_id"].Int(-1))) {
            std::uint32_t on = pays[*pay].On(seen, *this);
            wins.push_back(WinAt(line, int(*pay), on ? on : pays[*pay].Places()));
        } else {
            wins.push_back(WinOn(line, icons, wild).value_or(LineWin{line, LineWin::NoPay}));
        }
    }
    return wins;
}

std::vector<LineWin> Machine::WaysNamed(const std::vector<int>& named, std::span<const int> icons) const
{
    std::vector<LineWin> wins, seen = WinsInWays(icons, 0);
    for (int id : named) {
        auto place = PayWithId(id);
        if (!place || std::ranges::count(wins, int(*place), &LineWin::pay)) continue;
        if (auto own = std::ranges::find(seen, int(*place), &LineWin::pay); own != seen.end()) {
            wins.push_back(*own);
            continue;
        }
        const Pay& pay = pays[*place];
        LineWin win{.pay = int(*place)};
        for (int cell = 0; cell < int(icons.size()); ++cell)
            if (int icon = icons[std::size_t(cell)]; cell % Reels() < pay.length && (icon == pay.icon || AsSeen(icon) == Pay::Wild))
                win.cells |= 1u << cell;
        wins.push_back(win);
    }
    return wins;
}

// For servers that tell no pays: the greatest of this icon that fits, or else its smallest.
std::optional<LineWin> Machine::WinOfIcon(int line, int icon, std::span<const int> icons) const
{
    std::vector<int> seen = SeenOn(line, icons, 0);
    std::optional<std::size_t> found;
    for (std::size_t pay = 0; pay < pays.size() && !seen.empty(); ++pay) {
        if (pays[pay].icon != icon || !pays[pay].length) continue;
        found = pay;
        if (std::uint32_t on = pays[pay].On(seen, *this)) return WinAt(line, int(pay), on);
    }
    if (seen.empty()) return {};
    std::uint32_t places = 0;
    for (std::size_t i = 0; i < seen.size(); ++i)
        if (seen[i] == icon) places |= 1u << i;
    return WinAt(line, found ? int(*found) : LineWin::NoPay, places);
}

double Machine::Coins(const LineWin& win, int bet) const
{
    if (win.pay == LineWin::NoPay) return 0;
    return std::floor(double(pays[std::size_t(win.pay)].prize) * bet / betRate) * win.times; // each way is cut to whole coins
}

bool Machine::Opens(int icon) const
{
    return (freeSpins && freeSpins->icon == icon) ||
        std::ranges::any_of(bonuses, [=](const BonusGame& game) { return game.icon && game.icon == icon; }) ||
        std::ranges::any_of(pays, [=](const Pay& pay) {
        return !pay.bonus.empty() && (pay.length ? pay.icon == icon : std::ranges::count(pay.icons, icon) > 0);
    });
}

const BonusGame* Machine::OpenedBy(std::span<const int> icons) const
{
    auto found = std::ranges::find_if(
        bonuses, [&](const BonusGame& game) { return game.icon > 0 && std::ranges::count(icons, game.icon) >= BonusGame::Openers; });
    return found == bonuses.end() ? nullptr : &*found;
}

CellSet Machine::Openers(std::span<const int> icons) const
{
    const BonusGame* game = OpenedBy(icons);
    int spins = FreeSpinsIn(icons) > 0 ? freeSpins->icon : -1;
    CellSet cells = 0;
    for (std::size_t cell = 0; cell < icons.size(); ++cell)
        if (icons[cell] == spins || (game && icons[cell] == game->icon)) cells |= CellSet(1) << cell;
    return cells;
}

bool Machine::MissesOne(std::span<const int> icons, int reel, std::span<const int> played) const
{
    constexpr int Unseen = -2;
    std::vector<int> seen(icons.begin(), icons.end());
    for (std::size_t cell = 0; cell < seen.size(); ++cell)
        if (int(cell) % Reels() >= reel) seen[cell] = Unseen;
    auto mayCome = [&](int icon) { return std::ranges::count(strips[std::size_t(reel)], icon) > 0; };
    auto misses = [&](int icon, int needed) { return icon && std::ranges::count(seen, icon) == needed - 1 && mayCome(icon); };
    if (freeSpins && misses(freeSpins->icon, freeSpins->from)) return true;
    if (std::ranges::any_of(bonuses, [&](const BonusGame& game) { return misses(game.icon, BonusGame::Openers); })) return true;
    if (reel + 1 < Reels()) return false;
    for (const Pay& pay : pays) {
        if (pay.bonus.empty() || pay.length == 0 || !mayCome(pay.icon)) continue;
        for (int line : played) {
            if (line < 1 || std::size_t(line) > lines.size()) continue;
            std::vector<int> on;
            for (int cell : lines[std::size_t(line) - 1]) on.push_back(seen[std::size_t(cell)]);
            if (std::ranges::count(on, Unseen) != 1 || pay.On(on, *this)) continue;
            std::ranges::replace(on, Unseen, pay.icon);
            if (pay.On(on, *this)) return true;
        }
    }
    return false;
}

int Machine::FreeSpinsIn(std::span<const int> icons) const
{
    if (!freeSpins) return 0;
    return SpinsFor(int(std::ranges::count(icons, freeSpins->icon)));
}

int Machine::SpinsFor(int count) const
{
    int more = count - freeSpins->from;
    return more < 0 ? 0 : freeSpins->spins[std::min(std::size_t(more), freeSpins->spins.size() - 1)];
}

}
