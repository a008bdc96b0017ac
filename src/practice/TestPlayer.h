#pragma once
#include "engine/Value.h"
#include "practice/PracticeServer.h"
#include "wire/Client.h"
#include <string>

// Talks to the practice server as the game does, both to its web pages and to its game servers.
class TestPlayer {
public:
    explicit TestPlayer(const PracticeServer& server, std::string device = "phone 1")
        : m_WebPort(server.WebPort()), m_GamePort(server.GamePort()), m_Device(std::move(device))
    {}

    Value Ask(const std::string& page, const Table& values = {}) const; // none if there is no answer
    Value Do(const std::string& action, const Table& values = {}) const { return Ask("cmd.php", values.With({{"action", action}})); }
    bool SignIn();                                                    // as a guest
    bool SignInWith(const std::string& page, const Table& proof);     // with an account of a network
    double Coins() const { return login["score"]["coins"].Number(); } // as told at the sign-in

    // The game servers. An answer that doesn't come within seconds is none.
    Value Enter(int game); // answers the machine's login reply
    bool EnterLobby();
    bool EnterZone(const std::string& zone) { return Connect(zone); } // without a room
    bool EnterRoom(const std::string& zone, const std::string& room); // enters a room that players share
    void Call(std::string_view command, Value keys = Table()) { m_Line.Call(command, std::move(keys)); }
    Value Hear(std::string_view command); // the next message with this name; others are skipped
    Value Say(std::string_view command, Value keys, std::string_view answer)
    {
        Call(command, std::move(keys));
        return Hear(answer);
    }
    void Leave() { m_Line.Disconnect(); }
    Table Session() const { return {{"session", login["sid"]}}; } // proves his identity to the game servers
    wire::Client& Line() { return m_Line; }

    Value login; // the answer to the sign-in

private:
    std::optional<wire::Event> Next(wire::Event::Kind kind, std::string_view text = {});
    bool Connect(const std::string& zone);

    int m_WebPort, m_GamePort;
    std::string m_Device;
    wire::Client m_Line;
};
