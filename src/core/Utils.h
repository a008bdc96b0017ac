#pragma once
#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// Texts and sums that all features need. Numbers are written the same way everywhere: 1,234.5.
namespace Utils {

// Durations, in seconds.
std::string formatTime(double seconds);                            // 01:02:05, days left out
std::string formatLongTime(double seconds);                        // 25:01:01
std::string FormatTimeMinSec(double seconds);                      // 02:05
std::string FormatTimeKeepTwo(double seconds);                     // 2d 5h, 3h 0m, 1m
std::string FormatGoldenTournamentDay(double date);                // SUN 04: 30 PM; seconds since 1970, shown in local time
double TotalSeconds();                                             // since 2010 began, in local time

// Numbers.
std::string FormatBalance(double number);                          // 1,200,001
inline std::string FormatNumber(double number) { return FormatBalance(number); }
std::string FormatLongNumber(double number);                       // 12.34K
std::string FormatAddOrdinal(std::int64_t number);                 // 3rd
std::string ConverToPercentage(double fraction);                   // 26%
std::string ConverToPercentageRoundToOneDecimal(double fraction);  // 25.6%
std::string SizeInMB(std::int64_t bytes, int decimalPlaces);
struct FileDownloadSize { std::string Size, SizeSuffix; };
FileDownloadSize SizeSuffix(std::int64_t bytes, int decimalPlaces);   // 1.5, KB
float RoundDown(float value, int digits);

std::string FormatGameIdToName(int gameId);
std::string GetRandomString(int length);                           // small letters and digits
int GetUniqueRandom(int from, int to, const std::vector<int>& taken);      // `to` excluded; throws when all are taken
bool IsImageExtension(std::string_view fileName);
std::string ParseHtmlNewLineTags(std::string text);                // <br> becomes a line break
std::string UpperCase(std::string_view text);                      // also accented letters
std::string LowerCase(std::string_view name);                      // of a file or a bundle: plain letters
std::string TitleCase(std::string_view text);                      // Each Word Like This

// The list in pieces of this size, the last one perhaps shorter: the columns of a reel machine. A size below 1 gives none.
template<class T> std::vector<std::vector<T>> Split(const std::vector<T>& list, int size)
{
    std::vector<std::vector<T>> pieces;
    for (std::size_t at = 0; size > 0 && at < list.size(); at += std::size_t(size))
        pieces.emplace_back(list.begin() + std::ptrdiff_t(at), list.begin() + std::ptrdiff_t(std::min(at + std::size_t(size), list.size())));
    return pieces;
}

}
