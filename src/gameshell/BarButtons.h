#pragma once
#include "gameshell/GameState.h"
#include "gameshell/GameStatus.h"

// What the player has told the bar, and whether the next round is a present.
struct BarWishes {
    bool autoPlay = false; // round after round
    bool buyAll = false;   // ball after ball
    bool hurries = false;  // he doesn't wait for the balls that fly
    bool freeSpin = false;
    bool playsOn = false; // he has asked for the next round while the last one was celebrated
};

struct BarLook {
    eGameUIState state = eGameUIState::Play;
    std::string choice;      // that the player has, in that state
    bool sellsBalls = false; // the bar of the extra balls takes the place of the bet
    bool stopBuying = false; // the button that ends buying all is there as well
    bool operator==(const BarLook&) const = default;
};

// How the buttons look follows from where the round stands and what the player wants, and from nothing else.
BarLook ButtonsFor(const GameStatus& status, const BarWishes& wishes);
