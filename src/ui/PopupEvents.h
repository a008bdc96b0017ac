#pragma once
#include "core/Events.h"

namespace events {

struct UIPopupCloseEvent : TableEvent {
    using TableEvent::TableEvent;
}; // name
struct UIPopupOpenEvent : TableEvent {
    using TableEvent::TableEvent;
}; // name

}
