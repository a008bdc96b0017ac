#include "engine/App.h"
#include "engine/Files.h"
#include "practice/Machines.h"
#include "practice/TestSeat.h"
#include "practice/bingo/Guest.h"
#include "practice/rooms/PlayedRoom.h"
#include "rules/bingo/Odds.h"
#include "rules/lotto/Draw.h"
#include "rules/poker/Machine.h"
#include "rules/slots/Machine.h"
#include <cstdio>
#include <cstdlib>
#include <numeric>

// What a video bingo machine or a slot gives back: of each pattern exactly, then of rounds as they are played at its table on the practice
// server, with all that the table has of its own.
namespace {

constexpr int Rounds = 200'000, Bet = 100;

struct Played {
    double staked = 0, won = 0;
    int wins = 0;
};

// A slot, at the highest bet, where cutting to whole coins matters least. Whatever needs a choice is left to the server, as by a player
// who goes.
Played Spin(practice::MachineGame& table, const slots::Machine& machine, practice::TestSeat& player)
{
    bool v3 = machine.dialect == slots::Machine::Dialect::V3;
    auto lines = (1u << machine.lines.size() << 1) - 1; // all, with a 1 in front
    char text[12];
    std::snprintf(text, sizeof text, "%x", lines);
    Value ask = Table{{"aposta", Bet}, {"linhas", text}};
    std::vector<int> all(machine.lines.size());
    std::iota(all.begin(), all.end(), 1);
    ask.Set("lines", Value::ArrayOf(all));
    Played played;
    for (int round = 0; round < Rounds; ++round) {
        double before = player.coins;
        Value reply = table.Answer("solicitajogada", ask).back().keys;
        played.staked += before - player.coins;
        for (int hit = 0; hit < 5 && reply["tipoBonus"].Int(); ++hit) table.Answer("solicitaregistra", {}); // no penguin misses
        Value end = table.Answer(v3 ? "finalizajogada" : "executado", {}).back().keys;
        double won = end["ganho"].Number() + end["ganhoBonus"].Number();
        played.won += won;
        played.wins += won > 0;
    }
    return played;
}

int TellSlot(const slots::Machine& machine, const practice::Machines& machines)
{
    std::printf("%-16s %7s %16s %12s\n", "pattern", "prize", "a line in", "gives back");
    for (const auto& share : machine.Shares())
        std::printf("%-16s %7d %16.0f %11.1f%%\n", (share.pay->name + (share.pay->bonus.empty() ? "" : " " + share.pay->bonus)).c_str(),
            share.pay->prize, 1 / share.chance, 100 * share.back);
    std::printf("%-16s %7s %16s %11.1f%%\n\n", "all", "", "", 100 * machine.GivesBack());
    for (const auto& game : machine.bonuses) {
        double chips = std::accumulate(game.chips.begin(), game.chips.end(), 0.0), inside = 0, weight = 0;
        if (chips <= 0) continue;
        for (const auto& choice : game.stages[0]) inside += choice.value * choice.weight, weight += choice.weight;
        std::printf("%s: a chip brings %.2f %s\n\n", game.name.c_str(),
            inside / weight * double(game.chips.size()) / chips * (game.spins ? 1 : game.factor), game.spins ? "free spins" : "bets");
    }
    practice::TestSeat player;
    player.coins = 1e15;
    Played played = Spin(*machines.at(machine.id).open(player, 1), machine, player);
    std::printf(
        "Played: %.1f%% of the coins come back, one round in %.1f wins\n", 100 * played.won / played.staked, double(Rounds) / played.wins);
    return 0;
}

// Rounds of video poker: three deals that keep what is suggested. The last hand is paid, and ten rounds without one bring the bonus.
int TellPoker(const poker::Machine& machine, const practice::Machines& machines)
{
    practice::TestSeat player;
    player.coins = 1e15;
    auto table = machines.at(machine.id).open(player, 1);
    std::map<EHoldPokerType, int> ends;
    double staked = 0, comfort = 0;
    for (int round = 0; round < Rounds; ++round) {
        std::vector<PokerCardInfo> hand;
        std::vector<int> held;
        for (int deal = 1; deal <= 3; ++deal) {
            Value cards =
                table->Answer("solicitajogada", Table{{"aposta", Bet}, {"locked_cards", Value::ArrayOf(held)}}).back().keys["poker"];
            staked += Bet;
            hand.clear();
            for (std::size_t i = 0; i < cards.Size(); ++i)
                hand.push_back(PokerCardInfo::FromServer(cards[i]["icon"].Int(), cards[i]["flower"].Int()));
            held = CheckHoldPokerType(hand).m_AutoLockPokerIndex;
            if (held.empty() || held.size() == hand.size()) break;
        }
        ++ends[WinPattern(hand)];
        comfort += table->Answer("executado", {}).back().keys["prize"].Number();
    }
    std::printf("%-16s %7s %16s %12s\n", "hand", "prize", "a round in", "gives back");
    double back = comfort / staked;
    for (const poker::Prize& prize : machine.prizes) {
        double jackpot = prize.jackpot ? machine.jackpot.start / machine.maxBet : 0,
               share = ends[prize.hand] * (prize.prize + jackpot) * Bet / staked;
        back += share;
        std::printf("%-16s %7d %16.0f %11.1f%%\n", std::string(EnumName(prize.hand)).c_str(), prize.prize,
            double(Rounds) / ends[prize.hand], 100 * share);
    }
    std::printf("%-16s %7d %16s %11.1f%%\n%-16s %7s %16s %11.1f%%\n", "bonus meter", machine.bonus, "", 100 * comfort / staked, "all", "",
        "", 100 * back);
    return 0;
}

}

int TellRoom(int game)
{
    practice::World world(ProjectData, "", 1);
    practice::PlayedRoom room(world, game);
    if (!room.Live()) return 2;
    const auto& played = room.Play(2000);
    std::printf("%.1f%% of the coins come back. %.1f cards a round, one in %.1f wins\n", 100 * played.won / played.paid,
        double(played.cards) / played.rounds, double(played.cards) / played.wins);
    return 0;
}

int main(int count, char** arguments)
{
    int rounds = count == 3 ? std::atoi(arguments[2]) : Rounds;
    if (int game = count == 2 ? std::atoi(arguments[1]) : 0; practice::GameRooms().contains(game)) return TellRoom(game);
    Files files(ProjectData, "");
    auto asked = [&](const auto& machine) {
        return count >= 2 && (machine.name == arguments[1] || std::to_string(machine.id) == arguments[1]);
    };
    practice::Machines machines;
    practice::AddBingoTables(machines, files);
    practice::AddSlotTables(machines, files);
    practice::AddPokerTables(machines, files);
    for (const auto& [id, machine] : slots::ReadMachines(files))
        if (asked(machine)) return TellSlot(machine, machines);
    for (const auto& [id, machine] : poker::ReadMachines(files))
        if (asked(machine)) return TellPoker(machine, machines);
    for (const auto& [id, machine] : lotto::ReadMachines(files))
        if (asked(machine))
            return std::printf("A card gives back %.2f%%\n", 100 * machine.GivesBack(machine.jackpot.start / machine.maxBet)), 0;
    for (const auto& [id, machine] : bingo::ReadMachines(files)) {
        if (!asked(machine)) continue;
        bingo::Odds odds = bingo::OddsOf(machine);
        std::printf("%-16s %7s %16s %12s\n", "pattern", "prize", "a card in", "gives back");
        for (int i = 0; i < machine.patterns.size(); ++i) {
            const auto& share = odds.patterns[std::size_t(i)];
            std::printf("%-16s %7d %16.0f %11.1f%%\n", machine.patterns[i].name.c_str(), machine.patterns[i].prize, 1 / share.chance,
                100 * share.back);
        }
        for (std::size_t i = 0; i < odds.games.size(); ++i)
            std::printf("%-16s %7.1f %16.0f %11.1f%%\n", ("game " + machine.pickGames[i].key).c_str(), machine.pickGames[i].Average(),
                1 / odds.games[i].chance, 100 * odds.games[i].back);
        std::printf("%-16s %7s %16.1f %11.1f%%\n\n", "all", "", 1 / odds.wins, 100 * odds.back);

        for (bool buys : {false, true}) {
            practice::TestSeat player;
            player.coins = 1e15;
            auto table = machines.at(id).open(player, 1);
            practice::Guest guest(machine, *table, Bet, machine.cards, buys);
            guest.Play(rounds);
            std::printf("%s: %.1f%% of the coins come back, one round in %.1f wins, one in %.1f offers a ball\n",
                buys ? "Who buys every ball for coins" : "Who buys none",
                100 * (guest.won + player.Kept()["savings"].Number()) / guest.staked, double(rounds) / guest.wins,
                double(rounds) / guest.offers);
            for (const auto& [advantage, share] : guest.advantages)
                if (guest.advantages.size() > 1)
                    std::printf("    with advantage %2d: %.1f%%, %.0f%% of the bets\n", advantage, 100 * share.won / share.staked,
                        100 * share.staked / guest.staked);
        }
        return 0;
    }
    std::fprintf(stderr, "tools/odds MACHINE [ROUNDS], by its id or its name in data/*/machines; a room by its id\n");
    return 2;
}
