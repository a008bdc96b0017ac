#pragma once
#include "core/Events.h"

// Levels, and what they bring.
namespace events {

struct SocialLevelUpEvent : GameEvent {
    SocialLevelUpEvent(int newLevel, double prize) : level(newLevel), coins(prize) {}

    int level;
    double coins; // what it has brought
};
struct ServerLevelUpUpdateEvent : GameEvent { // the same, for what shows the level
    ServerLevelUpUpdateEvent(int newLevel, float loyaltyPoints) : level(newLevel), loyalty_point_bonus(loyaltyPoints) {}

    int level;
    float loyalty_point_bonus;
};
struct SocialMachineBetStepsUpdate : GameEvent {};
struct SocialUserLoyaltyLevelUpEvent : GameEvent {
    SocialUserLoyaltyLevelUpEvent(int before, int after) : level_before(before), level_after(after) {}

    int level_before, level_after;
};
struct ServerLevelRequestEvent : GameEvent {};

}
