#pragma once
#include "core/events/Rounds.h"
#include "engine/Component.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/PlayEvents.h"

class Animator;
class Text;

// What happens around the nest of Golden Goose: the light and the sign of free spins, the call for extra balls, and the eggs from
// which the third and the sixth of these hatch.
class BigBonusGameLobbyEffect final : public Component {
public:
    static void Register(ComponentTypes& types);
    bool ShowFreeSpins(int left, bool won); // true: they begin or end

    void Start() override;

    Ref<Animator> m_BeforeExtraBallAnimator, m_BehindExtraBallAnimator; // "Default", "FreePlay"; "ExtraballDefault", "ExtraBall"
    Ref<Animator> m_Egg;                                                // "ZeroExtraBall", "ThreeExtraBall", "SixExtraBall"
    std::vector<Ref<Object>> m_FreeLights;                              // there while free spins are played
    Ref<Text> FreeSpinTimes;
    float m_HatchSeconds = 0.3f; // the third ball waits so long

private:
    void onSpin(const events::ServerSpinEvent&);
    void onOffer(const events::GPExtraBallExpected&);
    void onExtraBall(const events::ServerEBEvent&);
    void onRoundOver(const events::ServerRoundOverResponseEvent&);

    int m_ExtraBallCount = 0;
    bool extraBall = false; // has been called for in this round
    bool m_Free = false;
};
