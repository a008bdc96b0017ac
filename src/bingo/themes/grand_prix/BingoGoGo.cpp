#include "bingo/themes/grand_prix/BingoGoGo.h"
#include "core/MachineSounds.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"

void BingoGoGo::Register(ComponentTypes& types) { types.Add<BingoGoGo, BingoMachine>("BingoGoGo").Field("car", &BingoGoGo::m_CarAnimator); }

void BingoGoGo::onServerSpin(const events::ServerSpinEvent& e)
{
    BingoMachine::onServerSpin(e);
    Drive("SpeedDown", "car_in");
}

void BingoGoGo::onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e)
{
    BingoMachine::onServerRoundOverResponseEvent(e);
    Drive("SpeedUp", "car_out");
}

void BingoGoGo::Drive(const char* how, const char* sound)
{
    m_CarAnimator->Play(how);
    MachineSounds::Play(sound);
}
