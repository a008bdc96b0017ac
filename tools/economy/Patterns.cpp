#include "Economy.h"
#include "engine/App.h"
#include "practice/TestSeat.h"
#include "practice/bingo/TestBingoPlayer.h"
#include "practice/rooms/PlayedRoom.h"
#include "rules/bingo/Odds.h"
#include <cstdio>
#include <numeric>

// What each pattern of a machine gives back.
namespace {

constexpr int Rounds = 200'000, Bet = 100;
constexpr int Paris = 73; // its id

// For a machine outside of what the house wants: how to change all prizes. `byPrizes` is the part that they bring.
void Advise(double back, double byPrizes)
{
    if (back < 0.92 || back > 0.945)
        std::printf("The house wants 92 to 94.5%%, and this is %.1f%%. All prizes times %.3f would make it 93.3%%.\n\n", 100 * back,
            1 + (0.933 - back) / byPrizes);
}

void TellSlot(const slots::Machine& machine)
{
    std::printf("%-16s %7s %16s %12s\n", "pattern", "prize", "a line in", "gives back");
    for (const auto& share : machine.Shares())
        std::printf("%-16s %7d %16.0f %11.1f%%\n", (share.pay->name + (share.pay->bonus.empty() ? "" : " " + share.pay->bonus)).c_str(),
            share.pay->prize, 1 / share.chance, 100 * share.back);
    std::printf("%-16s %7s %16s %11.1f%%\n\n", "all", "", "", 100 * machine.GivesBack());
    slots::Machine without = machine;
    for (slots::Pay& pay : without.pays) pay.prize = 0;
    Advise(machine.GivesBack(), machine.GivesBack() - without.GivesBack());
    for (const auto& game : machine.bonuses) {
        double chips = std::accumulate(game.chips.begin(), game.chips.end(), 0.0), inside = 0, weight = 0;
        if (chips <= 0) continue;
        for (const auto& choice : game.stages[0]) inside += choice.value * choice.weight, weight += choice.weight;
        std::printf("%s: a chip brings %.2f %s\n\n", game.name.c_str(),
            inside / weight * double(game.chips.size()) / chips * (game.spins ? 1 : game.factor), game.spins ? "free spins" : "bets");
    }
}

// The last hand of a round is paid, and ten rounds without a win bring the bonus.
void TellPoker(const poker::Machine& machine, const practice::Machines& machines)
{
    practice::TestSeat player;
    player.coins = 1e15;
    auto table = machines.at(machine.id).open(player, 1);
    std::map<EHoldPokerType, int> ends;
    double bonuses = 0;
    for (int round = 0; round < Rounds; ++round) {
        ++ends[WinPattern(PlayHand(*table, Bet))];
        bonuses += table->Answer("executado", {}).back().keys["prize"].Number();
    }
    std::printf("%-16s %7s %16s %12s\n", "hand", "prize", "a round in", "gives back");
    double back = bonuses / player.experience;
    for (const poker::Prize& prize : machine.prizes) {
        double jackpot = prize.jackpot ? machine.jackpot.start / machine.maxBet : 0,
               share = ends[prize.hand] * (prize.prize + jackpot) * Bet / player.experience;
        back += share;
        std::printf("%-16s %7d %16.0f %11.1f%%\n", std::string(EnumName(prize.hand)).c_str(), prize.prize,
            double(Rounds) / ends[prize.hand], 100 * share);
    }
    std::printf("%-16s %7d %16s %11.1f%%\n%-16s %7s %16s %11.1f%%\n\n", "bonus meter", machine.bonus, "", 100 * bonuses / player.experience,
        "all", "", "", 100 * back);
}

// Machines that change the rules of a round from time to time.
void TellAdvantages(const bingo::Machine& machine, const practice::Machines& machines)
{
    practice::TestSeat player;
    player.coins = 1e15;
    auto table = machines.at(machine.id).open(player, 1);
    practice::TestBingoPlayer simulated(machine, *table, Bet, machine.cards, false);
    simulated.Play(Rounds);
    for (const auto& [advantage, share] : simulated.advantages)
        if (simulated.advantages.size() > 1)
            std::printf("advantage %2d: %.1f%% come back, %.0f%% of all bets\n", advantage, 100 * share.won / share.staked,
                100 * share.staked / simulated.staked);
}

void TellBingo(const bingo::Machine& machine, const practice::Machines& machines)
{
    bingo::Odds odds = bingo::OddsOf(machine);
    std::printf("%-16s %7s %16s %12s\n", "pattern", "prize", "a card in", "gives back");
    for (int i = 0; i < machine.patterns.size(); ++i) {
        const auto& share = odds.patterns[std::size_t(i)];
        std::printf(
            "%-16s %7d %16.0f %11.1f%%\n", machine.patterns[i].name.c_str(), machine.patterns[i].prize, 1 / share.chance, 100 * share.back);
    }
    for (std::size_t i = 0; i < odds.games.size(); ++i)
        std::printf("%-16s %7.1f %16.0f %11.1f%%\n", ("game " + machine.pickGames[i].key).c_str(), machine.pickGames[i].Average(),
            1 / odds.games[i].chance, 100 * odds.games[i].back);
    std::printf("%-16s %7s %16.1f %11.1f%%\n", "all", "", 1 / odds.wins, 100 * odds.back);
    if (machine.ownShare > 0) std::printf("%-16s %7s %16s %11.1f%%\n", "ownShare", "", "", 100 * machine.ownShare);
    std::puts("");
    double byPrizes =
        std::accumulate(odds.patterns.begin(), odds.patterns.end(), 0.0, [](double sum, const auto& share) { return sum + share.back; });
    Advise(odds.back + machine.ownShare, byPrizes);
    TellAdvantages(machine, machines);
}

}

int TellPatterns(const AllRules& rules, const practice::Machines& machines, int game)
{
    if (auto found = rules.slots.find(game); found != rules.slots.end()) TellSlot(found->second);
    if (auto found = rules.bingo.find(game); found != rules.bingo.end()) TellBingo(found->second, machines);
    if (auto found = rules.poker.find(game); found != rules.poker.end()) TellPoker(found->second, machines);
    if (auto found = rules.lotto.find(game); found != rules.lotto.end())
        std::printf("A card gives back %.2f%%\n\n", 100 * found->second.GivesBack(found->second.jackpot.start / found->second.maxBet));
    return TellMoments(rules, machines, {game}, Rounds);
}

namespace {

// Ways of playing in a live room: attentively, quickly, absently, with fewer cards, and in Paris with what brings most.
std::vector<std::pair<const char*, practice::TestVisitor::Plan>> Plans(int game)
{
    std::vector<std::pair<const char*, practice::TestVisitor::Plan>> plans{{"4 cards", {}}, {"4 cards, quickly", {.thinks = 0.5}},
        {"4 cards, slowly", {.thinks = 3}}, {"2 cards", {.cards = 2}}, {"1 card", {.cards = 1}}};
    if (game != Paris) return plans;
    using enum rooms::ParisPowerupType;
    constexpr int AtOnce = 24, Last = 1; // marks that are missing when it is bought
    plans.insert(plans.end(),
        {{"a croissant for the last mark", {.wares = {{croissant, Last}}}}, {"a sandwich at the last mark", {.wares = {{sandwich, Last}}}},
            {"a painting at the last mark", {.wares = {{painting, Last}}}},
            {"perfume and cheese", {.wares = {{perfume, AtOnce}, {cheese, AtOnce}}}},
            {"all of it together",
                {.wares = {
                     {mint, AtOnce}, {lemon, AtOnce}, {perfume, AtOnce}, {cheese, AtOnce}, {lafayette, Last + 1}, {croissant, Last}}}}});
    return plans;
}

}

int TellRoom(int game)
{
    constexpr int House = 2000, Visits = 3000; // rounds
    practice::World world(ProjectData, "", 1);
    practice::PlayedRoom room(world, game);
    if (!room.Live()) return std::puts("This room isn't a live bingo."), 2;
    const auto& played = room.Play(House);
    std::printf("%.1f%% of the coins come back. A round takes %.0f seconds and has %.1f cards, one in %.1f wins\nTo a player with...\n",
        100 * played.won / played.paid, room.Seconds() / played.rounds, double(played.cards) / played.rounds,
        double(played.cards) / played.wins);
    for (const auto& [name, plan] : Plans(game)) {
        const auto balance = practice::PlayedRoom(world, game).Visit(plan, Visits);
        std::printf("%-32s %5.1f%%\n", name, 100 * balance.won / balance.paid);
        std::fflush(stdout);
    }
    return 0;
}
