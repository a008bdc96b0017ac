#include "engine/Format.h"
#include <algorithm>
#include <array>
#include <charconv>
#include <chrono>
#include <cmath>

namespace {

// A number as it is written: digits before and after the point.
struct Digits {
    explicit Digits(double number) : negative(std::signbit(number))
    {
        char text[400];
        number = std::abs(number);
        if (std::trunc(number) == number) {
            whole.assign(text, std::to_chars(text, std::end(text), number, std::chars_format::fixed, 0).ptr);
            return;
        }
        // Fifteen digits are what a double holds for certain: what follows is noise of earlier sums.
        std::string_view written(text, std::size_t(std::to_chars(text, std::end(text), number, std::chars_format::scientific, 14).ptr - text));
        std::size_t e = written.find('e');
        int exponent = 0;
        std::from_chars(written.data() + e + (written[e + 1] == '+' ? 2 : 1), written.data() + written.size(), exponent);
        std::string digits = std::string(written.substr(0, 1)) + std::string(written.substr(2, e - 2));
        if (exponent < 0) digits.insert(0, std::size_t(-exponent), '0');
        std::size_t before = std::size_t(std::max(exponent, 0)) + 1;
        if (digits.size() < before) digits.resize(before, '0');
        whole = digits.substr(0, before);
        fraction = digits.substr(before);
        fraction.erase(fraction.find_last_not_of('0') + 1);
    }

    void Round(std::size_t places)
    {
        if (fraction.size() <= places) return;
        bool up = fraction[places] >= '5';
        fraction.resize(places);
        for (std::string* part : {&fraction, &whole})
            for (std::size_t i = part->size(); up && i-- > 0;) {
                up = (*part)[i] == '9';
                (*part)[i] = up ? '0' : char((*part)[i] + 1);
            }
        if (up) whole.insert(0, 1, '1');
    }

    std::string Written(std::size_t leastWhole, std::size_t leastFraction, bool grouped) const
    {
        std::string text = whole;
        text.erase(0, text.find_first_not_of('0'));
        if (text.size() < leastWhole) text.insert(0, leastWhole - text.size(), '0');
        if (grouped)
            for (std::size_t i = text.size(); i > 3;) text.insert(i -= 3, 1, ',');
        std::string after = fraction;
        after.erase(after.find_last_not_of('0') + 1);
        if (after.size() < leastFraction) after.resize(leastFraction, '0');
        if (!after.empty()) text += "." + after;
        bool zero = whole.find_first_not_of('0') == whole.npos && fraction.find_first_not_of('0') == fraction.npos;
        return negative && !zero ? "-" + text : text;
    }

    bool negative;
    std::string whole, fraction;
};

std::string Patterned(double number, std::string_view pattern)
{
    std::size_t first = std::min(pattern.find_first_of("#0."), pattern.size()), last = pattern.find_last_of("#0.") + 1;
    std::string_view places = pattern.substr(first, std::max(last, first) - first);
    if (pattern.find('%') != pattern.npos) number *= 100;
    std::size_t point = std::min(places.find('.'), places.size());
    std::string_view whole = places.substr(0, point), fraction = places.substr(std::min(point + 1, places.size()));
    Digits digits(number);
    digits.Round(fraction.size());
    std::size_t zero = whole.find('0');
    std::size_t leastWhole = zero == whole.npos ? 0 : std::size_t(std::count_if(whole.begin() + std::ptrdiff_t(zero), whole.end(), [](char c) { return c != ','; }));
    std::string text = digits.Written(leastWhole, fraction.find_last_of('0') + 1, whole.find(',') != whole.npos);
    return std::string(pattern.substr(0, first)) + text + std::string(pattern.substr(std::max(last, first)));
}

constexpr std::array Days{"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
constexpr std::array Months{"January", "February", "March", "April", "May", "June", "July", "August", "September", "October", "November", "December"};

std::string Padded(int number, std::size_t length)
{
    std::string text = std::to_string(number);
    return text.size() < length ? std::string(length - text.size(), '0') + text : text;
}

// Takes up to `most` digits from the front of the text.
bool TakeNumber(std::string_view& text, std::size_t most, int& number)
{
    auto [end, error] = std::from_chars(text.data(), text.data() + std::min(most, text.size()), number);
    if (error != std::errc() || number < 0) return false;
    text.remove_prefix(std::size_t(end - text.data()));
    return true;
}

bool Take(std::string_view& text, std::string_view any)
{
    if (text.empty() || any.find(text[0]) == any.npos) return false;
    text.remove_prefix(1);
    return true;
}

} // namespace

std::string Format(double number, std::string_view format)
{
    if (!std::isfinite(number)) return "0";
    char kind = format.empty() ? 'G' : char(format[0] & ~0x20);
    int places = 0;
    bool standard = format.size() <= 1 || std::from_chars(format.data() + 1, format.data() + format.size(), places).ptr == format.data() + format.size();
    if (!standard || std::string_view("NFDG").find(kind) == std::string_view::npos) return Patterned(number, format);
    if (format.size() <= 1 && (kind == 'N' || kind == 'F')) places = 2;
    Digits digits(number);
    if (kind == 'G') return digits.Written(1, 0, false);
    if (kind == 'D') return digits.Round(0), digits.Written(std::size_t(std::clamp(places, 1, 99)), 0, false);
    digits.Round(std::size_t(std::clamp(places, 0, 99)));
    return digits.Written(1, std::size_t(std::clamp(places, 0, 99)), kind == 'N');
}

std::string Format(std::string_view text, std::initializer_list<Value> parts)
{
    std::string filled;
    while (!text.empty()) {
        std::size_t open = std::min(text.find('{'), text.size());
        filled += text.substr(0, open);
        text.remove_prefix(open);
        std::size_t close = text.find('}'), index = 0;
        if (close == text.npos) break;
        auto [end, error] = std::from_chars(text.data() + 1, text.data() + close, index);
        if (error != std::errc() || index >= parts.size() || (*end != '}' && *end != ':')) {
            filled += '{';                                         // no place for a part
            text.remove_prefix(1);
            continue;
        }
        const Value& part = parts.begin()[index];
        std::string_view format = *end == ':' ? std::string_view(end + 1, std::size_t(text.data() + close - end - 1)) : std::string_view();
        filled += part.IsNumber() ? Format(part.Number(), format) : part.Text();
        text.remove_prefix(close + 1);
    }
    return filled += text;
}

std::string FormatDate(double date, std::string_view format)
{
    using namespace std::chrono;
    sys_seconds moment{seconds(std::int64_t(std::floor(std::clamp(date, -6e10, 2.5e11))))};
    auto day = floor<days>(moment);
    year_month_day parts(day);
    hh_mm_ss time(moment - day);
    int hour = int(time.hours().count()), half = hour % 12 ? hour % 12 : 12;
    int month = int(unsigned(parts.month())), monthDay = int(unsigned(parts.day()));
    std::string_view dayName = Days[weekday(day).c_encoding()], monthName = Months[std::size_t(month - 1)];
    auto number = [](int value, std::size_t letters) { return Padded(value, std::min<std::size_t>(letters, 2)); };

    std::string text;
    while (!format.empty()) {
        char letter = format[0];
        std::size_t count = std::min(format.find_first_not_of(letter), format.size());
        switch (letter) {
        case 'y': text += count > 2 ? Padded(int(parts.year()), count) : Padded(int(parts.year()) % 100, count); break;
        case 'M': text += count > 2 ? std::string(monthName.substr(0, count == 3 ? 3 : monthName.npos)) : number(month, count); break;
        case 'd': text += count > 2 ? std::string(dayName.substr(0, count == 3 ? 3 : dayName.npos)) : number(monthDay, count); break;
        case 'H': text += number(hour, count); break;
        case 'h': text += number(half, count); break;
        case 'm': text += number(int(time.minutes().count()), count); break;
        case 's': text += number(int(time.seconds().count()), count); break;
        case 't': text += std::string_view(hour < 12 ? "AM" : "PM").substr(0, count); break;
        case '\\': count = std::min<std::size_t>(2, format.size()); text += format.substr(1, count - 1); break;
        default: text.append(count, letter);
        }
        format.remove_prefix(count);
    }
    return text;
}

std::optional<double> ReadDate(std::string_view text)
{
    using namespace std::chrono;
    int numbers[3] = {}, hour = 0, minute = 0, second = 0;
    text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
    if (!TakeNumber(text, 4, numbers[0]) || !Take(text, "-/") || !TakeNumber(text, 2, numbers[1]) || !Take(text, "-/") || !TakeNumber(text, 4, numbers[2])) return {};
    if (numbers[0] <= 31) std::rotate(numbers, numbers + 2, numbers + 3);          // month/day/year
    if (Take(text, "T ") && !text.empty()) {
        if (!TakeNumber(text, 2, hour) || !Take(text, ":") || !TakeNumber(text, 2, minute)) return {};
        if (Take(text, ":") && !TakeNumber(text, 2, second)) return {};
        if (Take(text, ".")) text.remove_prefix(std::min(text.find_first_not_of("0123456789"), text.size()));
    }
    Take(text, "Z");
    year_month_day day{year(numbers[0]), month(unsigned(numbers[1])), std::chrono::day(unsigned(numbers[2]))};
    if (text.find_first_not_of(' ') != text.npos || !day.ok() || hour > 23 || minute > 59 || second > 59) return {};
    return double((sys_days(day).time_since_epoch() + hours(hour) + minutes(minute) + seconds(second)) / seconds(1));
}
