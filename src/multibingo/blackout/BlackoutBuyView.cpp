#include "multibingo/blackout/BlackoutBuyView.h"
#include "core/Localization.h"
#include "core/Storage.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Date.h"
#include "engine/Object.h"
#include "multibingo/BuyPanel.h"
#include "ui/TimeAgo.h"
#include "ui/effects/CoinsEffect.h"
#include <algorithm>

namespace {

constexpr std::size_t MostRounds = 5;
constexpr float Patience = 12; // seconds

}

// Price levels

void BlackoutBuyCardButton::Register(ComponentTypes& types)
{
    types.Add<BlackoutBuyCardButton>("BlackoutBuyCardButton")
        .Field("price", &BlackoutBuyCardButton::m_Price)
        .Field("win", &BlackoutBuyCardButton::m_Win)
        .Field("second", &BlackoutBuyCardButton::m_Second)
        .Field("racers", &BlackoutBuyCardButton::m_Racers)
        .Field("cars", &BlackoutBuyCardButton::m_Cars)
        .Field("free", &BlackoutBuyCardButton::m_FreeCardIcon)
        .Field("freeCount", &BlackoutBuyCardButton::m_FreeCardText)
        .Call("OnClick", &BlackoutBuyCardButton::OnClick);
}

void BlackoutBuyCardButton::Init(const rooms::CardPrice* price, int freeCards)
{
    object().SetActive(price != nullptr);
    if (!price) return;
    m_Level = price->Level;
    m_Price->SetText(freeCards > 0 ? Localize("free") : CurrencySign(price->Type) + Utils::FormatBalance(price->Price));
    m_Win->SetText((price->AwardType == rooms::CardPrice::chip ? CurrencySign(price->AwardType) : "") + Utils::FormatBalance(price->Award));
    m_Second->object().SetActive(price->Second > 0);
    m_Second->SetText(Localize("race_second", {Utils::FormatBalance(price->Second)}));
    m_Racers->object().SetActive(price->Seats > 0);
    m_Racers->SetText(Localize("race_racers", {price->Seats}));
    for (std::size_t i = 0; i < m_Cars.size(); ++i) m_Cars[i]->SetActive(int(i) < price->Seats);
    m_FreeCardIcon->SetActive(freeCards > 0);
    m_FreeCardText->SetText("X" + std::to_string(freeCards));
}

void BlackoutBuyCardButton::OnClick() { Events::Instance().Raise(events::UIClickBuyCard(1, m_Level)); }

// A past round

void MessageUI::Register(ComponentTypes& types)
{
    types.Add<MessageUI>("MessageUI")
        .Field("age", &MessageUI::m_Timer)
        .Field("reward", &MessageUI::m_Reward)
        .Field("collect", &MessageUI::m_CollectBtn)
        .Field("collected", &MessageUI::m_CollectedObj)
        .Field("waits", &MessageUI::m_Waits)
        .Field("noWin", &MessageUI::m_NoWin)
        .Call("Collect", &MessageUI::Collect);
}

void MessageUI::Init(const multibingo::RoundVO& round, bool isPlaying)
{
    m_Round = round;
    m_IsPlaying = isPlaying;
    m_Reward->SetText(CurrencySign(round.CoinsType) + Utils::FormatBalance(round.Award));
    UpdateShowTime();
    Show();
}

void MessageUI::Show()
{
    bool won = !m_IsPlaying && m_Round.Award >= 1;
    m_Waits->SetActive(m_IsPlaying);
    m_NoWin->SetActive(!m_IsPlaying && !won);
    m_Reward->object().SetActive(won);
    m_CollectBtn->SetActive(won && !m_Round.Collected);
    m_CollectedObj->SetActive(won && m_Round.Collected);
}

void MessageUI::UpdateShowTime() { m_Timer->SetText(TimeAgo(ReadDate(m_Round.CreateAt).value_or(Storage::Instance().ServerDateTime()))); }

void MessageUI::Collect()
{
    m_Busy.emplace();
    CancelInvoke("GiveUp"); // of a press that was refused
    Invoke("GiveUp", Patience, [this] { m_Busy.reset(); });
    Events::Instance().Raise(events::UICollectReward(m_Round.ID));
}

void MessageUI::OnCollected(const events::ServerCollectReward& event)
{
    if (event.collect_id != m_Round.ID) return;
    bool asked = m_Busy.has_value();
    m_Busy.reset();
    if (!event.result || std::exchange(m_Round.Collected, true)) return;
    Show();
    if (asked) FlyRewards(m_Round.CoinsType == rooms::CardPrice::chip ? "effect_popup_chips" : "effect_coins", m_Reward->object());
}

// The view

void BlackoutBuyView::Register(ComponentTypes& types)
{
    types.Add<BlackoutBuyView>("BlackoutBuyView")
        .Field("levels", &BlackoutBuyView::m_BuyCardButtons)
        .Field("rounds", &BlackoutBuyView::m_MessageParent)
        .Field("round", &BlackoutBuyView::m_Message)
        .Field("nothing", &BlackoutBuyView::m_Nothing);
}

void BlackoutBuyView::Awake()
{
    Events::Instance().AddListener(*this, &BlackoutBuyView::OnCollected);
    Events::Instance().AddListener(*this, &BlackoutBuyView::OnRefused);
}

void BlackoutBuyView::OnCollected(const events::ServerCollectReward& event)
{
    for (const auto& each : m_MessageUIs) each->OnCollected(event);
}

void BlackoutBuyView::OnRefused(const events::MultiplayerRefused&)
{
    for (const auto& each : m_MessageUIs) each->OnRefused();
}

void BlackoutBuyView::Init(const std::vector<rooms::CardPrice>& prices, int freeCards)
{
    for (std::size_t i = 0; i < m_BuyCardButtons.size(); ++i)
        m_BuyCardButtons[i]->Init(rooms::FindPrice(prices, int(i) + 1, 1), i ? 0 : freeCards);
}

MessageUI* BlackoutBuyView::Add(const multibingo::RoundVO& round, bool isPlaying)
{
    Object* made = m_Message.Create(m_MessageParent.Get());
    if (!made) return nullptr;
    m_MessageUIs.push_back(made->GetBelow<MessageUI>());
    m_MessageUIs.back()->Init(round, isPlaying);
    m_Nothing->SetActive(false);
    return m_MessageUIs.back().Get();
}

void BlackoutBuyView::ShowHistory(const Value& rounds)
{
    for (const auto& before : std::exchange(m_MessageUIs, {})) before->object().Destroy();
    m_Nothing->SetActive(true);
    for (std::size_t i = 0; i < std::min(rounds.Size(), MostRounds); ++i)
        if (multibingo::RoundVO round; ReadRecord(rounds[i], round)) Add(round, false);
    std::ranges::reverse(m_MessageUIs); // the oldest goes first
}

void BlackoutBuyView::Remove(std::vector<Ref<MessageUI>>::iterator round)
{
    (*round)->object().Destroy();
    m_MessageUIs.erase(round);
}

void BlackoutBuyView::UpdateHistory(const multibingo::RoundVO& round, bool isPlaying)
{
    auto same = std::ranges::find_if(m_MessageUIs, [&](const auto& each) { return each->Round().ID == round.ID; });
    if (same != m_MessageUIs.end()) Remove(same);
    for (const auto& each : m_MessageUIs) each->UpdateShowTime();
    if (MessageUI* newest = Add(round, isPlaying)) newest->object().MoveFirst();
    if (m_MessageUIs.size() > MostRounds) Remove(m_MessageUIs.begin());
}
