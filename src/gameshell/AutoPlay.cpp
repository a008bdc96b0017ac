#include "gameshell/AutoPlay.h"
#include "gameshell/Presses.h"
#include "ui/Stage.h"

void AutoPlay::Press(IGame& game)
{
    const GameStatus& status = game.Status();
    if (status.phase == Phase::Idle) m_BuyAll = false;
    bool playsOn = m_PlaysOn && status.phase == Phase::Idle;
    if (status.phase != Phase::Closing) m_PlaysOn = false;
    if (!game.AutoMode() && !m_BuyAll && !playsOn) return;
    switch (status.phase) {
    case Phase::Idle:
        if (!status.open && Stage::Instance().IsWanted()) break; // the player should see something before the next round
        if (!game.CallSpin()) game.SetAutoMode(false);
        break;
    case Phase::Offered:
        if (auto* machine = dynamic_cast<IMachine*>(&game); machine && !machine->IsMBRound() && machine->CallExtraBall()) break;
        game.SetAutoMode(false);
        m_BuyAll = false;
        break;
    case Phase::Held:
        if (status.choice == "peek") Events::Instance().Raise(events::UIPeekClicked(true, true));
        else if (!status.choice.empty()) game.SetAutoMode(false);
        break;
    default: break;
    }
}
