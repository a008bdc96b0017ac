#pragma once
#include "practice/WebServer.h"
#include "practice/World.h"
#include <deque>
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
    static WebReply Sent(WebReply reply, const Mishaps::Mishap& mishap); // late, halved or lost

    // For anybody: what comes before a sign-in. For players: whoever has no session is refused. A name with a type,
    // "mission/refresh", goes before one without.
    void ForAll(const char* name, Action action) { m_Actions[name] = {action, false}; }
    void ForPlayers(const char* name, Action action) { m_Actions[name] = {action, true}; }

private:
    struct Entry {
        Action action;
        bool needsPlayer;
    };
    const Entry* Find(const std::string& name, const Table& values) const;
    Table Carry(Call& call, const Entry& entry);

    // A command that is sent again because its answer didn't come gets the same answer. The game numbers its calls in a session.
    struct Answered {
        std::string call;
        Table reply;
    };
    std::map<std::int64_t, std::deque<Answered>> m_Answered; // by the player's id, the newest first

    World& m_World;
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
