#include "Economy.h"
#include "engine/App.h"
#include "practice/rooms/PlayedRoom.h"
#include <cstdio>

using namespace practice;

// Blackout for players of different skill, against a house that follows them.
int TellRaces()
{
    constexpr int People = 12, First = 15, Races = 90;
    const std::pair<const char*, BlackoutRules::Skill> players[] = {
        {"attentive", {0.9, 1.8, 0.98}}, {"usual", {1, 2.4, 0.95}}, {"calm", {1.3, 3.2, 0.88}}, {"beginner", {1.5, 4, 0.75}}};
    World world(ProjectData, "", 1);
    PlayedRace race(world);
    const auto& levels = race.Rules().levels;
    std::printf("Percent of the price that comes back in the first %d races, and then:\n%-12s", First, "");
    for (const auto& level : levels) std::printf("    %d seats", level.seats);
    std::puts("");
    for (const auto& [name, skill] : players) {
        std::printf("%-12s", name);
        for (int level = 0; level < int(levels.size()); ++level) {
            double first = 0, later = 0;
            for (int person = 0; person < People; ++person) {
                auto player = world.accounts.Find(world.accounts.Create().Id());
                for (int i = 0; i < Races; ++i) (i < First ? first : later) += race.Play(player, skill, level);
            }
            std::printf("   %3.0f %3.0f", 100 * first / People / First, 100 * later / People / (Races - First));
            std::fflush(stdout);
        }
        std::puts("");
    }
    return 0;
}
