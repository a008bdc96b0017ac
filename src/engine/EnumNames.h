#pragma once
#include <cstddef>
#include <cstdint>
#include <optional>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

// The names of an enum's values, as they are written in the code: nobody lists them a second time. It works for values from
// 0 to 95 of every `enum class` and every `enum X : int`.
//
//   EnumName(Ease::OutBack)            "OutBack"
//   EnumValue<Ease>("out back")        Ease::OutBack: case, blanks, "-" and "_" don't count
//
// Further names, and those of values beyond that range:
//   template<> inline const ExtraNames<Ease> MoreNames<Ease> = {{"standard", Ease::OutQuad}};
template<class E> using ExtraNames = std::vector<std::pair<std::string_view, E>>;
template<class E> inline const ExtraNames<E> MoreNames = {};

namespace enums {

// Names by value, read from what the compiler calls "EnumPack<E, E::First, E::Second, (E)2...>".
std::vector<std::string_view> Split(std::string_view spelled);
bool Alike(std::string_view a, std::string_view b);

template<class E, E... values> const char* Spelled() { return __PRETTY_FUNCTION__; }

template<class E> const std::vector<std::string_view>& Names()
{
    static_assert(requires { E{0}; }, "write `enum X : int` to have the names of its values");
    static const auto names = []<int... values>(std::integer_sequence<int, values...>) {
        return Split(Spelled<E, static_cast<E>(values)...>());
    }(std::make_integer_sequence<int, 96>());
    return names;
}

}

template<class E> std::string_view EnumName(E value)
{
    auto index = std::size_t(value);
    const auto& names = enums::Names<E>();
    if (index < names.size() && !names[index].empty()) return names[index];
    for (const auto& [name, named] : MoreNames<E>)
        if (named == value) return name;
    return {};
}

template<class E> std::optional<E> EnumValue(std::string_view name)
{
    for (const auto& [extra, value] : MoreNames<E>)
        if (enums::Alike(extra, name)) return value;
    const auto& names = enums::Names<E>();
    for (std::size_t i = 0; i < names.size(); ++i)
        if (!names[i].empty() && enums::Alike(names[i], name)) return E(i);
    return std::nullopt;
}

// For names that a server sends: only exactly as written.
template<class E> std::optional<E> ExactEnumValue(std::string_view name)
{
    auto value = EnumValue<E>(name);
    return value && EnumName(*value) == name ? value : std::nullopt;
}
