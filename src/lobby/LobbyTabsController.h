#pragma once
#include "core/StoredValue.h"
#include "engine/Toggle.h"
#include "lobby/eLobbyType.h"
#include "models/LobbyEvents.h"
#include <vector>

inline const StoredValue<std::string> LastLobbyType{"last_lobby", "favourite"}; // the tab that was open last

// The tabs of the lobby. The first one to open is named by a link, or was open last time.
class LobbyTabsController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void onTabClicked(int lobbyIndex); // an eLobbyType
    void Start() override;
    std::vector<Ref<Toggle>> m_Tabs; // in the order of eLobbyType

private:
    static eLobbyType First();
    void OnSwitch(const events::UISwitchLobby& event);
    int m_Shown = -1;
};
