#include "engine/Format.h"
#include <algorithm>
#include <charconv>
#include <cmath>

namespace {

// 0.digits times ten to the power of `point`: what a person would write down, so that 0.285 is rounded as such.
struct Decimal {
    std::string digits;
    int point = 0;
    bool negative = false;

    explicit Decimal(const Value& number)
    {
        char text[40];
        char* end;
        if (auto whole = number.As<std::int64_t>()) {
            end = std::to_chars(text, std::end(text), *whole).ptr;
            point = int(end - text) - (*whole < 0);
        } else {
            bool narrow = std::holds_alternative<float>(number.Raw());
            end = std::to_chars(text, std::end(text), number.Number(), std::chars_format::scientific, narrow ? 6 : 14).ptr;
            char* power = std::find(text, end, 'e');
            std::from_chars(power + (power[1] == '+' ? 2 : 1), end, point);
            ++point;
            end = power;
        }
        negative = text[0] == '-';
        std::copy_if(text, end, std::back_inserter(digits), [](char c) { return c >= '0' && c <= '9'; });
        Trim();
    }

    void Round(int places)
    {
        int kept = point + places;
        if (kept < 0) digits.clear();
        if (kept < 0 || kept >= int(digits.size())) return;
        bool up = digits[std::size_t(kept)] >= '5';
        digits.resize(std::size_t(kept));
        int last = kept - 1;
        while (up && last >= 0 && digits[std::size_t(last)] == '9') digits[std::size_t(last--)] = '0';
        if (up && last >= 0) ++digits[std::size_t(last)];
        if (up && last < 0) {
            digits.insert(digits.begin(), '1');
            ++point;
        }
        Trim();
    }

    char At(int place) const // of the digit that many places after the point; -1: the ones
    {
        int index = point + place;
        return index >= 0 && index < int(digits.size()) ? digits[std::size_t(index)] : '0';
    }

private:
    void Trim()
    {
        while (!digits.empty() && digits.back() == '0') digits.pop_back();
        auto first = std::min(digits.find_first_not_of('0'), digits.size());
        digits.erase(0, first);
        point = digits.empty() ? 0 : point - int(first);
    }
};

struct Layout {
    int leastWhole = 1, leastDecimals = 0, mostDecimals = 0;
    bool groups = false;
};

std::string Written(Decimal number, const Layout& layout)
{
    number.Round(layout.mostDecimals);
    std::string text = number.negative && !number.digits.empty() ? "-" : "";
    for (int place = std::max({number.point, layout.leastWhole, 0}); place > 0; --place) {
        text += number.At(-place);
        if (layout.groups && place > 1 && place % 3 == 1) text += ',';
    }
    int decimals = std::clamp(int(number.digits.size()) - number.point, layout.leastDecimals, layout.mostDecimals);
    if (decimals > 0) text += '.';
    for (int place = 0; place < decimals; ++place) text += number.At(place);
    return text;
}

std::string Custom(Decimal number, std::string_view pattern)
{
    auto first = pattern.find_first_of("#0."), last = pattern.find_last_of("#0.,");
    if (first == pattern.npos) return std::string(pattern);
    std::string_view digits = pattern.substr(first, last + 1 - first);
    auto dot = std::min(digits.find('.'), digits.size());
    std::string_view whole = digits.substr(0, dot), decimals = digits.substr(std::min(dot + 1, digits.size()));
    Layout layout;
    layout.groups = whole.find(',') != whole.npos;
    layout.leastWhole = whole.find('0') == whole.npos
        ? 0
        : int(std::count_if(whole.begin() + std::ptrdiff_t(whole.find('0')), whole.end(), [](char c) { return c != ','; }));
    layout.leastDecimals = int(decimals.rfind('0') + 1); // npos + 1 is 0
    layout.mostDecimals = int(decimals.size());
    if (pattern.find('%') != pattern.npos && !number.digits.empty()) number.point += 2;
    return std::string(pattern.substr(0, first)) + Written(std::move(number), layout) + std::string(pattern.substr(last + 1));
}

}

std::string Format(const Value& number, std::string_view pattern)
{
    if (!number.IsNumber() || !std::isfinite(*number.As<double>())) return number.Text();
    Decimal decimal(number);
    char kind = pattern.empty() ? 'G' : char(pattern[0] & ~0x20);
    int places = -1;
    std::string_view rest = pattern.substr(std::min<std::size_t>(1, pattern.size()));
    bool standard = kind == 'N' || kind == 'F' || kind == 'D' || kind == 'G';
    if (!rest.empty()) {
        auto [end, error] = std::from_chars(rest.data(), rest.data() + rest.size(), places);
        standard = standard && error == std::errc() && end == rest.data() + rest.size() && places >= 0 && places < 100;
    }
    if (!standard) return Custom(std::move(decimal), pattern);
    if (kind == 'N' || kind == 'F') {
        if (places < 0) places = 2;
        return Written(std::move(decimal), {1, places, places, kind == 'N'});
    }
    if (kind == 'D') return Written(std::move(decimal), {std::max(places, 1), 0, 0, false});
    return Written(std::move(decimal), {1, 0, 30, false});
}

std::string FormatText(std::string_view text, std::initializer_list<Value> values)
{
    std::string filled;
    while (true) {
        auto open = text.find('{'), close = text.find('}', open);
        if (open == text.npos || close == text.npos) return filled.append(text);
        std::size_t index = 0;
        auto [end, error] = std::from_chars(text.data() + open + 1, text.data() + close, index);
        filled.append(text.substr(0, open));
        if (error == std::errc() && index < values.size() && (*end == '}' || *end == ':')) {
            const Value& value = values.begin()[index];
            filled += *end == ':' ? Format(value, {end + 1, text.data() + close}) : value.Text();
            text.remove_prefix(close + 1);
        } else {
            filled += '{';
            text.remove_prefix(open + 1);
        }
    }
}
