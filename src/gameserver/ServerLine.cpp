#include "gameserver/ServerLine.h"
#include "backend/SettingsVO.h"

void ServerLine::Take(std::unique_ptr<SFSServer> server)
{
    Close();
    m_Server = std::move(server);
    m_Open = true;
    SettingsVO settings;
    m_Server->Connect(settings.SFSAddress, settings.SFSPort);
}

void ServerLine::Close()
{
    if (std::exchange(m_Open, false)) m_Server->Disconnect();
}

void ServerLine::FixedUpdate() { if (m_Open) m_Server->FixedStep(); }
