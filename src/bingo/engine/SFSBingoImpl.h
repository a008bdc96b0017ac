#pragma once
#include "gameserver/RoundServer.h"

// What a video bingo machine asks of its server, in whatever words the two talk. Replies come as events.
class SFSBingoImpl : public RoundServer {
public:
    using RoundServer::RoundServer;
    virtual void CallSpin(int bet, int qtd) = 0;     // qtd: open cards. Nothing while a round runs
    virtual void CallFreeSpin(int /*currentBet*/) {} // one of those that the machine has given, where it does
    virtual void callGetEB() = 0;                    // the extra or mega ball that is offered
    virtual void callEBWithSavings() {}              // the same, paid with what was saved, where the server saves for the player
    virtual void callCollectCredits() = 0;           // no more balls: the round's coins, please
    virtual void callChangeNumbers() = 0;
    virtual void CallSelectMagicBallNumber(int /*number*/) {} // that the player has chosen for a ball; -1: its own
    virtual void CallBonusOver() {}                           // the game that a pattern has opened
    virtual bool Guided() const { return false; }             // the round that runs is a lesson
};
