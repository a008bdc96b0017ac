#pragma once
#include "core/Events.h"
#include <string>

namespace events {

struct UIPopupCloseEvent : GameEvent {
    explicit UIPopupCloseEvent(std::string popup) : name(std::move(popup)) {}
    std::string name;
};
struct UIPopupOpenEvent : GameEvent {
    explicit UIPopupOpenEvent(std::string popup) : name(std::move(popup)) {}
    std::string name;
};

}
