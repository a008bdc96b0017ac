#pragma once
#include "core/Events.h"
#include "engine/Geometry.h"
#include <memory>
#include <vector>

class BasicBingoCard;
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
struct GPPaytableWinMarking : GameEvent {
    std::shared_ptr<const Paytable> paytable;               // the pattern that has won
    std::vector<std::shared_ptr<const Paytable>> paytables; // all that its card has won so far
    Ref<BasicBingoCard> card;
};
struct GPRemovePaytableMarking : GameEvent {};
struct PauseControlledGPPaytableWinMarking : GameEvent { // the draw stands still for this win
    PauseControlledGPPaytableWinMarking(Ref<BasicBingoCard> card, std::shared_ptr<const Paytable> paytable)
        : card(std::move(card)), paytable(std::move(paytable))
    {}
    Ref<BasicBingoCard> card;
    std::shared_ptr<const Paytable> paytable;
};
struct UIChangeCardTitleColor : GameEvent {
    explicit UIChangeCardTitleColor(Color color) : color(color) {}
    Color color;
};
}
