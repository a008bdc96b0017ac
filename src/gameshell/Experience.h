#pragma once
#include "backend/LevelEvents.h"
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "gameshell/LevelEvents.h"

// How far the player is in his level. A click changes between the percentage and the points that are still missing.
class XPBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnClick();

    Ref<Text> m_Label;
    Ref<Image> fillImage;
    bool m_ShowPercent = true;

    void Start() override;

private:
    template<class Event> void UpdatePorcess(const Event&);
    void Show(float fraction);
    float beforeUnformattedExp = -1; // as it was shown last; -1: not yet
};

// The player's level. A new one is shown when it is celebrated, not as soon as the backend tells.
class LevelLabel final : public Component {
public:
    static void Register(ComponentTypes& types);
    bool m_AddLevelText = false;

    void Start() override;

private:
    void Show(int level);
    template<class Event> void onUpdate(const Event&);
    void onLevelUp(const events::ServerLevelUpUpdateEvent&) { m_LeveledUp = true; }
    void onCelebrated(const events::UIUpdateLevel& event);
    bool m_LeveledUp = false;
};
