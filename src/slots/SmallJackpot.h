#pragma once
#include "gameshell/Jackpot.h"

// user_id, jackpot, gameID: this player has won it
namespace events {
struct ServerSmallJackpotWinEvent : GameEvent {
    using GameEvent::GameEvent;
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
