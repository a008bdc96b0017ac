#include "practice/MissionRace.h"
#include "practice/LoginData.h"
#include "practice/Rewards.h"
#include <algorithm>
#include <cmath>

namespace practice {

namespace {
constexpr int GamesOfARace = 3;
constexpr const char* Ended = "mission_tournament_reward"; // told at the sign-in
}

MissionRace::MissionRace(const World& world, Account& player)
    : m_World(world), m_Player(player), m_Rules(world.missions["race"]), m_State(Inside(player.hidden, "race"))
{
    if (!player.hidden["race_results"].IsList()) player.hidden.Set("race_results", List());
    m_Results = player.hidden["race_results"];
}

void MissionRace::MoveOn()
{
    if (!Open()) return;
    int number = int(std::floor(m_World.now / m_Rules["seconds"].Number()));
    if (m_State["number"].Int() == number) return;
    if (m_State["rounds"].Int() > 0) End();
    Begin(number);
}

void MissionRace::Begin(int number)
{
    const auto kind = number % 2 ? Machine::Bingo : Machine::Slots;
    std::vector<int> games;
    for (const auto& [id, machine] : m_World.machines)
        if (machine.kind == kind && IsOpen(m_World, m_Player, id)) games.push_back(id);
    Random random{std::uint64_t(number)};
    random.Shuffle(games);
    games.resize(std::min<std::size_t>(games.size(), GamesOfARace));
    m_State.Set("number", number);
    m_State.Set("rounds", 0);
    m_State.Set("games", Value::ArrayOf(games));
    m_State.Set("bet_level", int(m_World.economy.Bets(m_Player.Level()).size()) / 3 + 1); // as for missions
    m_Player.login.Set("is_mission_tournament", true);
    m_Player.login.Set("mission_tournament_limit_time", std::int64_t(Start() + m_Rules["seconds"].Number()));
}

void MissionRace::End()
{
    auto racers = Standing(1);
    auto own = std::size_t(std::ranges::find_if(racers, [](const Racer& each) { return !each.person; }) - racers.begin());
    List rewards;
    if (double prize = Prize(own); prize > 0) rewards.push_back(Coins(prize));
    m_Results.Add(Table{{"id", m_State["number"]}, {"rank", int(own) + 1}, {"reward_items", std::move(rewards)}});
    TellResult();
}

// One at a time: the next when he has seen this one.
void MissionRace::TellResult()
{
    List& waiting = *m_Results.AsList();
    if (m_Player.login[Ended] || waiting.empty()) return;
    m_Player.login.Set(Ended, waiting.front());
    waiting.erase(waiting.begin());
}

double MissionRace::Prize(std::size_t place) const { return m_World.economy.AtLevel(m_Rules["prizes"][place].Number(), m_Player.Level()); }

double MissionRace::LeastBet(int game) const
{
    const Machine& machine = m_World.machines.at(game);
    std::vector<double> steps = m_World.economy.Bets(m_Player.Level());
    std::erase_if(steps, [&](double bet) { return bet < machine.minBet || bet > machine.maxBet; });
    return steps.empty() ? 0 : steps[std::min(steps.size(), std::size_t(m_State["bet_level"].Int(1))) - 1];
}

std::vector<MissionRace::Racer> MissionRace::Standing(double part) const
{
    Value people = ReadData(m_World.files, "practice/crowd.json")["people"];
    Random random{std::uint64_t(m_Player.Id()) << 32 ^ std::uint64_t(m_State["number"].Int())};
    const auto first = std::size_t(random.Below(std::int64_t(people.Size())));
    std::vector<Racer> racers{{{}, m_State["rounds"].Int()}}; // ahead of rivals with as many rounds
    for (std::size_t i = 0; i < std::size_t(m_Rules["rivals"].Int()); ++i) {
        auto most = random.Between(m_Rules["least"].Int(), m_Rules["most"].Int());
        racers.push_back({people[(first + i) % people.Size()], int(double(most) * part)});
    }
    std::ranges::stable_sort(racers, std::greater(), &Racer::rounds);
    return racers;
}

void MissionRace::Count(const PlayedRound& round)
{
    MoveOn();
    auto games = m_State["games"].ListOf<int>();
    if (!Open() || !std::ranges::count(games, round.game) || round.bet < LeastBet(round.game)) return;
    m_State.Set("rounds", m_State["rounds"].Int() + 1);
}

Table MissionRace::Tell()
{
    MoveOn();
    if (!Open()) return {{"mission_tournament", Value()}};
    List ranking;
    for (const Racer& each : Standing((m_World.now - Start()) / m_Rules["seconds"].Number())) {
        std::size_t place = ranking.size();
        Table row{{"rank", int(place) + 1}, {"coinsEarn", each.rounds}, {"currentWinningPrize", std::int64_t(Prize(place))}};
        if (!each.person) row.Set("uid", std::to_string(m_Player.Id()));
        else {
            row.Set("name", each.person["name"]);
            row.Set("networkLogins", List{Table{{"id", each.person["pic"]}, {"network", "bot"}}});
        }
        ranking.push_back(std::move(row));
    }
    return {{"mission_tournament",
        Table{{"limit_time", std::int64_t(Start() + m_Rules["seconds"].Number())}, {"mini_bet_level", m_State["bet_level"]},
            {"game_ids", m_State["games"]}, {"ranking", std::move(ranking)}, {"reward", m_Player.login[Ended]}}}};
}

std::optional<Value> MissionRace::Collect(int id)
{
    Value result = m_Player.login[Ended];
    if (!result || result["id"].Int() != id) return {};
    m_Player.login.Set(Ended, Value());
    TellResult();
    return Give(m_World, m_Player, result["reward_items"]);
}

}
