#pragma once
#include "core/Events.h"
#include <string>

namespace events {

// The player can't pay for something.
struct UILowBalanceSpinEvent : GameEvent {
    UILowBalanceSpinEvent() = default; // he only wants the shop
    UILowBalanceSpinEvent(std::string type, std::string action, int gameID)
        : m_Type(std::move(type)), m_Action(std::move(action)), m_GameId(gameID)
    {}

    std::string m_Type;   // "coin" or "chip"
    std::string m_Action; // what he wanted: "extra_ball"
    int m_GameId = 0;     // 0: outside the games
};

}
