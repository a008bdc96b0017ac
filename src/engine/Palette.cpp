/*
 * Reads lines such as "gold #rrggbb" into a map and resolves colour expressions against it. Find
 * does the work for one expression, and Fill calls it for each token in braces. Every palette
 * enters itself in a list of its thread, through which Now gets the newest.
 */
#include "engine/Palette.h"
#include "engine/Letters.h"
#include <charconv>
#include <cstdio>
#include <vector>

namespace {

thread_local std::vector<const Palette*> living; // an app lives in one thread

// The whole text has to be a number: empty text, a sign, trailing letters or a value beyond 32
// bits give nothing.
std::optional<std::uint32_t> Number(std::string_view text, int base)
{
    std::uint32_t number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number, base);
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return number;
}

std::optional<Color> Hex(std::string_view digits)
{
    auto number = Number(digits, 16);
    if (!number || (digits.size() != 6 && digits.size() != 8)) return {};
    // Eight digits end in the opacity: in "ff000080" the last two are 128, so about 0.5.
    return digits.size() == 6 ? Color::Hex(*number) : Color::Hex(*number >> 8, float(*number & 255) / 255);
}

}

Palette::Palette(std::string_view text)
{
    living.push_back(this);
    while (!text.empty()) {
        std::size_t end = std::min(text.find('\n'), text.size());
        std::string_view line = Trimmed(text.substr(0, end));
        // Skips the line break too; min covers a last line without one.
        text.remove_prefix(std::min(end + 1, text.size()));
        std::size_t gap = line.find_first_of(" \t");
        if (line.empty() || line.starts_with("//") || gap == line.npos) continue;
        std::string_view value = Trimmed(line.substr(gap));
        if (!value.starts_with('#')) continue;
        // Of two lines with the same name the first counts, since emplace doesn't replace. A
        // malformed colour is passed over.
        if (auto color = Hex(value.substr(1))) m_Colors.emplace(line.substr(0, gap), *color);
    }
}

// Erases by value, so palettes may go in any order.
Palette::~Palette() { std::erase(living, this); }

const Palette& Palette::Now()
{
    if (!living.empty()) return *living.back();
    // Its constructor enters it in the list, and a palette made later stands behind it and takes
    // over.
    static const Palette* none = new Palette(""); // outlives the thread's list, in which it stands
    return *none;
}

std::optional<Color> Palette::Find(std::string_view name) const
{
    name = Trimmed(name);
    float alpha = 1;
    if (name.ends_with('%'))
        if (std::size_t gap = name.rfind(' '); gap != name.npos) {
            auto percent = Number(name.substr(gap + 1, name.size() - gap - 2), 10);
            if (!percent) return {};
            alpha = float(std::min(*percent, 100u)) / 100;
            name = Trimmed(name.substr(0, gap));
        }
    std::optional<Color> color;
    if (name.starts_with('#')) color = Hex(name.substr(1));
    else {
        std::size_t sign = name.find_first_of("+-");
        auto found = m_Colors.find(Trimmed(name.substr(0, sign)));
        if (found == m_Colors.end()) return {};
        color = found->second;
        if (sign != name.npos) {
            auto percent = Number(Trimmed(name.substr(sign + 1)), 10);
            if (!percent || *percent > 100) return {};
            float to = name[sign] == '+' ? 1.f : 0.f;
            // "gold-20" goes 20% of the way to black. The target has the colour's own opacity, so
            // that stays.
            color = Lerp(*color, Color{to, to, to, color->a}, float(*percent) / 100);
        }
    }
    if (color) color->a *= alpha;
    return color;
}

std::string Palette::Fill(std::string_view picture, std::string& missing) const
{
    std::string filled;
    filled.reserve(picture.size() + 64);
    while (!picture.empty()) {
        std::size_t open = picture.find('{');
        std::size_t close = open == picture.npos ? open : picture.find('}', open);
        // A brace that isn't closed ends the search, and the rest is copied as it stands.
        if (close == picture.npos) break;
        std::string_view token = picture.substr(open + 1, close - open - 1);
        auto color = Find(token);
        if (!color) {
            // Keeps the last unknown token; if all are known, `missing` isn't touched.
            missing = token;
            color = Color{1, 0, 1, 1};
        }
        // Room for "#", six digits and the closing zero. Opacity is not written, so "{gold 50%}"
        // comes out solid.
        char text[8];
        std::snprintf(
            text, sizeof text, "#%02x%02x%02x", int(color->r * 255 + 0.5f), int(color->g * 255 + 0.5f), int(color->b * 255 + 0.5f));
        filled.append(picture.substr(0, open)).append(text);
        picture.remove_prefix(close + 1);
    }
    return filled.append(picture);
}
