#pragma once
#include "gameshell/GameState.h"
#include "gameshell/GameStatus.h"

// What the player wants of the bar.
struct BarWishes {
    bool autoPlay = false; // plays one round after another
    bool buyAll = false;   // buys every extra ball
    bool hurries = false;  // has pressed Stop: the balls that fly land at once
    bool freeSpin = false; // the next round is paid with a free spin
    bool playsOn = false;  // has asked for the next round while the last one was celebrated
};

struct BarLook {
    eGameUIState state = eGameUIState::Play;
    std::string choice;      // what the player has to choose, in the state Choice
    bool sellsBalls = false; // shows the offer of a ball in place of the bet
    bool stopBuying = false; // also shows the button that ends buying all balls
    bool operator==(const BarLook&) const = default;
};

// Nothing else decides how the buttons look.
BarLook ButtonsFor(const GameStatus& status, const BarWishes& wishes);
