#pragma once
#include "engine/App.h"
#include <string>

// What the link or the push that started the program carried. The links feature fills it in.
struct DeepLinkManager {
    static DeepLinkManager& Instance() { return Service<DeepLinkManager>(); }

    std::string Bonus_id, Referrer, Email_code;
    std::string LobbyDestination; // the lobby's tab
    void ClearBonusID() { Bonus_id.clear(); }
};
