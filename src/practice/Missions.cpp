#include "practice/Missions.h"
#include "practice/Rewards.h"
#include <algorithm>
#include <cmath>

namespace practice {

namespace {

constexpr double FirstMonday = 4 * SecondsPerDay; // since 1970, which began on a Thursday
constexpr double EasyWeek = 0.75;                 // of the points that the weekly prize takes

// The bar under a poker table shows the missions for slots, so poker counts as a slot.
int MissionKind(int kind) { return kind == Machine::Poker ? Machine::Slots : kind; }

double Scaled(const Value& task, const char* key, double multiplier)
{
    return task["counts"].TextView() == "coins" ? std::round(task[key].Number() * multiplier) : task[key].Number();
}

}

double WeekEnd(double now) { return FirstMonday + SecondsPerWeek * (std::floor((now - FirstMonday) / SecondsPerWeek) + 1); }

Missions::Missions(World& world, Account& player) : m_World(world), m_Player(player), m_State(Inside(player.login, "mission"))
{
    if (m_State["end_time"].Number() <= world.now) BeginWeek();
    if (world.Privilege(player, "mission_score_easy").TextView() != "yes" || player.hidden["easy_week"] == m_State["end_time"]) return;
    player.hidden.Set("easy_week", m_State["end_time"]);
    m_State.Set("score_target", int(std::round(m_State["score_target"].Number() * EasyWeek)));
}

void Missions::BeginWeek()
{
    const Value& all = m_World.missions;
    m_State.Set("unlock_level", all["unlock_level"]);
    m_State.Set("end_time", WeekEnd(m_World.now));
    m_State.Set("score", 0);
    m_State.Set("score_target", all["week_target"]);
    m_State.Set("score_reward_items", ForLevel(all["week_reward"], m_World.economy.Multiplier(m_Player.Level())));
    m_State.Set("task_list", List());
    while (m_State["task_list"].Size() < std::size_t(all["tasks_at_once"].Int())) m_State["task_list"].AsList()->push_back(Make());
}

// Chooses a mission that can be done at the machines of this house, and that the player doesn't have. Kinds of machines without a
// mission are preferred.
Value Missions::Make()
{
    Value all = m_World.missions["tasks"], now = m_State["task_list"];
    List fit, ofNewKind;
    for (std::size_t i = 0; i < all.Size(); ++i) {
        Value task = all[i];
        const int kind = task["type"].Int(); // 0: not at a machine
        const bool can =
            kind == 0 || std::ranges::any_of(m_World.machines, [&](const auto& machine) { return machine.second.kind == kind; });
        bool has = false, hasKind = kind == 0;
        for (std::size_t k = 0; k < now.Size(); ++k) {
            has = has || now[k]["text"] == task["text"];
            hasKind = hasKind || now[k]["type"].Int() == kind;
        }
        if (can && !has) fit.push_back(task);
        if (can && !hasKind) ofNewKind.push_back(task);
    }
    Value task = fit.empty() ? all[0].Copy() : m_World.random.Pick(ofNewKind.empty() ? fit : ofNewKind).Copy();
    double multiplier = m_World.economy.Multiplier(m_Player.Level());
    auto bets = m_World.economy.Bets(m_Player.Level());
    m_Player.hidden.Set("last_mission", m_Player.hidden["last_mission"].Integer() + 1);
    task.Set("id", m_Player.hidden["last_mission"]);
    task.Set("value", 0);
    task.Set("target", Scaled(task, "target", multiplier));
    task.Set("limit_bet", task["type"].Int() ? bets[bets.size() / 3] : 0);
    task.Set("reward_items", ForLevel(task["reward_items"], multiplier));
    return task;
}

Value Missions::Find(std::int64_t id) const
{
    const Value& tasks = m_State["task_list"];
    for (std::size_t i = 0; i < tasks.Size(); ++i)
        if (tasks[i]["id"].Integer() == id) return tasks[i];
    return {};
}

std::optional<RoundRewards::Mission> Missions::Count(const Amounts& amounts, int kind, double bet)
{
    std::optional<RoundRewards::Mission> told;
    const Value& tasks = m_State["task_list"];
    for (std::size_t i = 0; Open() && i < tasks.Size(); ++i) {
        Value task = tasks[i];
        const double value = task["value"].Number(), target = task["target"].Number();
        auto amount = amounts.find(task["counts"].TextView());
        if (amount == amounts.end() || amount->second <= 0 || task["type"].Int() != MissionKind(kind) || bet < task["limit_bet"].Number() ||
            value >= target)
            continue;
        task.Set("value", std::int64_t(std::min(value + amount->second, target)));
        if (!told || (task["value"].Number() >= target && told->value < told->target))
            told = {task["id"].Integer(), task["value"].Integer(), task["target"].Integer()};
    }
    return told;
}

std::optional<Value> Missions::Collect(std::int64_t id)
{
    Value task = Find(id);
    if (!task || task["value"].Number() < task["target"].Number()) return {};
    m_State.Set("score", m_State["score"].Int() + task["score"].Int());
    Value rewards = Give(m_World, m_Player, task["reward_items"]);
    Replace(id);
    m_World.clubs.Share(m_Player, ClubMessage::FinishedDailyMission);
    return rewards;
}

bool Missions::Replace(std::int64_t id)
{
    List& tasks = *m_State["task_list"].AsList();
    auto old = std::ranges::find_if(tasks, [&](const Value& task) { return task["id"].Integer() == id; });
    if (old == tasks.end()) return false;
    old->Set("type", 0); // so that the new one may be for the same kind of machine
    *old = Make();
    return true;
}

std::optional<Value> Missions::CollectWeek()
{
    double target = m_State["score_target"].Number();
    if (m_State["score"].Number() < target) return {};
    m_State.Set("score_target", target * 2);
    return Give(m_World, m_Player, m_State["score_reward_items"]);
}

}
