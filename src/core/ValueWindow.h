#pragma once
#include <concepts>
#include <string>
#include <string_view>
#include <utility>

// Makes a class with Get() and Set() read and write like a plain field: `storage.Coins += 100;`. To keep the present value, name its
// type or call Get(): `double coins = storage.Coins;`. `auto` would keep the window itself, and doesn't compile.
template<class Self, class T> class ValueWindow {
public:
    ValueWindow() = default;
    ValueWindow(const ValueWindow&) = delete;

    operator T() const { return Me().Get(); }
    const Self& operator=(T value) const
    {
        Me().Set(std::move(value));
        return Me();
    }
    const Self& operator=(const ValueWindow& other) const { return *this = other.Me().Get(); }
    const Self& operator+=(T more) const { return *this = Me().Get() + more; }
    const Self& operator-=(T less) const { return *this = Me().Get() - less; }
    bool operator==(std::string_view text) const
        requires std::same_as<T, std::string>
    {
        return Me().Get() == text;
    }

private:
    const Self& Me() const { return static_cast<const Self&>(*this); }
};
