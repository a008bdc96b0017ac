#pragma once
#include "engine/App.h"
#include "engine/Folder.h"
#include <string>
#include <string_view>

// What the player's last link carried, such as quillmar://open?bonus_id=spring&lobby=slot. The backend hears of it at the sign-in.
struct DeepLinkManager {
    static DeepLinkManager& Instance() { return Service<DeepLinkManager>(); }
    void Open(std::string_view link);

    // The game is open already: the running one finds the link in the player's folder. False: it can't be written there.
    static bool HandOver(const Folder& player, std::string_view link);
    bool TakeOver(const Folder& player); // false: nothing was handed over

    std::string Bonus_id;         // a present
    std::string Referrer;         // the player to whom the link belongs
    std::string Email_code;       // proves the player's address
    std::string LobbyDestination; // the lobby's tab
    void ClearBonusID() { Bonus_id.clear(); }
};
