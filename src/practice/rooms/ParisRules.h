#pragma once
#include "practice/rooms/CalledRoom.h"
#include "rules/rooms/Paris.h"

namespace practice {

// Paris Live as data/rooms/paris.json has it.
struct ParisRules : CalledRules, rooms::ParisExclusions {
    struct Feature { // sold in mid-round, once to each
        rooms::ParisPowerupType name = rooms::ParisPowerupType::None;
        double price = 0; // in prices of a card
        int chips = 0;    // instead of coins, at the lowest level
        int cells = 1;    // of each card, on which it lies; balls of Lafayette
        double pays = 0;  // for all cards together, in prices of a card, or experience
    };
    struct Hunt {
        std::string name, cells;
    }; // cells: 25 digits, 1 for those of the pattern
    std::vector<int> factors; // that the first bingos count
    std::vector<Feature> features;
    std::vector<Hunt> hunts;
    double huntShare = 0.2, huntGrows = 0; // the treasure, of what all cards cost; with each second of the hunt
    double luckyNumber = 1;                // in prices of a card
    double shoppers = 0.5;                 // of the house's people who miss one mark, so many buy it
};
const Fields<ParisRules::Feature>& FieldsOf(ParisRules::Feature*);
const Fields<ParisRules::Hunt>& FieldsOf(ParisRules::Hunt*);
const Fields<ParisRules>& FieldsOf(ParisRules*);

}
