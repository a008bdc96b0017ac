#include "practice/World.h"
#include "engine/Json.h"
#include <stdexcept>

namespace practice {

namespace {

constexpr const char* JackpotFile = "jackpots.json";

Machines AllMachines(const Files& files, const BingoTables& tables)
{
    Machines machines;
    AddSlotTables(machines, files);
    AddBingoTables(machines, files, tables);
    return machines;
}

}

Value ReadData(const Files& files, const char* name)
{
    std::string error;
    auto data = ReadJson(files.data.Read(name).value_or(""), &error);
    if (!data) throw std::runtime_error(std::string(name) + ": " + error);
    return *data;
}

World::World(const std::string& data, const std::string& folder, std::uint64_t seed, const BingoTables& tables)
    : files(data, folder), random(seed), background(seed), economy(ReadData(files, "practice/economy.json")), everybody(ReadData(files, "practice/login.json"))
    , missions(ReadData(files, "practice/missions.json")), machines(AllMachines(files, tables))
{
    jackpots.Restore(ReadJson(files.player.Read(JackpotFile).value_or("")).value_or(Value()));
}

void World::Save()
{
    accounts.Save();
    if (jackpots.TakeChanged()) m_Keeper.Write(JackpotFile, WriteJson(jackpots.Kept()));
}

}
