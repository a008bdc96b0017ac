#pragma once
#include "engine/Date.h"
#include "engine/Files.h"
#include "engine/Random.h"
#include "practice/Accounts.h"
#include "practice/Economy.h"
#include "practice/Jackpots.h"
#include "practice/Machines.h"
#include "practice/Mishaps.h"
#include "practice/SharedFiles.h"
#include "practice/clubs/Clubs.h"
#include <deque>
#include <functional>
#include <string>

namespace practice {

// What both sides of the server share: players, money, time and chance.
struct World {
    World(const std::string& data, const std::string& folder, std::uint64_t seed, const BingoTables& tables = {});
    ~World() { Save(); }
    void Save();    // what has changed
    bool SaveNow(); // and waits for the disk: false when it takes too long

    // What the player's loyalty level brings: a share such as 0.1, or a word.
    Value Privilege(const Account& player, std::string_view name) const
    {
        return everybody["loyalty"]["privileges"][player.LoyaltyLevel()][name];
    }

    const Files files; // the game's, and ours
    double now = 0;    // the date: seconds since 1970
    double ahead = 0;  // of this machine's clock
    void SetClock(double date) { ahead += date - std::exchange(now, date); }
    Random random;     // for what players do, so that the same seed makes the same draws
    Random background; // for what happens without them
    const Economy economy;
    const Value everybody; // what all players are told at their sign-in
    Value TutorialSteps() const { return everybody["user_experience"]["setting"]; }
    const Value missions; // what there is to do
    const Machines machines;
    SharedFiles shared{files};
    int webPort = 0, gamePort = 0;
    std::string Url() const { return "http://127.0.0.1:" + std::to_string(webPort) + "/"; }

private:
    FileKeeper m_Keeper{files.player};

public:
    Mishaps mishaps;
    std::int64_t newest = 0; // the player who signed in last; after a restart, who came back first
    void Heard(const Account& player)
    {
        if (!newest) newest = player.Id();
    }

    // Ends the player's lines to the game servers: what he won there waits for him then. Broken: at a machine, and he may still come back.
    enum class Lines { Broken, Machines, All };
    std::function<void(const Account& player, Lines which)> closeLines = [](const Account&, Lines) {};

    struct Mail {
        std::string to, text;
    };
    std::deque<Mail> mail; // that players were sent or wrote, the newest first; nothing leaves this machine
    void Post(Mail letter);

    Value sold = Table(); // how often each product was bought of which there are only a few
    bool soldChanged = false;

    Accounts accounts{files.player, m_Keeper, economy};
    Jackpots jackpots{machines};
    Clubs clubs{*this};
};

Value ReadData(const Files& files, const char* name); // a JSON file of the game's; throws when it is none
inline std::string DateText(double date) { return FormatDate(date, "yyyy-MM-dd HH:mm:ss"); } // as players are told it

}
