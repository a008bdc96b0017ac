#include "practice/Backend.h"
#include "practice/MissionRace.h"
#include "practice/Missions.h"

namespace practice {

namespace {

constexpr int ReplacementsADay = 3;

Table Told(const Missions& missions, const Value& rewards = {})
{
    Table reply{{"mission", missions.State()}};
    if (rewards) reply.Set("reward_items", rewards);
    return reply;
}

Table Tell(Call& call) { return Told(Missions(call.world, *call.player)); }

Table Collect(Call& call)
{
    Missions missions(call.world, *call.player);
    auto rewards = missions.Collect(call["task_id"].Integer());
    return rewards ? Told(missions, *rewards) : Refused("not done");
}

Table CollectWeek(Call& call)
{
    Missions missions(call.world, *call.player);
    auto rewards = missions.CollectWeek();
    return rewards ? Told(missions, *rewards) : Refused("not reached");
}

Table Replace(Call& call)
{
    if (call.world.Privilege(*call.player, "is_mission_refresh").TextView() != "yes") return Refused("no privilege");
    Value today = Inside(call.player->hidden, "today");
    int used = today["mission_replacements"].Int();
    Missions missions(call.world, *call.player);
    if (used >= ReplacementsADay || !missions.Replace(call["task_id"].Integer())) return Refused("not today");
    today.Set("mission_replacements", used + 1);
    return Told(missions);
}

Table TellRace(Call& call) { return MissionRace(call.world, *call.player).Tell(); }

Table CollectRace(Call& call)
{
    MissionRace race(call.world, *call.player);
    auto rewards = race.Collect(call["id"].Int());
    return rewards ? Told(Missions(call.world, *call.player), *rewards).With(race.Tell()) : Refused("no such race");
}

}

void AddMissions(Backend& backend)
{
    for (const char* race : {"mission/get_tournament_list", "mission/get_tournament_reward"}) backend.ForPlayers(race, TellRace);
    backend.ForPlayers("mission/collect_tournament_reward", CollectRace);
    backend.ForPlayers("mission/get_mission_task_info", Tell);
    backend.ForPlayers("mission/task_score", Tell);
    backend.ForPlayers("mission/collect_task_bonus", Collect);
    backend.ForPlayers("mission/collect_score_bonus", CollectWeek);
    backend.ForPlayers("mission/refresh", Replace);
}

}
