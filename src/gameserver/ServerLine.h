#pragma once
#include "engine/Component.h"
#include "gameserver/GameLine.h"
#include <memory>

// Keeps a game's line for as long as its view lives: connects, pumps it, leaves at once when the view goes. The server object
// outlives its connection: a view that is on its way out may still ask it things.
//
//   m_Server = &object().GetOrAdd<ServerLine>().Open(std::make_unique<SFSBingoV2Impl>(gameID));
class ServerLine final : public Component {
public:
    template<class S> S& Open(std::unique_ptr<S> server, const std::string& host = {}, int port = 0) // unless told, to the games' address
    {
        S& opened = *server;
        Take(std::move(server), host, port);
        return opened;
    }
    void Close();
    static void Leave(); // closes that of the current view, whatever is played there
    GameLine* Server() const { return m_Server.get(); }

    void FixedUpdate() override;
    void OnDestroy() override { Close(); }

private:
    void Take(std::unique_ptr<GameLine> server, const std::string& host, int port);
    std::unique_ptr<GameLine> m_Server;
    bool m_Open = false;
};
