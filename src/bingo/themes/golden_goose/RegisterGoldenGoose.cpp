#include "bingo/themes/golden_goose/RegisterGoldenGoose.h"
#include "bingo/themes/golden_goose/BigBonus.h"
#include "bingo/themes/golden_goose/BigBonusGameLobbyEffect.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"

void RegisterGoldenGoose(ComponentTypes& types)
{
    types.Add<BigBonus, BingoMachine>("BigBonus").Field("stage", &BigBonus::bigBonusGameLobbyEffect);
    types.Add<BigBonusCardManager, CardManager>("BigBonusCardManager");
    types.Add<BigBonusGameLobbyEffect>("BigBonusGameLobbyEffect")
        .Field("front", &BigBonusGameLobbyEffect::m_BeforeExtraBallAnimator).Field("behind", &BigBonusGameLobbyEffect::m_BehindExtraBallAnimator)
        .Field("egg", &BigBonusGameLobbyEffect::m_Egg).Field("lights", &BigBonusGameLobbyEffect::m_FreeLights).Field("left", &BigBonusGameLobbyEffect::FreeSpinTimes);
}
