#pragma once
#include <concepts>
#include <string>
#include <string_view>
#include <utility>

// Makes a class with Get() and Set() read and write like a plain field: `storage.Coins += 100;`. `auto` can't hold one, so
// that nobody keeps a window where he meant the value: `double coins = storage.Coins;` or `storage.Coins.Get()`.
template<class Self, class T> class ValueWindow {
public:
    ValueWindow() = default;
    ValueWindow(const ValueWindow&) = delete;

    operator T() const { return Me().Get(); }
    const Self& operator=(T value) const { return Me().Set(std::move(value)), Me(); }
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
