#pragma once
#include "engine/Component.h"
#include "gameshell/BetEvents.h"

// Beside the cards: takes presses between rounds, and fades meanwhile.
class CardControl : public Component {
public:
    void Update() override;
};

// Closes the last open card; after the first all are open again.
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

// The bet on each card.
class BetPerCardDisplayer final : public Component {
public:
    void Start() override;

private:
    void onBet(const events::GBBetChangeEvent& e);
};

// Pops up whenever it is shown.
class BrevikController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnEnable() override;
    float m_Scale = 0.8f;
};
