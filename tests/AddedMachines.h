#pragma once
#include "VideoBingo.h"
#include "engine/Files.h"
#include <filesystem>

// The game's data with machines among them that are made of data alone: Circus 90 with other rules, and a view.
struct AddedMachines {
    AddedMachines()
    {
        Folder data(folder);
        for (const std::string& name : place.data.List()) {
            std::filesystem::create_directories(std::filesystem::path(data.PathOf(name)).parent_path());
            std::filesystem::create_symlink(place.data.PathOf(name), data.PathOf(name));
        }
    }
    void Add(int id, const std::string& name, const Table& other, const std::string& view)
    {
        Folder data(folder);
        Value games = *ReadJson(*data.Read("lobby/games.json")), game = games[0].Copy();
        game.Set("id", id);
        game.Set("referenceID", name);
        games.AsList()->push_back(game);
        Table rules = ReadJson(*data.Read("bingo/machines/circus.json"))->AsTable()->With({{"id", id}, {"name", name}}).With(other);
        data.Write("lobby/games.json", WriteJson(games));
        data.Write("bingo/machines/" + name + ".json", WriteJson(rules));
        data.Write("views/" + name + ".xml", view);
    }
    ~AddedMachines() { std::filesystem::remove_all(folder); }
    App::Settings Headless() const
    {
        App::Settings settings = TestApp::Headless();
        settings.data = folder;
        return settings;
    }
    Files place{ProjectData, ""}; // lends its fresh folder
    std::string folder = place.player.PathOf("data");
};
