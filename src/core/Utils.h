#pragma once
#include "engine/Geometry.h"
#include "engine/Value.h"
#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// Texts and sums that all features need. Numbers are written the same way everywhere: 1,234.5.
namespace Utils {

// Durations, in seconds.
std::string formatTime(double seconds);        // 01:02:05, days left out
std::string formatLongTime(double seconds);    // 25:01:01
std::string FormatTimeMinSec(double seconds);  // 02:05
std::string FormatMinute(double seconds);      // 01:02:03: days, hours, minutes
std::string FormatTimeKeepTwo(double seconds); // 2d 5h, 3h 0m, 1m

// Dates, in seconds since 1970, UTC.
std::string FormatDay(double date);                 // 01.31.24
std::string FormatGoldenTournamentDay(double date); // SUN 04: 30 PM, in local time
std::int64_t ToSecondsFromNow(double date);         // less than 0 once it is over
double TotalSeconds();                              // since 2010 began, in local time

// Numbers.
std::string FormatBalance(double number); // 1,200,001
inline std::string FormatNumber(double number) { return FormatBalance(number); }
std::string FormatNumberWithCoinIcon(double number);              // a coin before it
std::string FormatLongNumber(double number);                      // 1,500, and 12.34K where all digits would be too long
std::string FormatAddOrdinal(std::int64_t number);                // 3rd
std::string ConverToPercentage(double fraction);                  // 26%
std::string ConverToPercentageRoundToOneDecimal(double fraction); // 25.6%
std::string SizeInMB(std::int64_t bytes, int decimalPlaces);
struct FileDownloadSize {
    std::string Size, SizeSuffix;
};
FileDownloadSize SizeSuffix(std::int64_t bytes, int decimalPlaces); // 1.5, KB
float Round(float value, int digits);                               // halves to the even neighbour
float RoundDown(float value, int digits);
Vec2 getPosition(Vec2 from, float angle, float distance); // the place at this distance; the angle in radians

std::string FormatGameIdToName(int gameId);                                  // "New game" for one that is newer than this program
std::string NameOrGuest(const std::string& name, const std::string& userID); // somebody without a name is "Guest 4567"
std::string GetRandomString(int length);                                     // small letters and digits
int GetUniqueRandom(int from, int to, const std::vector<int>& taken);        // `to` excluded; throws when all are taken
bool IsImageExtension(std::string_view fileName);
std::string ParseHtmlNewLineTags(std::string text);         // <br> becomes a line break
std::string UpperCase(std::string_view text);               // also accented letters
std::string LowerCase(std::string_view name);               // of a file or a bundle: plain letters
std::string TitleCase(std::string_view text);               // Each Word Like This
std::string Truncate(std::string_view text, int maxLength); // its first letters
std::string FormatDelLink(std::string_view text);           // struck through
Table GetQueryString(std::string_view query);               // ?a=1&b=2 as it stands; of two with one name the first counts
std::string GetQueryByName(std::string_view name, std::string_view query);

// The list in pieces of this size, the last one perhaps shorter: the columns of a reel machine. A size below 1 gives none.
template<class T> std::vector<std::vector<T>> Split(const std::vector<T>& list, int size)
{
    std::vector<std::vector<T>> pieces;
    for (std::size_t at = 0; size > 0 && at < list.size(); at += std::size_t(size))
        pieces.emplace_back(
            list.begin() + std::ptrdiff_t(at), list.begin() + std::ptrdiff_t(std::min(at + std::size_t(size), list.size())));
    return pieces;
}

}
