#include "account/ContactRules.h"
#include <algorithm>

namespace {

constexpr std::size_t LongestAddress = 254;

bool IsDigit(char c) { return c >= '0' && c <= '9'; }
bool IsSmall(char c) { return c >= 'a' && c <= 'z'; }
bool IsEdge(char c) { return IsSmall(c) || IsDigit(c); }
bool IsBlank(char c) { return c == ' ' || c == '\t' || c == '\r' || c == '\n'; }

// Before the "@": a text in quotes, or letters, digits and some signs with single dots between them.
bool IsLocalPart(std::string_view part)
{
    if (part.size() >= 2 && part.front() == '"' && part.back() == '"') {
        for (std::size_t i = 1; i + 1 < part.size(); ++i) {
            bool escapes = part[i] == '\\';
            i += escapes;
            bool special = part[i] == '"' || part[i] == '\\' || part[i] == '\r';
            if (i + 1 >= part.size() || escapes != special) return false;
        }
        return true;
    }
    auto plain = [](char c) { return IsEdge(c) || std::string_view("!#$%&'*+/=?^_`{|}~-").find(c) != std::string_view::npos; };
    return !part.empty() && part.front() != '.' && part.back() != '.' && part.find("..") == part.npos &&
        std::all_of(part.begin(), part.end(), [&](char c) { return c == '.' || plain(c); });
}

// A name, a dot, and a last part of letters that may have dots inside.
bool IsDomain(std::string_view domain)
{
    auto inside = [](char c) { return IsEdge(c) || (c >= 'A' && c <= 'Z') || c == '_' || c == '.' || c == '-'; };
    for (std::size_t dot = domain.rfind('.'); dot != domain.npos && dot >= 2; dot = domain.rfind('.', dot - 1)) {
        std::string_view name = domain.substr(0, dot), last = domain.substr(dot + 1);
        if (last.size() < 2) return false;
        if (!IsSmall(last.front()) || !IsSmall(last.back()) ||
            !std::all_of(last.begin(), last.end(), [](char c) { return IsSmall(c) || c == '.'; }))
            return false;
        if (IsEdge(name.front()) && IsEdge(name.back()) && std::all_of(name.begin(), name.end(), inside)) return true;
    }
    return false;
}

}

bool IsEmailAddress(std::string_view text)
{
    std::size_t sign = text.rfind('@');
    return text.size() <= LongestAddress && sign != text.npos && IsLocalPart(text.substr(0, sign)) && IsDomain(text.substr(sign + 1));
}

bool IsPhoneNumber(std::string_view text)
{
    while (!text.empty() && IsBlank(text.front())) text.remove_prefix(1);
    if (text.starts_with('+')) text.remove_prefix(1);
    while (!text.empty() && IsBlank(text.front())) text.remove_prefix(1);
    auto digits = std::count_if(text.begin(), text.end(), IsDigit);
    return digits >= 8 && digits <= 20 && IsDigit(text.front()) &&
        std::all_of(text.begin(), text.end(), [](char c) { return IsDigit(c) || IsBlank(c) || c == '-'; });
}

bool IsContactCode(std::string_view text) { return text.size() == 6 && std::all_of(text.begin(), text.end(), IsDigit); }
