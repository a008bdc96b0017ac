#pragma once
#include "core/events/Balances.h"
#include "ui/CoinEvents.h"
#include "ui/RollingAmount.h"

namespace events {
struct ServerUserUpdateEvent;
struct UseDollar;
}

// A balance that is set by the bar around it.
class CoinBalanceLabelViewPresenter : public RollingAmount {
public:
    void SetBalanceLabel(double amount) { SetAmount(Shown(amount)); }
    void AnimateBalanceLabel(double target, float seconds) { AnimateBalanceLabelSilence(target, true, seconds); }
    void AnimateBalanceLabelSilence(double target, bool sound, float seconds);

protected:
    virtual double Shown(double amount) const { return amount; }
};

// Shows a balance of the player, and counts by itself when it changes. The welcome gift of a new player isn't included until he has
// received it.
class PlayerBalanceLabel : public CoinBalanceLabelViewPresenter {
public:
    void OnEnable() override { SetAmount(Balance()); }
    void Start() override;

protected:
    virtual double Balance() const = 0;
    virtual double Gift() const = 0;
    virtual double WithoutGift(double balance) const = 0; // the balance of a player who hasn't received his gift yet
    virtual void Change(double heldBack) = 0;     // called when the balance has changed; heldBack: the part that isn't to be shown yet
    void RollTo(double target, double otherwise); // if it shows that much already and stands still, it jumps to `otherwise`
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

// Takes away at once what a game spends, before the server confirms it.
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
