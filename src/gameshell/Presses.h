#pragma once
#include "core/Events.h"
#include <cstdint>

enum class eBetChange : std::uint8_t { Increase, Decrease, Max, LineCountChange };

// What the player presses in the bar.
namespace events {

struct UIAutoClicked : GameEvent {};
struct UIBuyAllEBClicked : GameEvent {};
struct UIEBCollectClicked : GameEvent {};
struct UIExtraBallSpinClicked : GameEvent {
    explicit UIExtraBallSpinClicked(bool isSaving = false) : isSaving(isSaving) {}
    bool isSaving; // it is paid with what was saved
};
struct UIFreeSpinClicked : GameEvent {};
struct UIInfoButtonClickedEvent : GameEvent {};
struct UIMegaBallSpinClicked : GameEvent {};
struct UIPeekClicked : GameEvent {
    UIPeekClicked(bool longPress, bool resetFirst) : m_LongPress(longPress), m_ResetFirst(resetFirst) {}

    bool m_LongPress = false;  // the peek button was held
    bool m_ResetFirst = false; // reset the peek logic before peeking
};
struct UISpinClicked : GameEvent {};
struct UIStopAutoClicked : GameEvent {};
struct UIStopBuyAllEBClicked : GameEvent {};
struct UIStopClicked : GameEvent {};
struct UIBetChange : GameEvent {
    explicit UIBetChange(eBetChange change) : bet_change(change) {}
    eBetChange bet_change;
};
struct UIChangeNumberEvent : GameEvent {};
struct OnSelectMagicNumber : GameEvent {
    explicit OnSelectMagicNumber(int number) : SelectBall(number) {}
    int SelectBall; // -1: the ball keeps its own
};
struct SuperPokerUIFreeSpinClicked : GameEvent {};
struct GBAutoPlay : GameEvent {};
struct GBStop : GameEvent {};

}
