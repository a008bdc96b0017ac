#include "rules/MachineFiles.h"
#include "rules/slots/Machine.h"
#include <algorithm>
#include <cmath>
#include <ranges>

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

// "7i7i7i0i0", "7i7i7i-1i-1", "i7i7i7": the icon of each reel, and 0 or less where none is needed. With blanks, 0 is the empty place.
// "i0i0i0" needs something all the same: a run of the first icon.
Pay PayNamed(const std::string& name, bool blanks)
{
    Pay pay{.name = name};
    for (auto icon : std::views::split(name, 'i'))
        if (!icon.empty()) pay.icons.push_back(std::atoi(icon.data()));
    bool ofFirstIcon = std::ranges::all_of(pay.icons, [](int icon) { return icon <= 0; });
    auto end = blanks ? pay.icons.begin() : std::ranges::find_if(pay.icons, [&](int icon) { return icon < (ofFirstIcon ? 0 : 1); });
    for (int& icon : pay.icons) icon = std::max(0, icon);
    bool isRun = end != pay.icons.begin() && std::all_of(pay.icons.begin(), end, [&](int icon) { return icon == pay.icons.front(); }) &&
        std::all_of(end, pay.icons.end(), [](int icon) { return icon == 0; });
    if (!isRun) return pay;
    pay.icon = pay.icons.front();
    pay.length = int(end - pay.icons.begin());
    pay.icons.clear();
    return pay;
}

bool AreAlike(const Pay& a, const Pay& b) { return a.length == b.length && a.icon == b.icon && a.icons == b.icons; }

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
    if (read.betRate <= 0) read.betRate = 1;
    read.allPriced = read.pricedLines ? read.pricedLines * read.betRate
        : read.ways                   ? std::pow(read.rows, read.Reels())
                                      : double(read.lines.size());
    read.pricedLines = int(read.allPriced / read.betRate);

    if (std::string fault = Fault(read); !fault.empty()) {
        context.Report(fault);
        return false;
    }
    SortByPrize(read.pays);
    to = std::move(read);
    return true;
}

void Machine::Take(const Value& login)
{
    if (double rate = login["bet_rate"].Number(1); rate > 0) {
        betRate = rate;
        pricedLines = std::max(1, int(allPriced / betRate));
    }
    TakeLines(login["line_position"].ListOf<std::vector<int>>());

    std::vector<Pay> told;
    const Value& patterns = login["patterns"];
    for (std::size_t i = 0; i < patterns.Size(); ++i) {
        Pay pay = PayNamed(patterns[i]["pattern"].Text(), WinsWithBlanks());
        if (auto own = std::ranges::find_if(pays, [&](const Pay& each) { return AreAlike(each, pay); }); own != pays.end()) {
            pay.scattered = own->scattered;
            pay.bonus = own->bonus;
            pay.jackpot = own->jackpot;
        }
        pay.id = patterns[i]["id"].Int(-1);
        pay.prize = patterns[i]["value"].Int();
        if (pay.prize >= 0 && (pay.length || !pay.icons.empty())) told.push_back(pay); // also if its icons are newer than this game
    }
    knowsGames = login["plays_by_file"].Bool(); // our own server does
    knowsPays = knowsGames || !told.empty();
    if (told.empty()) return;
    for (Pay& own : pays) { // what opens a game may bring no coins, and is told by other words
        if (own.bonus.empty() || std::ranges::any_of(told, [&](const Pay& pay) { return AreAlike(pay, own); })) continue;
        own.id = -1;
        told.push_back(std::move(own));
    }
    SortByPrize(told);
    pays = std::move(told);
}

// There may be more or fewer than here, but where the player chooses lines, each has its button.
void Machine::TakeLines(std::vector<std::vector<int>> told)
{
    auto fits = [this](const std::vector<int>& line) {
        return !line.empty() && std::ranges::all_of(line, [this](int cell) { return cell >= 0 && cell < CellCount(); });
    };
    if (ways || told.empty() || !std::ranges::all_of(told, fits)) return;
    if (chosenLines) std::copy_n(told.begin(), std::min(told.size(), lines.size()), lines.begin());
    else lines = std::move(told);
}

std::map<int, Machine> ReadMachines(const Files& files)
{
    auto machines = ReadMachineFiles<Machine>(files, "slots/machines");
    for (auto& [id, machine] : machines)
        for (auto& part : machine.parts) part->Load(files, machine);
    return machines;
}

}
