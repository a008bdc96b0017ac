#include "engine/Files.h"
#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <unistd.h>

namespace {

// On a full device it can't be made yet: then nothing is kept until there is room.
std::string FreshFolder()
{
    std::error_code error;
    std::string folder = std::filesystem::temp_directory_path(error).string();
    if (error) folder = "/tmp";
    std::string path = folder + "/player-XXXXXX";
    return mkdtemp(path.data()) ? path : folder + "/player-" + std::to_string(getpid());
}

}

Files::Files(std::string data, std::string home)
    : player(m_Player), data(m_Data), m_Data(std::move(data)), m_Player(home), m_Temporary(home.empty() ? FreshFolder() : std::string())
{
    if (!m_Temporary.empty()) m_Player = Folder(m_Temporary);
}

Files::~Files()
{
    std::error_code error;
    if (!m_Temporary.empty()) std::filesystem::remove_all(m_Temporary, error);
}

std::optional<std::string> Files::Read(std::string_view name) const
{
    return bundles.HasFile(name) ? bundles.Read(name) : m_Data.Read(name);
}

bool Files::Has(std::string_view name) const { return bundles.HasFile(name) || m_Data.Has(name); }

std::vector<std::string> Files::List(std::string_view below) const
{
    std::vector<std::string> names = m_Data.List(below);
    for (std::string& name : bundles.List())
        if (below.empty() || (name.starts_with(below) && name[below.size()] == '/')) names.push_back(std::move(name));
    std::sort(names.begin(), names.end());
    names.erase(std::unique(names.begin(), names.end()), names.end());
    return names;
}
