#include "practice/Tournament.h"
#include <algorithm>
#include <cmath>
#include <tuple>

namespace practice {

namespace {

constexpr double UpdateEvery = 5; // seconds
constexpr double GoldenExtra = 0.5;
constexpr double RivalWins = 0.3; // chance that a rival wins something between two calls
constexpr std::size_t ShownInRanking = 30;

const Value& InLanguageOf(const Account& player, const Value& texts)
{
    const Value& own = texts[player.hidden["lang"].Text().substr(0, 2)];
    return own ? own : texts["en"];
}

}

const Fields<Tournament::Settings>& FieldsOf(Tournament::Settings*)
{
    using Settings = Tournament::Settings;
    static const Fields<Settings> fields =
        Fields<Settings>()
            .Required("names", &Settings::names)
            .Required("soon", &Settings::soon)
            .Required("runs", &Settings::runs)
            .Required("pause", &Settings::pause)
            .Required("rivals", &Settings::rivals)
            .Required("least", &Settings::least)
            .Required("most", &Settings::most)
            .Required("threshold", &Settings::threshold)
            .Required("prize", &Settings::prize)
            .Required("price", &Settings::price)
            .Required("goldEvery", &Settings::goldEvery)
            .Required("zones", &Settings::zones);
    return fields;
}

Tournament::Tournament(const Settings& settings, const Economy& economy, std::vector<int> games, std::uint64_t seed)
    : m_Settings(settings), m_Economy(economy), m_Games(std::move(games)), m_Random(seed)
{}

void Tournament::Plan(double start)
{
    m_Start = std::max(start, m_Now + m_Settings.soon);
    m_End = m_Start + m_Settings.runs;
    m_Stage = Stage::Planned;
    // from the start time, so that numbers differ after a restart, too
    m_Id = int(std::int64_t(m_Start) % 1'000'000'000) + m_Games.front() % 100;
    const std::size_t names = m_Settings.names.size();
    m_Name = m_Name < names ? (m_Name + 1) % names : std::size_t(m_Random.Below(std::int64_t(names)));
    m_Gold = m_Random.Below(m_Settings.goldEvery) == 0;
    m_Entries.clear();
    const int people = std::max(int(m_Settings.people.Size()), 1), first = m_Id % people;
    for (int i = 0; i < m_Settings.rivals; ++i) {
        const Value& rival = m_Settings.people[(first + i) % people];
        m_Entries.push_back({.id = "bot" + std::to_string(i + 1),
            .final = m_Settings.least + (m_Settings.most - m_Settings.least) * std::pow(m_Random.Unit(), 2),
            .joined = true,
            .name = rival["name"].Text(),
            .networks = {Table{{"id", rival["pic"]}, {"network", "bot"}}}});
    }
}

std::string_view Tournament::Begin(Stage stage, std::string_view news)
{
    m_Stage = stage;
    return news;
}

std::string_view Tournament::Pass(double now)
{
    if (now < m_Now) // the device's clock was set back, perhaps by years: what was due in minutes still is
        for (double* time : {&m_Start, &m_End, &m_NextUpdate}) *time += now - m_Now;
    m_Now = now;
    if (!m_Id) Plan(now + m_Settings.soon);
    if (m_Stage == Stage::Planned && now >= m_Start - m_Settings.soon) return Begin(Stage::Announced, "trm.upcoming");
    if (m_Stage == Stage::Announced && now >= m_Start) return Begin(Stage::Running, "trm.start");
    if (m_Stage != Stage::Running) return {};

    double done = std::min(1.0, (now - m_Start) / m_Settings.runs);
    for (Entry& entry : m_Entries)
        if (entry.final > 0 && m_Random.Chance(RivalWins)) entry.won = std::max(entry.won, entry.final * done);
    Sort();
    if (now >= m_End) return Begin(Stage::Over, "trm.end");
    if (now < m_NextUpdate) return {};
    m_NextUpdate = now + UpdateEvery;
    return "trm.update";
}

void Tournament::Sort()
{
    std::ranges::sort(
        m_Entries, [&](const Entry& a, const Entry& b) { return std::tuple(Counts(b), b.won, b.id) < std::tuple(Counts(a), a.won, a.id); });
}

std::size_t Tournament::PlaceOf(const Account& player) const
{
    return std::size_t(std::ranges::find(m_Entries, std::to_string(player.Id()), &Entry::id) - m_Entries.begin());
}

Tournament::Entry& Tournament::EntryOf(const Account& player)
{
    std::size_t place = PlaceOf(player);
    if (place == m_Entries.size()) {
        m_Entries.push_back({.id = std::to_string(player.Id()), .unit = m_Economy.HighestBet(player.Level())});
        for (const char* network : Networks)
            if (Value known = player.login[network]; known["id"]) {
                m_Entries[place].name = known["first_name"].Text();
                m_Entries[place].networks.push_back(Table{{"id", known["id"]}, {"network", network}});
            }
    }
    return m_Entries[place];
}

bool Tournament::Count(const Account& player, const PlayedRound& round)
{
    if (!Running()) return false;
    Entry& entry = EntryOf(player);
    bool below = entry.staked < m_Settings.threshold;
    if (Counts(entry)) entry.won += round.won / entry.unit;
    entry.staked += round.spent / entry.unit;
    Sort();
    return below;
}

Table Tournament::TellThreshold(const Account& player)
{
    const Entry& entry = EntryOf(player);
    return {
        {"currentTreshold", std::min(entry.staked, m_Settings.threshold) * entry.unit}, {"threshold", m_Settings.threshold * entry.unit}};
}

std::vector<std::int64_t> Tournament::Players() const
{
    std::vector<std::int64_t> players;
    for (const Entry& entry : m_Entries)
        if (!entry.final) players.push_back(Value(entry.id).Integer());
    return players;
}

int Tournament::RankOf(const Account& player) const
{
    std::size_t place = PlaceOf(player);
    return place < m_Entries.size() && Counts(m_Entries[place]) ? int(place) + 1 : 0;
}

double Tournament::ShareOf(int rank) const
{
    for (const auto& zone : m_Settings.zones)
        if (rank >= zone[0] && rank <= zone[1]) return zone[2];
    return 0;
}

double Tournament::PrizeOf(const Account& player) const
{
    int rank = RankOf(player);
    return rank ? std::round(m_Settings.prize * (m_Gold ? 1 + GoldenExtra : 1) * ShareOf(rank) * m_Entries[std::size_t(rank) - 1].unit) : 0;
}

List Tournament::Ranking(double unit) const
{
    List ranking;
    for (std::size_t i = 0; i < std::min(m_Entries.size(), ShownInRanking) && Counts(m_Entries[i]); ++i) {
        const Entry& entry = m_Entries[i];
        int rank = int(i) + 1;
        auto prize = std::int64_t(m_Settings.prize * ShareOf(rank) * unit);
        ranking.push_back(Table{{"uid", entry.id}, {"name", entry.name}, {"rank", rank}, {"coinsEarn", std::int64_t(entry.won * unit)},
            {"isWinning", prize > 0}, {"currentWinningPrize", prize},
            {"winGoldPrize", std::int64_t(m_Gold ? double(prize) * GoldenExtra : 0)}, {"loyaltyLevel", int(i % 4)},
            {"networkLogins", entry.networks}});
    }
    return ranking;
}

Table Tournament::Tell(const Account& player)
{
    const Entry& entry = EntryOf(player);
    double unit = entry.unit, prize = m_Settings.prize * unit;
    List zones, ranking = Ranking(unit);
    for (const auto& zone : m_Settings.zones)
        zones.push_back(Table{{"fromRank", int(zone[0])}, {"toRank", int(zone[1])}, {"winningPrize", std::int64_t(prize * zone[2])},
            {"winGoldPrize", std::int64_t(m_Gold ? prize * zone[2] * GoldenExtra : 0)}});
    Value winners(ranking);
    Table told{{"tourId", m_Id}, {"name", Name(player)}, {"gameIDs", Value::ArrayOf(m_Games)}, {"prizes", std::move(zones)},
        {"normalPrize", std::int64_t(prize)}, {"goldPrize", std::int64_t(m_Gold ? prize * GoldenExtra : 0)},
        {"duration", int(std::max(0.0, Running() ? m_End - m_Now : m_Settings.runs))}, {"total_duration", int(m_Settings.runs)},
        {"userCount", int(ranking.size())}, {"user_list", std::move(ranking)}, {"winners", winners}, {"isGold", m_Gold}, {"fromLevel", 1},
        {"toLevel", m_Economy.highestLevel}, {"is_opt_in", m_Gold}, {"opt_in_price_coins", int(PriceInCoins(unit))},
        {"opt_in_price_dinero", PriceInChips()}, {"alreadyJoined", entry.joined || !m_Gold},
        {"start_second", std::int64_t(std::max(0.0, m_Start - m_Now))}, {"isRunning", Running()}, {"eligible", true}};
    return told.With(TellThreshold(player));
}

Value Tournament::Name(const Account& player) const { return InLanguageOf(player, m_Settings.names[m_Name]); }

Table Tournament::TellNext(const Account& player)
{
    const double next = m_End + m_Settings.pause + m_Settings.soon;
    return TellShortly(player).With({{"name", InLanguageOf(player, m_Settings.names[(m_Name + 1) % m_Settings.names.size()])},
        {"prize", Tell(player)["normalPrize"].Number()}, // whether it will be golden is decided later
        {"isRunning", false}, {"duration", int(m_Settings.runs)}, {"userCount", 0},
        {"start_second", std::int64_t(std::max(0.0, next - m_Now))}, {"startTimestamp", std::int64_t(next * 1000)}});
}

Table Tournament::TellShortly(const Account& player)
{
    Table all = Tell(player),
          row{{"prize", all["normalPrize"].Number() + all["goldPrize"].Number()}, {"startTimestamp", std::int64_t(m_Start * 1000)}};
    for (const char* key :
        {"gameIDs", "isRunning", "duration", "total_duration", "userCount", "name", "fromLevel", "toLevel", "start_second"})
        row.Set(key, all[key]);
    return row;
}

Table Tournament::Join(Account& player)
{
    Entry& entry = EntryOf(player);
    const double coins = PriceInCoins(entry.unit), chips = PriceInChips();
    auto refused = [](const char* why) { return Table{{"result", false}, {"message", why}}; };
    if (m_Stage == Stage::Over) return refused("tournament_over");
    if (!entry.joined && player.Coins() < coins) return refused("tournament_too_dear");
    if (!entry.joined && player.Chips() < chips) return refused("tournament_few_chips");
    if (!std::exchange(entry.joined, true)) {
        player.AddCoins(-coins);
        player.AddChips(-chips);
    }
    return Tell(player).With({{"result", true}, {"balance", player.Coins()}, {"hard_currency", player.Chips()}});
}

void Tournament::GiveBack(Account& player)
{
    Entry& entry = EntryOf(player);
    if (!std::exchange(entry.joined, false)) return;
    player.AddCoins(PriceInCoins(entry.unit));
    player.AddChips(PriceInChips());
}

}
