#include "rules/slots/Machine.h"
#include "engine/Random.h"
#include "rules/MachineFiles.h"
#include "rules/bingo/Odds.h"
#include <algorithm>
#include <cmath>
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

}

// Pays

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

const Fields<Cages>& FieldsOf(Cages*)
{
    static const Fields<Cages> fields =
        Fields<Cages>().Required("icon", &Cages::icon).Required("least", &Cages::least).Required("most", &Cages::most);
    return fields;
}

const Fields<Gods::Change>& FieldsOf(Gods::Change*)
{
    static const Fields<Gods::Change> fields =
        Fields<Gods::Change>().Required("from", &Gods::Change::from).Required("to", &Gods::Change::to);
    return fields;
}

const Fields<Gods>& FieldsOf(Gods*)
{
    static const Fields<Gods> fields =
        Fields<Gods>().Required("icon", &Gods::icon).Add("full", &Gods::full).Required("changes", &Gods::changes);
    return fields;
}

const Fields<Meter>& FieldsOf(Meter*)
{
    static const Fields<Meter> fields = Fields<Meter>().Required("icon", &Meter::icon).Add("full", &Meter::full);
    return fields;
}

const Fields<Mystery>& FieldsOf(Mystery*)
{
    static const Fields<Mystery> fields = Fields<Mystery>().Required("icon", &Mystery::icon).Required("becomes", &Mystery::becomes);
    return fields;
}

const Fields<Envelope>& FieldsOf(Envelope*)
{
    static const Fields<Envelope> fields = Fields<Envelope>().Required("chance", &Envelope::chance).Required("prizes", &Envelope::prizes);
    return fields;
}

double FreeSpins::Factor() const
{
    double sum = 0, weight = 0;
    for (const auto& choice : factors) sum += choice.value * choice.weight, weight += choice.weight;
    return weight > 0 ? sum / weight : 1;
}

const Fields<Lanterns>& FieldsOf(Lanterns*)
{
    static const Fields<Lanterns> fields =
        Fields<Lanterns>().Required("full", &Lanterns::full).Required("rounds", &Lanterns::rounds).Required("chance", &Lanterns::chance);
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
        bool half = halves > 0 && random.Chance(halves);
        for (std::size_t row = 0; row < std::size_t(rows); ++row)
            icons[row * strips.size() + reel] = half && row ? 0 : strip[(stop + row) % strip.size()];
    }
    return icons;
}

// What wins

std::optional<LineWin> Machine::WinOn(int line, std::span<const int> icons, CellSet wild) const
{
    if (line < 1 || line > int(lines.size()) || int(icons.size()) < CellCount()) return {};
    const auto& cells = lines[std::size_t(line - 1)];
    std::vector<int> shown;
    for (int cell : cells) shown.push_back(wild >> cell & 1 ? Pay::Wild : AsSeen(icons[std::size_t(cell)]));
    for (std::size_t pay = 0; pay < pays.size(); ++pay) {
        std::uint32_t on = pays[pay].On(shown, *this);
        if (!on) continue;
        LineWin win{line, int(pay)};
        for (std::size_t i = 0; i < cells.size(); ++i)
            if (on >> i & 1) win.cells |= 1u << cells[i];
        return win;
    }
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

double Machine::Coins(const LineWin& win, int bet) const
{
    return double(std::int64_t(pays[std::size_t(win.pay)].prize) * bet / betRate) * win.times; // each way is cut to whole coins
}

const BonusGame* Machine::OpenedBy(std::span<const int> icons) const
{
    auto found =
        std::ranges::find_if(bonuses, [&](const BonusGame& game) { return game.icon > 0 && std::ranges::count(icons, game.icon) >= 3; });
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

// They leave free what brings free spins.
std::vector<int> Machine::SendLanterns(std::span<const int> icons, Random& random) const
{
    std::vector<int> cells;
    while (lanterns && cells.empty())
        for (int reel = 0; reel < Reels(); ++reel) {
            if (!random.Chance(lanterns->chance)) continue;
            std::vector<int> free;
            for (int cell = reel; cell < CellCount(); cell += Reels())
                if (!freeSpins || icons[std::size_t(cell)] != freeSpins->icon) free.push_back(cell);
            if (!free.empty()) cells.push_back(random.Pick(free));
        }
    return cells;
}

// What it gives back

std::vector<Machine::Share> Machine::Shares(double wild) const
{
    std::vector<Share> shares;
    for (const Pay& pay : pays) {
        const BonusGame* bonus = Bonus(pay.bonus);
        shares.push_back({&pay, 0, double(pay.prize) + (bonus ? bonus->ExpectedPoints() * bonus->factor : 0)});
    }
    if (ways) return SharesOfWays(std::move(shares));
    // Lines with one cell on each reel see the same icons equally often, so they are reckoned once.
    std::map<std::vector<std::vector<int>>, int> kinds; // rows on each reel, from the highest of them; how many lines
    for (const auto& line : lines) {
        std::vector<std::vector<int>> rowsOn(strips.size());
        for (int cell : line) rowsOn[std::size_t(cell) % strips.size()].push_back(cell / Reels());
        for (auto& on : rowsOn)
            if (!on.empty() && halves <= 0)
                for (int first = std::ranges::min(on); int& row : on) row -= first;
        ++kinds[rowsOn];
    }
    for (const auto& [rowsOn, count] : kinds) {
        std::vector<std::map<std::vector<int>, double>> sights(strips.size()); // what the line can see of each reel, and how often
        for (std::size_t reel = 0; reel < strips.size(); ++reel) {
            double stops = double(strips[reel].size());
            for (std::size_t stop = 0; stop < strips[reel].size(); ++stop) {
                std::vector<int> sight;
                for (int row : rowsOn[reel]) sight.push_back(AsSeen(strips[reel][(stop + std::size_t(row)) % strips[reel].size()]));
                double part = (sight.size() == 1 ? 1 - wild : 1) / stops, half = rowsOn[reel] == std::vector{1} ? halves : 0;
                sights[reel][sight] += part * (1 - half);
                if (half > 0) sights[reel][{0}] += part * half;
            }
            if (wild > 0 && rowsOn[reel].size() == 1) sights[reel][{Pay::Wild}] += wild;
        }
        std::vector<int> shown;
        auto turn = [&](auto&& next, std::size_t reel, double chance) -> void {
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
        turn(turn, 0, double(count) / double(lines.size()));
    }
    double rate = chosenLines ? 1 : double(lines.size()) / (double(pricedLines) * betRate);
    for (Share& share : shares) share.back *= share.chance * rate;
    return shares;
}

// The reels are independent, so that the mean number of ways is the product of what each has on average.
std::vector<Machine::Share> Machine::SharesOfWays(std::vector<Share> shares) const
{
    struct Sight {
        double cells = 0, wilds = 0, some = 0, onlyWild = 0;
    }; // on average; how often there are any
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
            bool behind = reel == pay.length; // there it must end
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

double Machine::FreeSpinsPerSpin() const
{
    if (!freeSpins) return 0;
    std::vector<double> chances{1}; // of so many icons on the reels so far
    for (const auto& strip : strips) {
        std::vector<double> next(chances.size() + std::size_t(rows));
        for (std::size_t stop = 0; stop < strip.size(); ++stop) {
            std::size_t seen = 0;
            for (std::size_t row = 0; row < std::size_t(rows); ++row) seen += strip[(stop + row) % strip.size()] == freeSpins->icon;
            for (std::size_t before = 0; before < chances.size(); ++before) next[before + seen] += chances[before] / double(strip.size());
        }
        chances = std::move(next);
    }
    double spins = 0;
    for (std::size_t count = 0; count < chances.size(); ++count) spins += chances[count] * SpinsFor(int(count));
    return spins;
}

// Rounds are lost independently, so that one in so many stands on each step.
double Machine::MeanOnLadder() const
{
    std::vector<int> all(lines.size());
    std::vector<int> icons(strips.size() * std::size_t(rows));
    std::iota(all.begin(), all.end(), 1);
    double wins = 0;
    auto turn = [&](auto&& next, std::size_t reel, double chance) -> void {
        if (reel == strips.size()) {
            if (!Wins(icons, all).empty()) wins += chance;
            return;
        }
        const auto& strip = strips[reel];
        for (std::size_t stop = 0; stop < strip.size(); ++stop)
            for (bool half : {false, true}) {
                if (half && halves <= 0) continue;
                for (std::size_t row = 0; row < std::size_t(rows); ++row)
                    icons[row * strips.size() + reel] = half && row ? 0 : strip[(stop + row) % strip.size()];
                next(next, reel + 1, chance / double(strip.size()) * (half ? halves : 1 - halves));
            }
    };
    turn(turn, 0, 1);
    double mean = 0, here = wins;
    for (int lost = 0; here > 1e-9; ++lost, here *= 1 - wins) mean += here * OnLadder(lost);
    return mean;
}

// Balls are drawn once: the last cage may have fewer.
std::vector<std::vector<int>> Machine::DrawCages(std::span<const int> icons, Random& random) const
{
    std::vector<std::vector<int>> balls;
    if (!cages) return balls;
    std::vector<int> drum(std::size_t(cages->card.numbers));
    std::iota(drum.begin(), drum.end(), 1);
    random.Shuffle(drum);
    for (int reel = 0; reel < Reels() && !drum.empty(); ++reel) {
        if (!std::ranges::count(Column(icons, reel), cages->icon)) continue;
        auto count = std::min(std::ptrdiff_t(random.Between(cages->least, cages->most)), std::ptrdiff_t(drum.size()));
        balls.emplace_back(drum.end() - count, drum.end());
        drum.erase(drum.end() - count, drum.end());
    }
    return balls;
}

std::optional<GodActs> Machine::Act(std::vector<int>& icons, Random& random) const
{
    std::vector<GodActs> can;
    for (std::size_t god = 0; gods && god < gods->changes.size(); ++god) {
        GodActs acts{int(god) + 1, gods->changes[god].from, gods->changes[god].to, {}};
        for (std::size_t cell = 0; cell < icons.size(); ++cell)
            if (icons[cell] == acts.from) acts.cells.push_back(int(cell));
        if (!acts.cells.empty()) can.push_back(std::move(acts));
    }
    if (can.empty()) return {};
    GodActs acts = random.Pick(can);
    for (int cell : acts.cells) icons[std::size_t(cell)] = acts.to;
    return acts;
}

double Machine::GodsGiveBack() const
{
    if (!gods) return 0;
    constexpr int Tries = 200'000;
    Random random{1};
    std::vector<int> all(lines.size());
    std::iota(all.begin(), all.end(), 1);
    auto won = [&](const std::vector<int>& icons) {
        double coins = 0;
        for (const LineWin& win : Wins(icons, all)) coins += pays[std::size_t(win.pay)].prize;
        return coins;
    };
    double more = 0, shown = 0;
    for (int round = 0; round < Tries; ++round) {
        std::vector<int> icons = Spin(random);
        if (!std::ranges::count(icons, gods->icon)) continue;
        ++shown;
        double before = won(icons);
        if (Act(icons, random)) more += won(icons) - before;
    }
    return shown > 0 ? more / Tries / gods->full / (double(pricedLines) * betRate) : 0;
}

std::vector<int> Machine::Uncover(std::vector<int>& icons, Random& random) const
{
    std::vector<int> cells;
    if (!mystery || mystery->becomes.empty()) return cells;
    int icon = random.Pick(mystery->becomes);
    for (std::size_t cell = 0; cell < icons.size(); ++cell) {
        if (icons[cell] != mystery->icon) continue;
        icons[cell] = icon;
        cells.push_back(int(cell));
    }
    return cells;
}

double Machine::ChanceToShow(int icon, int count) const
{
    std::vector<double> chances{1}; // of none, one...
    for (const auto& strip : strips) {
        std::vector<double> next(chances.size() + std::size_t(rows));
        for (std::size_t at = 0; at < strip.size(); ++at) {
            std::size_t seen = 0;
            for (int row = 0; row < rows; ++row) seen += strip[(at + std::size_t(row)) % strip.size()] == icon;
            for (std::size_t i = 0; i < chances.size(); ++i) next[i + seen] += chances[i] / double(strip.size());
        }
        chances = std::move(next);
    }
    return std::accumulate(chances.begin() + count, chances.end(), 0.0);
}

double Machine::CardGivesBack() const
{
    if (!cages) return 0;
    std::vector<double> chances(std::size_t(cages->card.numbers) + 1); // that so many balls come
    chances[0] = 1;
    for (const auto& strip : strips) {
        double shown = 0;
        for (std::size_t at = 0; at < strip.size(); ++at) {
            bool there = false;
            for (int row = 0; row < rows; ++row) there |= strip[(at + std::size_t(row)) % strip.size()] == cages->icon;
            shown += there / double(strip.size());
        }
        std::vector<double> next(chances.size());
        for (std::size_t balls = 0; balls < chances.size(); ++balls) {
            next[balls] += chances[balls] * (1 - shown);
            for (int more = cages->least; more <= cages->most; ++more)
                next[std::min(balls + std::size_t(more), next.size() - 1)] += chances[balls] * shown / (cages->most - cages->least + 1);
        }
        chances = std::move(next);
    }
    double back = 0;
    for (std::size_t balls = 1; balls < chances.size(); ++balls) {
        bingo::Machine card = cages->card;
        card.balls = int(balls);
        back += chances[balls] * bingo::OddsOf(card).back;
    }
    return back / PricedLines(int(lines.size()));
}

double Machine::GivesBack() const
{
    if (mystery && !mystery->becomes.empty()) {
        double sum = 0;
        for (int icon : mystery->becomes) {
            Machine open = *this;
            open.mystery.reset();
            for (auto& strip : open.strips) std::ranges::replace(strip, mystery->icon, icon);
            sum += open.GivesBack();
        }
        return sum / double(mystery->becomes.size());
    }
    auto sum = [](const std::vector<Share>& shares) {
        return std::accumulate(shares.begin(), shares.end(), 0.0, [](double all, const Share& share) { return all + share.back; });
    };
    double back = sum(Shares());
    if (!ladder.empty()) { // it lifts prizes, not games
        double mean = MeanOnLadder(), rate = double(lines.size()) / (double(pricedLines) * betRate);
        for (const Share& share : Shares()) back += (mean - 1) * share.chance * share.pay->prize * rate;
    }
    if (lanterns) { // never a round without one: what such rounds would give is taken out
        double none = std::pow(1 - lanterns->chance, Reels());
        double lit = (sum(Shares(lanterns->chance / rows)) - none * back) / (1 - none);
        back = (lanterns->full * back + lanterns->rounds * lit) / (lanterns->full + lanterns->rounds);
    }
    back += CardGivesBack() + GodsGiveBack();
    for (const BonusGame& game : bonuses)
        if (game.icon > 0 && game.chips.empty()) back += ChanceToShow(game.icon, 3) * game.ExpectedPoints() * game.factor / pricedLines;
    if (envelope) {
        double sum = 0, weight = 0;
        for (const auto& prize : envelope->prizes) sum += prize.value * prize.weight, weight += prize.weight;
        back += envelope->chance * sum / weight / pricedLines;
    }
    double fromMeter = 0;
    if (meter && !bonuses.empty()) {
        for (const BonusGame& game : bonuses) fromMeter += game.ExpectedPoints() * game.factor / double(bonuses.size());
        fromMeter *= ChanceToShow(meter->icon) / meter->full / pricedLines;
    }
    double spins = FreeSpinsPerSpin(); // free ones bring more of them, and lanterns stay for them
    return fromMeter + back * (1 + (freeSpins ? freeSpins->Factor() : 0) * spins / (1 - spins));
}

// Its file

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
            .Add("pricedLines", &Machine::pricedLines)
            .Add("betRate", &Machine::betRate)
            .Add("halves", &Machine::halves)
            .Add("ladder", &Machine::ladder)
            .Add("minBet", &Machine::minBet)
            .Add("maxBet", &Machine::maxBet)
            .Add("pays", &Machine::pays)
            .Add("bonuses", &Machine::bonuses)
            .Add("jackpots", &Machine::jackpots)
            .Add("freeSpins", &Machine::freeSpins)
            .Add("lanterns", &Machine::lanterns)
            .Add("cages", &Machine::cages)
            .Add("gods", &Machine::gods)
            .Add("meter", &Machine::meter)
            .Add("mystery", &Machine::mystery)
            .Add("envelope", &Machine::envelope);
    static const auto runList = &FieldType<std::vector<Runs>>::Read;

    Machine read;
    std::vector<Runs> runs;
    if (!fields.Read(from, read, context) || (from.Has("runs") && !runList(from["runs"], runs, context))) return false;
    for (Pay& pay : read.pays)
        for (int icon : pay.icons) pay.name += "i" + std::to_string(icon);
    for (const Runs& each : runs) AddPays(read.pays, each);
    if (read.betRate < 1) read.betRate = 1;
    if (!read.pricedLines) read.pricedLines = (read.ways ? int(std::pow(read.rows, read.Reels())) : int(read.lines.size())) / read.betRate;

    auto areIcons = [&](const std::vector<int>& icons) {
        return std::ranges::all_of(icons, [&](int icon) { return icon >= 0 && icon < int(read.icons.size()); });
    };
    auto isStrip = [&](const std::vector<int>& strip) { return int(strip.size()) >= read.rows && areIcons(strip); };
    auto isLine = [&](const std::vector<int>& line) {
        return !line.empty() && std::ranges::all_of(line, [&](int cell) { return cell >= 0 && cell < read.CellCount(); });
    };
    auto isPay = [&](const Pay& pay) {
        return areIcons(pay.icons) && areIcons({pay.icon}) && pay.prize >= 0 && (pay.length > 0 || !pay.icons.empty()) &&
            (pay.bonus.empty() || read.Bonus(pay.bonus)) && (pay.jackpot.empty() || read.FindJackpot(pay.jackpot));
    };
    bool free = !read.freeSpins ||
        (areIcons({read.freeSpins->icon}) && !read.freeSpins->spins.empty() && read.freeSpins->from > 0 && read.FreeSpinsPerSpin() < 0.5);
    bool lit =
        !read.lanterns || (read.lanterns->full > 0 && read.lanterns->rounds > 0 && read.lanterns->chance > 0 && read.lanterns->chance <= 1);
    bool opens = !read.cages || (areIcons({read.cages->icon}) && read.cages->least > 0 && read.cages->most >= read.cages->least);
    bool act = !read.gods ||
        (areIcons({read.gods->icon}) && read.gods->full > 0 &&
            std::ranges::all_of(read.gods->changes, [&](auto change) { return areIcons({change.from, change.to}); }));
    bool fills = !read.meter || (areIcons({read.meter->icon}) && read.meter->full > 0);
    bool covers = (!read.mystery || (areIcons({read.mystery->icon}) && areIcons(read.mystery->becomes))) &&
        (!read.envelope || (read.envelope->chance >= 0 && !read.envelope->prizes.empty()));
    bool climbs = read.halves >= 0 && read.halves < 1 && (read.halves == 0 || (read.rows == 2 && read.blanks)) &&
        std::ranges::all_of(read.ladder, [](int factor) { return factor > 0; });
    bool playable = covers && fills && act && opens && climbs && free && lit && areIcons(read.wilds) && read.pricedLines > 0 &&
        read.lines.empty() == read.ways && read.rows > 0 && !read.strips.empty() && read.CellCount() <= 32 &&
        std::ranges::all_of(read.strips, isStrip) && (read.lines.size() <= 31 || !read.chosenLines) &&
        std::ranges::all_of(read.lines, isLine) && std::ranges::all_of(read.pays, isPay) && read.minBet >= 1 && read.maxBet >= read.minBet;
    if (!playable) {
        context.Report("reels, lines, pays or bets that can't be played");
        return false;
    }
    std::ranges::sort(read.pays, [](const Pay& a, const Pay& b) { return a.prize != b.prize ? a.prize > b.prize : a.name < b.name; });
    to = std::move(read);
    return true;
}

std::map<int, Machine> ReadMachines(const Files& files)
{
    auto machines = ReadMachineFiles<Machine>(files, "slots/machines");
    auto boards = bingo::ReadBoards(files);
    for (auto& [id, machine] : machines) {
        if (!machine.cages) continue;
        if (auto card = boards.find(id); card != boards.end()) machine.cages->card = card->second;
        else machine.cages.reset();
    }
    return machines;
}

}
