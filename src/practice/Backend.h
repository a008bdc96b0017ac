#pragma once
#include "practice/WebServer.h"
#include "practice/World.h"
#include <map>

namespace practice {

// One call of the game to its backend.
struct Call {
    World& world;
    Table values;                    // of the address, the form and the form's "json"
    std::shared_ptr<Account> player; // none before the sign-in

    const Value& operator[](std::string_view key) const { return values[key]; }
};

// Answers the keys of the reply; "status" and "time" are added.
using Action = Table (*)(Call& call);

inline Table Refused(std::string_view why) { return {{"status", "error"}, {"msg", why}}; }

// The HTTP side: pages, and the commands of the page "cmd.php".
class Backend {
public:
    explicit Backend(World& world);
    WebReply Answer(const WebRequest& request);
    static WebReply Sent(WebReply reply, const Mishaps::Mishap& mishap); // delayed, damaged or dropped, for tests

    // ForAll: commands that need no sign-in. ForPlayers: refused without a valid session. A name may include the call's type:
    // "mission/refresh" is preferred to "mission".
    void ForAll(const char* name, Action action) { m_Actions[name] = {action, false}; }
    void ForPlayers(const char* name, Action action) { m_Actions[name] = {action, true}; }

private:
    struct Entry {
        Action action;
        bool needsPlayer;
    };
    const Entry* Find(const std::string& name, const Table& values) const;
    Table CarryOut(Call& call, const Entry& entry, bool refuses);

    World& m_World;
    std::map<std::string, Table> m_Farewells; // answers to players who have deleted their account, by call and session
    std::map<std::string, Entry, std::less<>> m_Actions;
};

void AddSignIn(Backend& backend);
void AddBonuses(Backend& backend);
void AddMissions(Backend& backend);
void AddGifts(Backend& backend);
void AddProfile(Backend& backend);
void AddFriends(Backend& backend);
void AddOffers(Backend& backend);
void AddClubs(Backend& backend);

}
