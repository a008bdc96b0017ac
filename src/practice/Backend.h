#pragma once
#include "practice/WebServer.h"
#include "practice/World.h"
#include <map>

namespace practice {

// One call of the game to its backend.
struct Call {
    World& world;
    Table values;                                                  // of the address, the form and the form's "json"
    std::shared_ptr<Account> player;                                    // none before the sign-in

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

    // For anybody: what comes before a sign-in. For players: whoever has no session is refused. A name with a type,
    // "mission/refresh", goes before one without.
    void ForAll(const char* name, Action action) { m_Actions[name] = {action, false}; }
    void ForPlayers(const char* name, Action action) { m_Actions[name] = {action, true}; }

private:
    struct Entry { Action action; bool needsPlayer; };
    const Entry* Find(const WebRequest& request, const Table& values) const;

    World& m_World;
    std::map<std::string, Entry, std::less<>> m_Actions;
};

void AddLogin(Backend& backend);

}
