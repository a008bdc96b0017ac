#include "rules/MachineFiles.h"
#include "rules/slots/Machine.h"
#include <algorithm>
#include <cmath>

namespace slots {

namespace {

// "run 3 of cherry pays..." in the machine's file: a pay for each length.
struct Runs {
    int icon = 0, from = 3;
    bool scattered = false;
    std::vector<int> prizes;
    std::string bonus, jackpot; // the jackpot comes with the longest
};

const Fields<Runs>& FieldsOf(Runs*)
{
    static const Fields<Runs> fields =
        Fields<Runs>()
            .Required("icon", &Runs::icon)
            .Add("from", &Runs::from)
            .Add("scattered", &Runs::scattered)
            .Required("prizes", &Runs::prizes)
            .Add("bonus", &Runs::bonus)
            .Add("jackpot", &Runs::jackpot);
    return fields;
}

void AddPays(std::vector<Pay>& pays, const Runs& runs)
{
    for (std::size_t i = 0; i < runs.prizes.size(); ++i) {
        int length = runs.from + int(i);
        bool longest = i + 1 == runs.prizes.size();
        if (i > 0 && runs.prizes[i] == runs.prizes[i - 1] && !(longest && !runs.jackpot.empty())) continue; // counts as the shorter one
        std::string name;
        for (int cell = 0; cell < length; ++cell) name += "i" + std::to_string(runs.icon);
        pays.push_back({.name = name,
            .icon = runs.icon,
            .length = length,
            .scattered = runs.scattered,
            .prize = runs.prizes[i],
            .bonus = runs.bonus,
            .jackpot = longest ? runs.jackpot : ""});
    }
}

// "i7i7i7"
Pay PayNamed(const std::string& name)
{
    Pay pay{.name = name};
    for (std::size_t i = name.find('i'); i != name.npos; i = name.find('i', i + 1)) pay.icons.push_back(std::atoi(name.c_str() + i + 1));
    if (pay.icons.empty() || std::ranges::count(pay.icons, pay.icons.front()) != std::ssize(pay.icons)) return pay;
    pay.icon = pay.icons.front();
    pay.length = int(pay.icons.size());
    pay.icons.clear();
    return pay;
}

void SortByPrize(std::vector<Pay>& pays)
{
    std::ranges::sort(pays, [](const Pay& a, const Pay& b) { return a.prize != b.prize ? a.prize > b.prize : a.name < b.name; });
}

}

const Fields<Pay>& FieldsOf(Pay*)
{
    static const Fields<Pay> fields =
        Fields<Pay>().Required("icons", &Pay::icons).Required("prize", &Pay::prize).Add("bonus", &Pay::bonus).Add("jackpot", &Pay::jackpot);
    return fields;
}

const Fields<Jackpot>& FieldsOf(Jackpot*)
{
    static const Fields<Jackpot> fields =
        Fields<Jackpot>()
            .Required("name", &Jackpot::name)
            .Add("start", &Jackpot::start)
            .Add("perSecond", &Jackpot::perSecond)
            .Add("most", &Jackpot::most)
            .Add("inBets", &Jackpot::inBets)
            .Add("whole", &Jackpot::whole)
            .Add("minBet", &Jackpot::minBet);
    return fields;
}

const Fields<FreeSpins>& FieldsOf(FreeSpins*)
{
    static const Fields<FreeSpins> fields =
        Fields<FreeSpins>()
            .Required("icon", &FreeSpins::icon)
            .Add("from", &FreeSpins::from)
            .Required("spins", &FreeSpins::spins)
            .Add("factors", &FreeSpins::factors);
    return fields;
}

bool Machine::Read(const Value& from, Machine& to, const FieldContext& context)
{
    static const Fields<Machine> fields =
        Fields<Machine>()
            .Required("id", &Machine::id)
            .Required("name", &Machine::name)
            .Add("dialect", &Machine::dialect)
            .Required("icons", &Machine::icons)
            .Add("blanks", &Machine::blanks)
            .Add("rows", &Machine::rows)
            .Required("strips", &Machine::strips)
            .Add("lines", &Machine::lines)
            .Add("ways", &Machine::ways)
            .Add("leftToRight", &Machine::leftToRight)
            .Add("wilds", &Machine::wilds)
            .Add("chosenLines", &Machine::chosenLines)
            .Add("tellsLines", &Machine::tellsLines)
            .Add("pricedLines", &Machine::pricedLines)
            .Add("betRate", &Machine::betRate)
            .Add("minBet", &Machine::minBet)
            .Add("maxBet", &Machine::maxBet)
            .Add("pays", &Machine::pays)
            .Add("bonuses", &Machine::bonuses)
            .Add("jackpots", &Machine::jackpots)
            .Add("freeSpins", &Machine::freeSpins);
    static const auto runList = &FieldType<std::vector<Runs>>::Read;

    Machine read;
    std::vector<Runs> runs;
    if (!fields.Read(from, read, context) || (from.Has("runs") && !runList(from["runs"], runs, context))) return false;
    for (const PartKind& kind : PartKinds()) {
        if (!from.Has(kind.key)) continue;
        read.parts.push_back(kind.read(from[kind.key], context));
        if (!read.parts.back()) return false;
    }
    for (Pay& pay : read.pays)
        for (int icon : pay.icons) pay.name += "i" + std::to_string(icon);
    for (const Runs& each : runs) AddPays(read.pays, each);
    if (read.betRate < 1) read.betRate = 1;
    if (!read.pricedLines) read.pricedLines = read.AllPriced() / read.betRate;

    auto isStrip = [&](const std::vector<int>& strip) { return int(strip.size()) >= read.rows && read.HasIcons(strip); };
    auto isLine = [&](const std::vector<int>& line) {
        return !line.empty() && std::ranges::all_of(line, [&](int cell) { return cell >= 0 && cell < read.CellCount(); });
    };
    auto isPay = [&](const Pay& pay) {
        return read.HasIcons(pay.icons) && read.HasIcons({pay.icon}) && pay.prize >= 0 && (pay.length > 0 || !pay.icons.empty()) &&
            (pay.bonus.empty() || read.Bonus(pay.bonus)) && (pay.jackpot.empty() || read.FindJackpot(pay.jackpot));
    };
    bool free = !read.freeSpins ||
        (read.HasIcons({read.freeSpins->icon}) && !read.freeSpins->spins.empty() && read.freeSpins->from > 0 &&
            read.FreeSpinsPerSpin() < 0.5);
    bool playable = free && read.HasIcons(read.wilds) && read.pricedLines > 0 && read.lines.empty() == read.ways && read.rows > 0 &&
        !read.strips.empty() && read.CellCount() <= 32 && std::ranges::all_of(read.strips, isStrip) &&
        (read.lines.size() <= 31 || !read.chosenLines) && std::ranges::all_of(read.lines, isLine) &&
        std::ranges::all_of(read.pays, isPay) && read.minBet >= 1 && read.maxBet >= read.minBet &&
        std::ranges::all_of(read.parts, [&](const auto& part) { return part->Fits(read); });
    if (!playable) {
        context.Report("reels, lines, pays or bets that can't be played");
        return false;
    }
    SortByPrize(read.pays);
    to = std::move(read);
    return true;
}

int Machine::AllPriced() const { return ways ? int(std::pow(rows, Reels())) : int(lines.size()); }

void Machine::Take(const Value& login)
{
    if (int rate = login["bet_rate"].Int(); rate > 0 && rate != betRate) {
        betRate = rate;
        pricedLines = std::max(1, AllPriced() / betRate);
    }
    auto places = login["line_position"].As<std::vector<std::vector<int>>>();
    auto fits = [&](const std::vector<int>& line) {
        return !line.empty() && std::ranges::all_of(line, [&](int cell) { return cell >= 0 && cell < CellCount(); });
    };
    if (places && places->size() == lines.size() && std::ranges::all_of(*places, fits)) lines = std::move(*places);

    std::vector<Pay> told;
    const Value& patterns = login["patterns"];
    for (std::size_t i = 0; i < patterns.Size(); ++i) {
        std::string name = patterns[i]["pattern"].Text();
        auto known = std::ranges::find(pays, name, &Pay::name);
        Pay pay = known != pays.end() ? *known : PayNamed(name);
        pay.prize = patterns[i]["value"].Int();
        if (pay.prize >= 0 && HasIcons(pay.icons) && HasIcons({pay.icon}) && (pay.length || !pay.icons.empty())) told.push_back(pay);
    }
    if (told.empty()) return;
    SortByPrize(told);
    pays = std::move(told);
}

std::map<int, Machine> ReadMachines(const Files& files)
{
    auto machines = ReadMachineFiles<Machine>(files, "slots/machines");
    for (auto& [id, machine] : machines)
        for (auto& part : machine.parts) part->Load(files, machine);
    return machines;
}

}
