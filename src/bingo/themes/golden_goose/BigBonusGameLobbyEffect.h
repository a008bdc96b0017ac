#pragma once
#include "core/events/Rounds.h"
#include "engine/Component.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/PlayEvents.h"

class Animator;
class Text;

// What happens around the nest of Golden Goose: light and a sign for free spins, a call for extra balls, and eggs from which the third
// and the sixth extra ball hatch.
class BigBonusGameLobbyEffect final : public Component {
public:
    static void Register(ComponentTypes& types);
    bool ShowFreeSpins(int left, bool won); // true: free spins have just begun or ended

    void Start() override;

    Ref<Animator> m_BeforeExtraBallAnimator; // has the states "Default" and "FreePlay"
    Ref<Animator> m_BehindExtraBallAnimator; // "ExtraballDefault" and "ExtraBall"
    Ref<Animator> m_Egg;                     // "ZeroExtraBall", "ThreeExtraBall" and "SixExtraBall"
    std::vector<Ref<Object>> m_FreeLights;   // shown while free spins are played
    Ref<Text> FreeSpinTimes;

private:
    void onSpin(const events::ServerSpinEvent&);
    void onOffer(const events::GPExtraBallExpected&);
    void onExtraBall(const events::ServerEBEvent&);
    void onRoundOver(const events::ServerRoundOverResponseEvent&);

    Routine Open();

    RoutineHandle m_Opening;
    int m_ExtraBallCount = 0;
    bool extraBall = false; // a ball was offered in this round
    bool m_Free = false;    // free spins are shown
};
