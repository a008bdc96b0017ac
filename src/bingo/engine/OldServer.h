#pragma once
#include "bingo/engine/SFSBingoImpl.h"
#include "core/events/Rounds.h"
#include "gameserver/RoundOverEvent.h"
#include "rules/bingo/OldTexts.h"
#include "rules/bingo/SFSBingoCardVO.h"

// The line to servers with the oldest protocol. They answer in texts, name cards by their place in a fixed table and balls by their place
// on the cards, and put a little aside for the player. The events are those of all machines, with "savings" in addition.
class SFSBingoV1Impl : public SFSBingoImpl {
public:
    explicit SFSBingoV1Impl(int gameID, int balls = 30); // balls: of a round

    void CallSpin(int bet, int qtd) override;
    void CallRoundOver() override { AskRoundOver("finaliza", {}); }
    void callGetEB() override { callSFS("extra"); }
    void callEBWithSavings() override { callSFS("poupanca"); }
    void callCollectCredits() override { CallRoundOver(); }
    void callChangeNumbers() override; // the server is told with the next round

protected:
    void onJoinRoom() override;
    void OnMachineLogin(const Value& reply) override;
    void OnRoundOverExpand(events::ServerRoundOverResponseEvent& event, const Value& reply) override;
    void onRound(const Value& reply);
    void onExtraBall(const Value& reply);
    void onLibera(const Value& reply);

private:
    std::vector<int> Balls(const std::vector<int>& places) const;
    void ReadDraw(events::DrawEvent& event, const bingo::ResponseV1& told, const Value& reply);

    SFSBingoCardVO m_Cards;
    std::size_t ballAmount;
    int cardID = 1;
};

#ifndef NDEBUG
// Signs in, but plays one and the same round by itself: thirty balls, eleven extra balls, and a win of 1,210.
class SFSBingoQAV1Impl final : public SFSBingoV1Impl {
public:
    using SFSBingoV1Impl::SFSBingoV1Impl;
    void CallSpin(int bet, int qtd) override;
    void callGetEB() override;
    void callEBWithSavings() override {}
    void CallRoundOver() override;

private:
    std::size_t ebFakeIndex = 0;
};
#endif
