#include "engine/Date.h"
#include <algorithm>
#include <charconv>
#include <chrono>
#include <cmath>
#include <cstdio>

namespace {

using namespace std::chrono;

constexpr const char* Months[] = {
    "January", "February", "March", "April", "May", "June", "July", "August", "September", "October", "November", "December"};
constexpr const char* Weekdays[] = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
constexpr double Earliest = -62135596800, Latest = 253402300799; // years 1 to 9999

std::string Padded(int number, std::size_t digits)
{
    char text[16];
    std::snprintf(text, sizeof text, "%0*d", int(std::min<std::size_t>(digits, 9)), number);
    return text;
}

// Reads what is there from left to right.
class Reader {
public:
    explicit Reader(std::string_view text) : m_Text(text) {}

    bool Number(int& to, std::size_t most = 4)
    {
        std::size_t length = 0;
        while (length < std::min(most, m_Text.size()) && m_Text[length] >= '0' && m_Text[length] <= '9') ++length;
        std::from_chars(m_Text.data(), m_Text.data() + length, to);
        m_Text.remove_prefix(length);
        m_Last = length;
        return length > 0;
    }
    bool Sign(std::string_view any)
    {
        if (m_Text.empty() || any.find(m_Text.front()) == any.npos) return false;
        m_Taken = m_Text.front();
        m_Text.remove_prefix(1);
        return true;
    }
    void Blanks()
    {
        while (Sign(" ")) {}
    }
    std::size_t LastLength() const { return m_Last; } // digits of the last number
    char Taken() const { return m_Taken; }            // the last sign
    bool AtEnd() const { return m_Text.empty(); }

private:
    std::string_view m_Text;
    std::size_t m_Last = 0;
    char m_Taken = 0;
};

}

DateParts PartsOf(double date, int zoneMinutes)
{
    double local = std::clamp(std::floor(std::isfinite(date) ? date : 0) + zoneMinutes * 60.0, Earliest, Latest);
    sys_seconds moment{seconds(std::int64_t(local))};
    sys_days day = floor<days>(moment);
    year_month_day calendar{day};
    hh_mm_ss time{moment - day};
    return {int(calendar.year()), int(unsigned(calendar.month())), int(unsigned(calendar.day())), int(time.hours().count()),
        int(time.minutes().count()), int(time.seconds().count()), int(weekday{day}.c_encoding())};
}

std::optional<double> DateOf(const DateParts& parts, int zoneMinutes)
{
    year_month_day calendar{year(parts.year), month(unsigned(parts.month)), day(unsigned(parts.day))};
    auto within = [](int number, int most) { return number >= 0 && number <= most; };
    if (!calendar.ok() || parts.year < 1 || parts.year > 9999 || !within(parts.hour, 23) || !within(parts.minute, 59) ||
        !within(parts.second, 59))
        return std::nullopt;
    return double(sys_days(calendar).time_since_epoch().count()) * 86400 + parts.hour * 3600 + parts.minute * 60 + parts.second -
        zoneMinutes * 60;
}

std::string FormatDate(double date, std::string_view pattern, int zoneMinutes)
{
    DateParts parts = PartsOf(date, zoneMinutes);
    std::string text;
    while (!pattern.empty()) {
        char sign = pattern.front();
        if (sign == '\'' || sign == '\\') {
            auto end = sign == '\\' ? std::min<std::size_t>(2, pattern.size()) : std::min(pattern.find('\'', 1), pattern.size());
            text.append(pattern.substr(1, end - 1));
            pattern.remove_prefix(std::min(end + (sign == '\''), pattern.size()));
            continue;
        }
        std::size_t length = std::min(pattern.find_first_not_of(sign), pattern.size());
        pattern.remove_prefix(length);
        int half = parts.hour % 12 ? parts.hour % 12 : 12;
        switch (sign) {
        case 'y': text += length > 2 ? Padded(parts.year, length) : Padded(parts.year % 100, length); break;
        case 'M':
            text += length > 2 ? std::string(Months[parts.month - 1]).substr(0, length == 3 ? 3 : std::string::npos)
                               : Padded(parts.month, length);
            break;
        case 'd':
            text += length > 2 ? std::string(Weekdays[parts.weekday]).substr(0, length == 3 ? 3 : std::string::npos)
                               : Padded(parts.day, length);
            break;
        case 'H': text += Padded(parts.hour, length); break;
        case 'h': text += Padded(half, length); break;
        case 'm': text += Padded(parts.minute, length); break;
        case 's': text += Padded(parts.second, length); break;
        case 't': text += std::string(parts.hour < 12 ? "AM" : "PM").substr(0, length); break;
        default: text.append(length, sign);
        }
    }
    return text;
}

std::optional<double> ReadDate(std::string_view text)
{
    Reader reader(text);
    DateParts parts;
    int first = 0, second = 0, third = 0, zone = 0;
    reader.Blanks();
    bool yearFirst = reader.Number(first) && reader.LastLength() == 4;
    if (!reader.Sign("-/.")) return std::nullopt;
    std::string_view separator = reader.Taken() == '-' ? "-" : reader.Taken() == '/' ? "/" : ".";
    if (!reader.Number(second, 2) || !reader.Sign(separator) || !reader.Number(third) || (!yearFirst && reader.LastLength() != 4))
        return std::nullopt;
    if (yearFirst) parts = {first, second, third};
    else parts = {third, first, second};
    reader.Sign("T");
    reader.Blanks();
    double fraction = 0;
    if (reader.Number(parts.hour, 2)) {
        if (!reader.Sign(":") || !reader.Number(parts.minute, 2)) return std::nullopt;
        if (reader.Sign(":") && !reader.Number(parts.second, 2)) return std::nullopt;
        int digits = 0;
        if (reader.Sign(".") && reader.Number(digits, 9)) fraction = digits / std::pow(10, double(reader.LastLength()));
        reader.Blanks();
        if (reader.Sign("AaPp")) {
            bool afternoon = reader.Taken() == 'P' || reader.Taken() == 'p';
            if (!reader.Sign("Mm") || parts.hour < 1 || parts.hour > 12) return std::nullopt;
            parts.hour = parts.hour % 12 + (afternoon ? 12 : 0);
        }
        reader.Blanks();
        if (!reader.Sign("Zz") && reader.Sign("+-")) {
            int sign = reader.Taken() == '-' ? -1 : 1, hours = 0, minutes = 0;
            if (!reader.Number(hours, 2)) return std::nullopt;
            reader.Sign(":");
            reader.Number(minutes, 2);
            zone = sign * (hours * 60 + minutes);
        }
    }
    reader.Blanks();
    auto date = reader.AtEnd() ? DateOf(parts, zone) : std::nullopt;
    return date ? std::optional(*date + fraction) : std::nullopt;
}
