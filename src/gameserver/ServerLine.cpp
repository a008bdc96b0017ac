#include "gameserver/ServerLine.h"
#include "backend/SettingsVO.h"

void ServerLine::Take(std::unique_ptr<SFSServer> server)
{
    Close();
    m_Server = std::move(server);
    SettingsVO settings;
    m_Server->Connect(settings.SFSAddress, settings.SFSPort);
}

void ServerLine::Close()
{
    if (auto server = std::exchange(m_Server, nullptr)) server->Disconnect();
}

void ServerLine::FixedUpdate() { if (m_Server) m_Server->FixedStep(); }
