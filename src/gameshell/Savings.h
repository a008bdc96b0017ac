#pragma once
#include "engine/Component.h"
#include "gameserver/LoginEvent.h"
#include "gameshell/PlayEvents.h"
#include "gameshell/Presses.h"
#include "ui/RollingAmount.h"

// Some game servers put coins aside for the player, and he can pay extra balls with them.

// While the savings are enough for the offered ball, the button that pays with them replaces the one that buys all balls. The one that
// stops buying covers both.
class EBUseSavingsButtonViewPresenter final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    void onSavingsClicked();
    Ref<Object> m_SavingsButton, m_BuyAllButton;

private:
    template<class Event> void onTold(const Event& e);
    void onOffer(const events::GPExtraBallExpected&) { Choose(); }
    void Choose();
    double savings = -1; // below 0: this game has none
};

// How much is saved. It counts up when something is added, and drops at once when something is spent.
class CoinSavingsLable final : public RollingAmount {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    Ref<Object> m_Jar; // jumps when something is added

private:
    void onLogin(const events::ServerLoginEvent& e) { SetAmount(e.savings.value_or(0)); }
    template<class Event> void onTold(const Event& e);
};
