#pragma once
#include <optional>
#include <string>
#include <string_view>

// Dates are seconds since 1970, UTC, as the Clock gives them. Names are English on every device.

// Patterns: yyyy yy, MMMM MMM MM M, dddd ddd dd d, HH H hh h, mm m, ss s, tt (AM or PM); 'quoted' and \escaped signs and all
// others stand for themselves: "yyyy/MM/dd", "MM.dd.yy", "hh: mm tt", "HH:mm:ss".
std::string FormatDate(double date, std::string_view pattern, int zoneMinutes = 0);

// "2024-01-31 18:05:00", "2024-1-31", "2024-01-31T18:05:00.5+02:00", "01/31/2024 6:05 PM". Without a zone it counts as UTC.
std::optional<double> ReadDate(std::string_view text);

struct DateParts {
    int year = 1970, month = 1, day = 1, hour = 0, minute = 0, second = 0;
    int weekday = 4; // Sunday is 0
};
DateParts PartsOf(double date, int zoneMinutes = 0);
std::optional<double> DateOf(const DateParts& parts, int zoneMinutes = 0); // none for the 31st of February
