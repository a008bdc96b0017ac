#include "engine/Files.h"
#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <stdexcept>

namespace {

std::string FreshFolder()
{
    std::string path = (std::filesystem::temp_directory_path() / "player-XXXXXX").string();
    if (!mkdtemp(path.data())) throw std::runtime_error("There is no place for the player's files");
    return path;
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
