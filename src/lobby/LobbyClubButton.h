#pragma once
#include "engine/Animator.h"
#include "ui/Countdown.h"

// Shows how the clubs are: closed for this player, open, or in a season that ends soon.
class LobbyClubButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    enum class EClubType { OutDate, IsBlock, UnLock, Open, Season };

    bool Init(); // false: the player can't go there
    void PlayAnimator(EClubType type);
    void OnUnLock() { PlayAnimator(IsSeason ? EClubType::Season : EClubType::Open); } // its animation calls

    bool IsSeason = false;
    Ref<Animator> m_ClubAnimator;
    Ref<Countdown> m_LiveEffect; // until the season is over

private:
    EClubType m_ClubStatus{};
};
