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

// A complete server for the game, on this computer's loopback address only: the backend's web pages and the game servers. It keeps its
// players in a folder, and runs as long as the object lives.
//
//   PracticeServer server;
//   SocialImpl::TheServer().url = server.Url();
class PracticeServer {
public:
    using Rooms = std::vector<std::function<std::unique_ptr<practice::SharedRoom>(const practice::RoomHouse&)>>;
    struct Settings {
        std::string folder;            // where players are kept; empty: in a new one that is removed at the end
        std::string data;              // with machines, prices and texts; empty: the game's own
        bool strict = false;           // refuses requests that other servers wouldn't understand, and logs them
        bool speaksOtherwise = false;  // as other servers do: others/OtherServer.h
        practice::BingoTables tables;  // for machines with rules of their own, in addition to the game's
        Rooms rooms;                   // rooms that players share, in addition to the game's
        int webPort = 0, gamePort = 0; // 0: any free one
        std::uint64_t seed = 1;        // the same seed makes the same draws
        double date = 1767268800;      // its clock at the start, in seconds since 1970: noon on 1 January 2026. 0: this computer's clock
    };

    PracticeServer() : PracticeServer(Settings{}) {}
    explicit PracticeServer(const Settings& settings);
    ~PracticeServer();

    // Makes something happen, for example {"coins": 100000}; docs/practice.md lists everything. It concerns the player who signed in
    // last, unless it names another.
    Value Script(std::string_view json);

    // Moves the clocks of the house and of the shared rooms, after reading everything that players have sent. From the first call on,
    // these clocks move only so. A test that moves the game by frames stays in step with them, however slow it runs.
    void LetPass(double seconds);

    // Returns once the server has answered what it was sent. A test whose clock is faster than this machine's calls it in each frame, so
    // that no request times out while the server waits for a processor.
    void CatchUp();

    // Ends it as if its process had been killed: nothing more is told or kept. The next server in its folder shows what is left.
    void Kill();

    std::string Url() const;
    int WebPort() const;
    int GamePort() const;

private:
    struct Work;
    std::unique_ptr<Work> m_Work;
};
