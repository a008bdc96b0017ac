#pragma once
#include "engine/Sound.h"
#include "ui/BasicPopup.h"

// A popup that covers the whole screen and has its own music. When it closes, the music from before goes on.
class StagePopup : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    StagePopup() { defaultAnim = m_AllowBackgroundClose = m_CanCloseByBackButton = false; }
    void load() override;
    void ClosePopup() override;
    bool IsLeaving() const { return m_Leaving; }

    // Either may be empty for silence. m_LobbyMusic follows when there was no music before and no game is open.
    Clip m_Music, m_LobbyMusic;

protected:
    static void PlayMusic(const Clip& music);

private:
    Clip m_Before;
    bool m_Leaving = false;
};
