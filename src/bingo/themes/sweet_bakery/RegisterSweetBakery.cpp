#include "bingo/themes/sweet_bakery/RegisterSweetBakery.h"
#include "bingo/themes/sweet_bakery/LiciousBall.h"
#include "bingo/themes/sweet_bakery/LiciousBallManager.h"
#include "bingo/themes/sweet_bakery/LiciousCardManager.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"

void RegisterSweetBakery(ComponentTypes& types)
{
    types.Add<LiciousBall, BingoBall>("LiciousBall");
    types.Register<LiciousBallManager>();
    types.Add<LiciousCardManager, CardManager>("LiciousCardManager");
    types.Register<LiciousCardBingoEffect>();
}
