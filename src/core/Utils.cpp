#include "core/Utils.h"
#include "core/Localization.h"
#include "engine/Clock.h"
#include "engine/Date.h"
#include "engine/Format.h"
#include "engine/Letters.h"
#include "engine/Random.h"
#include "engine/RichText.h"
#include <algorithm>
#include <cctype>
#include <cmath>
#include <stdexcept>

namespace {

constexpr const char* SizeSuffixes[] = {"bytes", "KB", "MB", "GB", "TB", "PB", "EB"};

std::int64_t WholeSeconds(double seconds) { return std::int64_t(std::round(seconds * 1000) / 1000); }
double LocalDate(double date) { return date + TheApp().clock.ZoneMinutes() * 60; }
std::string WithPlaces(double number, int places) { return Format(number, "N" + std::to_string(places)); }

void CheckSize(std::int64_t value, int decimalPlaces)
{
    if (decimalPlaces < 0) throw std::out_of_range("decimalPlaces");
    if (value < 0) throw std::out_of_range("value");
}

char32_t Upper(char32_t letter) // the languages that the game speaks
{
    if (letter < 128) return char32_t(std::toupper(int(letter)));
    if (letter >= 0xE0 && letter <= 0xFE && letter != 0xF7) return letter - 0x20;
    return letter == 0x153 ? 0x152 : letter;
}

// Raises the letters of all words, or only their first ones; mark-up stays as it is.
std::string Raised(std::string_view text, bool all)
{
    std::string raised;
    for (bool inMark = false, inWord = false; !text.empty();) {
        char32_t letter = NextUtf8(text);
        inMark = inMark ? letter != '>'
                        : letter == '<' && !text.empty() && (text[0] == '/' || std::isalpha(static_cast<unsigned char>(text[0])));
        AppendUtf8(raised, inMark || (inWord && !all) ? letter : Upper(letter));
        if (!inMark) inWord = letter >= 0xC0 || letter == '\'' || (letter < 128 && std::isalnum(int(letter)));
    }
    return raised;
}

} // namespace

namespace Utils {

std::string formatTime(double seconds)
{
    std::int64_t whole = WholeSeconds(seconds);
    return FormatText("{0:D2}:{1:D2}:{2:D2}", {whole / 3600 % 24, whole / 60 % 60, whole % 60});
}

std::string formatLongTime(double seconds)
{
    std::int64_t whole = WholeSeconds(seconds);
    return FormatText("{0:D2}:{1:D2}:{2:D2}", {whole / 3600, whole / 60 % 60, whole % 60});
}

std::string FormatTimeMinSec(double seconds)
{
    std::int64_t whole = WholeSeconds(seconds);
    return FormatText("{0:D2}:{1:D2}", {whole / 60 % 60, whole % 60});
}

std::string FormatMinute(double seconds)
{
    std::int64_t minutes = WholeSeconds(seconds) / 60;
    return FormatText("{0:D2}:{1:D2}:{2:D2}", {minutes / 1440, minutes / 60 % 24, minutes % 60});
}

std::string FormatTimeKeepTwo(double seconds)
{
    std::int64_t whole = WholeSeconds(seconds), hours = whole / 3600;
    if (hours >= 24) return FormatText("{0}d {1}h", {hours / 24, hours % 24});
    if (hours >= 1) return FormatText("{0}h {1}m", {hours, whole / 60 % 60});
    return FormatText("{0}m", {std::ceil(seconds / 60)});
}

std::string FormatDay(double date) { return FormatDate(date, "MM.dd.yy"); }
std::int64_t ToSecondsFromNow(double date) { return std::int64_t(date - TheApp().clock.Date()); }

std::string FormatGoldenTournamentDay(double date)
{
    const double local = LocalDate(date);
    return UpperCase(Localize(FormatDate(local, "dddd") + "_short") + " " + FormatDate(local, "hh: mm tt"));
}

double TotalSeconds()
{
    static const double start = *ReadDate("2010-01-01");
    return LocalDate(TheApp().clock.Date()) - start;
}

std::string FormatBalance(double number) { return Format(number, "N0"); }

std::string FormatNumberWithCoinIcon(double number) { return "<sprite=\"invite_coins\" index=0>" + FormatNumber(number); }

std::string FormatLongNumber(double number)
{
    if (number < 10'000) return FormatBalance(number);
    auto [size, key] = number >= 1e9 ? std::pair(1e9, "LongNumberKey_b")
        : number >= 1e6              ? std::pair(1e6, "LongNumberKey_m")
                                     : std::pair(1e3, "LongNumberKey_k");
    std::string text = Format(number / size, "#0.###");
    if (text.size() > 5) text.resize(5);
    if (text.find('.') != text.npos) {
        text.resize(text.find_last_not_of('0') + 1);
        if (text.back() == '.') text.pop_back();
    }
    return text + Localize(key);
}

std::string FormatAddOrdinal(std::int64_t number)
{
    std::string text = std::to_string(number);
    if (number < 1) return text;
    std::int64_t last = number % 100 / 10 == 1 ? 0 : number % 10;
    return text + Localize(last == 1 ? "Ordinal_ST" : last == 2 ? "Ordinal_ND" : last == 3 ? "Ordinal_RD" : "Ordinal_TH");
}

std::string ConverToPercentage(double fraction) { return Format(fraction, "#0.%"); }
std::string ConverToPercentageRoundToOneDecimal(double fraction) { return Format(fraction, "#0.0%"); }

std::string SizeInMB(std::int64_t bytes, int decimalPlaces)
{
    CheckSize(bytes, decimalPlaces);
    return bytes ? WithPlaces(double(bytes) / 0x1p20, decimalPlaces) : "0";
}

FileDownloadSize SizeSuffix(std::int64_t bytes, int decimalPlaces)
{
    CheckSize(bytes, decimalPlaces);
    double size = double(bytes), step = std::pow(10, decimalPlaces);
    int unit = 0;
    for (; size >= 1024; size /= 1024) ++unit;
    if (unit < 6 && std::nearbyint(size * step) / step >= 1000) { // "1,000.0 KB" would be too long
        size /= 1024;
        ++unit;
    }
    return {WithPlaces(size, decimalPlaces), SizeSuffixes[unit]};
}

float Round(float value, int digits)
{
    double step = std::pow(10, digits);
    return float(std::nearbyint(value * step) / step);
}

float RoundDown(float value, int digits)
{
    double step = std::pow(10, digits);
    return float(std::floor(value * step) / step);
}

Vec2 getPosition(Vec2 from, float angle, float distance) { return from + Vec2{std::cos(angle), std::sin(angle)} * distance; }

std::string FormatGameIdToName(int gameId)
{
    const std::string key = "game_id_" + std::to_string(gameId);
    return Localize(Localization::Instance().Has(key) ? key : "game_unknown");
}

std::string NameOrGuest(const std::string& name, const std::string& userID)
{
    constexpr std::size_t Digits = 4;
    return name.empty() ? Localize("guest") + " " + userID.substr(userID.size() - std::min(userID.size(), Digits)) : name;
}

std::string GetRandomString(int length)
{
    static constexpr std::string_view letters = "abcdefghijklmnopqrstuvwxyz0123456789";
    std::string text;
    while (int(text.size()) < length) text += TheApp().random.Pick(letters);
    return text;
}

int GetUniqueRandom(int from, int to, const std::vector<int>& taken)
{
    std::vector<int> free;
    for (int number = from; number < to; ++number)
        if (std::find(taken.begin(), taken.end(), number) == taken.end()) free.push_back(number);
    if (free.empty()) throw std::invalid_argument("no number is left to draw");
    return TheApp().random.Pick(free);
}

bool IsImageExtension(std::string_view fileName)
{
    return fileName.ends_with(".png") || fileName.ends_with(".jpg") || fileName.ends_with(".jpeg");
}

std::string ParseHtmlNewLineTags(std::string text)
{
    for (std::string_view tag : {"<br>", "<br/>", "</br>"})
        for (std::size_t at = 0; (at = text.find(tag, at)) != text.npos; ++at) text.replace(at, tag.size(), "\n");
    return text;
}

std::string UpperCase(std::string_view text) { return Raised(text, true); }
std::string TitleCase(std::string_view text) { return Raised(text, false); }
std::string LowerCase(std::string_view name) { return ::LowerCase(name); }

std::string Truncate(std::string_view text, int maxLength)
{
    std::string begins(text);
    Shorten(begins, std::size_t(std::max(maxLength, 0)));
    return begins;
}

std::string FormatDelLink(std::string_view text) { return "<s>" + std::string(text) + "</s>"; }

Table GetQueryString(std::string_view query)
{
    std::string text(query);
    std::erase(text, '?');
    Table parameters;
    for (std::string_view rest = text; !rest.empty();) {
        std::string_view part = rest.substr(0, rest.find('&'));
        rest.remove_prefix(std::min(part.size() + 1, rest.size()));
        std::size_t sign = part.find('=');
        if (sign != part.npos && !parameters.Find(part.substr(0, sign))) parameters.Set(part.substr(0, sign), part.substr(sign + 1));
    }
    return parameters;
}

std::string GetQueryByName(std::string_view name, std::string_view query) { return GetQueryString(query)[name].Text(); }

}
