#pragma once
#include "bingo/engine/SFSBingoV2Impl.h"

// Servers that speak the machines' protocol with words of their own.

// Machines whose bonus games are spun with a power.
class SFSZazizaDevidImpl : public SFSBingoV2Impl {
public:
    explicit SFSZazizaDevidImpl(int gameID);
    void callBonusGameSpin(int power) override { callSFS("bonus_spin", Table{{"power", power}}); }

protected:
    void OnSpinResponseExpand(Table& event, const Value& reply) override;
};

// Machines that grant free spins, and tell how many are left.
class SFSBingoLicious : public SFSBingoV2Impl {
public:
    using SFSBingoV2Impl::SFSBingoV2Impl;
    void CallFreeSpin(int currentBet) override;

protected:
    void OnJackpotWin(const Value& reply) override;
    void OnSpinResponseExpand(Table& event, const Value& reply) override { TellFreeSpins(event, reply); }
    void OnRoundOverExpand(Table& event, const Value& reply) override;

private:
    static void TellFreeSpins(Table& event, const Value& reply);
};
