#pragma once
#include "bingo/engine/SFSBingoV2Impl.h"
#include "gameserver/RoundOverEvent.h"

// Lines to servers that add commands of their own to the usual protocol.

// For machines with a bonus game whose spins have a strength.
class SFSZazizaDevidImpl : public SFSBingoV2Impl {
public:
    explicit SFSZazizaDevidImpl(int gameID);
    void callBonusGameSpin(int power) override { callSFS("bonus_spin", Table{{"power", power}}); }
    void CallBonusOver() override {} // this server knows by itself
};

// For machines that give free spins and tell how many are left.
class SFSBingoLicious : public SFSBingoV2Impl {
public:
    using SFSBingoV2Impl::SFSBingoV2Impl;
    void CallFreeSpin(int currentBet) override;

protected:
    void OnJackpotWin(const Value& reply) override;
    void OnRoundOverExpand(events::ServerRoundOverResponseEvent& event, const Value& reply) override;
};
