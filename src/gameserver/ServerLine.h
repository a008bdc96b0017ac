#pragma once
#include "engine/Component.h"
#include "gameserver/GameLine.h"
#include <memory>

struct LobbyButtonVO;

// Keeps a game's line for as long as its view lives. The server object outlives its connection, as a view that is closing may still
// ask it for something.
//
//   m_Server = &object().GetOrAdd<ServerLine>().Open(std::make_unique<SFSBingoV2Impl>(gameID));
class ServerLine final : public Component {
public:
    // Without a host it connects to the address of the games.
    template<class S> S& Open(std::unique_ptr<S> server, const std::string& host = {}, int port = 0)
    {
        S& opened = *server;
        Take(std::move(server), host, port);
        return opened;
    }
    void Close();
    static void Leave(); // closes the lines of the current view: a room may have a small machine beside it
    GameLine* Server() const { return m_Server.get(); }

    void FixedUpdate() override;
    void OnDestroy() override { Close(); }

private:
    void Take(std::unique_ptr<GameLine> server, const std::string& host, int port);
    std::unique_ptr<GameLine> m_Server;
    bool m_Open = false;
};

void GoToGame(const LobbyButtonVO& game); // from any view; a player who is in this game stays
