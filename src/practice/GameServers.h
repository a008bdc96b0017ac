#pragma once
#include "practice/Seat.h"
#include "practice/SharedRoom.h"
#include "practice/Tournaments.h"
#include "wire/Server.h"
#include <list>

namespace practice {

// The game servers: a zone with one room for each machine, the lobby's zone, and the rooms that players share.
class GameServers final : public wire::ServerGames {
public:
    explicit GameServers(World& world, const std::vector<RoomMaker>& rooms = {});
    bool Listen(int port) { return m_Server.Listen(port); }
    void Update(double now, int patience, std::span<const pollfd> others);
    void Close(); // everybody leaves, and rounds that go on without them are played to their end
    void Flush() { m_Server.Flush(); }
    void LetPass(double seconds); // moves the rooms' clocks, which from then on move only by this call
    int Port() const { return m_Server.Port(); }

    // Carries out what a script asks for a connected player. False if he isn't connected, or nothing was understood.
    //   {"result": {...}}                       the next result at his machine, as its game takes it
    //   {"room": {...}}                         what comes next in the room where he is, as that takes it
    //   {"push": {"command": "trm.end", "keys": {}}}     {"bytes": "8000ff"}     {"cut": true}     {"kick": true}
    // With "room": {} a push comes from the room where he is; he has a line to the tournaments as well.
    bool Script(std::int64_t player, const Value& told);

    void SetReachable(bool reachable) { m_Server.SetReachable(reachable); }
    void SetComeBack(int seconds) { m_Server.SetReconnectSeconds(seconds); }

private:
    std::optional<wire::Refused> Login(const std::string& zone, wire::User& user, const Value& parameters, Value& reply) override;
    void Entered(wire::User& user, const std::string& zone) override;
    std::optional<wire::Refused> MayJoin(const wire::User& user, const wire::Room& room) override;
    void Joined(wire::User& user, wire::Room& room) override;
    void Request(wire::User& user, wire::Room* room, const std::string& command, const Value& keys) override;
    void Left(wire::User& user, wire::Room& room) override;
    void Returned(wire::User& user) override;
    void Gone(wire::User&) override {}
    void BeforeTelling() override { m_World.KeepPaid(); }
    bool MaySet(const wire::User&, const wire::Room*, const wire::Variable&) override { return false; }
    bool MaySay(const wire::User& user, const wire::Room& room, std::string& text) override;

    void KickAll(const std::string& zone); // its players; people of the house stay
    using Messages = std::vector<Message>;
    std::string_view ProtocolOf(wire::User& user, const wire::Room* room) const;
    Messages Answer(Account& player, wire::User& user, wire::Room* room, const std::string& command, const Value& keys);
    Messages AnswerZone(Account& player, const std::string& zone, const std::string& command, const Value& keys) const;
    Messages Start(Seat& seat, const std::string& command);
    Messages AnswerInLobby(Account& player, const std::string& command) const;
    void Send(wire::User& user, const Messages& messages, const wire::Room* room, bool lost);
    void TellTournaments();
    void TellJackpots();
    Value LobbyJackpots() const;
    Seat* SeatOf(wire::User& user) const;
    SharedRoom* Shared(const wire::Room* room) const;   // none if it is a machine's room
    SharedRoom* RoomWith(const wire::User& user) const; // the shared room where he is, or the first one of his zone

    World& m_World;
    wire::Server m_Server{*this, {.counts = !m_World.speaksOtherwise}};
    std::map<wire::User*, std::unique_ptr<Seat>> m_Seats;
    std::list<std::unique_ptr<SharedRoom>> m_Rooms; // rooms may open more rooms
    Tournaments m_Tournaments{m_World};
    double m_Last = 0, m_NextJackpots = 0, m_NextTournaments = 0;
    bool m_ByHand = false;
};

}
