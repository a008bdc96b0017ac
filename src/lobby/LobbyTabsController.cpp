#include "lobby/LobbyTabsController.h"
#include "backend/DeepLinkManager.h"
#include "core/Storage.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "engine/Tween.h"

void LobbyTabsController::Register(ComponentTypes& types)
{
    types.Add<LobbyTabsController>("LobbyTabsController").Field("tabs", &LobbyTabsController::m_Tabs);
}

void LobbyTabsController::Start()
{
    Events::Instance().AddListener(*this, &LobbyTabsController::OnSwitch);
    for (std::size_t i = 0; i < m_Tabs.size(); ++i)
        if (m_Tabs[i])
            m_Tabs[i]->onChange.Add(*this, [this, i](bool on) {
                if (on && int(i) != m_Shown) onTabClicked(int(i));
            });
    onTabClicked(int(First()));
}

// An unknown name means the first tab.
eLobbyType LobbyTabsController::First()
{
    std::string wanted = DeepLinkManager::Instance().LobbyDestination;
    if (wanted.empty()) wanted = LastLobbyType;
    if (auto named = EnumValue<eLobbyType>(wanted)) return *named;
    int number = Value(wanted).Int();
    return number >= 0 && number <= int(eLobbyType::favourite) ? eLobbyType(number) : eLobbyType::videoBingo;
}

void LobbyTabsController::onTabClicked(int lobbyIndex) { Events::Instance().Raise(events::UISwitchLobby(lobbyIndex)); }

void LobbyTabsController::OnSwitch(const events::UISwitchLobby& event)
{
    m_Shown = event.lobbyType;
    for (std::size_t i = 0; i < m_Tabs.size(); ++i) {
        if (!m_Tabs[i]) continue;
        bool chosen = int(i) == m_Shown;
        ScaleTo(m_Tabs[i]->object(), chosen ? 1.1f : 1, chosen ? 0.2f : 0.1f);
        if (chosen) m_Tabs[i]->SetOn(true);
    }
}
