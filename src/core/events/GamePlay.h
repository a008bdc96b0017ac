#pragma once
#include "core/Events.h"
#include "engine/Geometry.h"
#include <memory>

struct Paytable;

// Game play of the bingo machines and of the bar under the games. Behind an event or above it: the keys that its table can have.
namespace events {

struct GBAutoPlay : GameEvent {
    using GameEvent::GameEvent;
};
struct GBBetChangeEvent : GameEvent {
    using GameEvent::GameEvent;
}; // bet
struct GBStop : GameEvent {
    using GameEvent::GameEvent;
};
struct GPBallArrivedEvent : GameEvent {
    using GameEvent::GameEvent;
}; // bingoBall
struct GPBallMoveEvent : GameEvent {
    using GameEvent::GameEvent;
}; // bingoBall
struct GPCardChangeStateEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct GPCardWinEvent : GameEvent {
    using GameEvent::GameEvent;
}; // paytable, win, paytable_prize
struct GPEBArrivedEvent : GameEvent {
    using GameEvent::GameEvent;
}; // bingoBall
struct GPExtraBallClicked : GameEvent {
    using GameEvent::GameEvent;
};
struct GPExtraBallExpected : GameEvent {
    using GameEvent::GameEvent;
};
struct GPLastBallArrivedEvent : GameEvent {
    using GameEvent::GameEvent;
}; // bingoBall
struct GPMegaBallExpected : GameEvent {
    using GameEvent::GameEvent;
};
struct GPNoExtraBallExpected : GameEvent {
    using GameEvent::GameEvent;
};

struct GPPaytableMarking : GameEvent {
    using GameEvent::GameEvent;
    GPPaytableMarking(std::shared_ptr<const Paytable> paytable, int cardID, bool oneMissing, Vec2 coordinateOnCard, int number)
        : m_Paytable(std::move(paytable)), m_CardID(cardID), m_OneMissing(oneMissing), m_CoordinateOnCard(coordinateOnCard),
          m_Number(number)
    {}

    std::shared_ptr<const Paytable> m_Paytable; // pattern that the card nearly or fully matches
    int m_CardID = 0;                           // card index
    bool m_OneMissing = false;                  // exactly one number is missing for the pattern
    Vec2 m_CoordinateOnCard;                    // cell of the missing number on the card
    int m_Number = 0;                           // the missing number
};

// line_id, pattern_id, pattern_prize, pattern_prize_text_index, current_bet, paytable, paytables
struct GPPaytableWinMarking : GameEvent {
    using GameEvent::GameEvent;
};

struct GPPenddingEBEvent : GameEvent {
    using GameEvent::GameEvent;
}; // bingoBall
struct GPRemovePaytableMarking : GameEvent {
    using GameEvent::GameEvent;
};

}
