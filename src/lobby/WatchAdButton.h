#pragma once
#include "lobby/LobbyEvents.h"
#include "models/LobbyModel.h"
#include "ui/Countdown.h"
#include <memory>

// Opens a locked game for a while if the player watches a video. Then it shows how long the game stays open.
class WatchAdButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(std::shared_ptr<LobbyButtonVO> tile, Object* lock);
    void OnUnlock(); // offers the video

    Ref<Object> m_UnlockButton;
    Ref<Countdown> m_TimeLeft;

private:
    void OnWatched(const events::WatchAdToUnlockGameEvent& event);
    void Show();
    std::shared_ptr<LobbyButtonVO> m_Tile;
    Ref<Object> m_Lock;
};
