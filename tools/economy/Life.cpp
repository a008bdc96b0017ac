#include "Economy.h"
#include "engine/App.h"
#include "engine/Json.h"
#include "practice/Backend.h"
#include "practice/LoginData.h"
#include "practice/Script.h"
#include "practice/Seat.h"
#include "practice/Tournaments.h"
#include "practice/bingo/TestBingoPlayer.h"
#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <unistd.h>

using namespace practice;

// The first hours of new players, with everything that the house gives them.
namespace {

constexpr double Noon = 1767268800, SecondsADay = 86400;
constexpr double MinutesAtAMachine = 10;
constexpr int Days = 7;
constexpr double Marks[] = {10, 30, 60, 120, 240, 420};

struct SeatTable final : MachineGame { // what the seat adds to its table's answers counts, too
    explicit SeatTable(Seat& seat) : m_Seat(seat) {}
    Value LoginKeys() override { return m_Seat.LoginKeys(); }
    std::vector<Message> Answer(std::string_view command, const Value& keys) override { return m_Seat.Answer(command, keys); }
    void Leave() override {}
    double OpenWin() const override { return 0; }
    void Script(const Value&) override {}

private:
    Seat& m_Seat;
};

class Newcomer {
public:
    Newcomer(const AllRules& rules, std::string games, bool buysBalls, int level, int minutes, int number)
        : m_Rules(rules), m_Games(std::move(games)), m_BuysBalls(buysBalls), m_Minutes(minutes),
          m_World(ProjectData, "", std::uint64_t(number), SimulatedTables), m_Random(std::uint64_t(number))
    {
        m_World.now = Noon;
        std::string device = "device " + std::to_string(number);
        m_Backend.Answer({"get_guest_token.php", {}, Table{{"device_id", device}}});
        m_Me = m_World.accounts.Find("guest", device);
        if (level > 1)
            ChangePlayer(m_World, *m_Me, Table{{"as", "settled"}, {"level", level}, {"coins", 400 * m_World.economy.HighestBet(level)}});
    }

    void Live()
    {
        for (int day = 0; day < Days; ++day) {
            m_World.now = std::max(m_World.now, Noon + SecondsADay * day);
            SignIn();
            for (double end = m_Played + m_Minutes * 60; m_Played < end - 1;) Visit(std::min(end, m_Played + MinutesAtAMachine * 60));
        }
    }

    struct Mark {
        double level, balance; // in highest bets
    };
    std::vector<Mark> marks;
    std::map<std::string, double> flow; // in highest bets of the time
    double staked = 0, wentBroke = -1;  // minutes until then
    double Minutes() const { return m_Played / 60; }

private:
    Value Ask(const char* action, Table values = {})
    {
        WebRequest request{"cmd.php", {}, values.With({{"action", action}, {"uid", m_Me->Id()}, {"sid", m_Me->hidden["sid"]}})};
        return ReadJson(m_Backend.Answer(request).body).value_or(Value());
    }
    double Unit() const { return m_World.economy.HighestBet(m_Me->Level()); }
    template<class Act> void Count(const char* what, Act act)
    {
        double before = m_Me->Coins(), unit = Unit();
        act();
        flow[what] += (m_Me->Coins() - before) / unit;
    }

    void SignIn()
    {
        m_Backend.Answer(
            {"guest_connect.php", {}, Table{{"token", m_Me->hidden["token"]}, {"device_id", m_Me->hidden["guest"]}, {"user_lang", "en"}}});
        Count("daily", [&] {
            Ask("update_user_bonus", {{"type", "daily_bonus"}});
            Ask("collect_daily_bonus_twenty_five");
        });
        Ask("update_user_bonus", {{"type", "second_day_free_spin"}});
    }

    void TakeWhatThereIs()
    {
        Count("hourly", [&] { Ask("collect_bonus"); });
        Count("level-ups", [&] {
            while (Ask("update_user_bonus", {{"type", "level_up"}, {"level", m_Me->Level() + 1}})["status"].Text() == "ok") {}
        });
        Count("missions", [&] {
            std::vector<std::int64_t> done;
            const Value& tasks = m_Me->login["mission"]["task_list"];
            for (std::size_t i = 0; i < tasks.Size(); ++i)
                if (tasks[i]["value"].Number() >= tasks[i]["target"].Number()) done.push_back(tasks[i]["id"].Integer());
            for (std::int64_t id : done) Ask("mission", {{"type", "collect_task_bonus"}, {"task_id", id}});
            Ask("mission", {{"type", "collect_score_bonus"}});
        });
        Count("piggy bank", [&] { Ask("update_user_bonus", {{"type", "free_pig_bank"}}); });
        Count("puzzles", [&] { Ask("collect_puzzle"); });
        std::vector<std::pair<std::string, bool>> prizes;
        const Value& claims = m_Me->login["claim_bonuses"];
        for (std::size_t i = 0; i < claims.Size(); ++i)
            prizes.emplace_back(claims[i]["id"].Text(), claims[i]["type"].Int() == int(Account::Claim::Tournament));
        for (const auto& [id, isTournament] : prizes)
            Count(isTournament ? "tournaments" : "machines", [&] { Ask("collect_pending_bonus", {{"bonus_id", id}}); });
    }

    int Choose()
    {
        if (int game = std::atoi(m_Games.c_str())) return game;
        std::vector<int> open;
        for (const auto& [id, machine] : m_World.machines) {
            bool wanted = m_Games == "all" || (m_Games == "slots" ? m_Rules.slots.contains(id) : m_Rules.bingo.contains(id));
            if (wanted && IsOpen(m_World, *m_Me, id)) open.push_back(id);
        }
        return m_Random.Pick(open);
    }

    // Plays until this time. At the door he chooses the bet that the house suggests to somebody who is new there; then it stays.
    void Visit(double until)
    {
        int game = Choose();
        m_Me->hidden.Set("bets", Table());
        const Machine& machine = m_World.machines.at(game);
        Seat seat(m_World, m_Me, game, m_Tournaments.At(game));
        SeatTable table(seat);
        std::function<void()> play;
        for (double bet = 0; m_Played < until;) {
            TakeWhatThereIs();
            Value settings = Ask("get_machine_settings", {{"machineId", game}});
            bool free = seat.FreeSpins() > 0 && !m_Rules.lotto.contains(game);
            double wanted = free ? m_World.economy.FreeBet(m_Me->Level()) : settings["default_bet"].Number();
            if (!free && wanted > settings["bet_steps"][0].Number() && m_Me->Coins() < 10 * wanted * machine.units) { // he bets less
                m_Me->hidden.Set("bets", Table());
                wanted = Ask("get_machine_settings", {{"machineId", game}})["default_bet"].Number();
            }
            if (!free && m_Me->Coins() < wanted * machine.units) {
                if (wentBroke < 0) wentBroke = Minutes();
                m_World.now = std::max(m_World.now + 60, m_Me->login["bonus"]["time_next_bonus"].Number()); // back for the next present
                Pass(60);
                continue;
            }
            if (std::exchange(bet, wanted) != wanted) play = RoundsAt(m_Rules, game, table, int(bet), m_BuysBalls);
            Count("machines", play);
            staked += free ? 0 : bet * machine.units / Unit();
            Pass(SecondsARound(m_Rules, game));
        }
        seat.Leave();
        TakeWhatThereIs();
    }

    void Pass(double seconds)
    {
        constexpr double Step = 0.5;
        for (double passed = 0; passed < seconds; passed += Step) {
            m_World.now += Step;
            m_Tournaments.Pass([](const std::vector<int>&, std::string_view, const std::function<Table(Account&)>&) {});
        }
        m_Played += seconds;
        if (marks.size() < std::size(Marks) && Minutes() >= Marks[marks.size()] - 0.1)
            marks.push_back({double(m_Me->Level()), m_Me->Coins() / Unit()});
    }

    const AllRules& m_Rules;
    const std::string m_Games;
    const bool m_BuysBalls;
    const int m_Minutes; // a day
    World m_World;
    Backend m_Backend{m_World};
    Tournaments m_Tournaments{m_World};
    std::shared_ptr<Account> m_Me;
    Random m_Random;
    double m_Played = 0; // seconds
};

double Median(std::vector<double> values)
{
    if (values.empty()) return 0;
    std::ranges::sort(values);
    return values[values.size() / 2];
}

}

int TellLife(const AllRules& rules, const std::string& games, int people, bool buysBalls, int level, int minutes)
{
    std::vector<std::vector<double>> levels(std::size(Marks)), balances(std::size(Marks));
    std::map<std::string, double> flow;
    double staked = 0, hours = 0;
    std::vector<double> broke;
    for (int number = 1; number <= people; ++number) {
        Newcomer newcomer(rules, games.empty() ? "all" : games, buysBalls, level, minutes, number);
        newcomer.Live();
        for (std::size_t i = 0; i < newcomer.marks.size(); ++i) {
            levels[i].push_back(newcomer.marks[i].level);
            balances[i].push_back(newcomer.marks[i].balance);
        }
        for (const auto& [what, coins] : newcomer.flow) flow[what] += coins;
        staked += newcomer.staked;
        hours += newcomer.Minutes() / 60;
        if (newcomer.wentBroke >= 0) broke.push_back(newcomer.wentBroke);
    }
    std::printf("%d players, %d minutes a day. Medians; balances are multiples of the highest bet.\n\n%-10s", people, minutes, "minutes");
    for (double minutes : Marks) std::printf("%7.0f", minutes);
    std::printf("\n%-10s", "level");
    for (auto& each : levels) std::printf("%7.0f", Median(each));
    std::printf("\n%-10s", "balance");
    for (auto& each : balances) std::printf("%7.0f", Median(each));
    std::printf("\n\nOut of coins: %zu, the first time after %.0f minutes\n", broke.size(), Median(broke));
    std::printf("In an hour, in highest bets: staked %.0f", staked / hours);
    for (const auto& [what, coins] : flow) std::printf(", %s %+.0f", what.c_str(), coins / hours);
    std::puts("");
    return 0;
}
