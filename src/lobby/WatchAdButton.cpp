#include "lobby/WatchAdButton.h"
#include "backend/SocialImpl.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "lobby/LobbyButtonUI.h"
#include "models/Adverts.h"
#include "ui/TextPopup.h"

void WatchAdButton::Register(ComponentTypes& types)
{
    types.Add<WatchAdButton>("WatchAdButton")
        .Field("button", &WatchAdButton::m_UnlockButton)
        .Field("timeLeft", &WatchAdButton::m_TimeLeft)
        .Call("OnUnlock", &WatchAdButton::OnUnlock);
}

void WatchAdButton::Init(std::shared_ptr<LobbyButtonVO> tile, Object* lock)
{
    m_Tile = std::move(tile);
    m_Lock = lock;
    Events::Instance().AddListener(*this, &WatchAdButton::OnWatched);
    if (m_TimeLeft) m_TimeLeft->onEnd.Add(*this, &WatchAdButton::Show);
    Show();
}

void WatchAdButton::Show()
{
    double left = LobbyModel::OpenSecondsLeft(*m_Tile);
    bool offered = m_Tile->IsWaitUnlock && Adverts::Instance().HasVideo(LobbyModel::UnlockPlacement, m_Tile->id);
    if (m_Lock) m_Lock->SetActive(left <= 0);
    if (m_UnlockButton) m_UnlockButton->SetActive(left <= 0);
    if (auto* cell = object().GetAbove<LobbyButtonUI>()) cell->LetIn();
    if (left > 0 && m_TimeLeft) m_TimeLeft->Run(app().clock.Date() + left);
    else if (left <= 0 && !offered) object().Destroy();
}

void WatchAdButton::OnUnlock()
{
    auto watched = [tile = m_Tile] {
        LobbyModel::OpenForAWhile(*tile); // also when the player has left the lobby meanwhile
        ShowMessage("thank_for_watch");
        Events::Instance().Raise(events::WatchAdToUnlockGameEvent());
    };
    ShowMessage("watch_ad", [game = m_Tile->id, watched] { Adverts::Instance().PlayVideo(LobbyModel::UnlockPlacement, game, watched); },
        {LobbyModel::UnlockContinueSeconds() / 3600});
}

// Also when another game was opened: there may be no further video now.
void WatchAdButton::OnWatched(const events::WatchAdToUnlockGameEvent&) { Show(); }
