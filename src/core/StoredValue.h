#pragma once
#include "core/ValueWindow.h"
#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

// How the device's preferences, which know whole numbers, floats and texts, hold the other kinds. The fallback is for keys
// that aren't there. Lists are texts; one that is broken is reported and reads as empty.
namespace stored {
bool Read(const std::string& key, bool fallback);
std::int32_t Read(const std::string& key, std::int32_t fallback);
std::int64_t Read(const std::string& key, std::int64_t fallback);
float Read(const std::string& key, float fallback);
std::string Read(const std::string& key, const std::string& fallback);
std::vector<std::int32_t> Read(const std::string& key, const std::vector<std::int32_t>& fallback);
std::vector<float> Read(const std::string& key, const std::vector<float>& fallback);
std::vector<std::string> Read(const std::string& key, const std::vector<std::string>& fallback);
void Write(const std::string& key, bool value);
void Write(const std::string& key, std::int32_t value);
void Write(const std::string& key, std::int64_t value);
void Write(const std::string& key, float value);
void Write(const std::string& key, const std::string& value);
void Write(const std::string& key, const std::vector<std::int32_t>& value);
void Write(const std::string& key, const std::vector<float>& value);
void Write(const std::string& key, const std::vector<std::string>& value); // texts of up to 255 bytes
bool Exists(const std::string& key);
void Forget(const std::string& key);
}

// Something that the device remembers until the player signs out. The store has the common ones; a feature adds its own, also
// on the spot:
//
//   inline const StoredValue<bool> ShowHint{"is_mega_ball_instruction", true};
//   StoredValue<int>("last_bet_" + std::to_string(room)) = bet;
template<class T> class StoredValue : public ValueWindow<StoredValue<T>, T> {
public:
    explicit StoredValue(std::string key, T fallback = {}) : m_Key(std::move(key)), m_Fallback(std::move(fallback)) {}
    using ValueWindow<StoredValue, T>::operator=;
    const StoredValue& operator=(const StoredValue& other) const { return *this = other.Get(); }

    T Get() const
    {
        if constexpr (std::is_enum_v<T>) return T(stored::Read(m_Key, std::int32_t(m_Fallback)));
        else return stored::Read(m_Key, m_Fallback);
    }
    void Set(T value) const
    {
        if constexpr (std::is_enum_v<T>) stored::Write(m_Key, std::int32_t(value));
        else stored::Write(m_Key, value);
    }
    bool Exists() const { return stored::Exists(m_Key); }
    void Forget() const { stored::Forget(m_Key); }

private:
    std::string m_Key;
    T m_Fallback;
};
