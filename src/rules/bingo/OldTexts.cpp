#include "rules/bingo/OldTexts.h"
#include "engine/Log.h"
#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdint>

namespace bingo {

namespace {

constexpr std::string_view Digits = "0123456789";
constexpr std::size_t PriceDigits = 6, JackpotDigits = 11;

std::optional<double> Number(std::string_view digits)
{
    digits = digits.substr(0, digits.find(' ')); // a blank may follow
    double number = 0;
    auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    if (error != std::errc() || end != digits.data() + digits.size() || !std::isfinite(number) || number < 0) return {};
    return number;
}

// Reads parts of a text as numbers; 0 where there is none. What makes no sense is logged once.
struct Reader {
    std::string_view text;
    bool wrong = false;
    ~Reader()
    {
        if (wrong) Log("a text that makes no sense: \"" + std::string(text) + "\"", LogLevel::Warning);
    }

    double Nothing()
    {
        wrong = true;
        return 0;
    }
    double Read(std::size_t from, std::size_t length)
    {
        auto number = from <= text.size() ? Number(text.substr(from, length)) : std::nullopt;
        return number ? *number : Nothing();
    }
    // A number ends at the first of these marks that comes after it, even if another one is nearer.
    double Balance(std::initializer_list<std::string_view> ends, bool endsText)
    {
        std::size_t from = text.find("CA");
        if (from == text.npos) return 0;
        from += 2;
        for (std::string_view end : ends)
            if (std::size_t at = text.find(end, from); at != text.npos) return Read(from, at - from);
        return endsText ? Read(from, text.npos) : Nothing();
    }
};

std::optional<double> Savings(std::string_view text)
{
    std::size_t mark = text.rfind('P');
    if (mark == text.npos) return {};
    std::string_view digits = text.substr(mark + 1);
    return Number(digits.substr(0, digits.find_first_not_of(Digits)));
}

std::string Padded(double number, std::size_t digits)
{
    std::string text = std::to_string(std::int64_t(number));
    return std::string(digits - std::min(digits, text.size()), '0') + text;
}

std::string Place(int place) { return Padded((place + 1) % 100, 2); }
std::string Saved(const ResponseV1& told) { return told.savings ? "P" + Padded(*told.savings, 1) : ""; }

std::string Rest(const ResponseV1& told)
{
    return "G" + Padded(told.win, 6) + " $" + Padded(told.balance, 8) + ".00CA" + Padded(told.balance, 8) +
        (told.isEBRound ? "E" + Padded(std::min(told.EBPrice, HighestBallPrice), PriceDigits) : "F") + Saved(told);
}

}

ResponseV1 extractFromRound(std::string_view text)
{
    ResponseV1 told;
    Reader reader{text};
    told.refused = text.find("QB") != text.npos || text.find("SI") != text.npos;
    if (told.refused) return told;
    told.balance = reader.Balance({"BI", "AC", "F", "E", "CC"}, false);
    told.isEBRound = text.find('F') == text.npos;
    if (std::size_t price = text.find('E'); told.isEBRound)
        told.EBPrice = price == text.npos ? reader.Nothing() : reader.Read(price + 1, PriceDigits);
    std::size_t win = text.find('G'), amount = text.find('$');
    if (win != text.npos && amount != text.npos && win < amount) told.win = reader.Read(win + 1, amount - win - 1);
    if (text.empty() || (text[0] != 'R' && text[0] != 'X')) return told;
    std::size_t end = text[0] == 'X' ? 3 : std::min(win, text.size());
    for (std::size_t at = 1; at + 1 < end && at + 1 < text.size(); at += 2) {
        auto place = Number(text.substr(at, 2));
        if (place) told.places.push_back(*place == 0 ? 99 : int(*place) - 1);
        else reader.wrong = true;
    }
    told.savings = Savings(text);
    return told;
}

ResponseV1 extractFromResponse(std::string_view text)
{
    ResponseV1 told;
    Reader reader{text};
    if (std::size_t cards = text.find("CT"); cards != text.npos) {
        told.cardID = int(reader.Read(cards + 2, 4));
        told.cardQtd = int(reader.Read(cards + 12, 1));
        if (std::size_t jackpot = text.find("AC"); jackpot != text.npos) told.jackpot = reader.Read(jackpot + 2, JackpotDigits);
    }
    told.balance = reader.Balance({"AC", "F", "E", "S", "P"}, true);
    told.savings = Savings(text);
    return told;
}

std::string RoundText(const ResponseV1& told)
{
    std::string text = "R";
    for (int place : told.places) text += Place(place);
    return text + Rest(told);
}

std::string BallText(const ResponseV1& told)
{
    if (told.refused) return "QB";
    return "X" + Place(told.places.empty() ? 0 : told.places.front()) + Rest(told);
}

// The balance stands before the jackpot, else it would never end.
std::string LoginText(const ResponseV1& told)
{
    return "CT" + Padded(told.cardID, 4) + "000000" + Padded(told.cardQtd, 1) + "CA" + Padded(told.balance, 8) + "AC" +
        Padded(told.jackpot, JackpotDigits) + Saved(told);
}

std::string AccountText(const ResponseV1& told)
{
    return "$" + Padded(told.balance, 8) + ".00CA" + Padded(told.balance, 8) + (told.savings ? "S" + Saved(told) : "");
}

}
