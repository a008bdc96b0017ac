#pragma once
#include "core/Events.h"

namespace events {

struct AssetBundleLoadProgressEvent : TableEvent {
    using TableEvent::TableEvent;
}; // progress, name

}
