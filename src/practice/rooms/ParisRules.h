#pragma once
#include "practice/rooms/CalledRoom.h"
#include "rules/rooms/Paris.h"

namespace practice {

// Paris Live as data/rooms/paris.json has it.
struct ParisRules : CalledRules, rooms::ParisExclusions {
    struct Feature { // for sale while a round runs, once to each player
        rooms::ParisPowerupType name = rooms::ParisPowerupType::None;
        double price = 0; // in prices of a card at the lowest level; the third level costs three times as much
        int chips = 0;    // the same in chips; 0: it costs coins
        int cells = 1;    // cells of each card on which it lies; for Lafayette the number of balls
        double pays = 0;  // for all cards together, reckoned like the price; experience for vanilla
    };
    struct Hunt {
        std::string name, cells; // cells: 25 digits; 1 belongs to the pattern
    };
    std::vector<int> factors; // by which the prizes of the first bingos are multiplied
    std::vector<Feature> features;
    std::vector<Hunt> hunts;
    double huntShare = 0.2, huntGrows = 0; // the treasure, as a part of what all cards cost; how much it grows with each second of the hunt
    double luckyNumber = 1;                // in prices of a card
    double shoppers = 0.5;                 // how many players of the house buy the last number of a bingo
    double shoppersPay = 1;                // what it costs them, in prices of a card: all that they pay comes back to everybody
};
const Fields<ParisRules::Feature>& FieldsOf(ParisRules::Feature*);
const Fields<ParisRules::Hunt>& FieldsOf(ParisRules::Hunt*);
const Fields<ParisRules>& FieldsOf(ParisRules*);

}
