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

constexpr double SecondsPerDay = 86400, SecondsPerWeek = 7 * SecondsPerDay;

// Everything that the backend and the game servers share: players, machines, jackpots, clubs, the clock and random numbers.
struct World {
    struct Mail {
        std::string to, text;
    };

    World(const std::string& data, const std::string& folder, std::uint64_t seed, const BingoTables& tables = {},
        bool speaksOtherwise = false);
    ~World() { Save(); }
    void Save();     // keeps everything that has changed
    void KeepPaid(); // the same for players and all that they pay for. It is called before they are told of it, so it must be quick
    bool SaveNow();  // like Save, but a power cut can't undo it any more; false if that takes too long

    void SetClock(double date) { ahead += date - std::exchange(now, date); }
    std::string Url() const { return "http://127.0.0.1:" + std::to_string(webPort) + "/"; }
    Value TutorialSteps() const { return everybody["user_experience"]["setting"]; }

    // An advantage of the player's loyalty level: a share such as 0.1, or a word such as "yes".
    Value Privilege(const Account& player, std::string_view name) const
    {
        return everybody["loyalty"]["privileges"][player.LoyaltyLevel()][name];
    }

    std::vector<Message> Worded(std::vector<Message> messages) const; // as this server says them, or another one
    void Post(Mail letter);
    void Heard(const Account& player) // after a restart, the first player who comes back counts as the newest
    {
        if (!newest) newest = player.Id();
    }

    const Files files; // the game's data, and the folder of the players
    double now = 0;    // the server's clock, in seconds since 1970
    double ahead = 0;  // how far `now` is ahead of this computer's clock
    Random random;     // for everything that players do, so that the same seed makes the same draws
    Random background; // for everything that happens by itself
    const Economy economy;
    const Value everybody; // what all players are told at their sign-in: data/practice/login.json
    const Value missions;  // data/practice/missions.json
    const Machines machines;
    const bool speaksOtherwise; // says what it says as other servers do: others/OtherServer.h
    bool strict = false;        // refuses what other servers wouldn't understand
    SharedFiles shared{files};
    int webPort = 0, gamePort = 0;
    FileKeeper keeper{files.player};
    Mishaps mishaps;
    std::int64_t newest = 0; // the player who signed in last
    std::deque<Mail> mail;   // sent to players or written by them, the newest first; nothing leaves this computer

    // Ends the player's connections to the game servers, or only those to machines, so that open wins wait for him in the lobby.
    enum class Lines { Machines, All };
    std::function<void(const Account& player, Lines which)> closeLines = [](const Account&, Lines) {};

    // The golden tournament that all players are told of at their sign-in; over at 0 if there is none.
    double goldStart = 0, goldEnd = 0;

    Value sold = Table(); // how many were sold of each product with a limited number
    bool soldChanged = false;

    Accounts accounts{files.player, keeper, economy};
    Jackpots jackpots{machines};
    Clubs clubs{*this};
};

Value ReadData(const Files& files, const char* name); // a JSON file of the game's data; throws if it can't be read
inline std::string DateText(double date) { return FormatDate(date, "yyyy-MM-dd HH:mm:ss"); } // how dates are told to the game

}
