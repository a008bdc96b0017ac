#include "bonuses/daily25/Daily25Popup.h"
#include "backend/SocialImpl.h"
#include "bonuses/DailyPopupController.h"
#include "core/SoundManager.h"
#include "core/Utils.h"
#include "core/events/Balances.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/EnumNames.h"
#include "ui/effects/CoinsEffect.h"

namespace {

constexpr float Quick = 8, LooksAtToday = 2.2f, CurtainMoves = 1, BetweenPrizes = 0.55f, Counts = 1, Rests = 1;
constexpr const char* WasRefused = "refused_daily_bonus_twenty_five"; // kept until the next sign-in

}

void Daily25Popup::Register(ComponentTypes& types)
{
    types.Add<Daily25Popup, StagePopup>("Daily25Popup")
        .Field("days", &Daily25Popup::m_DailyLoopList)
        .Field("daysView", &Daily25Popup::m_DaysView)
        .Field("wheelView", &Daily25Popup::m_WheelView)
        .Field("curtain", &Daily25Popup::m_Curtain)
        .Field("wheel", &Daily25Popup::m_WheelSpinScript)
        .Field("prizes", &Daily25Popup::m_PrizesParent)
        .Field("prize", &Daily25Popup::m_Prize)
        .Field("total", &Daily25Popup::m_TotalReward)
        .Field("totalAmount", &Daily25Popup::m_TotalText)
        .Field("skip", &Daily25Popup::m_SkipBtn)
        .Field("collect", &Daily25Popup::m_CollectButton)
        .Field("close", &Daily25Popup::m_CloseButton)
        .Field("appears", &Daily25Popup::m_AppearCoins)
        .Call("OnSkipAni", &Daily25Popup::OnSkipAni)
        .Call("OnCollect", &Daily25Popup::OnCollect);
}

void Daily25Popup::Start()
{
    m_Model.emplace(Storage::Instance().m_UserDataDictionary);
    if (!m_Model->CurrentDay()) return ClosePopup(); // there is nothing to collect
    m_DailyLoopList->Show(m_Model->Days);
    for (const auto& hidden : {m_WheelView, m_TotalReward, m_CollectButton, m_CloseButton}) hidden->SetActive(false);
    StartRoutine(Play());
}

void Daily25Popup::OnDisable() { app().clock.SetTimeScale(1); }

void Daily25Popup::Hurry(bool on)
{
    app().clock.SetTimeScale(on ? Quick : 1);
    m_SkipBtn->SetInteractable(!on);
}

Routine Daily25Popup::Play()
{
    std::size_t today = std::size_t(m_Model->CurrentDay() - m_Model->Days.data());
    co_await Seconds(0.6f);
    m_DailyLoopList->Roll(today);
    co_await While([this] { return m_DailyLoopList->Rolling(); });
    Hurry(false);
    Object& tile = *m_DailyLoopList->At(today);
    if (auto* shine = tile.Get<Animator>()) shine->Play("Today");
    co_await Seconds(LooksAtToday);
    m_Curtain->Play("Close");
    co_await Seconds(CurtainMoves);
    Hurry(false);

    m_DaysView->SetActive(false);
    m_WheelView->SetActive(true);
    Wheel wheel = m_Model->GetWheel();
    m_WheelSpinScript->object().Parent()->SetActive(!wheel.Empty());
    if (!wheel.Empty()) m_WheelSpinScript->Show(wheel);
    m_Curtain->Play("Open");
    co_await Seconds(CurtainMoves);
    co_await Collect();
    if (!wheel.Empty()) {
        m_WheelSpinScript->Turn(*m_SpinResult);
        co_await While([this] { return m_WheelSpinScript->Turning(); });
        Hurry(false);
        co_await Seconds(BetweenPrizes);
    }
    co_await ShowPrizes(m_Model->Prizes(double(*m_SpinResult), SocialImpl::Instance().LoyaltyVO().DailyBonus()));
    co_await GiveRest();
}

// Ends when the backend has credited the present. After a refusal the player can try again, or close the popup and come back later.
Routine Daily25Popup::Collect()
{
    Hurry(false);
    m_SkipBtn->object().SetActive(false); // waiting for the server can't be skipped
    OnCollect();
    co_await Until([this] { return m_SpinResult.has_value(); });
    m_CollectButton->SetActive(false);
    m_CloseButton->SetActive(false);
    m_SkipBtn->object().SetActive(true);
}

Request& CallCollectDaily25() { return SocialImpl::Instance().Query("collect_daily_bonus_twenty_five", {}, Once{}); }

void Daily25Popup::OnCollect()
{
    if (std::exchange(m_Asking, true)) return;
    m_CollectButton->SetActive(false);
    m_CloseButton->SetActive(false);
    CallCollectDaily25()
        .ShowBusy()
        .Ok([popup = Ref<Daily25Popup>(this), items = m_Model->CurrentDay()->RewardItems](Reply& reply) {
        const Storage& storage = Storage::Instance();
        SocialImpl::Instance().GetUserVO().SetWasDailay25Collected(true);
        double coins = reply.Number("coins"), chips = reply.Number("chips");
        storage.Coins = coins;
        storage.Chips = chips; // without the day's own. They are added at once, as a balance that is told after this has them
        for (const RewardItem& item : items)
            if (item.Type == RewardItem::RewardType::chips) item.Apply();
        if (popup) popup->m_SpinResult = reply.data["reward"]["value"].Integer();
    })
        .Refused([](Reply&) { // after two refusals he has perhaps had it. If not, the next sign-in offers it again
        if (ReadLoginData(WasRefused).Bool()) SocialImpl::Instance().GetUserVO().SetWasDailay25Collected(true);
        WriteLoginData(WasRefused, true);
    })
        .OnEnd(*this, [this](Request::Result result) {
        m_Asking = false;
        bool refused = result != Request::Result::Ok;
        m_CanCloseByBackButton = refused;
        m_CollectButton->SetActive(refused);
        m_CloseButton->SetActive(refused);
    });
}

void Daily25Popup::AddPrize(const Daily25::Prize& prize)
{
    using enum Daily25::Prize::Type;
    Object* line = m_Prize.Create(m_PrizesParent.Get());
    if (!line) return;
    auto write = [&](const char* name, const std::string& text) { line->Part<Text>(name).SetText(text); };
    const int level = SocialImpl::Instance().LoyaltyVO().Level();
    if (prize.type == VIP) line->Part<Image>("Icon").SetSprite(LoyaltyVO::GetLoyaltyIcon(level));
    line->Part("Icon").SetActive(prize.type != RewardItem);
    write("Reward", prize.item ? prize.item->GetTextMeshIcon() : "");
    switch (prize.type) {
    case Wheel: write("Name", Localize("daily25_wheel")); break;
    case Days: write("Name", DayTitle(m_Model->CurrentDay()->Day)); break;
    case VIP: write("Name", LoyaltyVO::GetLoyaltyName(level)); break;
    case RewardItem: write("Name", Localize("reward_" + std::string(EnumName(prize.item->Type)))); break;
    }
    write("Value", prize.item ? prize.item->ShownAmount() : Utils::FormatBalance(prize.value));
    line->SetScale(0);
    ScaleTo(*line, 1, BetweenPrizes).SetEase(Ease::OutBack);
    SoundManager::Instance().PlaySound(m_AppearCoins);
}

Routine Daily25Popup::ShowPrizes(std::vector<Daily25::Prize> prizes)
{
    for (const Daily25::Prize& prize : prizes) {
        AddPrize(prize);
        co_await Seconds(BetweenPrizes);
    }
    Hurry(false);
    m_TotalReward->SetActive(true);
    m_TotalText->RollFromZero(Daily25::Total(prizes), Counts);
    co_await Seconds(Counts + Rests);
    Hurry(false);
}

// The balance has the coins and chips already. All other rewards of the day are given now.
Routine Daily25Popup::GiveRest()
{
    m_SkipBtn->object().SetActive(false);
    FlyRewards("effect_welcompopup_coins", m_TotalText->object());
    events::ServerUserUpdateEvent update;
    update.usefake = true;
    Events::Instance().Raise(update);
    m_Curtain->Play("Close");
    co_await Seconds(CurtainMoves);
    for (const RewardItem& item : std::vector(m_Model->CurrentDay()->RewardItems)) {
        using enum RewardItem::RewardType;
        if (item.Type != coins && item.Type != chips && item.Type != wheel && item.Type != wheel_purchased) item.Apply();
    }
    Events::Instance().Raise(events::CommonUpdateChips());
    ClosePopup();
}
