#pragma once
#include "gameshell/GameStatus.h"
#include <vector>

// What the bar asks of any game: bingo, lotto, slots, poker. GameMachine implements most of it.
class IGame {
public:
    virtual ~IGame() = default;
    virtual int GameID() const = 0;
    virtual const GameStatus& Status() const = 0;
    virtual int CurrentBet() const = 0; // on one card, line or hand
    virtual int Units() const = 0;      // a round costs CurrentBet() * Units(): the number of open cards or active lines, or 1
    virtual bool AutoMode() const = 0;
    virtual void SetAutoMode(bool on) = 0;
    virtual bool CallSpin() = 0;              // false: the coins are short, or a round runs already
    virtual void PlayOn() {}                  // the player wants the next round: the celebration of the last one ends
    virtual double GetTotalPrize() const = 0; // what this round has won so far
};

// A game that sells balls after its draw: video bingo and lotto.
class IMachine : public virtual IGame {
public:
    virtual bool CallExtraBall() = 0; // false: the coins are short
    virtual bool CallMegaBall() = 0;  // false: the chips are short
    virtual void CallEBWithSavings() {}
    virtual void OnUIEBCollect() = 0; // no more balls
    virtual void OnUIChangeNumber() = 0;
    virtual double GetTotalPossible() const = 0; // the best that one more ball could bring
    struct CardWin {
        int card; // the first one is 1
        double amount;
    };
    virtual std::vector<CardWin> CardWins() const { return {}; } // of this round

    bool IsEBRound() const { return Status().ball != GameStatus::Ball::None; } // an extra or a mega ball is offered, bought or flying
    bool IsMBRound() const { return Status().ball == GameStatus::Ball::Mega; }
    double getCurrentEBPrice() const { return Status().price; } // of that ball, in coins; of a mega ball in chips
};
