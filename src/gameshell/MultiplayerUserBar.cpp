#include "gameshell/MultiplayerUserBar.h"
#include "core/Localization.h"
#include "core/SocialEngine.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Date.h"
#include "gameshell/LevelUps.h"
#include "ui/PopupManager.h"

void MultiplayerUserBar::Awake()
{
    Events::Instance().AddListener(*this, &MultiplayerUserBar::OnRoundOver);
    Events::Instance().AddListener(*this, &MultiplayerUserBar::OnLocked);
}

void MultiplayerUserBar::OnRoundOver(const events::MultiplayerRoundOver&)
{
    if (auto* levels = object().GetBelow<LevelUps>()) levels->Claim();
}

void MultiplayerUserBar::OnLocked(const events::MultiplayerLocked& event)
{
    auto* closed = PopupManager::Instance().Open<MultiplayerClosed>(
        {.popup = "popup_multiplayer_closed", .name = "multiplayer_close", .backgroundClose = false, .force = true});
    if (closed) closed->Init(event.startTime, event.endTime);
}

void MultiplayerClosed::Register(ComponentTypes& types)
{
    types.Add<MultiplayerClosed, BasicPopup>("MultiplayerClosed")
        .Field("text", &MultiplayerClosed::m_Content)
        .Call("Leave", &MultiplayerClosed::Leave);
}

void MultiplayerClosed::Init(const std::string& startTime, const std::string& endTime)
{
    auto local = [this](const std::string& time) {
        auto date = ReadDate(time);
        return date ? FormatDate(*date, "HH:mm:ss", app().clock.ZoneMinutes()) : time;
    };
    m_Content->SetText(Localize("multiplayer_closed_tip", {local(startTime), local(endTime)}));
}

void MultiplayerClosed::Leave()
{
    PopupManager::Instance().closeAll();
    SocialEngine::Instance().loadView(SocialEngine::VIEW_LOBBY);
}
