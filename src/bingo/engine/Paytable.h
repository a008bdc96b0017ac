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

// An effect on a cell or on a whole card: a template, colours and a sound.
struct NumberEffect {
    TemplateRef effectTemplate;
    bool isBehind = false;                 // the effect lies under the numbers
    std::optional<Color> textColor, color; // the number and the background of the cell take these colours
    std::optional<Color> outline;          // the outline of the number, if its text has one
    Sprite picture;                        // takes the place of the cell's background
    std::string m_ACKey;                   // key of a sound
    float ACPitch = 1;
    bool Paints() const { return textColor || color || outline || picture; }
    bool operator==(const NumberEffect&) const = default;
};
const Fields<NumberEffect>& FieldsOf(NumberEffect*);

// How a machine shows that a pattern is won. `pattern` is the name of the pattern or of its group. "*" stands for all patterns, and more
// special looks add to it.
struct PatternLook {
    std::string pattern = "*";
    NumberEffect effect;  // the effect on the card
    NumberEffect cells;   // the effect on its cells, in place of the usual one
    NumberEffect missing; // the effect on a cell that it misses, in place of the usual one
    TemplateRef near;     // on a card that misses one number of it, unless a richer pattern covers it
    TemplateRef extraEffectOnCard, effectScreen;
    std::string m_AlmostSoundKey; // a sound while extra balls are offered and one number of it is missing
    float interuptDuration = 0;   // seconds that the balls wait when it is won
    bool m_ShowMissingArrows = true;
};
const Fields<PatternLook>& FieldsOf(PatternLook*);

// A pattern of the open machine with its look.
struct Paytable {
    bingo::Pattern pattern;
    PatternLook look;
    int index = 0; // its place in the list of the machine

    int prize() const { return pattern.prize; }
};
using PaytableRef = std::shared_ptr<const Paytable>;
