#pragma once
#include "core/events/Views.h"
#include "engine/Component.h"
#include "gameshell/LevelEvents.h"

// Leads from a game back to the lobby. Rooms and clubs have subclasses of it.
class HomeButton : public Component {
public:
    static void Register(ComponentTypes& types);
    virtual void OnHomeClick();
    void Awake() override;

    std::vector<std::string> m_AsksIn; // views that ask the player before he leaves

private:
    void OnBack(const events::UIClickBackButtonEvent& event);
    void OnLevel(const events::UIUpdateLevel& event);
    void ShowSecondDayBonus();

    int startLevel = -1, currentLevel = 0;
    bool m_ShowSecondDayBonus = false; // the player has reached the level for it in this game
};
