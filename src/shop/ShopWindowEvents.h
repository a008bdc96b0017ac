#pragma once
#include "core/Events.h"

namespace events {

struct ShopStateEvent : GameEvent {};
struct UIShopClose : GameEvent {};

}
