#pragma once
#include "engine/Ease.h"
#include "engine/Fields.h"
#include <array>
#include <optional>
#include <vector>

// Values over time: an easing drawn by hand, a size or colour over a particle's life, a track of an animation. In templates
// and data: "0: 1, 0.4: 1.3 OutBack, 1: 1", which is time: value, and how to get there from the key before. Without an easing
// the line is smooth, never beyond its keys, and rests at both ends. Up to four numbers ("0: 100 50"), a colour
// ("0: gold, 1: #FFFFFF") or on and off, which change at their keys, can stand for the value. "OutBack" alone is that easing,
// "0.5" alone always 0.5.
class Curve {
public:
    using Values = std::array<float, 4>;
    struct Key {
        float time = 0;
        Values values{};
        std::optional<Ease> ease;
        bool isSwitch = false; // nothing changes before this key
    };

    Curve() = default;
    Curve(Ease ease) : Curve({{0, {0}, {}}, {1, {1}, ease}}) {}
    explicit Curve(std::vector<Key> keys, int numbers = 1); // in any order

    static bool Read(const Value& from, Curve& to, const FieldContext& context);

    bool Empty() const { return m_Keys.empty(); }
    int Numbers() const { return m_Numbers; }
    float Length() const { return m_Keys.empty() ? 0 : m_Keys.back().time; }
    const std::vector<Key>& Keys() const { return m_Keys; }
    Values ValuesAt(float time) const; // before the first key its values, after the last key those
    float At(float time) const { return ValuesAt(time)[0]; }

private:
    float Slope(std::size_t key, int number) const;
    std::vector<Key> m_Keys;
    int m_Numbers = 1;
};
