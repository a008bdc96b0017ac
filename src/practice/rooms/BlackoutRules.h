#pragma once
#include "rules/rooms/Race.h"

namespace practice {

// Blackout as data/rooms/blackout.json has it. Times in seconds.
struct BlackoutRules {
    struct Level {                  // what can be chosen
        double price = 5;           // in highest bets of the player's level
        std::vector<double> awards; // times the price: of the first, the second...
        int seats = 2;
    };
    struct PowerUp {
        std::string type;
        double seconds = 0;
    };
    struct Partners {
        double quickest = 1, slowest = 3, see = 0.8;
    }; // of the house: until they tap, and how much they see
    int id = 75, numbers = 75;
    std::vector<rooms::CardVO::Position> free;
    double seatSeconds = 10, seconds = 90, longest = 150, ballSeconds = 2.6;
    double onCard = 0.5;                              // of the balls, until all that lies on the card is drawn
    int countDown = 6, mostPowerUps = 4, choices = 4; // that lie unused; numbers of a gold ball
    double energy = 0.25, quickEnergy = 0.15;         // of a mark; of one at once, on top
    std::vector<Level> levels;
    std::vector<PowerUp> powerUps;
    rooms::RaceRules points;
    Partners partners;
};
const Fields<BlackoutRules>& FieldsOf(BlackoutRules*);

}
