#pragma once
#include "bingo/engine/BingoBallsManager.h"
#include "core/events/Rounds.h"
#include "gameshell/Presses.h"

// The balls of Sweet Bakery. A spoon stirs while they are drawn and brings the extra balls. Before an extra ball lands, a tune tells
// whether it wins something.
class LiciousBallManager final : public BingoBallsManager {
public:
    static void Register(ComponentTypes& types);
    Ref<Animator> m_PlayBallsAnimator; // has the states "Stir", which lasts two seconds, and "Bring"
    float m_BringSeconds = 0.9f;
    float m_MaxSpeed = 1.5f, m_MinSpeed = 1; // how fast the first and the last extra ball come
    std::string PreExtraBallWinMusicKey = "tune_wins", PreExtraBallLoseMusicKey = "tune_loses";

protected:
    float BringExtraBall(int number, bool free) override;
    void onSpin(const events::ServerSpinEvent& e) override;
    void onGBStop(const events::GBStop& e) override;
};
