#include "backend/AnalyticsManager.h"
#include "backend/SocialImpl.h"

AnalyticsManager::AnalyticsManager()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &AnalyticsManager::OnGift);
    bus.AddListener(*this, &AnalyticsManager::OnGame);
    bus.AddListener(*this, &AnalyticsManager::OnSpin);
}

void AnalyticsManager::OnGift(const events::UIOnInitialGift& event) { SocialImpl::Instance().CallSendInitialGift(event["coins"].Text()); }

void AnalyticsManager::OnGame(const events::UIEnterGame& event)
{
    if (std::exchange(isOnNoFirstGame, false)) SocialImpl::Instance().CallFirstEnterRoom(event["game_id"].Int());
}

void AnalyticsManager::OnSpin(const events::ServerSpinEvent&)
{
    if (std::exchange(isOnNoFirstSpin, false)) SocialImpl::Instance().CallFirstSpin(SocialImpl::Instance().MachineID);
}
