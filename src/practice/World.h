#pragma once
#include "engine/Files.h"
#include "engine/Random.h"
#include "practice/Accounts.h"
#include "practice/Economy.h"
#include "practice/Jackpots.h"
#include "practice/Machines.h"
#include <string>

namespace practice {

// What both sides of the server share: players, money, time and chance.
struct World {
    World(const std::string& data, const std::string& folder, std::uint64_t seed);
    ~World() { Save(); }
    void Save();                                                   // what has changed

    const Files files;                                             // the game's, and ours
    double now = 0;                                                // the date: seconds since 1970
    Random random;                                                 // for what players do, so that the same seed makes the same draws
    Random background;                                             // for what happens without them
    const Economy economy;
    const Machines machines;
    int webPort = 0, gamePort = 0;

private:
    FileKeeper m_Keeper{files.player};

public:
    Accounts accounts{files.player, m_Keeper, economy};
    Jackpots jackpots{machines};
};

std::string NewToken();                                            // that nobody can guess

}
