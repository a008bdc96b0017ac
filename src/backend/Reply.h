#pragma once
#include "core/Events.h"
#include "engine/Fields.h"
#include <cstdint>
#include <functional>
#include <string_view>
#include <vector>

// A backend reply on its way through its steps.
struct Reply {
    Value data; // a table, empty for an empty answer

    bool Ok() const { return data["status"].TextView() == "ok"; }
    bool SessionIsOver() const { return data["msg"].TextView() == "no session"; } // the account is open on another device
    // A value that must be there. Without it this throws MissingData: the reply's handling ends, and it counts as failed.
    const Value& Need(std::string_view path) const;
    double Number(std::string_view path) const;
    std::int64_t Integer(std::string_view path) const;
};
using ReplyStep = std::function<void(Reply&)>;

// What many replies bring. A call lists the steps of its own reply in their order: listeners can tell.
namespace replies {
void ServerTime(Reply& reply);         // "time"
void Balance(Reply& reply);            // "coins" is the balance now
void BalanceNow(Reply& reply);         // "balance", if any: an answer given again tells what the player has by now. For every call
void BonusUpdate(Reply& reply);        // hourly bonus and wheels. The balance stays
void DoubleXp(Reply& reply);           // "double_xp_expired_time", if any
void Loyalty(Reply& reply);            // level, points and limits; tells of a higher level
void Rewards(Reply& reply);            // applies "reward_items"
void RewardsWithEffects(Reply& reply); // the same, and coins and chips burst
void MissionProgress(Reply& reply);    // "mission_task_id" and "mission_value", if both are there

ReplyStep Keep(std::string_view key, std::string_view path = {});                // puts this value, as it came, into the login data
template<class... E> void Tell(Reply&) { (Events::Instance().Raise(E()), ...); } // events that only say that it has happened
}
