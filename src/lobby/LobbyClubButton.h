#pragma once
#include "engine/Animator.h"
#include "ui/Countdown.h"

// The button of the clubs. It shows whether they are closed for this player, open, or in a season.
class LobbyClubButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    enum class EClubType { OutDate, IsBlock, UnLock, Open, Season };

    bool Init(); // false: the clubs are closed for this player
    void PlayAnimator(EClubType type);
    void OnUnLock() { PlayAnimator(m_IsSeason ? EClubType::Season : EClubType::Open); } // called by its animation

    Ref<Animator> m_ClubAnimator;
    Ref<Countdown> m_LiveEffect; // until the season is over

private:
    EClubType m_ClubStatus{};
    bool m_IsSeason = false;
};
