#pragma once
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

struct zip;

// A zip file to read from. It is checked when it is opened: names that stay in their folder, sizes that a phone can hold.
class Archive {
public:
    static std::shared_ptr<const Archive> Open(const std::string& path, std::string& error);
    ~Archive();
    Archive(const Archive&) = delete;

    std::optional<std::string> Read(std::string_view name) const; // none when it's missing or damaged
    bool Has(std::string_view name) const { return m_Places.contains(std::string(name)); }
    std::vector<std::string> Names() const;

private:
    struct Entry {
        std::uint64_t place, size;
    };

    explicit Archive(zip* file) : m_File(file) {}
    std::string Check(); // why it can't be used; empty: it can

    zip* m_File;
    std::unordered_map<std::string, Entry> m_Places;
};

// A zip of these names and contents. The same files give the same bytes.
std::string Packed(const std::vector<std::pair<std::string, std::string>>& files);
