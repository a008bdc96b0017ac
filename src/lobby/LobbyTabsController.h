#pragma once
#include "core/StoredValue.h"
#include "engine/Toggle.h"
#include "lobby/eLobbyType.h"
#include "models/LobbyEvents.h"
#include <vector>

inline const StoredValue<std::string> LastLobbyType{"last_lobby", "favourite"}; // the tab that was open last

// The row of tabs: begins with the one that a link names, else with the last one.
class LobbyTabsController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void onTabClicked(int lobbyIndex); // an eLobbyType
    void Start() override;
    std::vector<Ref<Toggle>> m_Tabs; // by eLobbyType

private:
    static eLobbyType First();
    void OnSwitch(const events::UISwitchLobby& event);
    int m_Shown = -1;
};
