#pragma once
#include "practice/Seat.h"
#include "practice/Tournaments.h"
#include "wire/Server.h"

namespace practice {

// The game servers' side: a zone with one room for every machine, and the lobby's zone.
class GameServers final : public wire::ServerGames {
public:
    explicit GameServers(World& world);
    bool Listen(int port) { return m_Server.Listen(port); }
    void Update(double now, int patience, std::span<const pollfd> others);
    int Port() const { return m_Server.Port(); }

    // What a script wants of a player's line. False when he isn't there, or for nothing that is known.
    //   {"result": {...}}                       the next result at his machine, as its game takes it
    //   {"push": {"command": "trm.end", "keys": {}}}     {"bytes": "8000ff"}     {"cut": true}     {"kick": true}
    bool Script(std::int64_t player, const Value& told);

    void SetComeBack(int seconds) { m_Server.SetReconnectSeconds(seconds); }

private:
    std::optional<wire::Refused> Login(const std::string& zone, wire::User& user, const Value& parameters, Value& reply) override;
    void Joined(wire::User& user, wire::Room& room) override;
    void Request(wire::User& user, wire::Room* room, const std::string& command, const Value& keys) override;
    void Left(wire::User& user, wire::Room& room) override;
    void Gone(wire::User&) override {}
    bool MaySet(const wire::User&, const wire::Room*, const wire::Variable&) override { return false; }

    using Messages = std::vector<Message>;
    Messages Answer(Account& player, Seat* seat, const std::string& command, const Value& keys);
    Messages Start(Seat& seat, const std::string& command);
    Messages AnswerInLobby(const std::string& command) const;
    void Send(wire::User& user, const Messages& messages, bool lost);
    void TellTournaments();
    void TellJackpots();
    Value LobbyJackpots() const;
    Seat* SeatOf(wire::User& user) const;

    World& m_World;
    wire::Server m_Server{*this};
    std::map<wire::User*, std::unique_ptr<Seat>> m_Seats;
    Tournaments m_Tournaments{m_World};
    double m_NextJackpots = 0, m_NextTournaments = 0;
};

}
