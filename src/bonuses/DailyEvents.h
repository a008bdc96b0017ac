#pragma once
#include "core/Events.h"

namespace events {

struct UICollectDailyCalled : GameEvent {};

}
