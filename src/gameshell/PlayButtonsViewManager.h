#pragma once
#include "engine/Component.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/NewsEvents.h"
#include "gameshell/BarCommands.h"
#include "gameshell/BetEvents.h"
#include <cstdint>
#include <vector>

// Shows other play buttons while the happy hour makes the next round pay more.
class PlayButtonsViewManager final : public Component {
public:
    static void Register(ComponentTypes& types);
    std::vector<Ref<Object>> m_NormalButtons, m_HappyHourButtons;

    void Awake() override;
    void Update() override;

private:
    void onLogin(const events::ServerLoginEvent& event)
    {
        if (event.happyHour) m_HappyHour = *event.happyHour;
    }
    void onHappyHour(const events::ShortHappyHoursEvent& event);
    void onButtonsState(const events::SetBingoButtonsState& event);
    void updateSpinViewStatus(bool happy);

    HappyHour m_HappyHour;
    bool m_IsHappy = false;
};
