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

namespace {

// What a file says that the machine keeps in another form.
struct File : Machine {
    std::vector<Runs> runs;
    Value part;
};

const Fields<File>& FieldsOf(File*)
{
    static const Fields<File> fields = [] {
        Fields<File> all;
        all.Required("id", &Machine::id)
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
            .Add("freeSpins", &Machine::freeSpins)
            .Add("runs", &File::runs);
        for (const PartKind& kind : PartKinds()) all.Add(kind.key, &File::part);
        return all;
    }();
    return fields;
}

// What keeps the machine from being played; empty: nothing.
std::string Fault(const Machine& machine)
{
    auto isCell = [&](int cell) { return cell >= 0 && cell < machine.CellCount(); };
    if (machine.rows < 1 || machine.strips.empty()) return "there are no reels";
    if (machine.CellCount() > 32) return "more than 32 cells";
    for (std::size_t reel = 0; reel < machine.strips.size(); ++reel)
        if (int(machine.strips[reel].size()) < machine.rows || !machine.HasIcons(machine.strips[reel]))
            return "strip " + std::to_string(reel + 1) + " is too short, or has an icon that isn't in `icons`";
    if (machine.lines.empty() != machine.ways) return "it needs either `lines` or `ways`";
    for (std::size_t line = 0; line < machine.lines.size(); ++line)
        if (machine.lines[line].empty() || !std::ranges::all_of(machine.lines[line], isCell))
            return "line " + std::to_string(line + 1) + " has cells that aren't on the reels";
    if (machine.lines.size() > 31 && machine.chosenLines) return "`chosenLines` with more than 31 lines";
    if (machine.pricedLines < 1) return "a round costs nothing: `betRate` is larger than the number of lines or ways";
    if (machine.minBet < 1 || machine.maxBet < machine.minBet) return "`minBet` must be at least 1, and `maxBet` no less";
    if (!machine.HasIcons(machine.wilds)) return "`wilds` has an icon that isn't in `icons`";
    for (const Pay& pay : machine.pays) {
        if (!machine.HasIcons(pay.icons) || !machine.HasIcons({pay.icon})) return "pay " + pay.name + " has an icon that isn't in `icons`";
        if (pay.prize < 0 || (pay.length <= 0 && pay.icons.empty())) return "pay " + pay.name + " is for nothing";
        if (!pay.bonus.empty() && !machine.Bonus(pay.bonus)) return "`bonuses` has no game \"" + pay.bonus + '"';
        if (!pay.jackpot.empty() && !machine.FindJackpot(pay.jackpot)) return "`jackpots` has no \"" + pay.jackpot + '"';
    }
    if (const auto& free = machine.freeSpins) {
        if (!machine.HasIcons({free->icon}) || free->spins.empty() || free->from < 1)
            return "`freeSpins` needs an icon of `icons`, and spins";
        if (machine.FreeSpinsPerSpin() >= 0.5) return "`freeSpins` would hardly ever end";
    }
    for (const auto& part : machine.parts)
        if (!part->Fits(machine)) return "one of its own rules doesn't fit its reels or games";
    return {};
}

}

bool Machine::Read(const Value& from, Machine& to, const FieldContext& context)
{
    File file;
    if (!ReadRecord(from, file, context)) return false;
    Machine& read = file;
    for (const PartKind& kind : PartKinds()) {
        if (!from.Has(kind.key)) continue;
        read.parts.push_back(kind.read(from[kind.key], context));
        if (!read.parts.back()) return false;
    }
    for (Pay& pay : read.pays)
        for (int icon : pay.icons) pay.name += "i" + std::to_string(icon);
    for (const Runs& each : file.runs) AddPays(read.pays, each);
    if (read.betRate < 1) read.betRate = 1;
    if (!read.pricedLines) read.pricedLines = read.AllPriced() / read.betRate;

    if (std::string fault = Fault(read); !fault.empty()) {
        context.Report(fault);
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
