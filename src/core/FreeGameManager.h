#pragma once
#include "core/FreeGameVO.h"
#include "engine/App.h"

// The player's free games: spins at one bet, and cards in the multiplayer rooms. The servers decide when one is used; these
// mirror their count and announce every change.
class FreeGameManager {
public:
    static FreeGameManager& Instance() { return Service<FreeGameManager>(); }

    FreeGameVO FreeSpinData, FreeCardData;
    void Init(const Value& userData); // at sign-in

    void AddFreeSpinCount(int count, bool raiseEvent) { Change(FreeSpinData, FreeSpinData.Count() + count, raiseEvent); }
    void AddFreeCardCount(int count, bool raiseEvent) { Change(FreeCardData, FreeCardData.Count() + count, raiseEvent); }
    // The count as a server tells it. Nothing happens when it is known already.
    void SynFreeSpinCount(int count, bool raiseEvent) { Change(FreeSpinData, count, raiseEvent); }
    void SynFreeCardCount(int count, bool raiseEvent) { Change(FreeCardData, count, raiseEvent); }
    void RaiseEvent(bool raiseEvent); // raises UIObtainFreeGameNumEvent if `raiseEvent` is true

private:
    void Change(FreeGameVO& data, int count, bool raiseEvent);
};
