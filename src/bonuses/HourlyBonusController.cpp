#include "bonuses/HourlyBonusController.h"
#include "backend/SocialImpl.h"
#include "bonuses/LoyaltyExtra.h"
#include "bonuses/wheel/WheelOffer.h"
#include "core/QA.h"
#include "core/Utils.h"
#include "core/events/Balances.h"
#include "engine/ComponentTypes.h"
#include "engine/EnumNames.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "engine/Scene.h"
#include "models/Adverts.h"
#include "ui/BasicPopup.h"
#include "ui/Countdown.h"
#include "ui/Offers.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"
#include <algorithm>
#include <cmath>

using enum HourlyBonusController::eHourlyButtonState;

using Video = AdsConfigVO::EAdsTrigger;

namespace {
constexpr float LookForVideos = 10; // seconds between two looks whether a video can be watched

// The view with the amount lets the coins fly to the balance. When it has gone meanwhile, the balance shows them at once.
void TellHourly(Reply& reply)
{
    Events::Instance().Raise(events::SocialHourlyCollectEvent(reply.Integer("reward.value")));
    const auto views = TheScene().Root().GetAllBelow<HourlyBonusController>(Inactive::Include);
    if (std::ranges::none_of(views, [](const HourlyBonusController* view) { return bool(view->m_Amount); }))
        Events::Instance().Raise(events::CommonUpdateCoins());
}
}

// The bonus was collected on another device, the answer got lost, or the server's clock was set back. The refusal may say what time it
// is, and when the next one comes.
void TakeNextTime(Reply& reply)
{
    if (reply.data["time"]) replies::ServerTime(reply);
    const Value& bonus = reply.data["update"]["bonus"];
    if (!bonus) return;
    WriteLoginData("bonus.hourly_bonus_count", bonus["hourly_bonus_count"]);
    Storage::Instance().HourlyBonusTime = reply.Number("update.bonus.time_next_bonus");
}

Request& CallCollectHourly()
{
    QA::Log("collect hourly");
    return SocialImpl::Instance()
        .Query("collect_bonus", {}, Once{})
        .Ok(replies::BonusUpdate, replies::Rewards, TellHourly, replies::Tell<events::ServerUserUpdateEvent>)
        .Refused(TakeNextTime)
        .Always(replies::MissionProgress);
}

void HourlyBonusController::Register(ComponentTypes& types)
{
    types.Add<HourlyBonusController>("HourlyBonusController")
        .Field("collect", &HourlyBonusController::m_CollectButton)
        .Field("wait", &HourlyBonusController::m_TimerButton)
        .Field("ready", &HourlyBonusController::m_Ready)
        .Field("timer", &HourlyBonusController::m_Timer)
        .Field("amount", &HourlyBonusController::m_Amount)
        .Field("days", &HourlyBonusController::m_DayIndicators)
        .Field("extra", &HourlyBonusController::m_Extra)
        .Field("sale", &HourlyBonusController::m_PurchaseButton)
        .Field("video", &HourlyBonusController::m_VideoSign)
        .Call("OnHourlyCollect", &HourlyBonusController::OnHourlyCollect)
        .Call("OnShowPurchase", &HourlyBonusController::OnShowPurchase)
        .Call("OpenBonus", &HourlyBonusController::OpenBonus);
}

HourlyBonusController::eHourlyButtonState HourlyBonusController::StateNow()
{
    const GameVO& bonus = SocialImpl::Instance().GameVO;
    if (bonus.TimeTillHourlyCollect() > 0) return Timer;
    return bonus.BonusCount < bonus.BonusCountMax ? Collect : Spin;
}

void HourlyBonusController::Awake()
{
    Events::Instance().AddListener(*this, &HourlyBonusController::Taken);
    if (m_PurchaseButton) m_PurchaseButton->SetActive(WheelOffer::OnSale().has_value());
    if (m_VideoSign) InvokeRepeating("Video", LookForVideos, LookForVideos, [this] { ShowVideo(); });
}

void HourlyBonusController::Update()
{
    if (auto state = StateNow(); state != m_CurrentButtonState) Show(state);
}

void HourlyBonusController::OnDestroy()
{
    if (m_OnItsWay && object().scene().Root().Alive()) Events::Instance().Raise(events::CommonUpdateCoins());
}

void HourlyBonusController::Show(eHourlyButtonState state)
{
    bool opened = m_CurrentButtonState == Default;
    m_CurrentButtonState = state;
    if (m_CollectButton) m_CollectButton->SetActive(state != Timer);
    if (m_TimerButton) m_TimerButton->SetActive(state == Timer);
    if (m_Ready) m_Ready->SetActive(state != Timer);
    ShowVideo();
    if (m_Timer && state == Timer) m_Timer->Run(SocialImpl::Instance().GameVO.HourlyTime);
    if (m_Amount && (opened || state != Timer)) // the amount that was just collected stays
        ShowAmount(state == Spin);
    ShowDays();
}

void HourlyBonusController::ShowVideo()
{
    auto state = m_CurrentButtonState;
    if (m_VideoSign)
        m_VideoSign->SetActive(
            state != Timer && Adverts::Instance().HasVideo(EnumName(state == Spin ? Video::free_wheel : Video::hourly_bonus), 0));
}

void HourlyBonusController::ShowAmount(bool wheel)
{
    m_Amount->SetText(
        wheel ? Localize("hourly_bonus_surprise") : Utils::FormatBalance(SocialImpl::Instance().GetUserVO().HourlyBonusAmount()));
}

// The last mark is the wheel's. A row that is longer than the marks moves along.
void HourlyBonusController::ShowDays()
{
    const GameVO& bonus = SocialImpl::Instance().GameVO;
    int collected = bonus.BonusCount, last = bonus.BonusCountMax, marks = int(m_DayIndicators.size());
    int day = std::clamp(collected - marks + 2, 0, std::max(last - marks + 1, 0));
    for (const auto& indicator : m_DayIndicators) {
        bool isWheel = indicator == m_DayIndicators.back();
        indicator->SetActive(isWheel ? day >= last : day < last);
        if (isWheel) day = last;
        std::string_view shown = day < collected ? "On" : day == collected && m_CurrentButtonState != Timer ? "Ready" : "Off";
        for (Object* mark : indicator->Children()) mark->SetActive(mark->Name() == shown);
        ++day;
    }
}

void HourlyBonusController::OnHourlyCollect()
{
    if (m_Clicked || StateNow() == Timer) return;
    const auto& video = Offers::Instance().OpenVideo;
    if (StateNow() == Collect) {
        auto take = [me = Ref<HourlyBonusController>(this)] {
            if (me) me->Take();
        };
        if (!video || !video(Video::hourly_bonus, take)) take();
        return;
    }
    auto open = [] { WheelOffer::Free().Open(); };
    if (!video || !video(Video::free_wheel, open)) open();
    if (auto* popup = object().GetAbove<BasicPopup>()) popup->ClosePopup();
}

void HourlyBonusController::Take()
{
    m_Clicked = true;
    CallCollectHourly().ShowBusy().TellsItself().OnEnd(*this, [this](Request::Result result) {
        m_Clicked = false;
        if (result == Request::Result::Refused) ShowMessage("hourly_bonus_refused");
    });
}

void HourlyBonusController::Taken(const events::SocialHourlyCollectEvent& event)
{
    if (!m_Amount) return; // a controller with an amount shows what was collected
    m_OnItsWay = true;
    StartRoutine(ShowTaken(double(event.value)));
    ShowDays();
}

Routine HourlyBonusController::ShowTaken(double amount)
{
    co_await While([] { return PopupManager::Instance().HasPopup(Offers::BonusVideo); }); // the coins of the video come first
    co_await RunIntoBalance(
        m_Amount, amount, std::floor(amount * SocialImpl::Instance().LoyaltyVO().HourlyBonus()), m_Extra, "effect_hourly_coins");
    m_OnItsWay = false;
    co_await NextFrame(); // so that the label has counted to its end
    const GameVO& bonus = SocialImpl::Instance().GameVO;
    ShowAmount(bonus.BonusCount >= bonus.BonusCountMax); // shows the next bonus
}

void HourlyBonusController::OnShowPurchase()
{
    auto sale = WheelOffer::OnSale();
    if (!sale) return;
    sale->Open();
    if (auto* popup = object().GetAbove<BasicPopup>()) popup->ClosePopup();
}

void HourlyBonusController::OpenBonus()
{
    const Offers& shop = Offers::Instance();
    if (shop.OpenShop && shop.IsStoreReady && shop.IsStoreReady() && !SocialImpl::Instance().GetUserVO().IsUserPurchaseBlocked)
        shop.OpenShop(false);
    else PopupManager::Instance().Open({.popup = "popup_hourly_bonus"});
}
