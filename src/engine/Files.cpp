#include "engine/Files.h"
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

std::optional<std::string> Files::Read(std::string_view name) const { return m_Data.Read(name); }
bool Files::Has(std::string_view name) const { return m_Data.Has(name); }
std::vector<std::string> Files::List(std::string_view below) const { return m_Data.List(below); }
