#pragma once
#include "core/ValueWindow.h"
#include "engine/Fields.h"
#include <optional>
#include <stdexcept>
#include <string>

// Thrown when a required value of the login data is missing or makes no sense. The code that runs a reply catches it: that reply
// fails, the game goes on.
class MissingData : public std::runtime_error {
public:
    explicit MissingData(const std::string& path) : std::runtime_error("the login data lack " + path) {}
};

const Value& ReadLoginData(std::string_view path);       // none when it isn't there
void WriteLoginData(std::string_view path, Value value); // nothing while nobody is signed in
bool HasLoginData();                                     // true while a player is signed in

// A value of the login data. There is one login dictionary; this is a window on it, never a copy. T is whatever the engine's
// field tables read: numbers, bool, texts, enums, lists, records. The store has the common ones; a feature adds its own:
//
//   inline const LoginValue<std::vector<Unlock>> Unlocks{"mobile_data.unlocks", {}};
template<class T> class LoginValue : public ValueWindow<LoginValue<T>, T> {
public:
    explicit LoginValue(std::string path) : m_Path(std::move(path)), m_Required(true) {} // reading it may throw MissingData
    LoginValue(std::string path, T fallback) : m_Path(std::move(path)), m_Fallback(std::move(fallback)) {}
    LoginValue(std::string path, T fallback, T least) : LoginValue(std::move(path), std::move(fallback)) { m_Least = std::move(least); }
    using ValueWindow<LoginValue, T>::operator=;
    const LoginValue& operator=(const LoginValue& other) const { return *this = other.Get(); }

    bool Exists() const { return !ReadLoginData(m_Path).IsNone(); }
    T Get() const
    {
        T value = m_Fallback;
        const Value& held = ReadLoginData(m_Path);
        FieldContext context;
        FieldContext::Inside inside(context, m_Path, held);
        if (held && FieldType<T>::Read(held, value, context)) return value;
        if (m_Required && HasLoginData()) throw MissingData(m_Path);
        return m_Fallback;
    }
    void Set(T value) const
    {
        if constexpr (std::totally_ordered<T>)
            if (m_Least && value < *m_Least) value = *m_Least;
        WriteLoginData(m_Path, FieldType<T>::Write(value));
    }

private:
    std::string m_Path; // "score.coins"
    T m_Fallback{};
    std::optional<T> m_Least; // less is written as this
    bool m_Required = false;
};
