#pragma once
#include "engine/Sound.h"
#include "ui/BasicPopup.h"

// A popup that takes the whole screen and has music of its own: it fades in, and out again into what was heard before.
class StagePopup : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    StagePopup() { defaultAnim = m_AllowBackgroundClose = m_CanCloseByBackButton = false; }
    void load() override;
    void ClosePopup() override;

    Clip m_Music, m_LobbyMusic; // none: silence. The second when nothing was heard before, and no game is open

protected:
    static void PlayMusic(const Clip& music);
    bool IsLeaving() const { return m_Leaving; }

private:
    Clip m_Before;
    bool m_Leaving = false;
};
