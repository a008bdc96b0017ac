#include "bonuses/RegisterBonuses.h"
#include "bonuses/HourlyBonusController.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "ui/Countdown.h"
#include "ui/Offers.h"
#include "ui/PopupManager.h"

void RegisterBonuses(ComponentTypes& types)
{
    using Hourly = HourlyBonusController;
    types.Add<Hourly>("HourlyBonusController")
        .Field("collect", &Hourly::m_CollectButton).Field("wait", &Hourly::m_TimerButton).Field("ready", &Hourly::m_Ready).Field("timer", &Hourly::m_Timer)
        .Field("amount", &Hourly::m_Amount).Field("days", &Hourly::m_DayIndicators).Call("OnHourlyCollect", &Hourly::OnHourlyCollect);
    Offers::Instance().OpenBonus = [] {
        if (Hourly::StateNow() == Hourly::eHourlyButtonState::Timer) return false;
        return PopupManager::Instance().Open({.popup = "popup_hourly_bonus"}) != nullptr;
    };
}
