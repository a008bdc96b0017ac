#pragma once
#include "engine/Value.h"
#include "practice/bingo/BingoTables.h"
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace practice {
class SharedRoom;
struct RoomHouse;
}

// A whole server for one machine: the backend's pages and the game servers, for the loopback address only. It keeps its
// players in a folder of its own, and ends with its owner: a test, the game, or the program `practice-server`.
//
//   PracticeServer server;
//   SocialImpl::TheServer().url = server.Url();
class PracticeServer {
public:
    using Rooms = std::vector<std::function<std::unique_ptr<practice::SharedRoom>(const practice::RoomHouse&)>>;
    struct Settings {
        std::string folder;            // of the players; none: a fresh one that goes away with the server
        std::string data;              // machines, prices, texts; none: the game's own
        practice::BingoTables tables;  // of machines with rules of their own, besides those of the game
        Rooms rooms;                   // that players share, besides those of the game
        int webPort = 0, gamePort = 0; // 0: any free one
        std::uint64_t seed = 1;        // the same one makes the same draws
        double date = 1767268800;      // its clock at the start: noon on 1 January 2026, the same in every run of a test; 0: this machine's
    };

    PracticeServer() : PracticeServer(Settings{}) {}
    explicit PracticeServer(const Settings& settings);
    ~PracticeServer();

    // Makes something happen: {"coins": 100000}, {"later": 3600}, {"on": "collect_bonus", "do": "refuse"}... docs/practice.md
    // lists it all. The player is the one who signed in last, unless it names another.
    Value Script(std::string_view json);

    // Lets so much time pass, for the house and in the rooms that players share, once all that they have sent is read. From the
    // first call on their
    // clocks stand still in between, so that a test which moves the game by frames keeps step with them however slow it is.
    void LetPass(double seconds);

    std::string Url() const;
    int WebPort() const;
    int GamePort() const;

private:
    struct Work;
    std::unique_ptr<Work> m_Work;
};
