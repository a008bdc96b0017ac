#include "rules/slots/Machine.h"
#include "engine/Random.h"
#include "rules/MachineFiles.h"
#include <algorithm>
#include <numeric>

namespace slots {

namespace {

template<class Named> const Named* Find(const std::vector<Named>& list, std::string_view name)
{
    auto found = std::ranges::find(list, name, &Named::name);
    return found == list.end() ? nullptr : &*found;
}

// "run 3 of cherry pays..." in the machine's file: a pay for each length.
struct Runs {
    int icon = 0, from = 3;
    bool scattered = false;
    std::vector<int> prizes;
    std::string bonus, jackpot;                                    // the jackpot comes with the longest
};

const Fields<Runs>& FieldsOf(Runs*)
{
    static const Fields<Runs> fields = Fields<Runs>().Required("icon", &Runs::icon).Add("from", &Runs::from).Add("scattered", &Runs::scattered)
        .Required("prizes", &Runs::prizes).Add("bonus", &Runs::bonus).Add("jackpot", &Runs::jackpot);
    return fields;
}

void AddPays(std::vector<Pay>& pays, const Runs& runs)
{
    for (std::size_t i = 0; i < runs.prizes.size(); ++i) {
        int length = runs.from + int(i);
        bool longest = i + 1 == runs.prizes.size();
        if (i > 0 && runs.prizes[i] == runs.prizes[i - 1] && !(longest && !runs.jackpot.empty())) continue;        // counts as the shorter one
        pays.push_back({.name = std::to_string(length) + " x " + std::to_string(runs.icon), .icon = runs.icon, .length = length, .scattered = runs.scattered,
                        .prize = runs.prizes[i], .bonus = runs.bonus, .jackpot = longest ? runs.jackpot : ""});
    }
}

}

// Pays

std::uint32_t Pay::On(std::span<const int> line, bool blanks) const
{
    std::uint32_t cells = 0;
    if (length == 0) {
        for (std::size_t i = 0; i < icons.size(); ++i) {
            if (icons[i] == 0 && !blanks) continue;
            if (i >= line.size() || line[i] != icons[i]) return 0;
            cells |= 1u << i;
        }
        return cells;
    }
    int found = 0;
    for (std::size_t i = 0; i < line.size(); ++i) {
        if (line[i] == icon) {
            ++found;
            cells |= 1u << i;
        } else if (!scattered && found < length) {                 // too short: perhaps there's another one behind it
            found = 0;
            cells = 0;
        } else if (!scattered) {
            break;
        }
    }
    return found >= length ? cells : 0;
}

const Fields<Pay>& FieldsOf(Pay*)
{
    static const Fields<Pay> fields = Fields<Pay>().Required("icons", &Pay::icons).Required("prize", &Pay::prize).Add("bonus", &Pay::bonus).Add("jackpot", &Pay::jackpot);
    return fields;
}

const Fields<Jackpot>& FieldsOf(Jackpot*)
{
    static const Fields<Jackpot> fields = Fields<Jackpot>().Required("name", &Jackpot::name).Add("start", &Jackpot::start).Add("perSecond", &Jackpot::perSecond)
        .Add("most", &Jackpot::most).Add("inBets", &Jackpot::inBets).Add("minBet", &Jackpot::minBet);
    return fields;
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
        const auto& strip = strips[reel];
        auto stop = std::size_t(random.Below(std::int64_t(strip.size())));
        for (std::size_t row = 0; row < std::size_t(rows); ++row) icons[row * strips.size() + reel] = strip[(stop + row) % strip.size()];
    }
    return icons;
}

std::optional<LineWin> Machine::WinOn(int line, std::span<const int> icons) const
{
    if (line < 1 || line > int(lines.size()) || int(icons.size()) < CellCount()) return {};
    const auto& cells = lines[std::size_t(line - 1)];
    std::vector<int> shown;
    for (int cell : cells) shown.push_back(icons[std::size_t(cell)]);
    for (std::size_t pay = 0; pay < pays.size(); ++pay) {
        std::uint32_t on = pays[pay].On(shown, blanks);
        if (!on) continue;
        LineWin win{line, int(pay)};
        for (std::size_t i = 0; i < cells.size(); ++i) if (on >> i & 1) win.cells |= 1u << cells[i];
        return win;
    }
    return {};
}

std::vector<LineWin> Machine::Wins(std::span<const int> icons, std::span<const int> played) const
{
    std::vector<LineWin> wins;
    for (int line : played) if (auto win = WinOn(line, icons)) wins.push_back(*win);
    return wins;
}

std::vector<Machine::Share> Machine::Shares() const
{
    std::vector<Share> shares;
    for (const Pay& pay : pays) {
        const BonusGame* bonus = Bonus(pay.bonus);
        shares.push_back({&pay, 0, double(pay.prize) + (bonus ? bonus->ExpectedPoints() * bonus->factor : 0)});
    }
    // Lines with one cell on each reel see the same icons equally often, so they are reckoned once.
    std::map<std::vector<std::vector<int>>, int> kinds;            // rows on each reel, from the highest of them; how many lines
    for (const auto& line : lines) {
        std::vector<std::vector<int>> rowsOn(strips.size());
        for (int cell : line) rowsOn[std::size_t(cell) % strips.size()].push_back(cell / Reels());
        for (auto& on : rowsOn)
            if (!on.empty()) for (int first = std::ranges::min(on); int& row : on) row -= first;
        ++kinds[rowsOn];
    }
    for (const auto& [rowsOn, count] : kinds) {
        std::vector<std::map<std::vector<int>, int>> sights(strips.size());        // what the line can see of each reel, and at how many stops
        for (std::size_t reel = 0; reel < strips.size(); ++reel)
            for (std::size_t stop = 0; stop < strips[reel].size(); ++stop) {
                std::vector<int> sight;
                for (int row : rowsOn[reel]) sight.push_back(strips[reel][(stop + std::size_t(row)) % strips[reel].size()]);
                ++sights[reel][sight];
            }
        std::vector<int> shown;
        auto turn = [&](auto&& next, std::size_t reel, double chance) -> void {
            if (reel == strips.size()) {
                auto won = std::ranges::find_if(shares, [&](const Share& share) { return share.pay->On(shown, blanks) != 0; });
                if (won != shares.end()) won->chance += chance;
                return;
            }
            for (const auto& [sight, stops] : sights[reel]) {
                shown.insert(shown.end(), sight.begin(), sight.end());
                next(next, reel + 1, chance * stops / double(strips[reel].size()));
                shown.resize(shown.size() - sight.size());
            }
        };
        turn(turn, 0, double(count) / double(lines.size()));
    }
    double rate = chosenLines ? 1 : double(lines.size()) / pricedLines;
    for (Share& share : shares) share.back *= share.chance * rate;
    return shares;
}

bool Machine::Read(const Value& from, Machine& to, const FieldContext& context)
{
    static const Fields<Machine> fields = Fields<Machine>()
        .Required("id", &Machine::id)
        .Required("name", &Machine::name)
        .Add("dialect", &Machine::dialect)
        .Required("icons", &Machine::icons)
        .Add("blanks", &Machine::blanks)
        .Add("rows", &Machine::rows)
        .Required("strips", &Machine::strips)
        .Required("lines", &Machine::lines)
        .Add("chosenLines", &Machine::chosenLines)
        .Add("pricedLines", &Machine::pricedLines)
        .Add("minBet", &Machine::minBet)
        .Add("maxBet", &Machine::maxBet)
        .Add("pays", &Machine::pays)
        .Add("bonuses", &Machine::bonuses)
        .Add("jackpots", &Machine::jackpots);
    static const auto runList = &FieldType<std::vector<Runs>>::Read;

    Machine read;
    std::vector<Runs> runs;
    if (!fields.Read(from, read, context) || (from.Has("runs") && !runList(from["runs"], runs, context))) return false;
    for (Pay& pay : read.pays) for (int icon : pay.icons) pay.name += "i" + std::to_string(icon);
    for (const Runs& each : runs) AddPays(read.pays, each);
    if (!read.pricedLines) read.pricedLines = int(read.lines.size());

    auto areIcons = [&](const std::vector<int>& icons) { return std::ranges::all_of(icons, [&](int icon) { return icon >= 0 && icon < int(read.icons.size()); }); };
    auto isStrip = [&](const std::vector<int>& strip) { return int(strip.size()) >= read.rows && areIcons(strip); };
    auto isLine = [&](const std::vector<int>& line) {
        return !line.empty() && std::ranges::all_of(line, [&](int cell) { return cell >= 0 && cell < read.CellCount(); });
    };
    auto isPay = [&](const Pay& pay) {
        return areIcons(pay.icons) && areIcons({pay.icon}) && pay.prize >= 0 && (pay.length > 0 || !pay.icons.empty())
            && (pay.bonus.empty() || read.Bonus(pay.bonus)) && (pay.jackpot.empty() || read.FindJackpot(pay.jackpot));
    };
    bool playable = read.rows > 0 && !read.strips.empty() && read.CellCount() <= 32 && std::ranges::all_of(read.strips, isStrip) && !read.lines.empty()
        && read.lines.size() <= 31 && std::ranges::all_of(read.lines, isLine) && std::ranges::all_of(read.pays, isPay) && read.minBet >= 1 && read.maxBet >= read.minBet;
    if (!playable) {
        context.Report("reels, lines, pays or bets that can't be played");
        return false;
    }
    std::ranges::sort(read.pays, [](const Pay& a, const Pay& b) { return a.prize != b.prize ? a.prize > b.prize : a.name < b.name; });
    to = std::move(read);
    return true;
}

std::map<int, Machine> ReadMachines(const Files& files) { return ReadMachineFiles<Machine>(files, "slots/machines"); }

}
