#pragma once
#include "core/Events.h"
#include <string>

// Video poker. Behind an event or above it: the keys that its table can have.
namespace events {

struct GameBarDimBetBar : GameEvent {
    using GameEvent::GameEvent;
    explicit GameBarDimBetBar(bool isDim) : m_IsDim(isDim) {}

    bool m_IsDim = false;                       // dim or restore the bet bar
};

struct GameBarDimSpinBar : GameEvent {
    using GameEvent::GameEvent;
    explicit GameBarDimSpinBar(bool dim) : m_Dim(dim) {}

    bool m_Dim = false;                         // dim or restore the spin bar
};

struct SuperPokerBuyLockMaxCount : GameEvent { using GameEvent::GameEvent; };
struct SuperPokerCardOped : GameEvent { using GameEvent::GameEvent; };
struct SuperPokerCurrentSpinComplete : GameEvent { using GameEvent::GameEvent; };
struct SuperPokerGiveFreeSpin : GameEvent { using GameEvent::GameEvent; };
struct SuperPokerHalfPrize : GameEvent { using GameEvent::GameEvent; };
struct SuperPokerNeedLockPoker : GameEvent { using GameEvent::GameEvent; };

struct SuperPokerOnBuyedPokerLock : GameEvent {
    using GameEvent::GameEvent;
    SuperPokerOnBuyedPokerLock(bool result, std::string message) : Result(result), Message(std::move(message)) {}

    bool Result = false;                        // the card lock was bought
    std::string Message;                        // server message
};

struct SuperPokerOnHalfPrize : GameEvent {
    using GameEvent::GameEvent;
    explicit SuperPokerOnHalfPrize(bool result) : Result(result) {}

    bool Result = false;                        // the half-prize request succeeded
};

struct SuperPokerOnSelectColor : GameEvent {
    using GameEvent::GameEvent;
    SuperPokerOnSelectColor(bool result, double prize) : Result(result), Prize(prize) {}

    bool Result = false;                        // the colour guess was right
    double Prize = 0;                           // prize after the guess
};

struct SuperPokerOnTake : GameEvent { using GameEvent::GameEvent; };
struct SuperPokerSelectColor : GameEvent { using GameEvent::GameEvent; };
struct SuperPokerTake : GameEvent { using GameEvent::GameEvent; };
struct SuperPokerUIFreeSpinClicked : GameEvent { using GameEvent::GameEvent; };

}
