#include "gameserver/ServerLine.h"
#include "backend/SettingsVO.h"
#include "core/SocialEngine.h"
#include "engine/Object.h"
#include "models/LobbyModel.h"

void ServerLine::Take(std::unique_ptr<GameLine> server, const std::string& host, int port)
{
    Close();
    m_Server = std::move(server);
    m_Open = true;
    if (!host.empty()) return m_Server->Connect(host, port);
    SettingsVO settings;
    m_Server->Connect(settings.SFSAddress, settings.SFSPort);
}

void ServerLine::Close()
{
    if (std::exchange(m_Open, false)) m_Server->Disconnect();
}

void ServerLine::Leave()
{
    if (auto view = SocialEngine::Instance().currentView)
        for (ServerLine* line : view->GetAllBelow<ServerLine>(Inactive::Include)) line->Close();
}

void ServerLine::FixedUpdate()
{
    if (m_Open) m_Server->FixedStep();
}

void GoToGame(const LobbyButtonVO& game)
{
    SocialEngine& engine = SocialEngine::Instance();
    if (engine.getCurrentViewName() == game.ReferenceID) return;
    ServerLine::Leave();
    engine.LoadGameView(game.ReferenceID, game.id);
}
