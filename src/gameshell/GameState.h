#pragma once
#include "engine/Fields.h"
#include <cstdint>
#include <string>

// The states of the bar under a game. Templates say which buttons each state has.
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
    Choice // the player has to choose something; the game tells what
};

// A state in which a button is there: <state is="PlayDimmed" dimmed="true" controlsDimmed="true"/>, <state is="Choice" of="peek"/>
struct GameState {
    eGameUIState State{};
    std::string choice; // in the state Choice: only for this one; empty: for any
    bool IsButtonDimmed = false;
    bool AreControlsDimmed = false; // the buttons for the bet, too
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
