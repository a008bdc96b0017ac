#pragma once
#include "bingo/engine/BingoBallsManager.h"
#include "core/events/Rounds.h"
#include "gameshell/Presses.h"

// The balls of Sweet Bakery. A spoon stirs while they are drawn, and brings those that are bought; before such a ball lands, a tune tells
// whether it wins.
class LiciousBallManager final : public BingoBallsManager {
public:
    static void Register(ComponentTypes& types);
    Ref<Animator> m_PlayBallsAnimator; // knows "Stir", which lasts two seconds, and "Bring"
    float m_BringSeconds = 0.9f;
    float m_MaxSpeed = 1.5f, m_MinSpeed = 1; // for the first bought ball and for the last
    std::string PreExtraBallWinMusicKey = "tune_wins", PreExtraBallLoseMusicKey = "tune_loses";

protected:
    float BringExtraBall(int number, bool free) override;
    void onSpin(const events::ServerSpinEvent& e) override;
    void onGBStop(const events::GBStop& e) override;
};
