#pragma once
#include "backend/LevelEvents.h"
#include "models/TutorialManager.h"

// A lesson that is one popup.
class PopupLesson final : public TutorialStep {
public:
    struct Style {
        const char* popup;
        bool finishedAtLevel;        // a player who has its level already knows it; else one who is above it
        bool onLevelUp = false;      // opens the moment its level is reached, else when it's its turn
        bool finishesAtOnce = false; // else when the popup closes
        void (*begins)() = nullptr;
        void (*after)() = nullptr;
    };
    explicit PopupLesson(Style style) : m_Style(style) {}

    void Begin() override;
    void Start(int gameID) override;
    void OnFinish() override;

private:
    void OnLevel(const events::SocialLevelUpEvent& event);
    void Open(double coins, double chips);
    const Style m_Style;
};
