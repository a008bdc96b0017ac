#pragma once
#include "engine/Sound.h"
#include "ui/BasicPopup.h"

// A popup that takes the whole screen and has music of its own: it fades in, and out again into the lobby's.
class StagePopup : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    StagePopup() { defaultAnim = m_AllowBackgroundClose = m_CanCloseByBackButton = false; }
    void load() override;
    void ClosePopup() override;

    Clip m_Music, m_LobbyMusic; // none: silence

protected:
    static void PlayMusic(const Clip& music);
    bool IsLeaving() const { return m_Leaving; }

private:
    bool m_Leaving = false;
};
