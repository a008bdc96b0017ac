#pragma once
#include "gameshell/GameStatus.h"
#include <vector>

// What every bar under a game asks of its game: bingo, lotto, slots and poker alike. GameMachine has most of it ready.
class IGame {
public:
    virtual ~IGame() = default;
    virtual int GameID() const = 0;
    virtual const GameStatus& Status() const = 0;
    virtual int CurrentBet() const = 0; // on one card, line or hand
    virtual int Units() const = 0;      // open cards, active lines, or 1: the price is bet times this
    virtual bool AutoMode() const = 0;
    virtual void SetAutoMode(bool on) = 0;
    virtual bool CallSpin() = 0;              // false: the coins are short, or a round runs
    virtual void PlayOn() {}                  // the player wants the next round: the celebration of the last one ends
    virtual double GetTotalPrize() const = 0; // won in this round, as it is shown now
    virtual void Disconnect() {}              // another game is about to open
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
        int card;
        double amount;
    }; // cards count from 1
    virtual std::vector<CardWin> CardWins() const { return {}; } // those that have won in this round

    bool IsEBRound() const { return Status().ball != GameStatus::Ball::None; } // an extra or a mega ball is offered, or on its way
    bool IsMBRound() const { return Status().ball == GameStatus::Ball::Mega; }
    double getCurrentEBPrice() const { return Status().price; } // of that ball: coins, or chips for a mega ball
};
