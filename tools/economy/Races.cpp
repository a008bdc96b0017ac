#include "Economy.h"
#include "engine/App.h"
#include "practice/rooms/BlackoutRace.h"
#include "practice/rooms/LiveBingo.h"
#include <cstdio>

using namespace practice;

// Blackout for players of different skill, against a house that follows them.
namespace {

struct Nobody final : wire::ServerGames {
    std::optional<wire::Refused> Login(const std::string&, wire::User&, const Value&, Value&) override { return {}; }
    void Request(wire::User&, wire::Room*, const std::string&, const Value&) override {}
    void Gone(wire::User&) override {}
};

// A room in which the server also plays for the player.
class MeasuredRace : public BlackoutRace {
public:
    using BlackoutRace::BlackoutRace;

    // Answers the prize, in prices of a place.
    double Race(const std::shared_ptr<Account>& player, const BlackoutRules::Skill& skill, int level)
    {
        m_Racers.clear();
        m_Level = level;
        Racer& racer = m_Racers.emplace_back();
        racer.name = std::to_string(player->Id());
        racer.player = player;
        racer.skill = skill;
        racer.hasPaid = true;
        racer.price = 1000;
        while (int(m_Racers.size()) < Level().seats) m_Racers.push_back({.name = "house " + std::to_string(m_Racers.size())});
        Match();
        while (m_Phase != Phase::Free) Pass(m_Now += 0.1, 0.1);
        return player->hidden["blackout"][0]["award"].Number() / 1000;
    }

private:
    using SharedRoom::Pass;
    double m_Now = 1;
};

}

int TellRaces()
{
    constexpr int People = 12, First = 15, Races = 90;
    const std::pair<const char*, BlackoutRules::Skill> players[] = {
        {"attentive", {0.9, 1.8, 0.98}}, {"usual", {1, 2.4, 0.95}}, {"calm", {1.3, 3.2, 0.88}}, {"beginner", {1.5, 4, 0.75}}};
    World world(ProjectData, "", 1);
    auto rules = ReadRoom<BlackoutRules>(world, "blackout");
    Nobody games;
    wire::Server server(games);
    MeasuredRace race({world, server}, rules, "Measured", "Race");
    std::printf("Percent of the price that comes back in the first %d races, and then:\n%-12s", First, "");
    for (const auto& level : rules.levels) std::printf("    %d seats", level.seats);
    std::puts("");
    for (const auto& [name, skill] : players) {
        std::printf("%-12s", name);
        for (int level = 0; level < int(rules.levels.size()); ++level) {
            double first = 0, later = 0;
            for (int person = 0; person < People; ++person) {
                auto player = world.accounts.Find(world.accounts.Create().Id());
                for (int i = 0; i < Races; ++i) (i < First ? first : later) += race.Race(player, skill, level);
            }
            std::printf("   %3.0f %3.0f", 100 * first / People / First, 100 * later / People / (Races - First));
            std::fflush(stdout);
        }
        std::puts("");
    }
    return 0;
}
