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
    if (!e["small_jackpot"]) return; // this machine has none: nothing is shown
    auto* machine = dynamic_cast<SlotMachine*>(OpenGame::Game());
    const slots::Jackpot* pot = machine ? machine->Rules().FindJackpot("small") : nullptr;
    double minBet = pot ? pot->minBet : e["jackpot_min_bet"].Number();
    UIJackpot::onServerLogin(ServerLoginEvent(Table{{"jackpot_min_bet", minBet}, {"jackpot", e["small_jackpot"].Number()}}));
    if (machine) activateJackpotGraphics(minBet <= machine->CurrentBet());
}

void UIJackpotHWLX::onServerJackpotUpdateEvent(const ServerJackpotUpdateEvent& e)
{
    if (const Value& amount = e["small_jackpot"]) updateText(amount.Number());
}

void UIJackpotHWLX::onSmallWin(const ServerSmallJackpotWinEvent& e)
{
    UIJackpot::onServerJackpotWinEvent(
        ServerJackpotWinEvent(Table{{"jackpotWinAmount", e["jackpot"].Number()}, {"jackpot", e["jackpot"].Number()}}));
}
