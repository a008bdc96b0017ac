#pragma once
#include "engine/Geometry.h"
#include <map>
#include <optional>
#include <string>
#include <string_view>

// The named colours of data/art/palette, which pictures and templates use.
class Palette {
public:
    explicit Palette(std::string_view text);
    ~Palette();
    Palette(const Palette&) = delete;
    static const Palette& Now(); // the newest one that lives; without any, only #rrggbb is known

    // "gold", "gold+20" (towards white), "gold-20" (towards black), "#rrggbb", "#rrggbbaa", each with " 50%" for its opacity.
    std::optional<Color> Find(std::string_view name) const;
    // Replaces {gold} and {gold+20}; an unknown token turns magenta and is told in `missing`.
    std::string Fill(std::string_view picture, std::string& missing) const;

private:
    std::map<std::string, Color, std::less<>> m_Colors;
};
