#include "bingo/themes/sweet_bakery/RegisterSweetBakery.h"
#include "bingo/themes/sweet_bakery/LiciousBall.h"
#include "bingo/themes/sweet_bakery/LiciousBallManager.h"
#include "bingo/themes/sweet_bakery/LiciousCardManager.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"

void RegisterSweetBakery(ComponentTypes& types)
{
    types.Add<LiciousBall, BingoBall>("LiciousBall");
    types.Add<LiciousBallManager, BingoBallsManager>("LiciousBallManager")
        .Field("spoon", &LiciousBallManager::m_PlayBallsAnimator).Field("bringSeconds", &LiciousBallManager::m_BringSeconds)
        .Field("firstSpeed", &LiciousBallManager::m_MaxSpeed).Field("lastSpeed", &LiciousBallManager::m_MinSpeed)
        .Field("winningTune", &LiciousBallManager::PreExtraBallWinMusicKey).Field("losingTune", &LiciousBallManager::PreExtraBallLoseMusicKey);
    types.Add<LiciousCardManager, CardManager>("LiciousCardManager");
    types.Add<LiciousCardBingoEffect>("LiciousCardBingoEffect")
        .Field("party", &LiciousCardBingoEffect::m_Party).Field("bingoSeconds", &LiciousCardBingoEffect::m_BingoSeconds).Field("jackpotSeconds", &LiciousCardBingoEffect::m_JackpotSeconds)
        .Field("bingoSound", &LiciousCardBingoEffect::m_BingoSound).Field("jackpotSound", &LiciousCardBingoEffect::m_JackpotSound);
}
