#pragma once
#include "core/Events.h"

// The player's coins and chips have changed: labels follow.
namespace events {

// isMultiplayer, balance, balance_before, daily_bonus, level, loyalty_coins, bonus, type, level_before, level_after, donation,
// today_donation,
// league_points, userID, isVideoBingo
struct ServerUserUpdateEvent : TableEvent {
    using TableEvent::TableEvent;

    // true for a balance update made locally by the daily wheel from its own result; the chip balance label ignores such updates
    bool usefake = false;
};
struct CommonUpdateChips : GameEvent {};
struct CommonUpdateCoins : GameEvent {};
struct UIPurchaseCoinsCollect : TableEvent {
    using TableEvent::TableEvent;
}; // balance, balance_before
struct SocialBonusLinkCollectedEvent : TableEvent {
    using TableEvent::TableEvent;
}; // status
struct CoinsOnDailyAnimationFinished : GameEvent {};
// balance_before, balance, bonus, type, level_before, level_after
struct SocialUserInfoBonusCollectedEvent : TableEvent {
    using TableEvent::TableEvent;
};
struct ServerDonationEvent : TableEvent {
    using TableEvent::TableEvent;
}; // result, message
struct ServerCreateClubEvent : TableEvent {
    using TableEvent::TableEvent;
}; // message, result

}
