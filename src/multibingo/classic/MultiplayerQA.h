#pragma once
#ifndef NDEBUG
#include "engine/Component.h"

// On the object of Bingo Hall: asks the server for something without a press, to try out a room. Each change of m_SFSCall asks once.
class MultiplayerQA final : public Component {
public:
    enum class SFSCall {
        None,
        buyCard, // two
        bingo,
        numberSelect,
        killConnect,
        markNumber,
        coinsAwardThree,
        coinsAwardFive,
        PowerUpAuto,
        coinsBall,
        numbersBall
    };
    static void Register(ComponentTypes& types);
    void Update() override;

    SFSCall m_SFSCall = SFSCall::None;

private:
    SFSCall m_LastSFSCall = SFSCall::None;
};
#endif
