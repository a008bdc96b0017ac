#include "gameshell/AutoPlay.h"
#include "gameshell/Jackpot.h"
#include "gameshell/Presses.h"

void AutoPlay::Press(IGame& game)
{
    const GameStatus& status = game.Status();
    if (status.phase == Phase::Idle) m_BuyAll = false;
    if (!game.AutoMode() && !m_BuyAll) return;
    switch (status.phase) {
    case Phase::Idle:
        if (PopupJackpotEffect::Uncollected() > 0) break; // he is looking at it
        if (!game.CallSpin()) game.SetAutoMode(false);
        break;
    case Phase::Offered:
        if (auto* machine = dynamic_cast<IMachine*>(&game); machine && !machine->IsMBRound() && machine->CallExtraBall()) break;
        game.SetAutoMode(false);
        m_BuyAll = false;
        break;
    case Phase::Held:
        if (status.choice == "peek") Events::Instance().Raise(events::UIPeekClicked(true, true));
        else if (!status.choice.empty()) { // that is his own
            game.SetAutoMode(false);
            m_BuyAll = false;
        }
        break;
    default: break;
    }
}
