#pragma once
#include "core/Events.h"

namespace events {

// Keys: name
struct UIPopupCloseEvent : TableEvent {
    using TableEvent::TableEvent;
};

// Keys: name
struct UIPopupOpenEvent : TableEvent {
    using TableEvent::TableEvent;
};

}
