#include "multibingo/BuyPanel.h"
#include "core/CurrencySigns.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include <algorithm>

using namespace events;

namespace {

constexpr float FadeTime = 0.5f, Patience = 12;  // seconds
constexpr int LastSeconds = 10, CancelUntil = 3; // the clock is loud; cards are dealt

CanvasGroup& GroupOf(const Component& panel) { return panel.object().GetOrAdd<CanvasGroup>(); }

}

const char* CurrencySign(rooms::CardPrice::CurrencyType type) { return type == rooms::CardPrice::chip ? ChipSign : CoinSign; }

// One amount

void BuyCardButton::Register(ComponentTypes& types)
{
    types.Add<BuyCardButton>("BuyCardButton")
        .Field("amount", &BuyCardButton::m_Amount)
        .Field("price", &BuyCardButton::m_Price)
        .Field("free", &BuyCardButton::m_Free)
        .Field("chosen", &BuyCardButton::m_Mark)
        .Call("OnClick", &BuyCardButton::OnClick);
}

void BuyCardButton::Show(const rooms::CardPrice* price, int freeCards)
{
    object().SetActive(price != nullptr);
    if (!price) return;
    double due = rooms::ToPay(price->Price, m_Amount, freeCards);
    m_Free->object().SetActive(due <= 0);
    m_Price->object().SetActive(due > 0);
    m_Price->SetText(CurrencySign(price->Type) + Utils::FormatBalance(due));
}

void BuyCardButton::Choose(bool chosen, bool open)
{
    if (m_Mark) m_Mark->SetActive(chosen);
    if (auto* button = object().GetBelow<Button>()) button->SetInteractable(open);
}

void BuyCardButton::OnClick() { Events::Instance().Raise(UIClickBuyCard(m_Amount)); }

// The panel

void BuyPanel::Register(ComponentTypes& types)
{
    types.Add<BuyPanel>("BuyPanel")
        .Field("tip", &BuyPanel::m_Tip)
        .Field("timer", &BuyPanel::m_Timer)
        .Field("prize", &BuyPanel::m_Prize)
        .Field("freeCount", &BuyPanel::m_FreeCount)
        .Field("selling", &BuyPanel::m_Selling)
        .Field("waiting", &BuyPanel::m_Waiting)
        .Field("freeMark", &BuyPanel::m_FreeMark)
        .Field("freeHere", &BuyPanel::m_FreeHere)
        .Field("less", &BuyPanel::m_Less)
        .Field("more", &BuyPanel::m_More)
        .Field("cancel", &BuyPanel::m_Cancel)
        .Field("marks", &BuyPanel::m_Marks)
        .Field("mark", &BuyPanel::m_Mark)
        .Call("OnLess", &BuyPanel::OnLess)
        .Call("OnMore", &BuyPanel::OnMore)
        .Call("OnCancel", &BuyPanel::OnCancel);
}

void BuyPanel::Awake()
{
    for (auto* button : object().GetAllBelow<BuyCardButton>(Inactive::Include)) m_Buttons.push_back(button);
    Events::Instance().AddListener(*this, &BuyPanel::OnRefused);
}

void BuyPanel::Init(Offer offer, bool isPlaying)
{
    SetOffer(std::move(offer));
    m_IsPlaying = isPlaying;
    Reset();
}

void BuyPanel::SetOffer(Offer offer)
{
    m_Offer = std::move(offer);
    m_Level = std::clamp(m_Level, 1, std::max(m_Offer.levels, 1));
    Refresh();
    ShowMarks();
}

void BuyPanel::Refresh()
{
    int free = m_Offer.freeCards ? m_Offer.freeCards(m_Level) : 0;
    for (const auto& button : m_Buttons) button->Show(rooms::FindPrice(m_Offer.prices, m_Level, button->m_Amount), free);
    int most = 0; // at any level
    for (int level = 1; level <= m_Offer.levels && m_Offer.freeCards; ++level) most = std::max(most, m_Offer.freeCards(level));
    if (m_FreeMark) m_FreeMark->SetActive(most > 0);
    if (m_FreeHere) m_FreeHere->SetActive(free > 0);
    if (m_FreeCount) m_FreeCount->SetText("X " + std::to_string(most));
}

void BuyPanel::ShowMarks()
{
    if (int count = std::max(m_Offer.levels, 1); int(m_Lights.size()) != count) {
        m_Lights.clear();
        for (Object* mark : m_Marks->Children()) mark->Destroy();
        for (int i = 0; i < count; ++i) {
            Object& mark = *m_Mark.Create(m_Marks.Get());
            mark.SetAnchors({float(i) / float(count), 0}, {float(i + 1) / float(count), 1});
            m_Lights.push_back(mark.Child("Light"));
        }
    }
    for (std::size_t i = 0; i < m_Lights.size(); ++i) m_Lights[i]->SetActive(int(i) < m_Level);
    bool open = m_Amount == 0;
    m_Less->SetInteractable(open && m_Level > 1);
    m_More->SetInteractable(open && m_Level < m_Offer.levels);
}

void BuyPanel::Reset()
{
    m_Busy.reset();
    CancelInvoke("GiveUp");
    m_Amount = 0;
    m_Cancelling = false;
    m_Selling->SetActive(true);
    m_Waiting->SetActive(false);
    for (const auto& button : m_Buttons) button->Choose(false, true);
    Refresh();
    ShowMarks();
    ShowWords();
}

void BuyPanel::ShowWords()
{
    if (m_Waiting->ActiveSelf()) m_Tip->SetKey(m_HasForNext ? "wait_next_round_start" : "wait_round_start");
    else m_Tip->SetKey(m_IsPlaying || m_ForNext ? "buy_card_next_round" : "buy_card_this_round");
    m_Cancel->object().SetActive(m_HasForNext || !m_ForNext);
    if (m_IsPlaying) m_Timer->SetText("•••"); // nobody knows how long the round takes
}

void BuyPanel::RoundStarts()
{
    m_IsPlaying = m_HasForNext = true;
    m_ForNext = false;
    ShowWords();
}

void BuyPanel::SetLevel(int level)
{
    if (level < 1 || level > m_Offer.levels) return;
    m_Level = level;
    Refresh();
    ShowMarks();
    Events::Instance().Raise(UIMultiplayerChangeMultiple(level));
}

void BuyPanel::Step(int by)
{
    if (m_Amount == 0) SetLevel(m_Level + by);
}
void BuyPanel::SetPrizes(const std::string& prize)
{
    if (m_Prize) m_Prize->SetText(prize);
}

// Buying

void BuyPanel::Buying(int amount)
{
    m_Amount = amount;
    m_Busy.emplace();
    for (const auto& button : m_Buttons) button->Choose(button->m_Amount == amount, false);
    ShowMarks();
    Invoke("GiveUp", Patience, [this] { Bought(false); });
}

void BuyPanel::Bought(bool success)
{
    m_Busy.reset();
    CancelInvoke("GiveUp");
    if (!success) return Reset();
    m_Selling->SetActive(false);
    m_Waiting->SetActive(true);
    m_HasForNext = m_IsPlaying || m_ForNext;
    ShowWords();
    m_Cancel->SetInteractable(true);
}

void BuyPanel::AlreadyBuyCard(int amount, int level)
{
    m_Amount = 0;
    SetLevel(level);
    m_Amount = amount;
    ShowMarks();
    Bought(true);
}

void BuyPanel::OnCancel()
{
    if (std::exchange(m_Cancelling, true)) return;
    m_Cancel->SetInteractable(false);
    Invoke("GiveUp", Patience, [this] { Cancelled(false); }); // not every room takes cards back
    Events::Instance().Raise(UIClickCancelBuyCard());
}

void BuyPanel::Cancelled(bool success)
{
    CancelInvoke("GiveUp");
    m_Cancelling = false;
    m_Cancel->SetInteractable(true);
    if (success) Reset();
}

void BuyPanel::UpdateTimer(int seconds)
{
    m_IsPlaying = false;
    m_ForNext = seconds <= CancelUntil;
    m_HasForNext = m_HasForNext && m_ForNext;
    ShowWords();
    m_Timer->SetText(std::to_string(seconds));
    if (seconds > LastSeconds || seconds <= 0) return;
    m_Timer->object().SetScale(1.5f);
    ScaleTo(m_Timer->object(), 1, 0.5f).SetEase(Ease::OutBack);
}

// Coming and going

void BuyPanel::Show(bool isPlaying)
{
    m_IsPlaying = isPlaying;
    CancelInvoke("Hide");
    if (!object().ActiveSelf()) {
        object().SetActive(true);
        GroupOf(*this).SetAlpha(0);
        FadeTo(GroupOf(*this), 1, FadeTime);
    }
    Reset();
}

void BuyPanel::Hide()
{
    FadeTo(GroupOf(*this), 0, FadeTime);
    Invoke("Hide", FadeTime, [this] {
        object().SetActive(false);
        GroupOf(*this).SetAlpha(1);
    });
}
