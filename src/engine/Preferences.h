#pragma once
#include "engine/Value.h"
#include <cstdint>
#include <string>
#include <string_view>

class Folder;

// What the program remembers on the device: whole numbers, floating numbers and texts by key. A change is kept at once: it is
// added to the end of a file, so that a crash in the middle of writing costs that one change and nothing else.
class Preferences {
public:
    explicit Preferences(const Folder& folder);
    ~Preferences();
    Preferences(const Preferences&) = delete;

    // The fallback is for keys that aren't there and for values of another kind.
    std::int32_t Int(std::string_view key, std::int32_t fallback = 0) const;
    float Float(std::string_view key, float fallback = 0) const;
    std::string Text(std::string_view key, std::string_view fallback = {}) const;

    void Set(std::string_view key, std::int32_t value) { Keep(key, value); }
    void Set(std::string_view key, float value) { Keep(key, value); }
    void Set(std::string_view key, std::string_view value) { Keep(key, value); }
    void Set(std::string_view key, const char* value) { Keep(key, value); }

    bool Has(std::string_view key) const { return m_Values.Find(key); }
    void Delete(std::string_view key);
    void DeleteAll();
    bool Save(); // waits until the device has stored everything; false when it has no room

private:
    void Keep(std::string_view key, Value value);
    void Add(std::string_view key, const Value& value);
    void Load();
    bool Rewrite();

    const Folder& m_Folder;
    Table m_Values;
    int m_File = -1;
    std::size_t m_Lines = 0; // in the file, outdated ones too
    bool m_Kept = true;      // false: the file lacks something
};
