#include "bonuses/DailyPopupController.h"
#include "backend/BonusEvents.h"
#include "backend/SocialImpl.h"
#include "bonuses/LoyaltyExtra.h"
#include "core/QA.h"
#include "core/SoundManager.h"
#include "core/Utils.h"
#include "core/events/Balances.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Tween.h"
#include <cmath>

namespace {
constexpr float BetweenTiles = 0.16f, TileGrows = 0.3f, TodaysSize = 1.12f, TodayLower = -14;

void TakeDailyBonus(Reply& reply)
{
    reply.table.Set("balance_before", Storage::Instance().Coins.Get());
    WriteLoginData("collected_daily_bonus", 1);
    reply.table.Set("daily_bonus", reply.Need("daily_bonus").Text());
    reply.table.Set("level", SocialImpl::Instance().GetUserVO().Level.Get());
    reply.table.Set("loyalty_coins", reply.data["loyalty_bonus"]);
}
}

Request& CallCollectDaily()
{
    QA::Log("collect daily");
    return SocialImpl::Instance()
        .Query("update_user_bonus", SocialImpl::DefaultPost({{"bonus_type", "daily_bonus"}}), Once{})
        .Ok(TakeDailyBonus, replies::ServerTime, replies::DoubleXp, replies::Rewards,
            replies::Tell<events::ServerUserUpdateEvent, events::SocialDailyResponseEvent>)
        .Always(replies::MissionProgress);
}

void DailyPopupDayViewPresenter::Register(ComponentTypes& types)
{
    types.Add<DailyPopupDayViewPresenter>("DailyPopupDayViewPresenter")
        .Field("day", &DailyPopupDayViewPresenter::m_DayNumber)
        .Field("amount", &DailyPopupDayViewPresenter::m_DayCoinAmount)
        .Field("past", &DailyPopupDayViewPresenter::m_Darken)
        .Field("today", &DailyPopupDayViewPresenter::m_Today)
        .Field("arrow", &DailyPopupDayViewPresenter::m_Arrow);
}

void DailyPopupDayViewPresenter::Show(int day, double amount, int today)
{
    m_DayNumber->SetText(Localize("daily_bonus_day", {day}));
    m_Darken->SetActive(day < today);
    m_Today->SetActive(day == today);
    if (m_Arrow && (day == today - 1 || day == today)) m_Arrow->SetActive(false);
    SetAmount(amount);
}

void DailyPopupDayViewPresenter::SetAmount(double amount) { m_DayCoinAmount->SetText(Utils::FormatBalance(std::round(amount))); }

void DailyPopupController::Register(ComponentTypes& types)
{
    types.Add<DailyPopupController, BasicPopup>("DailyPopupController")
        .Field("days", &DailyPopupController::m_DaysList)
        .Field("collect", &DailyPopupController::m_Collect)
        .Field("extra", &DailyPopupController::m_LoyaltyExtra)
        .Field("sound", &DailyPopupController::m_TileOpen)
        .Field("music", &DailyPopupController::m_MusicLoop)
        .Field("lobbyMusic", &DailyPopupController::m_LobbyMusic)
        .Call("Collect", &DailyPopupController::Collect);
}

bool DailyPopupController::IsDue()
{
    const SocialUserVO& user = SocialImpl::Instance().GetUserVO();
    return !user.DailyBonusesAmounts.Get().empty() && ReadLoginData("collected_daily_bonus").Int(1) == 0 && user.AmountOfDaysInARow() >= 0;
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
    SoundManager::Instance().StopMusic();
    SoundManager::Instance().PlayMusic(m_MusicLoop, false);
    StartRoutine(OpenTiles());
}

void DailyPopupController::ClosePopup()
{
    SoundManager::Instance().StopMusic();
    SoundManager::Instance().PlayMusic(m_LobbyMusic, false);
    // Also when the player closes the popup before the coins have flown.
    Events::Instance().Raise(events::CoinsOnDailyAnimationFinished());
    BasicPopup::ClosePopup();
}

Routine DailyPopupController::OpenTiles()
{
    for (std::size_t i = 0; i < m_DaysList.size(); ++i) {
        co_await Seconds(BetweenTiles);
        SoundManager::Instance().PlaySound(m_TileOpen);
        bool today = int(i) + 1 == m_CurrentDay; // today's tile lies in front of the others
        if (today) m_DaysList[i]->object().SetOffset({0, TodayLower});
        ScaleTo(m_DaysList[i]->object(), today ? TodaysSize : 1, TileGrows).SetEase(Ease::OutBack);
    }
    m_Collect->SetInteractable(IsDue() && m_CurrentDay >= 1 && m_CurrentDay <= int(m_DaysList.size()));
}

void DailyPopupController::Collect()
{
    if (!m_Collect->Interactable()) return;
    m_Collect->SetInteractable(false);
    CallCollectDaily()
        .ShowBusy()
        .Ok([popup = Ref<DailyPopupController>(this)](Reply&) {
        if (popup) popup->StartRoutine(popup->CountCoins());
    }).OnEnd(*this, [this](Request::Result result) {
        m_Collect->SetInteractable(result != Request::Result::Ok); // after a failure the player can try again
    });
}

Routine DailyPopupController::CountCoins()
{
    DailyPopupDayViewPresenter& today = *m_DaysList[std::size_t(m_CurrentDay) - 1];
    double amount = SocialImpl::Instance().GetUserVO().DailyBonusesAmounts.Get()[std::size_t(m_CurrentDay) - 1];
    double extra = std::floor(amount * SocialImpl::Instance().LoyaltyVO().DailyBonus());
    co_await RunIntoBalance(today.m_DayCoinAmount, amount, extra, m_LoyaltyExtra, "effect_popup_daily_coins");
    ClosePopup();
}
