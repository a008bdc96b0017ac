#pragma once
#include "engine/Fields.h"
#include "engine/Templates.h"
#include <string>
#include <vector>

class CardManager;
class Random;

// Some of the bought balls land with a show. <flourish of="Chance, Magic" chance="0.21" effect="..."/>
struct BallFlourish {
    enum class Of { Chance, Mega, Free, Tension, Magic }; // Tension: one number is missing for something great. Magic: the player chose it
    std::vector<Of> of;                                   // the balls that have it; empty: none has
    float chance = 0.21f;                                 // the chance that a ball has it, with Of::Chance
    int lastFree = 0;                                     // free balls after this one have none; 0: all have
    TemplateRef effect;                                   // appears where the ball lies
    float seconds = 1;                                    // how long it lasts
    bool marksAfter = false;                              // the ball marks the cards when the show is over, not as it leaves
    std::string startSound, stopSound;

    struct Ball {
        int place = 1; // the ball's place among the extra balls, from 1
        bool isMega = false, isFree = false, isChosen = false;
    };
    bool Fits(const Ball& ball, CardManager* cards, Random& random) const;
};
const Fields<BallFlourish>& FieldsOf(BallFlourish*);
