#pragma once
#include "bingo/engine/BingoMachine.h"
#include "core/events/Rounds.h"
#include "gameserver/RoundOverEvent.h"

class Animator;

// Grand Prix. A car drives in with each draw and drives off when the round is over.
class BingoGoGo final : public BingoMachine {
public:
    static void Register(ComponentTypes& types);
    Ref<Animator> m_CarAnimator; // has the states "SpeedDown" and "SpeedUp"

protected:
    void onServerSpin(const events::ServerSpinEvent& e) override;
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e) override;

private:
    void Drive(const char* how, const char* sound);
};
