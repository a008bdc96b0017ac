#include "gameserver/ServerLine.h"
#include "backend/SettingsVO.h"
#include "core/SocialEngine.h"

void ServerLine::Take(std::unique_ptr<GameLine> server, const std::string& host, int port)
{
    Close();
    m_Server = std::move(server);
    m_Open = !SocialEngine::Instance().IsOpening();
    if (!m_Open) return;
    if (!host.empty()) return m_Server->Connect(host, port);
    SettingsVO settings;
    m_Server->Connect(settings.SFSAddress, settings.SFSPort);
}

void ServerLine::Close()
{
    if (std::exchange(m_Open, false)) m_Server->Disconnect();
}

void ServerLine::FixedUpdate()
{
    if (m_Open) m_Server->FixedStep();
}
