#pragma once
#include "practice/SharedRoom.h"
#include "rules/rooms/Race.h"

namespace practice {

// Somebody in a race of Blackout: his card and his balls, his own clock, his power-ups.
struct Racer {
    struct Effect {
        std::string id, type;
        double left = 0;
        std::vector<int> numbers;
    }; // left: seconds; numbers: that can be chosen

    std::string name;                   // as the game servers call him
    std::shared_ptr<Account> player;    // none: he is of the house
    int user = 0;                       // his number in the zone, while seats fill
    SharedRoom::Guest* guest = nullptr; // none: he isn't in the room
    double factor = 1, price = 0;       // his highest bet; what a place costs him
    bool hasPaid = false, isOver = false;
    rooms::RaceCard card;
    std::vector<int> drum;                     // that he has yet to hear
    double left = 0, nextBall = 0, scored = 0; // his clock; scored: when he had his points
    double energy = 0;
    int earned = 0;                                            // power-ups
    std::vector<std::pair<std::string, std::string>> powerUps; // unused: id and type
    std::vector<Effect> effects;                               // at work

    void Pass(double seconds);             // his clock and balls wait while he is frozen or chooses
    Effect* Active(std::string_view type); // none: nothing of this kind is at work
};

}
