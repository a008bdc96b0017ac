#include "bonuses/DoubleXpBar.h"
#include "bonuses/HappyHour.h"
#include "bonuses/LoyaltyExtra.h"
#include "bonuses/LoyaltyLevelupPopup.h"
#include "bonuses/RegisterBonuses.h"
#include "bonuses/loyalty/LoyaltyPopup.h"
#include "engine/ComponentTypes.h"

void RegisterLoyalty(ComponentTypes& types)
{
    types.Register<LoyaltyPopup>();
    types.Register<LoyaltyPrivilegeViewPresenter>();
    types.Register<LoyaltyFAQViewPresenter>();
    types.Register<LoyaltyTutorialController>();
    types.Register<LoyaltyLevelupPopup, LoyaltyExtraCoinsEffect>();

    types.Register<LevelDoubleXpBar, HappyHourController, TutorialHappyHourClock>();
}
