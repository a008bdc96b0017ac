#include "bonuses/RegisterBonuses.h"
#include "backend/DeepLinkManager.h"
#include "backend/SocialImpl.h"
#include "bonuses/DailyPopupController.h"
#include "bonuses/HourlyBonusController.h"
#include "bonuses/ScratchCard.h"
#include "bonuses/SecondDayBonus.h"
#include "core/Localization.h"
#include "core/NotificationManager.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "models/TutorialManager.h"
#include "ui/Countdown.h"
#include "ui/LobbyEntry.h"
#include "ui/Offers.h"
#include "ui/PopupManager.h"

void RegisterBonuses(ComponentTypes& types)
{
    RegisterWheels(types);
    RegisterDaily25(types);
    RegisterLoyalty(types);
    RegisterVIP(types);
    using Hourly = HourlyBonusController;
    types.Register<HourlyBonusController>();
    using Daily = DailyPopupController;
    types.Register<DailyPopupDayViewPresenter, DailyPopupController>();
    using SecondDay = Popup_SecondDayBonus;
    types.Register<Popup_SecondDayBonus>();
    LobbyEntry::Instance().Set("second day", SecondDay::OpenClaim);
    LobbyEntry::Instance().Set("daily bonus", [] {
        bool settledIn = TutorialManager::Instance().IsFinish(TutorialManager::new_user_gift);
        struct Offered {
            int times = 0;
        }; // how often in this session: a player may have closed it by mistake
        if (settledIn && Daily::IsDue() && SocialImpl::Instance().Own<Offered>().times++ < 2)
            PopupManager::Instance().Open({.popup = "popup_daily", .backgroundClose = false});
    });

    NotificationManager::Instance().Set(
        "hourly bonus", [] { return Notice{SocialImpl::Instance().GameVO.TimeTillHourlyCollect(), Localize("notice_hourly_bonus")}; });

    Offers::Instance().OpenBonus = [] {
        if (Hourly::StateNow() == Hourly::eHourlyButtonState::Timer) return false;
        return PopupManager::Instance().Open({.popup = "popup_hourly_bonus"}) != nullptr;
    };

    types.Register<ScratchCard>();
    LobbyEntry::Instance().Set("bonuses", [] {
        for (const auto& bonus : SocialImpl::Instance().ContentsOf<BonusVO>(ExternalContentVO::TypeEnum::bonus))
            if (bonus->Bonus_id != DeepLinkManager::Instance().Bonus_id) ScratchCard::ShowLinkBonus(bonus);
    });
}
