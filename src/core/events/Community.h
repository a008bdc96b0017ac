#pragma once
#include "core/Events.h"

// Tournaments, missions, puzzles and friends. Behind an event or above it: the keys that its table can have.
namespace events {

struct PuzzleAddPieceEvent : GameEvent { using GameEvent::GameEvent; };
struct UpdateTournamentOnUserLevelUp : GameEvent { using GameEvent::GameEvent; };  // data

}
