#pragma once
#include "rules/rooms/Race.h"

namespace practice {

// Blackout as data/rooms/blackout.json has it. Times in seconds.
struct BlackoutRules {
    struct Level {                  // a price level
        double price = 5;           // in highest bets of the player's level
        std::vector<double> awards; // of the winner, the second one... in prices
        int seats = 2;

        double AwardOf(std::size_t rank) const { return rank < awards.size() ? awards[rank] : 0; } // 0: the winner
    };
    struct PowerUp {
        std::string type;
        double seconds = 0;
    };
    struct Skill {
        double quickest = 1, slowest = 3; // until a tap
        double see = 0.8;                 // the part of the balls that isn't overlooked

        // 0: as it is. Each step of 0.1 is 10 percent quicker, and overlooks 15 percent less.
        Skill Better(double by) const;
    };
    int id = 75, numbers = 75;
    std::vector<rooms::CardVO::Position> free;
    double seatSeconds = 10, seconds = 90, longest = 150, ballSeconds = 2.6;
    double onCard = 0.5;                              // the part of the balls that is on the card, until all its numbers are drawn
    int countDown = 6, mostPowerUps = 4, choices = 4; // mostPowerUps: that a racer can hold. choices: numbers that a gold ball offers
    double energy = 0.25, quickEnergy = 0.15;         // for a mark; in addition for a mark without delay
    std::vector<Level> levels;
    std::vector<PowerUp> powerUps;
    rooms::RaceRules points;
    Skill partners; // of the house, against players that it doesn't know yet
};
const Fields<BlackoutRules::Skill>& FieldsOf(BlackoutRules::Skill*);
const Fields<BlackoutRules>& FieldsOf(BlackoutRules*);

}
