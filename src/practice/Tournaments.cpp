#include "practice/Tournaments.h"
#include "engine/Date.h"
#include "practice/Missions.h"
#include <algorithm>
#include <stdexcept>

namespace practice {

namespace {
constexpr std::size_t LongestHistory = 30;
}

Tournaments::Tournaments(World& world) : m_World(world)
{
    if (!ReadRecord(ReadData(world.files, "practice/tournaments.json"), m_Settings))
        throw std::runtime_error("practice/tournaments.json makes no sense");
    m_Settings.people = ReadData(world.files, "practice/crowd.json")["people"];
    std::map<int, std::vector<int>> games;
    for (const auto& [id, machine] : world.machines) games[machine.kind].push_back(id);
    for (auto& [kind, ids] : games) m_All.emplace_back(m_Settings, world.economy, ids, world.background.Next());
}

void Tournaments::Pass(const Tell& tell)
{
    for (Tournament& tournament : m_All) {
        std::string_view news = tournament.Pass(m_World.now);
        if (news == "trm.end") End(tournament, tell);
        else if (!news.empty()) tell(tournament.Games(), news, [&](Account& player) { return tournament.Tell(player); });
    }
    m_World.goldEnd = 0;
    for (const Tournament& each : m_All) {
        if (!each.IsGolden() || (m_World.goldEnd && m_World.goldEnd < each.End())) continue;
        m_World.goldStart = each.Start();
        m_World.goldEnd = each.End();
    }
}

// Prizes wait in the player's account until he collects them.
void Tournaments::End(Tournament& tournament, const Tell& tell)
{
    std::map<std::int64_t, std::int64_t> claims;
    std::map<std::int64_t, RoundRewards::Mission> missions;
    for (std::int64_t id : tournament.Players()) {
        auto player = m_World.accounts.Find(id);
        int rank = player ? tournament.RankOf(*player) : 0;
        if (!rank) continue;
        if (auto mission = Missions(m_World, *player).Count({{"tournaments", 1}})) missions[id] = *mission;
        double prize = tournament.PrizeOf(*player);
        if (prize > 0) claims[id] = player->AddClaim(prize, tournament.Games().front(), Account::Claim::Tournament);
        if (!player->hidden["tournaments"]) player->hidden.Set("tournaments", List());
        List& history = *player->hidden["tournaments"].AsList();
        history.insert(history.begin(),
            Table{{"name", tournament.Name(*player)}, {"rank", rank}, {"game_id", Value::ArrayOf(tournament.Games())}, {"prize", prize},
                {"startTime", FormatDate(tournament.Start(), "MM/dd/yyyy HH:mm:ss")}, {"is_credit", prize > 0 ? "N" : "Y"},
                {"round_pending_id", std::to_string(claims[id])}});
        if (history.size() > LongestHistory) history.pop_back();
        m_World.accounts.Changed(id);
    }
    tell(tournament.Games(), "trm.end", [&](Account& player) {
        Table told = tournament.Tell(player).With({{"pending_round_id", int(claims[player.Id()])}});
        auto mission = missions.find(player.Id());
        return mission == missions.end() ? told : told.With({{"mission_id", mission->second.id}, {"mission_value", mission->second.value}});
    });
    tournament.Renew();
}

void Tournaments::Close()
{
    for (Tournament& tournament : m_All)
        for (std::int64_t id : tournament.Players())
            if (auto player = m_World.accounts.Find(id)) {
                tournament.GiveBack(*player);
                m_World.accounts.Changed(id);
            }
}

Tournament* Tournaments::At(int game)
{
    auto found = std::ranges::find_if(m_All, [&](const Tournament& each) { return std::ranges::count(each.Games(), game) > 0; });
    return found == m_All.end() ? nullptr : &*found;
}

std::optional<Message> Tournaments::Answer(Account& player, std::string_view command, const Value& keys)
{
    if (command == "common.getTournamentArena") {
        List rows;
        for (Tournament& each : m_All) rows.push_back(each.TellShortly(player));
        for (Tournament& each : m_All) rows.push_back(each.TellNext(player));
        return Message{"getTournamentArena", Table{{"tournament_list", std::move(rows)}}};
    }
    if (command != "join_tournament" && command != "pre_join_tournament" && command != "tournament_user_level_up") return {};
    auto found = std::ranges::find(m_All, keys["tourId"].As<int>().value_or(0), &Tournament::Id);
    if (found == m_All.end()) return Message{std::string(command), Table{{"result", false}, {"message", "tournament_over"}}};
    return Message{std::string(command), command == "tournament_user_level_up" ? found->Tell(player) : found->Join(player)};
}

}
