#pragma once
#include "engine/Value.h"
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>

// Texts of numbers and dates. They never follow the machine's settings: 1,234.5 and English names everywhere.

// "N0" 1,234,568   "N2" 1,234,567.89   "F1" 1234567.9   "D2" 07   "G" as short as it goes, or a pattern: "#,##0" "#0.##" "#0.%" "00".
// Rounds as people do: 0.5 up, -0.5 down, and 1.005 to 1.01.
std::string Format(double number, std::string_view format);

// Fills in {0}, {1:N0}... What has no part stays as it stands.
std::string Format(std::string_view text, std::initializer_list<Value> parts);

// Dates are seconds since 1970, as everywhere; for local time add the clock's ZoneMinutes. "yyyy-MM-dd HH:mm:ss", "ddd hh:mm tt"...
std::string FormatDate(double date, std::string_view format);
std::optional<double> ReadDate(std::string_view text);             // 2018-07-03 [12:30[:05]] or 07/03/2018; also with a T between
