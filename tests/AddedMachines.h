#pragma once
#include "ChangedData.h"
#include "VideoBingo.h"

// The game's data with machines among them that are made of data alone: Circus 90 with other rules, and a view.
struct AddedMachines : ChangedData {
    void Add(int id, const std::string& name, const Table& other, const std::string& view)
    {
        Value games = *ReadJson(*data.Read("lobby/games.json")), game = games[0].Copy();
        game.Set("id", id);
        game.Set("referenceID", name);
        games.AsList()->push_back(game);
        Table rules = ReadJson(*data.Read("bingo/machines/circus.json"))->AsTable()->With({{"id", id}, {"name", name}}).With(other);
        data.Write("lobby/games.json", WriteJson(games));
        data.Write("bingo/machines/" + name + ".json", WriteJson(rules));
        data.Write("views/" + name + ".xml", view);
    }
};
