#include "backend/DoubleXpVO.h"
#include "backend/LevelEvents.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/QA.h"
#include "core/events/Balances.h"
#include "engine/Json.h"
#include "engine/Log.h"

namespace replies {

namespace {

const Storage& Stored() { return Storage::Instance(); }

std::vector<RewardItem> Apply(const Value& data)
{
    if (!data.Has("reward_items")) Log("no reward_items!", LogLevel::Error);
    auto items = RewardItem::ParseItems(data["reward_items"]);
    for (const RewardItem& item : items) item.Apply();
    return items;
}

}

void ServerTime(Reply& reply) { Stored().ServerTime = reply.Number("time"); }

void Balance(Reply& reply) { Stored().Coins = reply.Number("coins"); }

void BalanceNow(Reply& reply)
{
    const Value& balance = reply.data["balance"];
    if (!balance.IsTable() || !HasLoginData()) return;
    Stored().Coins = balance["coins"].Number(Stored().Coins);
    Stored().Chips = balance["chips"].Number(Stored().Chips);
    Events::Instance().Raise(events::CommonUpdateCoins());
    Events::Instance().Raise(events::CommonUpdateChips());
}

void BonusUpdate(Reply& reply)
{
    double next = reply.Number("update.bonus.time_next_bonus"), value = reply.Number("reward.value"), time = reply.Number("time");
    std::int64_t count = reply.Integer("update.bonus.hourly_bonus_count");
    Stored().HourlyBonusTime = next;
    WriteLoginData("bonus.hourly_bonus_count", count);
    WriteLoginData("bonus.value", value);
    Stored().ServerTime = time;
}

void DoubleXp(Reply& reply)
{
    if (reply.data["double_xp_expired_time"]) DoubleXpVO::UpdateExpiredTime(reply.Integer("double_xp_expired_time"));
}

void Loyalty(Reply& reply)
{
    const Storage& storage = Stored();
    int before = storage.LoyaltyLevel, after = int(reply.Integer("loyalty_level"));
    float points = float(reply.Number("loyalty_point")), from = float(reply.Number("loyalty_this_level_begin")),
          to = float(reply.Number("loyalty_next_level_begin"));
    storage.LoyaltyLevel = after;
    storage.LoyaltyPoints = points;
    storage.LoyaltyThisLevel = from;
    storage.LoyaltyNextLevel = to;
    if (before < after) Events::Instance().Raise(events::SocialUserLoyaltyLevelUpEvent(before, after));
}

void Rewards(Reply& reply) { Apply(reply.data); }

void RewardsWithEffects(Reply& reply)
{
    for (const RewardItem& item : Apply(reply.data)) {
        using enum RewardItem::RewardType;
        if (item.Type == coins || item.Type == chips)
            EffectManager::Instance().Add(
                item.Type == coins ? "effect_popup_coins" : "effect_popup_chips", EffectManager::eEffectLayer::PopupEffect);
    }
}

void MissionProgress(Reply& reply)
{
    const Value &mission = reply.data["mission_task_id"], &value = reply.data["mission_value"];
    const auto& update = SocialImpl::Instance().UpdateMission;
    if (mission && value && update) update(Table{{"mission_id", mission.Integer()}, {"mission_value", value.Integer()}});
}

ReplyStep Keep(std::string_view key, std::string_view path)
{
    return [key = std::string(key), path = std::string(path.empty() ? key : path)](Reply& reply) { WriteLoginData(path, reply.Need(key)); };
}

}
