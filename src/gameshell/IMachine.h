#pragma once
#include "engine/Ref.h"
#include "engine/Sound.h"
#include <string_view>
#include <vector>

// What every bar under a game asks of its game: bingo, lotto, slots and poker alike.
class IGame {
public:
    virtual ~IGame() = default;
    virtual int GameID() const = 0;
    virtual int CurrentBet() const = 0;                            // on one card, line or hand
    virtual void SetCurrentBet(int bet) = 0;
    virtual int Units() const = 0;                                 // open cards, active lines, or 1: the price is bet times this
    virtual bool AutoMode() const = 0;
    virtual void SetAutoMode(bool on) = 0;
    virtual bool CallSpin() = 0;                                   // false: the coins are short
    virtual void Disconnect() {}                                   // another game is about to open
};

// A video bingo or lotto machine, as its bar drives it.
class IMachine : public IGame {
public:
    int Units() const override { return OpenCardAmount(); }
    virtual int OpenCardAmount() const = 0;
    virtual bool IsEBRound() const = 0;                            // an extra or a mega ball is offered
    virtual bool IsMBRound() const = 0;                            // it's a mega ball
    virtual double getCurrentEBPrice() const = 0;                  // of the offered ball: coins, or chips for a mega ball
    virtual float DelayAfterServerCall() const { return 0; }

    virtual bool CallExtraBall() = 0;                              // false: the coins are short
    virtual bool CallMegaBall() = 0;                               // false: the chips are short
    virtual void CallEBWithSavings() {}
    virtual void OnUIEBCollect() = 0;                              // no more balls
    virtual void OnUIChangeNumber() = 0;
    virtual void OnUITournamentArena() {}

    virtual double GetTotalPrize() const = 0;                      // of all cards, as they show it now
    virtual double GetTotalPossible() const = 0;                   // the best that one more ball could bring
    struct CardWin { int card; double amount; };                   // cards count from 1
    virtual std::vector<CardWin> CardWins() const { return {}; }   // those that have won in this round
    virtual bool LowBalance(double price) const = 0;
    virtual bool LowChips(double price) const = 0;
    virtual bool GetIsRoundStart() const = 0;                      // a round runs
    virtual Clip GetSoundByKey(std::string_view key) const = 0;

    virtual void FlagDestroy() = 0;                                // its view goes away: nobody may find it any more
};
