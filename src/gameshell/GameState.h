#pragma once
#include "engine/Fields.h"
#include <cstdint>

// What the bar under a game offers at the moment. Templates store the numbers.
enum class eGameUIState : std::uint8_t {
    Play, PlayDimmed, Stop, StopDimmed, ExtraBall, ExtraBallDimmed, BuyAllStop, AutoSpinStop, LevelUp, Peek, ZoduruvozoBoard, MegaBall, MegaBallDimmed,
    FreeSpin, FreeSpinDimmed, RerurOrovMagic, PokerFreeSpin, PokerFreeSpinDimmed, GameFreeSpin
};

enum class eGamePhase : std::uint8_t { Normal, Extra, Opposite, MiniGame, Mega };      // Opposite: the other one of Normal and Extra

enum class eBetChange : std::uint8_t { Increase, Decrease, Max, LineCountChange };

// A state in which a button is there: <state is="PlayDimmed" dimmed="true" controlsDimmed="true"/>
struct GameState {
    eGameUIState State{};
    bool IsButtonDimmed = false;
    bool AreControlsDimmed = false;                                // bet and the like
};

inline const Fields<GameState>& FieldsOf(GameState*)
{
    static const Fields<GameState> fields = Fields<GameState>()
        .Required("is", &GameState::State).Add("dimmed", &GameState::IsButtonDimmed).Add("controlsDimmed", &GameState::AreControlsDimmed);
    return fields;
}
