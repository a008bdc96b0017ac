#include "bonuses/DailyPopupController.h"
#include "backend/SocialImpl.h"
#include "bonuses/LoyaltyExtra.h"
#include "core/QA.h"
#include "core/SoundManager.h"
#include "core/Utils.h"
#include "core/events/Balances.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Tween.h"
#include <algorithm>
#include <cmath>

namespace {
constexpr float BetweenTiles = 0.16f, TileGrows = 0.3f, TodaysSize = 1.12f, TodayLower = -14;

void TakeDailyBonus(Reply& reply)
{
    reply.Need("daily_bonus"); // an answer without it is none to this call
    WriteLoginData("collected_daily_bonus", 1);
}

void TellDailyBonus(Reply& reply)
{
    events::SocialDailyResponseEvent event;
    event.coins = reply.data["daily_bonus"].Number();
    const double share = std::floor(event.coins * SocialImpl::Instance().LoyaltyVO().DailyBonus()); // unless the backend tells it
    event.extra = reply.data["loyalty_bonus"].Number(share);
    Events::Instance().Raise(event);
}
}

Request& CallCollectDaily()
{
    QA::Log("collect daily");
    return SocialImpl::Instance()
        .Query("update_user_bonus", SocialImpl::DefaultPost({{"bonus_type", "daily_bonus"}}), Once{})
        .Ok(TakeDailyBonus, replies::ServerTime, replies::DoubleXp, replies::Rewards, replies::Tell<events::ServerUserUpdateEvent>,
            TellDailyBonus)
        .Always(replies::MissionProgress);
}

std::string DayTitle(int day) { return Localize("daily_bonus_day") + " " + std::to_string(day); }

void DailyPopupDayViewPresenter::Register(ComponentTypes& types)
{
    types.Add<DailyPopupDayViewPresenter>("DailyPopupDayViewPresenter")
        .Field("day", &DailyPopupDayViewPresenter::m_DayNumber)
        .Field("amount", &DailyPopupDayViewPresenter::m_DayCoinAmount)
        .Field("past", &DailyPopupDayViewPresenter::m_Darken)
        .Field("today", &DailyPopupDayViewPresenter::m_Today)
        .Field("arrow", &DailyPopupDayViewPresenter::m_Arrow);
}

void DailyPopupDayViewPresenter::Show(int day, double amount, int today, bool isLast)
{
    m_DayNumber->SetText(DayTitle(day));
    m_Darken->SetActive(day < today);
    m_Today->SetActive(day == today);
    if (m_Arrow && (isLast || day == today - 1 || day == today)) m_Arrow->SetActive(false);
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
    Events::Instance().AddListener(*this, &DailyPopupController::OnCollected);
    const SocialUserVO& user = SocialImpl::Instance().GetUserVO();
    std::vector<double> amounts = user.DailyBonusesAmounts;
    m_CurrentDay = user.AmountOfDaysInARow() + 1;
    m_LoyaltyExtra->SetActive(false);
    m_Collect->SetInteractable(false);
    const int tiles = int(m_DaysList.size()), days = int(amounts.size());
    m_FirstDay = std::clamp(m_CurrentDay + 2 - tiles, 1, std::max(1, days - tiles + 1)); // so that tomorrow shows, too
    for (int i = 0; i < tiles; ++i) {
        const int day = m_FirstDay + i;
        DailyPopupDayViewPresenter& tile = *m_DaysList[std::size_t(i)];
        tile.object().SetActive(day <= days);
        tile.object().SetScale({0, 0});
        if (day <= days) tile.Show(day, amounts[std::size_t(day - 1)], m_CurrentDay, day == days);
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
        bool today = m_DaysList[i].Get() == Today(); // its tile lies in front of the others
        if (today) m_DaysList[i]->object().SetOffset({0, TodayLower});
        ScaleTo(m_DaysList[i]->object(), today ? TodaysSize : 1, TileGrows).SetEase(Ease::OutBack);
    }
    m_Collect->SetInteractable(IsDue() && Today());
}

DailyPopupDayViewPresenter* DailyPopupController::Today() const
{
    const int place = m_CurrentDay - m_FirstDay;
    return place >= 0 && place < int(m_DaysList.size()) ? m_DaysList[std::size_t(place)].Get() : nullptr;
}

void DailyPopupController::Collect()
{
    if (!m_Collect->Interactable()) return;
    m_Collect->SetInteractable(false);
    CallCollectDaily().ShowBusy().OnEnd(*this, [this](Request::Result result) {
        m_Collect->SetInteractable(result != Request::Result::Ok); // after a failure the player can try again
    });
}

// Perhaps by an earlier press, here or in the popup before, whose answer has only come now.
void DailyPopupController::OnCollected(const events::SocialDailyResponseEvent& event)
{
    m_Collect->SetInteractable(false);
    StartRoutine(CountCoins(event.coins, event.extra));
}

Routine DailyPopupController::CountCoins(double amount, double extra)
{
    co_await RunIntoBalance(Today()->m_DayCoinAmount, amount, extra, m_LoyaltyExtra, "effect_popup_daily_coins");
    ClosePopup();
}
