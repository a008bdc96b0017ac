#pragma once
#include "core/Events.h"
#include <string>

// How far a purchase has come.
namespace events {

struct SetProductStartPurchaseTime : GameEvent {
    SetProductStartPurchaseTime(std::string id_, double newtime_) : id(std::move(id_)), newtime(newtime_) {}

    std::string id;     // product id
    double newtime = 0; // time at which its purchase started
};
struct SetpProductPurchasedState : GameEvent {};

}
