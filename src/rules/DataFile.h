#pragma once
#include "engine/Fields.h"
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
