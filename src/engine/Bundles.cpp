#include "engine/Bundles.h"
#include "engine/Archive.h"
#include "engine/Http.h"
#include "engine/Sha256.h"
#include <algorithm>

namespace {

// Where a version lies, in either folder; empty when the name or the version would lead elsewhere.
std::string FileOf(std::string_view name, std::string_view version)
{
    std::string file = std::string(name) + "." + std::string(version) + ".zip";
    bool fits = !name.empty() && !version.empty() && file.find('/') == file.npos && IsSafeFileName(file);
    return fits ? "bundles/" + file : std::string();
}

}

Bundles::Bundles(const Folder& data, const Folder& player) : m_Data(data), m_Player(player)
{
    for (const std::string& file : m_Player.List("bundles"))
        if (file.ends_with(Http::HalfFile)) m_Player.Remove(file); // the program was ended in the middle of a download
}

std::string Bundles::VersionOf(std::string_view archive) { return Sha256(archive).substr(0, 32); }

std::string Bundles::PathOf(std::string_view name, std::string_view version) const { return m_Player.PathOf(FileOf(name, version)); }

bool Bundles::Has(std::string_view name, std::string_view version) const
{
    std::string file = FileOf(name, version);
    return m_Data.Has(file) || m_Player.Has(file);
}

std::string Bundles::Mount(std::string_view name, std::string_view version)
{
    std::string file = FileOf(name, version);
    return Mount(name, m_Data.Has(file) ? m_Data : m_Player, file, version);
}

std::string Bundles::MountFile(std::string_view name, std::string_view file) { return Mount(name, m_Player, file, {}); }

std::string Bundles::Mount(std::string_view name, const Folder& folder, std::string_view file, std::string_view version)
{
    auto bytes = folder.Read(file);
    if (!bytes) return "it isn't here";
    std::string error;
    std::shared_ptr<const Archive> archive;
    if (!version.empty() && VersionOf(*bytes) != version) error = "its bytes aren't those of this version";
    else archive = Archive::Open(folder.PathOf(file), error);
    if (!archive) {
        m_Player.Remove(file); // so that it is downloaded again
        return error;
    }
    Release(name);
    m_Mounted.push_back({std::string(name), archive});
    if (onChange) onChange();
    return {};
}

bool Bundles::Release(std::string_view name)
{
    auto found = std::find_if(m_Mounted.begin(), m_Mounted.end(), [&](const Mounted& each) { return each.name == name; });
    if (found == m_Mounted.end()) return false;
    m_Mounted.erase(found);
    if (onChange) onChange();
    return true;
}

int Bundles::Forget(std::string_view name)
{
    int forgotten = 0;
    for (const std::string& file : m_Player.List("bundles")) {
        std::string_view rest = file;
        rest.remove_prefix(std::string_view("bundles/").size());
        bool version = rest.starts_with(name) && rest.substr(name.size()).starts_with('.') && rest.ends_with(".zip") &&
            rest.substr(name.size() + 1).find('.') == rest.size() - name.size() - 5; // "lobby" isn't "lobby.hd"
        if (version && m_Player.Remove(file)) ++forgotten;
    }
    return forgotten;
}

std::optional<std::string> Bundles::Read(std::string_view file) const
{
    for (auto each = m_Mounted.rbegin(); each != m_Mounted.rend(); ++each)
        if (each->archive->Has(file)) return each->archive->Read(file);
    return std::nullopt;
}

bool Bundles::HasFile(std::string_view file) const
{
    return std::any_of(m_Mounted.begin(), m_Mounted.end(), [&](const Mounted& each) { return each.archive->Has(file); });
}

std::vector<std::string> Bundles::List(std::string_view name) const
{
    std::vector<std::string> files;
    for (const Mounted& each : m_Mounted)
        if (name.empty() || each.name == name)
            for (std::string& file : each.archive->Names()) files.push_back(std::move(file));
    return files;
}
