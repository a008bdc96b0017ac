#pragma once
#include "core/Events.h"
#include <string>

namespace events {

// type, action, game_id, result, name
struct UILowBalanceSpinEvent : TableEvent {
    UILowBalanceSpinEvent() = default;
    explicit UILowBalanceSpinEvent(Value table);

    std::string m_Type;   // from the table's "type" when present
    std::string m_Action; // from "action" when present
    int m_GameId = 0;     // from "game_id" (parsed as an integer) when present
};

}
