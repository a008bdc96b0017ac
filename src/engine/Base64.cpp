#include "engine/Base64.h"
#include <cstdint>

namespace {
constexpr std::string_view Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
}

std::string Base64(std::string_view bytes)
{
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    for (std::size_t i = 0; i < bytes.size(); i += 3) {
        std::uint32_t group = 0;
        for (std::size_t j = 0; j < 3; ++j) group = group << 8 | (i + j < bytes.size() ? static_cast<unsigned char>(bytes[i + j]) : 0u);
        for (std::size_t j = 0; j < 4; ++j) text += i + j <= bytes.size() ? Letters[group >> (18 - 6 * j) & 63] : '=';
    }
    return text;
}

std::optional<std::string> FromBase64(std::string_view text)
{
    if (text.size() % 4) return {};
    std::string bytes;
    bytes.reserve(text.size() / 4 * 3);
    if (text.ends_with("==")) text.remove_suffix(2);
    else if (text.ends_with('=')) text.remove_suffix(1);
    std::uint32_t group = 0;
    int bits = 0;
    for (char letter : text) {
        auto value = Letters.find(letter);
        if (value == Letters.npos) return {};
        group = group << 6 | std::uint32_t(value);
        if ((bits += 6) >= 8) bytes += char(group >> (bits -= 8));
    }
    return bytes;
}
