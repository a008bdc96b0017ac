#pragma once
#include "engine/Files.h"
#include "engine/TestApp.h"
#include <filesystem>

// The game's data in a folder of its own, in which a test may change files.
struct ChangedData {
    ChangedData()
    {
        for (const std::string& name : place.data.List()) {
            std::filesystem::create_directories(std::filesystem::path(data.PathOf(name)).parent_path());
            std::filesystem::create_symlink(place.data.PathOf(name), data.PathOf(name));
        }
    }
    ~ChangedData() { std::filesystem::remove_all(folder); }
    App::Settings Headless() const
    {
        App::Settings settings = TestApp::Headless();
        settings.data = folder;
        return settings;
    }
    Files place{ProjectData, ""}; // lends its fresh folder
    std::string folder = place.player.PathOf("data");
    Folder data{folder};
};
