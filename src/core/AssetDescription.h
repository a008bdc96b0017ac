#pragma once
#include <string>

// One downloadable item: a bundle or a file.
struct AssetDescription {
    std::string Name;            // "lobby_puzzle_4.sd", "languages_12.txt"
    bool OnLoadDownload = false; // fetched during sign-in, before the lobby opens
    std::string URL;
    std::string Hash; // of a bundle's version; may be empty
};
