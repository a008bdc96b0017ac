#pragma once
#include "engine/Folder.h"
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class Archive;

// Packages of templates, pictures and sounds that come from a server. The player's folder keeps them by name and version; a
// mounted one lends its files to the game until it is released. Those that the game brings along lie in data/bundles.
//
//   if (!bundles.Has("lobby.hd", version)) request = http.Download(url, bundles.PathOf("lobby.hd", version));
//   std::string error = bundles.Mount("lobby.hd", version);
class Bundles {
public:
    Bundles(const Folder& data, const Folder& player);

    static std::string VersionOf(std::string_view archive); // 128 bits of its hash, as 32 hex digits

    bool Has(std::string_view name, std::string_view version) const; // here, so that no download is needed
    std::string PathOf(
        std::string_view name, std::string_view version) const; // where a download puts it; empty for a name that isn't allowed
    // Answers why it can't be used, and deletes it then. Empty: its files can be read now.
    std::string Mount(std::string_view name, std::string_view version);
    std::string MountFile(std::string_view name, std::string_view file); // the same with any file of the player's folder
    bool Release(std::string_view name);
    int Forget(std::string_view name); // deletes the versions that the player's folder keeps; answers how many

    // Files of mounted ones, the newest first.
    std::optional<std::string> Read(std::string_view file) const;
    bool HasFile(std::string_view file) const;
    std::vector<std::string> List(std::string_view name = {}) const; // of one; no name: of all
    std::function<void()> onChange;                                  // files were added, removed or replaced

private:
    std::string Mount(std::string_view name, const Folder& folder, std::string_view file, std::string_view version);

    struct Mounted {
        std::string name;
        std::shared_ptr<const Archive> archive;
    };

    const Folder& m_Data;
    const Folder& m_Player;
    std::vector<Mounted> m_Mounted;
};
