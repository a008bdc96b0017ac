#pragma once
#include "practice/Tournament.h"
#include "practice/World.h"
#include <deque>
#include <functional>

namespace practice {

// The tournaments of all kinds of machines: tells who sits there, and pays them.
class Tournaments {
public:
    explicit Tournaments(World& world);

    // Reaches everybody who sits at one of these games, with keys for each.
    using Tell =
        std::function<void(const std::vector<int>& games, std::string_view command, const std::function<Table(Account& player)>& keys)>;
    void Pass(const Tell& tell);

    Tournament* At(int game);                                                                    // none for a game without any
    std::optional<Message> Answer(Account& player, std::string_view command, const Value& keys); // none: not a tournament's command

private:
    void End(Tournament& tournament, const Tell& tell);

    World& m_World;
    Tournament::Settings m_Settings;
    std::deque<Tournament> m_All;
};

}
