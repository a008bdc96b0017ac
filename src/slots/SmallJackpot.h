#pragma once
#include "gameshell/Jackpot.h"

// user_id, jackpot, gameID: this player has won it
namespace events {
struct ServerSmallJackpotWinEvent : GameEvent {
    using GameEvent::GameEvent;
};
}

// The smaller of a machine's two jackpots. It can be won from a bet of its own on, and is celebrated with its own sum.
class UIJackpotHWLX final : public UIJackpot {
public:
    void Awake() override;

protected:
    void onServerLogin(const events::ServerLoginEvent& e) override;
    void onServerJackpotUpdateEvent(const events::ServerJackpotUpdateEvent& e) override;
    void onServerJackpotWinEvent(const events::ServerJackpotWinEvent&) override {} // that is the large one

private:
    void onSmallWin(const events::ServerSmallJackpotWinEvent& e);
};
