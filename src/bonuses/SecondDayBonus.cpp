#include "bonuses/SecondDayBonus.h"
#include "backend/SocialImpl.h"
#include "core/FreeGameManager.h"
#include "engine/ComponentTypes.h"
#include "ui/PopupManager.h"

namespace {
const LoginValue<int> Second_day_free_spin_reward{"second_day_free_spin_reward", 0}; // free spins that can be collected today
// Free spins that are promised for tomorrow.
const LoginValue<int> Display_second_day_free_spin_reward{"display_second_day_free_spin_reward", 0};
constexpr float Stays = 2;
}

Request& CallCollectSecondDayBonus()
{
    return SocialImpl::Instance().Command("update_user_bonus", {{"bonus_type", "second_day_free_spin"}}, Once{}).ShowBusy();
}

void Popup_SecondDayBonus::Register(ComponentTypes& types)
{
    types.Add<Popup_SecondDayBonus, BasicPopup>("Popup_SecondDayBonus")
        .Field("title", &Popup_SecondDayBonus::m_Title)
        .Field("promise", &Popup_SecondDayBonus::FirstDayObj)
        .Field("claim", &Popup_SecondDayBonus::SecondDayObj)
        .Field("given", &Popup_SecondDayBonus::RewardObj)
        .Field("promiseText", &Popup_SecondDayBonus::FreeSpinTimes)
        .Field("claimText", &Popup_SecondDayBonus::ClaimFreeSpinTimes)
        .Field("givenText", &Popup_SecondDayBonus::RewardFreeSpinTimes)
        .Field("close", &Popup_SecondDayBonus::CloseBtn)
        .Call("OnCollectClicked", &Popup_SecondDayBonus::OnCollectClicked);
}

void Popup_SecondDayBonus::OpenClaim()
{
    if (Second_day_free_spin_reward <= 0) return;
    auto* popup = PopupManager::Instance().Open<Popup_SecondDayBonus>({.popup = "popup_seconddaybonus", .backgroundClose = false});
    if (popup) popup->Init(true);
}

void Popup_SecondDayBonus::Init(bool isReward)
{
    m_IsReward = isReward;
    m_CanCloseByBackButton = !isReward;
}

void Popup_SecondDayBonus::Start()
{
    FreeSpinTimes->SetText(Localize("seconddaygift_mes", {Display_second_day_free_spin_reward.Get()}));
    ClaimFreeSpinTimes->SetText(Localize("seconddaygift_claim", {Second_day_free_spin_reward.Get()}));
    m_Title->SetKey(m_IsReward ? "seconddaygift_back" : "seconddaygift_title");
    CloseBtn->SetActive(!m_IsReward);
    Show(m_IsReward ? SecondDayObj : FirstDayObj);
}

void Popup_SecondDayBonus::Show(const Ref<Object>& part)
{
    for (const auto& each : {FirstDayObj, SecondDayObj, RewardObj}) each->SetActive(each == part);
}

// If the backend refuses, the player can try again, or close the popup. The next sign-in offers it again, unless he has had it.
void Popup_SecondDayBonus::OnCollectClicked()
{
    SecondDayObj->SetActive(false);
    CallCollectSecondDayBonus()
        .Ok([popup = Ref<Popup_SecondDayBonus>(this)](Reply& reply) {
        int times = int(reply.Integer("bonus"));
        Second_day_free_spin_reward = 0;
        StoredValue<int>("CollectSecondDayReward") = 1;
        FreeGameManager::Instance().AddFreeSpinCount(times, true);
        if (popup) popup->Give(times);
    }).Refused([](Reply&) {
        Second_day_free_spin_reward = 0;
    }).OnEnd(*this, [this](Request::Result result) {
        if (result == Request::Result::Ok) return;
        Show(SecondDayObj);
        m_CanCloseByBackButton = true;
        CloseBtn->SetActive(true);
    });
}

void Popup_SecondDayBonus::Give(int times)
{
    RewardFreeSpinTimes->SetText(std::to_string(times));
    Show(RewardObj);
    CloseBtn->SetActive(false);
    Invoke("ClosePopupDelay", Stays, [this] { ClosePopup(); });
}
