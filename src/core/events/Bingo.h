#pragma once
#include "core/Events.h"

// Themes of the video bingo machines. Behind an event or above it: the keys that its table can have.
namespace events {

struct BonusSpinDataEvent : GameEvent {
    using GameEvent::GameEvent;
}; // candy_bonus, bonus_over

struct OnMagicBallMoved : GameEvent {
    using GameEvent::GameEvent;
};
struct OnMagicBallRefused : GameEvent {
    using GameEvent::GameEvent;
}; // the number that he chose: he may take another one
struct OnMagicBallNumberUpdate : GameEvent {
    using GameEvent::GameEvent;
}; // numbers, bonus, NewBallNumber
struct OnServerMagicEvent : GameEvent {
    using GameEvent::GameEvent;
}; // win, isExtraBallPendding, isLast, isMegaBallPending, EBPrice

struct PauseControlledGPPaytableWinMarking : GameEvent {
    using GameEvent::GameEvent;
}; // card, paytable

// maxPlateAmount, rewards, targetValues, toolID, boxValues, bonusWon
struct RuziMiniGameOnServerResponseEvent : GameEvent {
    using GameEvent::GameEvent;
};

struct SetBingoButtonsState : GameEvent {
    using GameEvent::GameEvent;
    explicit SetBingoButtonsState(bool state) : State(state) {}

    bool State = false; // bingo buttons enabled or not
};

struct SetGameBarStateEvent : GameEvent {
    using GameEvent::GameEvent;
    explicit SetGameBarStateEvent(bool unLock) : UnLock(unLock) {}

    bool UnLock = false; // game bar unlocked or locked
};

struct SuperLineWonEvent : GameEvent {
    using GameEvent::GameEvent;
}; // multiplier

struct UpdateTotalWin : GameEvent {
    using GameEvent::GameEvent;
    UpdateTotalWin(double totalWin, int bet_) : TotalWin(totalWin), bet(bet_) {}

    double TotalWin = 0; // total win to show
    int bet = 0;         // bet of the play
};

struct ZoduruvozoBoatGetTurboEvent : GameEvent {
    using GameEvent::GameEvent;
}; // state, isGetTurbo, buff_pos, buffValue
struct ZoduruvozoBoatOverEvent : GameEvent {
    using GameEvent::GameEvent;
}; // state, isGetTurbo, buff_pos, buffValue
struct ZoduruvozoBoatStartEvent : GameEvent {
    using GameEvent::GameEvent;
}; // state, isGetTurbo, buff_pos, buffValue

// win, numbers, EBAmount, isExtraBallPendding, free, number, isLast
struct ZoduruvozoServerSpinResumeEvent : GameEvent {
    using GameEvent::GameEvent;
};

}
