#include "bingo/themes/golden_goose/RegisterGoldenGoose.h"
#include "bingo/themes/golden_goose/BigBonus.h"
#include "bingo/themes/golden_goose/BigBonusGameLobbyEffect.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"

void RegisterGoldenGoose(ComponentTypes& types)
{
    types.Register<BigBonus>();
    types.Add<BigBonusCardManager, CardManager>("BigBonusCardManager");
    types.Register<BigBonusGameLobbyEffect>();
}
