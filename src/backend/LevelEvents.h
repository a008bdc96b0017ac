#pragma once
#include "core/Events.h"

// Levels, and what they bring.
namespace events {

// Keys: bonuses, level, machine_id, level_before, level_after, loyalty_point_bonus, coins
struct SocialLevelUpEvent : TableEvent {
    using TableEvent::TableEvent;
};

// Keys: bonuses, level, machine_id, level_before, level_after, loyalty_point_bonus, coins
struct SocialMachineBetStepsUpdate : TableEvent {
    using TableEvent::TableEvent;
};

// Keys: level_before, level_after, msg, store_id, product_id, balance, balance_before, current_buy, loyalty, chips, chips_before, pigCoins,
// pigBankBefore, loyaltyBefore, bonuses, level, machine_id, loyalty_point_bonus, coins, bonus, type
struct SocialUserLoyaltyLevelUpEvent : TableEvent {
    using TableEvent::TableEvent;
};

// Keys: bonuses, level, machine_id, level_before, level_after, loyalty_point_bonus, coins
struct ServerLevelUpUpdateEvent : TableEvent {
    using TableEvent::TableEvent;
};
struct ServerLevelRequestEvent : GameEvent {};

}
