#pragma once
#include <algorithm>
#include <string>
#include <string_view>

// Small letters for names, headers and links. Only plain letters change, whatever the machine's language.
constexpr char Lower(char letter) { return letter >= 'A' && letter <= 'Z' ? char(letter + 32) : letter; }

inline std::string LowerCase(std::string_view text)
{
    std::string small(text);
    std::ranges::transform(small, small.begin(), Lower);
    return small;
}
