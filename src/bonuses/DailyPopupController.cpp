#include "bonuses/DailyPopupController.h"
#include "backend/SocialImpl.h"
#include "core/SoundManager.h"
#include "core/Utils.h"
#include "core/events/Features.h"
#include "core/events/UI.h"
#include "engine/Graphic.h"
#include "engine/Tween.h"
#include "ui/effects/CoinsEffect.h"
#include <cmath>

namespace { constexpr float BetweenTiles = 0.16f, TileGrows = 0.3f, Counts = 1.2f, Rests = 0.5f; }

void DailyPopupDayViewPresenter::Show(int day, double amount, int today)
{
    m_DayNumber->SetText(Localize("daily_bonus_day", {day}));
    m_Darken->SetActive(day < today);
    m_Today->SetActive(day == today);
    SetAmount(amount);
}

void DailyPopupDayViewPresenter::SetAmount(double amount) { m_DayCoinAmount->SetText(Utils::FormatBalance(std::round(amount))); }

bool DailyPopupController::IsDue()
{
    const SocialUserVO& user = SocialImpl::Instance().GetUserVO();
    return !user.DailyBonusesAmounts.Get().empty() && ReadLoginData("collected_daily_bonus").Int(1) == 0;
}

void DailyPopupController::Start()
{
    const SocialUserVO& user = SocialImpl::Instance().GetUserVO();
    std::vector<double> amounts = user.DailyBonusesAmounts;
    m_CurrentDay = user.AmountOfDaysInARow() + 1;
    m_LoyaltyExtra->SetActive(false);
    m_Collect->SetInteractable(false);
    for (std::size_t i = 0; i < m_DaysList.size(); ++i) {
        Object& tile = m_DaysList[i]->object();
        tile.SetActive(i < amounts.size());
        tile.SetScale({0, 0});
        if (i < amounts.size()) m_DaysList[i]->Show(int(i) + 1, amounts[i], m_CurrentDay);
    }
    StartRoutine(OpenTiles());
}

Routine DailyPopupController::OpenTiles()
{
    for (std::size_t i = 0; i < m_DaysList.size(); ++i) {
        co_await Seconds(BetweenTiles);
        SoundManager::Instance().PlaySound(m_TileOpen);
        ScaleTo(m_DaysList[i]->object(), 1, TileGrows).SetEase(Ease::OutBack);
    }
    m_Collect->SetInteractable(IsDue() && m_CurrentDay >= 1 && m_CurrentDay <= int(m_DaysList.size()));
}

void DailyPopupController::Collect()
{
    m_Collect->SetInteractable(false);
    Events::Instance().Raise(events::UICollectDailyCalled(Table()));
    SocialImpl::Instance().CallCollectDaily().ShowBusy().OnEnd(*this, [this](Request::Result result) {
        if (result == Request::Result::Ok) StartRoutine(CountCoins());
        else m_Collect->SetInteractable(true);                 // he may try again
    });
}

Routine DailyPopupController::CountCoins()
{
    DailyPopupDayViewPresenter& today = *m_DaysList[std::size_t(m_CurrentDay) - 1];
    auto write = [tile = Ref<DailyPopupDayViewPresenter>(today)](double amount) { if (tile) tile->SetAmount(amount); };
    double amount = SocialImpl::Instance().GetUserVO().DailyBonusesAmounts.Get()[std::size_t(m_CurrentDay) - 1], boost = SocialImpl::Instance().LoyaltyVO().DailyBonus();
    if (double extra = std::floor(amount * boost); extra > 0) {
        m_LoyaltyText->SetText(Localize("daily_bonus_loyalty", {int(std::lround(boost * 100))}));
        m_LoyaltyExtra->SetActive(true);
        NumberTo(*this, amount, amount + extra, Counts, write);
        amount += extra;
        co_await Seconds(Counts + Rests);
    }
    FlyRewards("effect_popup_coins", today.object());
    NumberTo(*this, amount, 0, Counts, write);
    co_await Seconds(Counts);
    Events::Instance().Raise(events::CoinsOnDailyAnimationFinished(Table()));
    ClosePopup();
}
