#include "bonuses/RegisterBonuses.h"
#include "backend/DeepLinkManager.h"
#include "backend/SocialImpl.h"
#include "bonuses/DailyPopupController.h"
#include "bonuses/HourlyBonusController.h"
#include "bonuses/ScratchCard.h"
#include "bonuses/SecondDayBonus.h"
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
    types.Add<Hourly>("HourlyBonusController")
        .Field("collect", &Hourly::m_CollectButton).Field("wait", &Hourly::m_TimerButton).Field("ready", &Hourly::m_Ready).Field("timer", &Hourly::m_Timer)
        .Field("amount", &Hourly::m_Amount).Field("days", &Hourly::m_DayIndicators).Field("extra", &Hourly::m_Extra).Field("sale", &Hourly::m_PurchaseButton).Field("video", &Hourly::m_VideoSign)
        .Call("OnHourlyCollect", &Hourly::OnHourlyCollect).Call("OnShowPurchase", &Hourly::OnShowPurchase).Call("OpenBonus", &Hourly::OpenBonus);
    using Day = DailyPopupDayViewPresenter;
    using Daily = DailyPopupController;
    types.Add<Day>("DailyPopupDayViewPresenter")
        .Field("day", &Day::m_DayNumber).Field("amount", &Day::m_DayCoinAmount).Field("past", &Day::m_Darken).Field("today", &Day::m_Today).Field("arrow", &Day::m_Arrow);
    types.Add<Daily, BasicPopup>("DailyPopupController")
        .Field("days", &Daily::m_DaysList).Field("collect", &Daily::m_Collect).Field("extra", &Daily::m_LoyaltyExtra)
        .Field("sound", &Daily::m_TileOpen).Field("music", &Daily::m_MusicLoop).Field("lobbyMusic", &Daily::m_LobbyMusic).Call("Collect", &Daily::Collect);
    using SecondDay = Popup_SecondDayBonus;
    types.Add<SecondDay, BasicPopup>("Popup_SecondDayBonus")
        .Field("title", &SecondDay::m_Title).Field("promise", &SecondDay::FirstDayObj).Field("claim", &SecondDay::SecondDayObj).Field("given", &SecondDay::RewardObj)
        .Field("promiseText", &SecondDay::FreeSpinTimes).Field("claimText", &SecondDay::ClaimFreeSpinTimes).Field("givenText", &SecondDay::RewardFreeSpinTimes)
        .Field("close", &SecondDay::CloseBtn).Call("OnCollectClicked", &SecondDay::OnCollectClicked);
    LobbyEntry::Instance().Set("second day", SecondDay::OpenClaim);
    LobbyEntry::Instance().Set("daily bonus", [] {
        bool settledIn = TutorialManager::Instance().IsFinish(TutorialManager::new_user_gift);
        if (settledIn && Daily::IsDue()) PopupManager::Instance().Open({.popup = "popup_daily", .backgroundClose = false});
    });

    Offers::Instance().OpenBonus = [] {
        if (Hourly::StateNow() == Hourly::eHourlyButtonState::Timer) return false;
        return PopupManager::Instance().Open({.popup = "popup_hourly_bonus"}) != nullptr;
    };

    types.Add<ScratchCard, BasicPopup>("ScratchCard")
        .Field("mask", &ScratchCard::m_Mask).Field("picture", &ScratchCard::m_Picture).Field("amount", &ScratchCard::m_Amount)
        .Field("collect", &ScratchCard::m_CollectBtn).Field("hint", &ScratchCard::m_Hint).Field("animator", &ScratchCard::m_Animator).Field("pictures", &ScratchCard::m_Pictures)
        .Field("endRate", &ScratchCard::m_EndRate).Call("OnScratch", &ScratchCard::OnScratch).Call("Collect", &ScratchCard::Collect);
    LobbyEntry::Instance().Set("bonuses", [] {
        for (const auto& bonus : SocialImpl::Instance().ContentsOf<BonusVO>(ExternalContentVO::TypeEnum::bonus))
            if (bonus->Bonus_id != DeepLinkManager::Instance().Bonus_id) ScratchCard::ShowLinkBonus(bonus);
    });
}
