#pragma once
#include "bingo/engine/BallEvents.h"
#include "core/events/Rounds.h"
#include "engine/Component.h"
#include "gameserver/RoundOverEvent.h"
#include <string>

// Closes the way of the extra balls after the third one, or when the player ends the round while a ball is offered. The next round opens
// it. Its Animator has the triggers "open" and "close".
class RailHead final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    int m_ClosesAfter = 3;
    bool m_Airlock = false;                        // it closes between the draw and the extra balls, and opens when the round is over
    std::string m_RailOpenSound, m_RailCloseSound; // keys. At the end of a round it makes no sound

private:
    void onSpin(const events::ServerSpinEvent&);
    void onExtraBall(const events::GPExtraBallClicked&);
    void onRoundOver(const events::ServerRoundOverResponseEvent&);
    void onOffer(const events::GPPenddingEBEvent&);
    void Move(bool close, const std::string& sound = {});

    int currentEBs = 0; // bought in this round
    bool closed = false;
};
