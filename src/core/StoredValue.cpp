#include "core/StoredValue.h"
#include "engine/App.h"
#include "engine/Base64.h"
#include "engine/Log.h"
#include "engine/Preferences.h"
#include <algorithm>
#include <cstring>

static_assert(std::endian::native == std::endian::little, "Lists are kept as bytes, the least significant first");

namespace {

constexpr char Floats = 0, Numbers = 1, Texts = 3; // the first byte of a list
constexpr const char* Low = "_lowBits";
constexpr const char* High = "_highBits";

Preferences& Kept() { return TheApp().preferences; }

template<class T> void WriteNumbers(const std::string& key, char kind, const std::vector<T>& value)
{
    std::string bytes(1, kind);
    bytes.append(reinterpret_cast<const char*>(value.data()), value.size() * sizeof(T));
    Kept().Set(key, Base64(bytes));
}

template<class T> std::vector<T> ReadNumbers(const std::string& key, char kind, const std::vector<T>& fallback)
{
    if (!Kept().Has(key)) return fallback;
    std::string bytes = FromBase64(Kept().Text(key)).value_or("");
    if (bytes.size() % sizeof(T) != 1 || bytes[0] != kind) {
        Log("Corrupt preference file for " + key, LogLevel::Error);
        return {};
    }
    std::vector<T> value(bytes.size() / sizeof(T));
    if (!value.empty()) std::memcpy(value.data(), bytes.data() + 1, value.size() * sizeof(T));
    return value;
}

} // namespace

namespace stored {

bool Read(const std::string& key, bool fallback) { return Kept().Int(key, fallback) == 1; }
std::int32_t Read(const std::string& key, std::int32_t fallback) { return Kept().Int(key, fallback); }
float Read(const std::string& key, float fallback) { return Kept().Float(key, fallback); }
std::string Read(const std::string& key, const std::string& fallback) { return Kept().Text(key, fallback); }

std::int64_t Read(const std::string& key, std::int64_t fallback)
{
    if (!Kept().Has(key + Low)) return fallback;
    return std::int64_t(std::uint64_t(std::uint32_t(Kept().Int(key + High))) << 32 | std::uint32_t(Kept().Int(key + Low)));
}

std::vector<std::int32_t> Read(const std::string& key, const std::vector<std::int32_t>& fallback)
{
    return ReadNumbers(key, Numbers, fallback);
}
std::vector<float> Read(const std::string& key, const std::vector<float>& fallback) { return ReadNumbers(key, Floats, fallback); }

std::vector<std::string> Read(const std::string& key, const std::vector<std::string>& fallback)
{
    if (!Kept().Has(key)) return fallback;
    std::string kept = Kept().Text(key);
    std::size_t bar = kept.find('|');
    std::string lengths = FromBase64(kept.substr(0, bar)).value_or("");
    std::string_view rest = std::string_view(kept).substr(std::min(bar, kept.size() - 1) + 1);
    auto nothing = [&](const std::string& why) {
        Log(why, LogLevel::Error);
        return std::vector<std::string>();
    };
    const std::string corrupt = "Corrupt preference file for " + key;
    if (bar == kept.npos || bar < 4 || lengths.empty()) return nothing(corrupt);
    if (lengths[0] != Texts) return nothing(key + " is not a string array");

    std::vector<std::string> value;
    for (char each : lengths.substr(1)) {
        std::size_t length = static_cast<unsigned char>(each);
        if (length > rest.size()) return nothing(corrupt);
        value.emplace_back(rest.substr(0, length));
        rest.remove_prefix(length);
    }
    return rest.empty() ? value : nothing(corrupt);
}

void Write(const std::string& key, bool value) { Kept().Set(key, std::int32_t(value)); }
void Write(const std::string& key, std::int32_t value) { Kept().Set(key, value); }
void Write(const std::string& key, float value) { Kept().Set(key, value); }
void Write(const std::string& key, const std::string& value) { Kept().Set(key, value); }

void Write(const std::string& key, std::int64_t value)
{
    Kept().Set(key + High, std::int32_t(value >> 32));
    Kept().Set(key + Low, std::int32_t(value));
}

void Write(const std::string& key, const std::vector<std::int32_t>& value) { WriteNumbers(key, Numbers, value); }
void Write(const std::string& key, const std::vector<float>& value) { WriteNumbers(key, Floats, value); }

void Write(const std::string& key, const std::vector<std::string>& value)
{
    std::string lengths(1, Texts), joined;
    for (const std::string& text : value) {
        if (text.size() > 255) return Log("Strings cannot be longer than 255 characters when setting " + key, LogLevel::Error);
        lengths += char(text.size());
        joined += text;
    }
    Kept().Set(key, Base64(lengths) + "|" + joined);
}

bool Exists(const std::string& key) { return Kept().Has(key) || Kept().Has(key + Low); }

void Forget(const std::string& key)
{
    for (const char* end : {"", Low, High}) Kept().Delete(key + end);
}

}
