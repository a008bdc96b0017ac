#pragma once
#include "engine/Fields.h"
#include "engine/Sprite.h"
#include "engine/Templates.h"
#include "rules/bingo/Machine.h"
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// Something shown on a card's cell, or on the card: a copy of a template, and what goes with it.
struct NumberEffect {
    TemplateRef effectTemplate;
    bool isBehind = false;                 // under the numbers
    std::optional<Color> textColor, color; // of the cell's number and of its ground from then on
    std::optional<Color> outline;          // around the number, where the cell's text has one
    Sprite picture;                        // its ground, likewise
    std::string m_ACKey;                   // of a sound in the machine's table
    float ACPitch = 1;
    bool Paints() const { return textColor || color || outline || picture; }
    bool operator==(const NumberEffect&) const = default;
};
const Fields<NumberEffect>& FieldsOf(NumberEffect*);

// How a machine shows that a pattern is won. `pattern` is its name, or its group's; "*" is for all, and the others add to it.
struct PatternLook {
    std::string pattern = "*";
    NumberEffect effect;  // on the card
    NumberEffect cells;   // on the pattern's cells, in place of the machine's own
    NumberEffect missing; // on a cell that it misses, likewise
    TemplateRef near;     // on a card that misses one cell of it, unless a richer one covers it
    TemplateRef extraEffectOnCard, effectScreen;
    std::string m_AlmostSoundKey; // while one ball is missing, in the extra balls
    float interuptDuration = 0;   // seconds that the flying balls wait
    bool m_ShowMissingArrows = true;
};
const Fields<PatternLook>& FieldsOf(PatternLook*);

// A pattern of the open machine, with its look.
struct Paytable {
    bingo::Pattern pattern;
    PatternLook look;
    int index = 0; // its place in the machine's list

    int prize() const { return pattern.prize; }
};
using PaytableRef = std::shared_ptr<const Paytable>;
