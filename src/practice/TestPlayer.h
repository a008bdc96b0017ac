#pragma once
#include "engine/Value.h"
#include "practice/PracticeServer.h"
#include "wire/Client.h"
#include <string>

// Somebody who talks to the practice server as the game does, by both doors.
class TestPlayer {
public:
    explicit TestPlayer(const PracticeServer& server, std::string device = "phone 1")
        : m_WebPort(server.WebPort()), m_GamePort(server.GamePort()), m_Device(std::move(device))
    {}

    Value Ask(const std::string& page, const Table& values = {}) const; // none without an answer
    Value Do(const std::string& action, const Table& values = {}) const { return Ask("cmd.php", values.With({{"action", action}})); }
    bool SignIn();                                                    // as a guest
    bool SignInWith(const std::string& page, const Table& proof);     // with another account
    double Coins() const { return login["score"]["coins"].Number(); } // at the sign-in

    // Game servers. What is awaited and doesn't come within seconds is none.
    Value Enter(int game); // answers the machine's login keys
    bool EnterLobby();
    bool EnterZone(const std::string& zone) { return Connect(zone); } // where the server says what comes next
    bool EnterRoom(const std::string& zone, const std::string& room); // that players share
    void Call(std::string_view command, Value keys = Table()) { m_Line.Call(command, std::move(keys)); }
    Value Hear(std::string_view command); // the next one of this name; others are skipped
    Value Say(std::string_view command, Value keys, std::string_view answer)
    {
        Call(command, std::move(keys));
        return Hear(answer);
    }
    void Leave() { m_Line.Disconnect(); }
    Table Session() const { return {{"session", login["sid"]}}; } // proves at the game servers who he is
    wire::Client& Line() { return m_Line; }

    Value login; // what the sign-in answered

private:
    std::optional<wire::Event> Next(wire::Event::Kind kind, std::string_view text = {});
    bool Connect(const std::string& zone);

    int m_WebPort, m_GamePort;
    std::string m_Device;
    wire::Client m_Line;
};
