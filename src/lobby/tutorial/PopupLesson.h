#pragma once
#include "backend/LevelEvents.h"
#include "models/TutorialManager.h"

// A lesson that consists of one popup.
class PopupLesson final : public TutorialStep {
public:
    struct Style {
        const char* popup;
        bool finishedAtLevel;        // players who are at its level don't need it any more; false: players above it
        bool onLevelUp = false;      // it opens when its level is reached; false: when it is its turn
        bool finishesAtOnce = false; // it is over when the popup opens; false: when that closes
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
