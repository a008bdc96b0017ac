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
    types.Register<HourlyBonusController, DailyPopupDayViewPresenter, DailyPopupController, Popup_SecondDayBonus>();
    LobbyEntry::Instance().Set("second day", Popup_SecondDayBonus::OpenClaim);
    LobbyEntry::Instance().Set("daily bonus", [] {
        bool settledIn = TutorialManager::Instance().IsFinish(TutorialManager::new_user_gift);
        struct Offered { // in this session. A player may have closed the popup by mistake, so he sees it a second time
            int times = 0;
        };
        if (settledIn && DailyPopupController::IsDue() && SocialImpl::Instance().Own<Offered>().times++ < 2)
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
