#pragma once
#include "engine/Bundles.h"
#include "engine/Folder.h"
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The files of the game, to be read, and those of the player.
//
//   app.files.Read("lobby/tile.xml")
//   app.files.player.Write("userInfo.db", token, Folder::Access::Private)
class Files {
public:
    Files(std::string data, std::string home); // no home: a fresh folder that goes away with this
    ~Files();
    Files(const Files&) = delete;

    // The game's: mounted bundles first, the newest before the others, then the data folder.
    std::optional<std::string> Read(std::string_view name) const;
    bool Has(std::string_view name) const;
    std::vector<std::string> List(std::string_view below = {}) const; // all, at any depth, in order of their names

    const Folder& player; // kept until the player's data is cleared
    const Folder& data;

private:
    Folder m_Data, m_Player;
    std::string m_Temporary;

public:
    Bundles bundles{m_Data, m_Player};
};
