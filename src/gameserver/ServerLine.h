#pragma once
#include "core/events/Views.h"
#include "engine/Component.h"
#include "gameserver/GameLine.h"
#include <memory>

// Keeps a game's line until the player leaves its view, which can't open another one then: the next game may still be downloaded. The
// server object outlives its connection, as a view that is closing may still ask it for something.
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
    GameLine* Server() const { return m_Server.get(); }

    void Awake() override { Events::Instance().AddListener(*this, &ServerLine::OnLeave); }
    void FixedUpdate() override;
    void OnDestroy() override { Close(); }

private:
    void OnLeave(const events::UILeaveViewEvent&) { Close(); }
    void Take(std::unique_ptr<GameLine> server, const std::string& host, int port);
    std::unique_ptr<GameLine> m_Server;
    bool m_Open = false;
};
