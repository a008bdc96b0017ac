#include "slots/SmallJackpot.h"
#include "gameshell/OpenGame.h"
#include "slots/SlotMachine.h"

using namespace events;

void UIJackpotHWLX::Awake()
{
    UIJackpot::Awake();
    Events::Instance().AddListener(*this, &UIJackpotHWLX::onSmallWin);
}

void UIJackpotHWLX::onServerLogin(const ServerLoginEvent& e)
{
    if (!e.small_jackpot) return; // this machine has none: nothing is shown
    auto* machine = dynamic_cast<SlotMachine*>(OpenGame::Game());
    const slots::Jackpot* pot = machine ? machine->Rules().FindJackpot("small") : nullptr;
    double minBet = pot ? pot->minBet : double(e.jackpot_min_bet.value_or(0));
    m_HasOwnMinBet = pot;
    Begin(minBet, *e.small_jackpot);
    if (machine) activateJackpotGraphics(minBet <= machine->CurrentBet());
}

void UIJackpotHWLX::onServerJackpotUpdateEvent(const ServerJackpotUpdateEvent& e)
{
    if (e.small_jackpot) updateText(*e.small_jackpot);
}

void UIJackpotHWLX::onSmallWin(const ServerSmallJackpotWinEvent& e) { Won(e.jackpot); }
