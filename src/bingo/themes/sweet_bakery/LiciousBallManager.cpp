#include "bingo/themes/sweet_bakery/LiciousBallManager.h"
#include "bingo/engine/BingoBoard.h"
#include "bingo/engine/CardManager.h"
#include "core/MachineSounds.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"

namespace {
constexpr float StirSeconds = 2; // of the animation "Stir"
}

void LiciousBallManager::Register(ComponentTypes& types)
{
    types.Add<LiciousBallManager, BingoBallsManager>("LiciousBallManager")
        .Field("spoon", &LiciousBallManager::m_PlayBallsAnimator)
        .Field("bringSeconds", &LiciousBallManager::m_BringSeconds)
        .Field("firstSpeed", &LiciousBallManager::m_MaxSpeed)
        .Field("lastSpeed", &LiciousBallManager::m_MinSpeed)
        .Field("winningTune", &LiciousBallManager::PreExtraBallWinMusicKey)
        .Field("losingTune", &LiciousBallManager::PreExtraBallLoseMusicKey);
}

void LiciousBallManager::onSpin(const events::ServerSpinEvent& e)
{
    BingoBallsManager::onSpin(e);
    if (!m_PlayBallsAnimator || Draw().empty()) return;
    m_PlayBallsAnimator->m_Speed = StirSeconds / (float(Draw().size()) * ballDelay);
    m_PlayBallsAnimator->Play("Stir");
}

void LiciousBallManager::onGBStop(const events::GBStop& e)
{
    BingoBallsManager::onGBStop(e);
    if (m_PlayBallsAnimator) m_PlayBallsAnimator->m_Speed *= 2;
}

float LiciousBallManager::BringExtraBall(int number, bool)
{
    const bingo::Cards& round = BingoBoard::Of(*this).Cards()->Round();
    if (Clip tune = MachineSounds::Find(round.GainOf(number) > 0 ? PreExtraBallWinMusicKey : PreExtraBallLoseMusicKey).clip)
        object().GetOrAdd<VOSource>().PlayVO(tune, {.force = true, .pitch = 1.f});
    if (!m_PlayBallsAnimator) return 0;
    float last = float(std::max(2, BingoBoard::Of(*this).Rules().extraBalls) - 1);
    float speed = m_MaxSpeed + (m_MinSpeed - m_MaxSpeed) * std::min(1.f, float(ExtraBalls() - 1) / last);
    m_PlayBallsAnimator->m_Speed = speed;
    m_PlayBallsAnimator->Play("Bring");
    return m_BringSeconds / speed;
}
