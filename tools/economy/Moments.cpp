#include "Economy.h"
#include "engine/App.h"
#include "practice/Economy.h"
#include "practice/TestSeat.h"
#include "practice/World.h"
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <set>

using namespace practice;

// What a player lives through at a machine: how often he wins, how much, and how long he waits for something special.
namespace {

struct MeasuredSeat : TestSeat {
    std::map<std::string, double, std::less<>> pots, worth; // coins for each unit of a pot, at this bet
    double spent = 0, fromJackpots = 0;

    double Jackpot(std::string_view pot = {}) const override
    {
        auto found = pots.find(pot);
        return found == pots.end() ? pots.begin()->second : found->second;
    }
    void AddToJackpot(double amount, std::string_view pot = {}) override
    {
        auto found = worth.find(pot);
        fromJackpots -= std::min(amount, 0.0) * (found == worth.end() ? 1 : found->second);
    }
    RoundRewards CountRound(const PlayedRound& round) override { return spent += round.spent, RoundRewards(); }
};

// Listens to a table's replies for everything that is more than a usual draw or spin.
class Watched final : public MachineGame {
public:
    Watched(MachineGame& table, const AllRules& rules, int game) : m_Table(table), m_Game(game)
    {
        if (auto found = rules.bingo.find(game); found != rules.bingo.end())
            for (const auto& each : found->second.pickGames) m_Games.push_back(each.key);
    }
    std::set<std::string> TakeSeen() { return std::exchange(m_Seen, {}); }

    Value LoginKeys() override { return m_Table.LoginKeys(); }
    void Leave() override { m_Table.Leave(); }
    double OpenWin() const override { return m_Table.OpenWin(); }
    void Script(const Value& next) override { m_Table.Script(next); }
    std::vector<Message> Answer(std::string_view command, const Value& keys) override
    {
        auto messages = m_Table.Answer(command, keys);
        for (const Message& message : messages)
            if (message.keys.IsTable()) See(message.command, message.keys);
        return messages;
    }

private:
    void See(const std::string& command, const Value& reply)
    {
        auto has = [&](std::initializer_list<const char*> keys) {
            return std::ranges::any_of(keys, [&](const char* key) { return reply.Has(key); });
        };
        auto note = [&](bool seen, const char* what) {
            if (seen) m_Seen.insert(what);
        };
        bool deal = command == "jogada";
        note(command == "jackpotWin" || command == "smallerJackpotWin", "jackpot");
        note(reply["magic_ball_pos"].Int(-1) >= 0 || reply["random_select_ball_position_buff"].Int(-1) >= 0, "magic ball");
        note(std::ranges::any_of(m_Games, [&](const std::string& key) { return reply.Has(key); }), "game");
        note(m_Game != 86 && reply["triggered"].Bool(), "game");
        note(reply["tipoBonus"].Int() || reply["monsterBonus"].Bool() || (deal && reply["buff_id"].Int()), "game");
        note(has({"cup_list", "football_list", "china_jackpot_cards", "boxes", "locks"}), "game");
        note(reply["bonusGame"].Bool(), "reels");
        note(has({"wheel"}), "wheel");
        note(has({"mister_champion_card"}), "champion");
        note(reply["won_all_bells"].Bool(), "bells");
        note(m_Game == 54 && deal && reply.Has("bolas") && HasNumbers(reply), "super line");
        note(reply["luckMulti"].Int() > 0, "lucky factor");
        note(reply["bonusRound"].Int() == 5, "gold rounds");
        note(command == "buffHandler", "dice");
        note(command == "goKartHandler" && reply.Has("select_gokart_state"), "race");
        note(has({"red_envelope_jackpot"}), "envelope");
        note(has({"base_ball_numbers_per_cage"}), "cage");
        note(reply["lantern_wild_position"].Size() > 0, "lanterns");
        if (reply.Has("letra")) note(std::exchange(m_Letters, reply["letra"].Int()) != reply["letra"].Int(), "letter");
        int left = reply.Has("left_free_spin_amount") ? reply["left_free_spin_amount"].Int() : m_FreeSpins;
        note(std::exchange(m_FreeSpins, left) < left || has({"new_free_spin", "noOfSpins"}), "free spins");
    }
    static bool HasNumbers(const Value& reply)
    {
        return std::ranges::any_of(*reply.AsTable(), [](const auto& entry) { return entry.first[0] >= '0' && entry.first[0] <= '9'; });
    }

    MachineGame& m_Table;
    const int m_Game;
    std::vector<std::string> m_Games;
    std::set<std::string> m_Seen;
    int m_Letters = 0, m_FreeSpins = 0;
};

struct Played {
    double staked = 0, won = 0, fromJackpots = 0;
    double price = 0;         // of a round, without extra balls
    int spins = 0;            // the free ones, too
    std::vector<double> wins; // of each paid round, with those of the free spins that it has brought
    std::map<std::string, int> special;

    double RoundsPerWin(double prices) const // the number of rounds for each one that wins at least this many prices; 0: none has
    {
        auto count = std::ranges::count_if(wins, [&](double win) { return win > 0 && win >= prices * price; });
        return count ? double(wins.size()) / double(count) : 0;
    }
    int LongestDrought() const // 95 percent of all losing streaks aren't longer
    {
        std::vector<int> droughts{0};
        for (double win : wins)
            if (win > 0) droughts.push_back(0);
            else ++droughts.back();
        std::ranges::sort(droughts);
        return droughts[droughts.size() * 95 / 100];
    }
};

// Jackpots are as full as they are on average, when others win them every two hours.
void FillJackpots(MeasuredSeat& seat, const Machine& machine, double bet)
{
    for (const Pot& pot : machine.jackpots) {
        double growth = pot.perSecond * 7200;
        if (pot.worth > 1) seat.worth[pot.name] = pot.worth * bet / machine.maxBet;
        seat.pots[pot.name] = pot.start + growth * (pot.most > 0 ? 1 - std::exp((pot.start - pot.most) / std::max(growth, 1.0)) : 1);
    }
}

Played Play(const AllRules& rules, const Machine& machine, int game, int rounds, bool buysBalls, int open)
{
    static const Economy economy(ReadData(Files(ProjectData, ""), "practice/economy.json"));
    constexpr int Bet = 1000;
    MeasuredSeat seat;
    seat.coins = 1e14;
    seat.bets = economy.Bets(economy.highestLevel);
    FillJackpots(seat, machine, Bet);
    auto table = machine.open(seat, 1);
    Watched watched(*table, rules, game);
    auto play = RoundsAt(rules, game, watched, std::clamp(Bet, machine.minBet, machine.maxBet), buysBalls, open);

    Played played;
    for (double saved = 0; int(played.wins.size()) < rounds; ++played.spins) {
        double before = seat.coins;
        play();
        seat.now += SecondsARound(rules, game);
        double stake = std::exchange(seat.spent, 0), inBank = seat.Kept()["savings"].Number();
        double won = seat.coins - before + stake + std::exchange(seat.unclaimed, 0) + inBank - std::exchange(saved, inBank);
        played.staked += stake;
        played.won += won;
        for (const std::string& what : watched.TakeSeen()) ++played.special[what];
        if (stake > 0) {
            played.price = played.wins.empty() ? stake : std::min(played.price, stake);
            played.wins.push_back(0);
        }
        if (!played.wins.empty()) played.wins.back() += won;
    }
    played.fromJackpots = seat.fromJackpots;
    return played;
}

void Tell(const std::string& name, int game, bool buysBalls, const Played& played, double secondsARound)
{
    std::printf("%-16s %3d %5s %6.1f %5.1f %6.1f %5.0f %6.0f %7.0f %4d  ", name.c_str(), game, buysBalls ? "all" : "none",
        100 * played.won / played.staked, 100 * played.fromJackpots / played.staked, played.RoundsPerWin(0), played.RoundsPerWin(5),
        played.RoundsPerWin(20), played.RoundsPerWin(100), played.LongestDrought());
    std::vector<std::pair<double, std::string>> minutes{{played.RoundsPerWin(10) * secondsARound / 60, "x10"}};
    for (const auto& [what, count] : played.special) minutes.emplace_back(played.spins * secondsARound / 60 / count, what);
    std::ranges::sort(minutes);
    for (const auto& [each, what] : minutes) std::printf(" %s %.1f", what.c_str(), each);
    std::puts("");
    std::fflush(stdout);
}

}

int TellMoments(const AllRules& rules, const Machines& machines, const std::vector<int>& games, int rounds, int open)
{
    std::puts(
        "What comes back, in percent, and how much of it from jackpots. One round in so many wins anything, 5, 20 and 100 times its\n"
        "price. 95 percent of all losing streaks are not longer than this. Minutes between special moments; x10 is a win of ten prices.\n");
    std::printf("%-16s %3s %5s %6s %5s %6s %5s %6s %7s %4s  %s\n", "machine", "id", "balls", "back", "pots", "wins", "x5", "x20", "x100",
        "dry", "minutes between");
    for (int game : games)
        for (bool buysBalls : {false, true})
            if (!buysBalls || rules.bingo.contains(game))
                Tell(rules.names.at(game), game, buysBalls, Play(rules, machines.at(game), game, rounds, buysBalls, open),
                    SecondsARound(rules, game));
    return 0;
}
