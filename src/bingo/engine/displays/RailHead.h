#pragma once
#include "bingo/engine/BallEvents.h"
#include "core/events/Rounds.h"
#include "engine/Component.h"
#include "gameserver/RoundOverEvent.h"
#include <string>

// What bars the way to further extra balls: it closes behind the third one, or when the player leaves the round with others
// on offer, and the next round opens it. Its Animator knows the triggers "open" and "close".
class RailHead final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    int m_ClosesAfter = 3;
    bool m_Airlock = false;                        // it shuts between the draw and the extra balls, and opens when the round is over
    std::string m_RailOpenSound, m_RailCloseSound; // keys; the end of a round is always quiet

private:
    void onSpin(const events::ServerSpinEvent&);
    void onExtraBall(const events::GPExtraBallClicked&);
    void onRoundOver(const events::ServerRoundOverResponseEvent&);
    void onOffer(const events::GPPenddingEBEvent&);
    void Move(bool close, const std::string& sound = {});

    int currentEBs = 0; // asked for in this round
    bool closed = false;
};
