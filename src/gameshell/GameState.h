#pragma once
#include "engine/Fields.h"
#include <cstdint>
#include <string>

// What the bar under a game offers at the moment.
enum class eGameUIState : std::uint8_t {
    Play,
    PlayDimmed,
    PlayOn, // while the last round is still celebrated
    FreeSpin,
    FreeSpinDimmed,
    FreeSpinOn,
    GameFreeSpin,
    Stop,
    StopDimmed,
    AutoSpinStop,
    ExtraBall,
    ExtraBallDimmed,
    MegaBall,
    MegaBallDimmed,
    BuyAllStop,
    Choice // the game is held until the player has done something: which thing, the game names
};

enum class eBetChange : std::uint8_t { Increase, Decrease, Max, LineCountChange };

// A state in which a button is there: <state is="PlayDimmed" dimmed="true" controlsDimmed="true"/>, <state is="Choice" of="peek"/>
struct GameState {
    eGameUIState State{};
    std::string choice; // empty: any
    bool IsButtonDimmed = false;
    bool AreControlsDimmed = false; // bet and the like
};

inline const Fields<GameState>& FieldsOf(GameState*)
{
    static const Fields<GameState> fields =
        Fields<GameState>()
            .Required("is", &GameState::State)
            .Add("of", &GameState::choice)
            .Add("dimmed", &GameState::IsButtonDimmed)
            .Add("controlsDimmed", &GameState::AreControlsDimmed);
    return fields;
}
