#pragma once
#include "bingo/engine/SFSBingoV2Impl.h"
#include "gameserver/RoundOverEvent.h"

// Servers that speak the machines' protocol with words of their own.

// Machines whose bonus games are spun with a power.
class SFSZazizaDevidImpl : public SFSBingoV2Impl {
public:
    explicit SFSZazizaDevidImpl(int gameID);
    void callBonusGameSpin(int power) override { callSFS("bonus_spin", Table{{"power", power}}); }
};

// Machines that grant free spins, and tell how many are left.
class SFSBingoLicious : public SFSBingoV2Impl {
public:
    using SFSBingoV2Impl::SFSBingoV2Impl;
    void CallFreeSpin(int currentBet) override;

protected:
    void OnJackpotWin(const Value& reply) override;
    void OnRoundOverExpand(events::ServerRoundOverResponseEvent& event, const Value& reply) override;
};
