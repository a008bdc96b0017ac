#include "backend/BonusEvents.h"
#include "backend/LevelEvents.h"
#include "backend/SocialImpl.h"
#include "core/QA.h"
#include "core/events/Balances.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include <algorithm>

// Hourly and daily bonuses, wheels, levels and bet steps.

using namespace events;
using replies::Tell;

namespace {

void TakeCoins(Reply& reply) { Storage::Instance().Coins = reply.Number("update.score.coins"); }

void RenewWheel(Reply& reply)
{
    if (!reply.data["start_purchase_time"]) return;
    if (auto wheel = SocialImpl::Instance().FirstContent(SocialImpl::Content::wheel))
        wheel->OnSpinSuccess(reply.data["product_id"].Text(), reply.Number("start_purchase_time"));
}

void LogWheelError(Reply& reply) { QA::Log("onAPISpinWheel error msg: " + reply.data["msg"].Text()); }

void TakeDailyBonus(Reply& reply)
{
    reply.table.Set("balance_before", Storage::Instance().Coins.Get());
    WriteLoginData("collected_daily_bonus", 1);
    reply.table.Set("daily_bonus", reply.Need("daily_bonus").Text());
    reply.table.Set("level", SocialImpl::Instance().GetUserVO().Level.Get());
    reply.table.Set("loyalty_coins", reply.data["loyalty_bonus"]);
}

void TakeLevel(Reply& reply)
{
    const Storage& storage = Storage::Instance();
    int level = int(reply.Integer("level"));
    reply.table.Set("bonuses", reply.Need("bonuses"));
    reply.table.Set("level", level);
    reply.table.Set("machine_id", SocialImpl::Instance().MachineID);
    for (const char* key : {"levelMultiplier", "levelMultiplierPuzzle", "chipsLevelMultiplier", "bonuses", "default_bet"})
        WriteLoginData(key, reply.Need(key));
    for (const char* key : {"all_xps", "this_level_xp", "next_level_xp"}) WriteLoginData(std::string("score.") + key, reply.Need(key));
    storage.Experience = reply.Number("xp");
    storage.Level = level;
}

// -1: the highest bet isn't a new one.
void TakeHighestBet(Reply& reply)
{
    auto steps = Storage::Instance().BetStepValues();
    bool known = std::find(steps.begin(), steps.end(), reply.Number("user_max_bet")) != steps.end();
    WriteLoginData("new_max_bet", known ? Value(-1.f) : reply.Need("user_max_bet"));
}

void TakeLoyaltyAndRewards(Reply& reply)
{
    const Storage& storage = Storage::Instance();
    float points = storage.LoyaltyPoints;
    replies::Loyalty(reply);
    reply.table.Set("loyalty_point_bonus", storage.LoyaltyPoints - points);
    double coins = storage.Coins;
    replies::Rewards(reply);
    reply.table.Set("coins", storage.Coins - coins);
}

}

Request& SocialImpl::CallCollectHourly()
{
    QA::Log("collect hourly");
    return Query("collect_bonus", {}, Once{})
        .Ok(replies::BonusUpdate, replies::Rewards, Tell<SocialHourlyCollectEvent, ServerUserUpdateEvent>)
        .Always(replies::MissionProgress);
}

Request& SocialImpl::SpinWheel(const char* action)
{
    return Query(action, {}, Once{}).Ok(replies::BonusUpdate, TakeCoins, RenewWheel, Tell<SocialWheelResponseEvent>).Refused(LogWheelError);
}

Request& SocialImpl::CallWheelSpin()
{
    QA::Log("Get spin wheel reward");
    return SpinWheel("collect_bonus");
}

Request& SocialImpl::CallPurchasedWheelSpin()
{
    QA::Log("get purchased wheel reward");
    return SpinWheel("collect_purchased_wheel");
}

Request& SocialImpl::CallCollectDaily()
{
    QA::Log("collect daily");
    return Query("update_user_bonus", DefaultPost({{"bonus_type", "daily_bonus"}}), Once{})
        .Ok(TakeDailyBonus, replies::ServerTime, replies::DoubleXp, replies::Rewards, Tell<ServerUserUpdateEvent, SocialDailyResponseEvent>)
        .Always(replies::MissionProgress);
}

Request& SocialImpl::CallCollectDaily25() { return Query("collect_daily_bonus_twenty_five", {}, Once{}); }

Request& SocialImpl::CallLevelUp()
{
    if (auto running = m_LevelUp.lock(); running && !running->m_Over && !running->m_Broken) return *running;
    QA::Log("Calling Level Up");
    Events::Instance().Raise(ServerLevelRequestEvent());
    Table body{{".", DefaultPost()["seed"]}, {"bonus_type", "level_up"}, {"debug", Table()}, {"level", m_User.Level + 1}, {"game_id", 1},
        {"machineId", MachineID}, {"current_bet", CurrentBet}};
    Request& request =
        Query("update_user_bonus", body, Once{"level " + body["level"].Text()})
            .Ok(TakeLevel, replies::BetSteps, TakeHighestBet, replies::DoubleXp, replies::ServerTime, TakeLoyaltyAndRewards,
                Tell<SocialLevelUpEvent, ServerLevelUpUpdateEvent, SocialMachineBetStepsUpdate>)
            .Always(replies::MissionProgress);
    m_LevelUp = m_Requests.back();
    return request;
}

Request& SocialImpl::CallGetMachineBetSteps(int lastest_bet)
{
    Events::Instance().Raise(ServerLevelRequestEvent());
    Table body{{"machineId", MachineID}, {"current_bet", CurrentBet}};
    return callAPI("cmd.php", {{"action", "get_machine_settings"}}, {{"json", WriteJson(body)}, {"current_bet", lastest_bet}})
        .Always([](Reply&) {
        WriteLoginData("default_bet", 1);
    }).Ok(replies::ServerTime, replies::BetSteps, [](Reply& reply) {
        if (reply.data["bet_steps"].Size() == 0) return;
        WriteLoginData("default_bet", reply.Need("default_bet"));
        Tell<SocialMachineBetStepsUpdate>(reply);
    });
}
