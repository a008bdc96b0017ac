#include "practice/World.h"
#include "engine/Json.h"
#include <random>

namespace practice {

namespace {

constexpr const char* JackpotFile = "jackpots.json";

Machines AllMachines(const Files& files)
{
    Machines machines;
    AddBingoTables(machines, files);
    return machines;
}

}

World::World(const std::string& data, const std::string& folder, std::uint64_t seed)
    : files(data, folder), random(seed), background(seed), economy(Economy::Read(files.data.Read("practice/economy.json").value_or(""))), machines(AllMachines(files))
{
    jackpots.Restore(ReadJson(files.player.Read(JackpotFile).value_or("")).value_or(Value()));
}

void World::Save()
{
    accounts.Save();
    if (jackpots.TakeChanged()) m_Keeper.Write(JackpotFile, WriteJson(jackpots.Kept()));
}

std::string NewToken()
{
    static std::random_device source;
    std::string token;
    for (int i = 0; i < 32; ++i) token += "0123456789abcdef"[source() % 16];
    return token;
}

}
