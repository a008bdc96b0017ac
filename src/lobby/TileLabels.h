#pragma once
#include "engine/Graphic.h"

// The text "UNLOCK LEVEL: 12" on a locked tile.
class UnlockLevelTextLocalization final : public Component {
public:
    void SetLevel(int level);
};

// Marks a tile, and goes when the happy hour is over.
class LobbyHappyHourOverlay final : public Component {
public:
    void Start() override;
};

// Shows the jackpot of a game on its tile.
class LobbyJackpotBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    void SetValue(double amount);
    void Start() override;
    Ref<Text> m_Amount;

private:
    double m_Told = 0;
};
