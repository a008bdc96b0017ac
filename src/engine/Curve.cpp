#include "engine/Curve.h"
#include "engine/Letters.h"
#include "engine/Palette.h"
#include <algorithm>
#include <charconv>
#include <cmath>

Curve::Curve(std::vector<Key> keys, int numbers) : m_Numbers(numbers)
{
    for (Key& key : keys) {
        auto later =
            std::upper_bound(m_Keys.begin(), m_Keys.end(), key.time, [](float time, const Key& other) { return time < other.time; });
        m_Keys.insert(later, key);
    }
}

Curve::Values Curve::ValuesAt(float time) const
{
    if (m_Keys.empty()) return {};
    auto after = std::upper_bound(m_Keys.begin(), m_Keys.end(), time, [](float t, const Key& key) { return t < key.time; });
    if (after == m_Keys.begin()) return after->values;
    if (after == m_Keys.end()) return m_Keys.back().values;
    const Key& from = after[-1];
    const Key& to = *after;
    if (to.isSwitch) return from.values;
    float span = to.time - from.time, t = (time - from.time) / span;
    Values values{};
    for (int i = 0; i < m_Numbers; ++i) {
        float a = from.values[i], b = to.values[i];
        if (to.ease) {
            values[i] = Lerp(a, b, Eased(*to.ease, t));
            continue;
        }
        auto key = std::size_t(after - m_Keys.begin());
        float slopeA = Slope(key - 1, i) * span, slopeB = Slope(key, i) * span;
        values[i] = a + t * (slopeA + t * (3 * (b - a) - 2 * slopeA - slopeB + t * (slopeA + slopeB - 2 * (b - a))));
    }
    return values;
}

// Flat where the line turns or ends, else between those of both sides, so that it never leaves the range of its keys.
float Curve::Slope(std::size_t key, int number) const
{
    if (key == 0 || key + 1 == m_Keys.size()) return 0;
    auto between = [&](const Key& a, const Key& b) { return (b.values[number] - a.values[number]) / std::max(b.time - a.time, 1e-6f); };
    float before = between(m_Keys[key - 1], m_Keys[key]), after = between(m_Keys[key], m_Keys[key + 1]);
    return before * after <= 0 ? 0 : 2 * before * after / (before + after);
}

namespace {
bool ReadNumber(std::string_view word, float& number)
{
    auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    return error == std::errc() && end == word.data() + word.size() && std::isfinite(number);
}

std::string_view NextWord(std::string_view& text) { return fields::NextWord(text, " \t\r\n"); }

// "100 50 OutBack": numbers, a colour ("gold 50%") or a switch, then perhaps an easing.
bool ReadKey(std::string_view text, Curve::Key& key, int& numbers)
{
    numbers = 0;
    auto add = [&](float number) {
        if (numbers < 4) key.values[std::size_t(numbers)] = number;
        ++numbers;
    };
    for (auto word = NextWord(text); !word.empty(); word = NextWord(text)) {
        float number;
        if (ReadNumber(word, number)) add(number);
        else if (bool on = word == "on" || word == "true"; on || word == "off" || word == "false") {
            add(on);
            key.isSwitch = true;
        } else if (auto ease = EnumValue<Ease>(word)) key.ease = ease;
        else {
            std::string_view rest = text, opacity = NextWord(rest);
            std::string name(word);
            if (opacity.ends_with('%')) {
                name += " " + std::string(opacity);
                text = rest;
            }
            auto color = Palette::Now().Find(name);
            if (!color) return false;
            for (float part : {color->r, color->g, color->b, color->a}) add(part);
        }
    }
    return numbers <= 4;
}
}

bool Curve::Read(const Value& from, Curve& to, const FieldContext& context)
{
    const Value& one = fields::One(from);
    std::string whole = one.Text();
    std::string_view text = whole;
    std::vector<Key> keys;
    int numbers = 0;
    while (!text.empty()) {
        std::string_view part = text.substr(0, text.find(','));
        text.remove_prefix(std::min(part.size() + 1, text.size()));
        Key key;
        auto colon = part.find(':');
        int found = 0;
        if ((colon != part.npos && !ReadNumber(Trimmed(part.substr(0, colon)), key.time)) ||
            !ReadKey(part.substr(colon == part.npos ? 0 : colon + 1), key, found)) {
            context.Unfit(one, "line of \"time: value easing\"");
            return false;
        }
        if (found == 0 && key.ease && keys.empty() && Trimmed(text).empty()) {
            to = Curve(*key.ease);
            return true;
        }
        if (found == 0 || (numbers && found != numbers)) {
            context.Report("each key of \"" + whole + "\" needs as many numbers as the others");
            return false;
        }
        numbers = found;
        keys.push_back(key);
    }
    to = Curve(std::move(keys), std::max(numbers, 1));
    return true;
}
