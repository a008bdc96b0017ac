#include "rules/PerBet.h"
#include "engine/Log.h"
#include <charconv>

namespace {

// The text before the sign, which is cut off with it.
std::string_view CutAt(std::string_view& text, char sign)
{
    std::size_t end = std::min(text.find(sign), text.size());
    std::string_view part = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    return part;
}

}

bool ReadKept(std::string_view written, int& to)
{
    auto end = written.data() + written.size();
    auto [stopped, error] = std::from_chars(written.data(), end, to);
    return error == std::errc() && stopped == end;
}

bool ReadKept(std::string_view written, std::vector<int>& to)
{
    while (!written.empty())
        if (!ReadKept(CutAt(written, ','), to.emplace_back())) return false;
    return true;
}

std::string WriteKept(int value) { return std::to_string(value); }

std::string WriteKept(const std::vector<int>& values)
{
    std::string text;
    for (int value : values) text += (text.empty() ? "" : ",") + std::to_string(value);
    return text;
}

std::map<int, std::string_view> ReadBets(std::string_view written)
{
    std::map<int, std::string_view> bets;
    while (!written.empty()) {
        std::string_view entry = CutAt(written, ';'), value = entry;
        int bet = 0;
        if (ReadKept(CutAt(value, '-'), bet) && !value.empty()) bets[bet] = value;
        else if (!entry.empty()) Log("no entry of a bet: " + std::string(entry), LogLevel::Warning);
    }
    return bets;
}
