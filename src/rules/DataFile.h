#pragma once
#include "engine/Fields.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Log.h"

// A file of the game's data that is being read. Its name stands before all that is reported, and a key without a field is a mistake.
class DataFile final : public FieldContext {
public:
    explicit DataFile(std::string name) : m_Name(std::move(name)) {}
    bool KnowsAllKeys() const override { return true; }

private:
    void Write(const std::string& message, int) const override { Log(m_Name + ": " + message); }
    std::string m_Name;
};

// The game's JSON file of this name. What is missing or broken is reported and reads as nothing.
inline Value ReadDataFile(const Files& files, std::string_view name)
{
    std::string error;
    auto data = ReadJson(files.Read(name).value_or(""), &error);
    if (!data) Log(std::string(name) + ": " + error);
    return data.value_or(Value());
}
