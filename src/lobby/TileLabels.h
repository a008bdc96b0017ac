#pragma once
#include "engine/Graphic.h"

// "UNLOCK LEVEL: 12", on what opens at a level.
class UnlockLevelTextLocalization final : public Component {
public:
    void SetLevel(int level);
};

// Leaves its tile when the happy hour is over.
class LobbyHappyHourOverlay final : public Component {
public:
    void Start() override;
};

// How much can be won on top.
class LobbyJackpotBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    void SetValue(double amount);
    void Start() override;
    Ref<Text> m_Amount;

private:
    double m_Told = 0;
};
