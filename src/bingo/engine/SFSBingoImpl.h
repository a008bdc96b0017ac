#pragma once
#include "gameserver/RoundServer.h"

// What a video bingo machine asks its server for, whatever protocol the server speaks. Replies come as events.
class SFSBingoImpl : public RoundServer {
public:
    using RoundServer::RoundServer;
    virtual void CallSpin(int bet, int qtd) = 0;     // qtd: open cards. Does nothing while a round runs
    virtual void CallFreeSpin(int /*currentBet*/) {} // for machines that give free spins
    virtual void callGetEB() = 0;                    // buys the extra or mega ball that is offered
    virtual void callEBWithSavings() {}              // the same, paid with what the server has put aside for the player
    virtual void callCollectCredits() = 0;           // ends the round without buying another ball
    virtual void callChangeNumbers() = 0;
    virtual void CallSelectMagicBallNumber(int /*number*/) {} // the player has chosen this number for a ball; -1: the ball keeps its own
    virtual void CallBonusOver() {}                           // the game that a pattern has opened is over
    virtual bool Guided() const { return false; }             // the running round is a lesson
};
