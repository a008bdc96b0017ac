#pragma once
#include "engine/App.h"
#include <string>
#include <string_view>

// What the link that started the program carried, such as quillmar://open?bonus_id=spring&lobby=slot.
struct DeepLinkManager {
    static DeepLinkManager& Instance() { return Service<DeepLinkManager>(); }
    void Open(std::string_view link);

    std::string Bonus_id;         // a present
    std::string Referrer;         // the player to whom the link belongs
    std::string Email_code;       // proves the player's address
    std::string LobbyDestination; // the lobby's tab
    void ClearBonusID() { Bonus_id.clear(); }
};
