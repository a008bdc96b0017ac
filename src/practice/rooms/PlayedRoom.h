#pragma once
#include "practice/rooms/LiveBingo.h"
#include "practice/rooms/Rooms.h"

namespace practice {

// A room of the house's own people, as fast as it can be played: what it gives back, over all who play.
class PlayedRoom {
public:
    PlayedRoom(World& world, int game) : m_Room(GameRooms().at(game)({world, m_Server})) { m_Room->Script(Table{{"awake", true}}); }
    LiveBingo* Live() const { return dynamic_cast<LiveBingo*>(m_Room.get()); }
    const LiveBingo::Tally& Play(int rounds)
    {
        for (double now = 1; Live()->Played().rounds < rounds; ++now) m_Room->Pass(now, 1);
        return Live()->Played();
    }

private:
    struct Nobody final : wire::ServerGames {
        std::optional<wire::Refused> Login(const std::string&, wire::User&, const Value&, Value&) override { return {}; }
        void Request(wire::User&, wire::Room*, const std::string&, const Value&) override {}
        void Gone(wire::User&) override {}
    } m_Games;
    wire::Server m_Server{m_Games};
    std::unique_ptr<SharedRoom> m_Room;
};

}
