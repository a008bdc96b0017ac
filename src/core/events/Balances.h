#pragma once
#include "core/Events.h"
#include <optional>
#include <string>

// The player's coins and chips have changed: labels follow.
namespace events {

struct ServerUserUpdateEvent : GameEvent {
    bool usefake = false; // the daily wheel shows its own result: labels of chips ignore it

    // Set when a member of the club has changed, with what is new about him.
    std::string userID;
    std::optional<std::int64_t> donation, league_points;
    std::optional<int> today_donation;
};
struct CommonUpdateChips : GameEvent {};
struct CommonUpdateCoins : GameEvent {};

struct UIPurchaseCoinsCollect : GameEvent {};
struct SocialBonusLinkCollectedEvent : GameEvent {
    explicit SocialBonusLinkCollectedEvent(bool isPaid) : paid(isPaid) {}
    bool paid; // false: the backend has refused it
};
struct CoinsOnDailyAnimationFinished : GameEvent {};

struct SocialUserInfoBonusCollectedEvent : GameEvent {
    explicit SocialUserInfoBonusCollectedEvent(std::string kind) : type(std::move(kind)) {}
    std::string type; // what the player has proven: "email" or "phone"
};

struct ClubAnswer : GameEvent { // the base of answers of the clubs' server to what a player has asked for
    bool result = false;
    std::string message; // the key of a text that says why not
};
struct ServerDonationEvent : ClubAnswer {};
struct ServerCreateClubEvent : ClubAnswer {};

}
