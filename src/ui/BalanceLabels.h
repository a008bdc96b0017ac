#pragma once
#include "core/events/Balances.h"
#include "ui/CoinEvents.h"
#include "ui/RollingAmount.h"

namespace events {
struct ServerUserUpdateEvent;
struct UseDollar;
}

// A balance that the bar around it sets or rolls.
class CoinBalanceLabelViewPresenter : public RollingAmount {
public:
    void SetBalanceLabel(double amount) { SetAmount(Shown(amount)); }
    void AnimateBalanceLabel(double target, float seconds) { AnimateBalanceLabelSilence(target, true, seconds); }
    void AnimateBalanceLabelSilence(double target, bool sound, float seconds);

protected:
    virtual double Shown(double amount) const { return amount; }
};

// Shows what the player has. It hears by itself of all that is granted, and counts. The welcome gift of a new player is kept out
// of it until he has been given it.
class PlayerBalanceLabel : public CoinBalanceLabelViewPresenter {
public:
    void OnEnable() override { SetAmount(Balance()); }
    void Start() override;

protected:
    virtual double Balance() const = 0;
    virtual double Gift() const = 0;
    virtual double WithoutGift(double balance) const = 0; // what a new player begins with
    virtual void Change(double heldBack) = 0;             // the balance is another one; so much of it isn't shown yet
    void RollTo(double target, double otherwise);         // when it shows as much already and stands still: `otherwise`, at once
    template<class... Heard> void Follow();

private:
    template<class Event> void onGranted(const Event&) { Change(0); }
    template<class Event> void onNewPlayerPopup(const Event&);
};

class CoinBalanceLabel final : public PlayerBalanceLabel {
public:
    void Start() override;

protected:
    double Balance() const override;
    double Gift() const override;
    double WithoutGift(double) const override { return 0; }
    void Change(double heldBack) override { RollTo(Balance() - heldBack, Balance()); }
};

// Also shows at once what a game spends before its server has said so.
class ChipBalanceLabel final : public PlayerBalanceLabel {
public:
    void Start() override;

protected:
    double Balance() const override;
    double Gift() const override;
    double WithoutGift(double balance) const override;
    double Shown(double amount) const override;
    void Change(double heldBack) override;

private:
    void onSpent(const events::UseDollar& event);
    void onUserUpdate(const events::ServerUserUpdateEvent& event);
};
