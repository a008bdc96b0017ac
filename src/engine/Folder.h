#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Whether a name that came from outside stays in its folder: relative, "/" between folders, no "..", "\", ":" or control sign.
bool IsSafeFileName(std::string_view name);

// A folder of files. Names are relative to it; one that would leave it is refused like a file that isn't there.
class Folder {
public:
    enum class Access : std::uint8_t { Normal, Private }; // private: nobody else on the device may read it

    explicit Folder(std::string path) : m_Path(std::move(path)) {}

    std::optional<std::string> Read(std::string_view name) const;
    bool Has(std::string_view name) const;
    std::int64_t Size(std::string_view name) const;                   // -1 when it isn't there
    std::vector<std::string> List(std::string_view below = {}) const; // all files, at any depth, in order of their names

    // The file is there whole or not at all, whatever happens meanwhile. Folders are made as needed.
    bool Write(std::string_view name, std::string_view bytes, Access access = Access::Normal) const;
    bool Remove(std::string_view name) const;
    void SetAside(std::string_view name) const; // a damaged one: it stays, as "name.broken", and nothing is written over it
    bool Lock();                                // keeps other programs out of the folder until this one ends; false: another one uses it

    std::string PathOf(std::string_view name) const; // for code that writes the file itself, as downloads do; empty when refused

private:
    std::string m_Path;
    std::shared_ptr<const int> m_Lock; // an open file
};
