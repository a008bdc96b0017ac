#include "account/LoyaltyControllers.h"
#include "backend/LoyaltyVO.h"
#include "core/Storage.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"

void GameLoyaltyController::Update()
{
    const Storage& storage = Storage::Instance();
    if (storage.LoyaltyBuffEndTime <= 0 || storage.ServerTime <= storage.LoyaltyBuffEndTime) return;
    storage.LoyaltyLevel = storage.LoyaltyLevel - 1; // never below 0
    storage.LoyaltyBuffEndTime = 0;
    Events::Instance().Raise(events::SocialUserLoyaltyLevelDownEvent());
}

void LobbyLoyaltyController::Register(ComponentTypes& types)
{
    types.Add<LobbyLoyaltyController>("LobbyLoyaltyController").Field("sign", &LobbyLoyaltyController::m_Icon);
}

void LobbyLoyaltyController::Start()
{
    Events::Instance().AddListener(*this, &LobbyLoyaltyController::OnUp);
    Events::Instance().AddListener(*this, &LobbyLoyaltyController::OnDown);
    updateIcon();
}

void LobbyLoyaltyController::updateIcon() { m_Icon->SetSprite(LoyaltyVO::GetLoyaltyIcon(Storage::Instance().LoyaltyLevel)); }
