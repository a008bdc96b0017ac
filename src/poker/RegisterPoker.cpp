#include "poker/RegisterPoker.h"
#include "engine/ComponentTypes.h"
#include "poker/HandBrowser.h"
#include "poker/PokerMachine.h"

void RegisterPoker(ComponentTypes& types)
{
    types.Register<PokerMachine, PokerCardCon, PokerCards, PokerRows, PokerExamples, DealButtons, BonusMeter, DoubleUp>();
#ifndef NDEBUG
    types.Register<HandBrowser>();
#endif
}
