#pragma once
#include "practice/rooms/LiveBingo.h"
#include "practice/rooms/Rooms.h"

namespace practice {

// Plays a live room as fast as possible with players of the house, to measure what it gives back to all of them.
class PlayedRoom {
public:
    PlayedRoom(World& world, int game) : m_Room(GameRooms().at(game)({world, m_Server})) { m_Room->Script(Table{{"awake", true}}); }
    LiveBingo* Live() const { return dynamic_cast<LiveBingo*>(m_Room.get()); }
    const LiveBingo::Tally& Play(int rounds)
    {
        while (Live()->Played().rounds < rounds) m_Room->Pass(++m_Now, 1);
        return Live()->Played();
    }
    double Seconds() const { return m_Now; } // played so far

private:
    struct Nobody final : wire::ServerGames {
        std::optional<wire::Refused> Login(const std::string&, wire::User&, const Value&, Value&) override { return {}; }
        void Request(wire::User&, wire::Room*, const std::string&, const Value&) override {}
        void Gone(wire::User&) override {}
    } m_Games;
    wire::Server m_Server{m_Games};
    std::unique_ptr<SharedRoom> m_Room;
    double m_Now = 0;
};

}
