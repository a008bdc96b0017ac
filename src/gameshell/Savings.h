#pragma once
#include "engine/Component.h"
#include "gameserver/LoginEvent.h"
#include "gameshell/PlayEvents.h"
#include "gameshell/Presses.h"
#include "ui/RollingAmount.h"

// Some servers put a little aside for the player, from which he may pay extra balls.

// While there is enough for the ball on offer, its button takes the place of the one that buys them all.
class EBUseSavingsButtonViewPresenter final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    void onSavingsClicked();
    Ref<Object> m_SavingsButton, m_BuyAllButton;

private:
    template<class Event> void onTold(const Event& e);
    void onOffer(const events::GPExtraBallExpected&) { Choose(); }
    void onBuyAll(const events::UIBuyAllEBClicked&) { isBuyAllMode = true; }
    template<class Event> void onEnough(const Event&) { isBuyAllMode = false; }
    void Choose();
    bool isBuyAllMode = false;
    double savings = -1; // below 0: this game's server saves nothing
};

// What is there. It counts up, and falls at once.
class CoinSavingsLable final : public RollingAmount {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    Ref<Object> m_Jar; // jumps when something falls into it

private:
    void onLogin(const events::ServerLoginEvent& e) { SetAmount(e.savings.value_or(0)); }
    template<class Event> void onTold(const Event& e);
};
