#pragma once
#include "core/Events.h"
#include "engine/Geometry.h"
#include <memory>

struct Paytable;

// What cards show of their patterns.
namespace events {

struct GPPaytableMarking : GameEvent {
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
struct GPPaytableWinMarking : TableEvent {
    using TableEvent::TableEvent;
};
struct GPRemovePaytableMarking : GameEvent {};
struct PauseControlledGPPaytableWinMarking : TableEvent {
    using TableEvent::TableEvent;
}; // card, paytable
struct UIChangeCardTitleColor : TableEvent {
    using TableEvent::TableEvent;
}; // color

}
