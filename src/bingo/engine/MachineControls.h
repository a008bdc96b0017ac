#pragma once
#include "engine/Component.h"
#include "gameshell/BetEvents.h"

// A button beside the cards that can only be pressed between rounds, and is dimmed otherwise.
class CardControl : public Component {
public:
    void Update() override;
};

// Closes the last open card. When only one is open, it opens all again.
class CloseCardButton final : public CardControl {
public:
    static void Register(ComponentTypes& types);
    void OnClick();
};

// Asks for other numbers on the cards.
class ChangeNumberButton final : public CardControl {
public:
    static void Register(ComponentTypes& types);
    void OnClick();
};

// On the prizes: a tap between rounds opens the help, which shows them larger.
class PrizesButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnClick();
};

// Shows the bet on each card.
class BetPerCardDisplayer final : public Component {
public:
    void Start() override;

private:
    void onBet(const events::GBBetChangeEvent& e);
};

// Pops up each time that it is shown.
class BrevikController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnEnable() override;
    float m_Scale = 0.8f;
};
