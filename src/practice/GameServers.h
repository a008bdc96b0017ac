#pragma once
#include "practice/Seat.h"
#include "wire/Server.h"

namespace practice {

// The game servers' side: a zone with one room for every machine, and the lobby's zone.
class GameServers final : public wire::ServerGames {
public:
    explicit GameServers(World& world);
    bool Listen(int port);
    void Update(double now, int patience, std::span<const pollfd> others);
    int Port() const { return m_Server.Port(); }

private:
    std::optional<wire::Refused> Login(const std::string& zone, wire::User& user, const Value& parameters, Value& reply) override;
    void Joined(wire::User& user, wire::Room& room) override;
    void Request(wire::User& user, wire::Room* room, const std::string& command, const Value& keys) override;
    void Left(wire::User& user, wire::Room& room) override;
    void Gone(wire::User&) override {}
    bool MaySet(const wire::User&, const wire::Room*, const wire::Variable&) override { return false; }

    void AnswerInLobby(wire::User& user, const std::string& command);
    void Play(wire::User& user, Seat& seat, const std::string& command, const Value& keys);
    void TellJackpots();
    Value LobbyJackpots() const;

    World& m_World;
    wire::Server m_Server{*this};
    std::map<int, std::unique_ptr<Seat>> m_Seats;                  // by the user's id
    double m_NextJackpots = 0;
};

}
