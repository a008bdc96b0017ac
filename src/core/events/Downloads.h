#pragma once
#include "core/Events.h"

namespace events {

// Keys: progress, name
struct AssetBundleLoadProgressEvent : TableEvent {
    using TableEvent::TableEvent;
};

}
