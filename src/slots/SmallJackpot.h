#pragma once
#include "gameserver/JackpotEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameshell/Jackpot.h"

namespace events {

// This player has won the smaller jackpot.
struct ServerSmallJackpotWinEvent : GameEvent {
    explicit ServerSmallJackpotWinEvent(double jackpot) : jackpot(jackpot) {}
    double jackpot;
};
}

// The smaller of the two jackpots of a machine, with a least bet of its own.
class UIJackpotHWLX final : public UIJackpot {
public:
    void Awake() override;

protected:
    void onServerLogin(const events::ServerLoginEvent& e) override;
    void onServerJackpotUpdateEvent(const events::ServerJackpotUpdateEvent& e) override;
    void onServerJackpotWinEvent(const events::ServerJackpotWinEvent&) override {} // tells of the large one

private:
    void onSmallWin(const events::ServerSmallJackpotWinEvent& e);
};
