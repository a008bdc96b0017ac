#pragma once
#include "core/Events.h"
#include <string>

namespace events {

struct AssetBundleLoadProgressEvent : GameEvent {
    AssetBundleLoadProgressEvent(std::string file, float part) : name(std::move(file)), progress(part) {}
    std::string name; // of the bundle or file
    float progress;   // from 0 to 1
};

}
