#pragma once
#include "engine/Geometry.h"
#include "engine/Sprite.h"
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class Palette;

// A text with its mark-up taken apart: characters that each point at a style.
struct RichText {
    struct Style {
        float size = 0, part = 1; // 0: that of the text, times `part`
        std::optional<Color> color;
        bool bold = false, strike = false;
        Sprite sprite; // shown in place of the character
        bool operator==(const Style&) const = default;
    };
    struct Letter {
        char32_t code;
        std::uint32_t style;
    };

    std::vector<Letter> letters; // a line break is '\n'
    std::vector<Style> styles;

    // What isn't known mark-up stays as it was written. `marked` false: everything does, except line breaks.
    void Read(std::string_view text, bool marked, const Palette& palette);
    std::string Plain() const;
};

void AppendUtf8(std::string& text, char32_t code);
char32_t NextUtf8(std::string_view& text);    // takes it off; U+FFFD for broken bytes
std::string CleanUtf8(std::string_view text); // with "?" in place of broken bytes, which no JSON may hold
