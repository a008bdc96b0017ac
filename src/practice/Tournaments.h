#pragma once
#include "practice/Tournament.h"
#include "practice/World.h"
#include <deque>
#include <functional>

namespace practice {

// The tournaments of all kinds of machines. Tells their players how they stand, and pays the prizes.
class Tournaments {
public:
    explicit Tournaments(World& world);

    // Sends a command to everybody at one of these games, with the keys for each player.
    using Tell =
        std::function<void(const std::vector<int>& games, std::string_view command, const std::function<Table(Account& player)>& keys)>;
    void Pass(const Tell& tell);
    void Close(); // none goes on after a restart: whoever has paid to join gets that back

    Tournament* At(int game); // none if the game has no tournaments
    std::optional<Message> Answer(
        Account& player, std::string_view command, const Value& keys); // none if the command isn't about tournaments

private:
    void End(Tournament& tournament, const Tell& tell);

    World& m_World;
    Tournament::Settings m_Settings;
    std::deque<Tournament> m_All;
};

}
