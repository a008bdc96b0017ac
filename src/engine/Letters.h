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

// Without the blanks, tabs and line ends around it.
constexpr std::string_view Trimmed(std::string_view text)
{
    constexpr std::string_view blanks = " \t\r\n";
    auto first = text.find_first_not_of(blanks);
    return first == text.npos ? std::string_view() : text.substr(first, text.find_last_not_of(blanks) + 1 - first);
}

// Texts as their readers count them: a letter may take several bytes.
constexpr bool BeginsLetter(char byte) { return (byte & 0xC0) != 0x80; }
inline std::size_t CountLetters(std::string_view text) { return std::size_t(std::ranges::count_if(text, BeginsLetter)); }

inline void Shorten(std::string& text, std::size_t most) // between two letters, not within one
{
    std::size_t letters = 0;
    for (std::size_t i = 0; i < text.size(); ++i)
        if (BeginsLetter(text[i]) && ++letters > most) return text.resize(i);
}
