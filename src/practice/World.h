#pragma once
#include "engine/Files.h"
#include "engine/Random.h"
#include "practice/Accounts.h"
#include "practice/Economy.h"
#include <string>

namespace practice {

// What both sides of the server share: players, money, time and chance.
struct World {
    World(const std::string& data, const std::string& folder, std::uint64_t seed)
        : files(data, folder), random(seed), economy(Economy::Read(files.data.Read("practice/economy.json").value_or(""))), accounts(files.player, economy) {}

    Files files;                                                   // the game's, and ours
    double now = 0;                                                // the date: seconds since 1970
    Random random;
    const Economy economy;
    Accounts accounts;
    int webPort = 0, gamePort = 0;
};

std::string NewToken();                                            // that nobody can guess

}
