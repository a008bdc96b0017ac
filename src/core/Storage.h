#pragma once
#include "core/Events.h"
#include "engine/Preferences.h"
#include "engine/Value.h"
#include <stdexcept>
#include <string>
#include <string_view>

class Storage;

// Thrown when a required value of the login data is missing. Whoever runs a reply catches it: that reply fails, the game goes on.
class MissingData : public std::runtime_error {
public:
    explicit MissingData(std::string_view key) : std::runtime_error("login data lack " + std::string(key)) {}
};

// A value of the login data that reads and writes like a plain field: `storage.Coins = storage.Coins + 100;`. There is one
// login dictionary; this is a window on it, never a copy.
template<class T>
class LoginValue {
public:
    LoginValue(Storage& storage, std::string_view path) : m_Storage(storage), m_Path(path), m_Required(true) {}
    LoginValue(Storage& storage, std::string_view path, T fallback) : m_Storage(storage), m_Path(path), m_Fallback(std::move(fallback)) {}
    LoginValue(const LoginValue&) = delete;

    T Get() const;
    operator T() const { return Get(); }
    const LoginValue& operator=(T value) const;
    bool Exists() const;

private:
    Storage& m_Storage;
    std::string_view m_Path;                 // "score.coins"
    T m_Fallback{};
    bool m_Required = false;
};

// A value that the device remembers until logout: `storage.MusicVolume = 0;`.
template<class T>
class StoredValue {
public:
    StoredValue(std::string_view key, T fallback) : m_Key(key), m_Fallback(std::move(fallback)) {}
    StoredValue(const StoredValue&) = delete;

    T Get() const;
    operator T() const { return Get(); }
    const StoredValue& operator=(T value) const;

private:
    std::string_view m_Key;
    T m_Fallback;
};

// The signed-in player's data: the login dictionary as the backend sent it and as later replies changed it, the server's
// clock, and what the device remembers.
class Storage {
public:
    static Storage& Instance() { return Service<Storage>(); }

    void Init(Value userData);               // takes the login reply itself, not a copy
    void Clean();                            // forgets it; what the device remembers stays until CleanStorage
    Value m_UserDataDictionary;

    LoginValue<double> Coins{*this, "score.coins"};
    LoginValue<double> Chips{*this, "score.chips"};
    // ... one row a key
};
