#include "core/FreeGameManager.h"
#include "core/Events.h"
#include "core/events/FreeGames.h"

void FreeGameManager::Init(const Value& userData)
{
    FreeSpinData = {};
    FreeCardData = {};
    if (const Value& spins = userData["free_spin"]; spins.IsTable()) FreeSpinData.InitFreeSpinVO(spins);
    if (const Value& cards = userData["free_card"]; cards.IsTable()) FreeCardData.InitFreeCardVO(cards);
}

void FreeGameManager::Change(FreeGameVO& data, int count, bool raiseEvent)
{
    if (count == data.Count()) return;
    data.SetCount(count);
    RaiseEvent(raiseEvent);
}

void FreeGameManager::RaiseEvent(bool raiseEvent)
{
    if (raiseEvent) Events::Instance().Raise(events::UIObtainFreeGameNumEvent());
}
