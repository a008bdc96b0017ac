#include "poker/DealButtons.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"

namespace {

// Out of its socket while there is something to press.
void Raise(Button& button, bool up)
{
    Object& object = button.object();
    if (object.ActiveSelf() == up) return;
    object.SetActive(up);
    object.SetScale(0.8f);
    ScaleTo(object, 1, 0.25f).SetEase(Ease::OutBack);
}

}

void DealButtons::Register(ComponentTypes& types)
{
    types.Add<DealButtons>("DealButtons")
        .Field("gamble", &DealButtons::m_GamebleBtn)
        .Field("take", &DealButtons::m_TakeBtn)
        .Field("lock", &DealButtons::m_BuyLockBtn)
        .Field("price", &DealButtons::m_BuyLockPriceText)
        .Field("deal", &DealButtons::m_LockRoundTipsText);
}

void DealButtons::Awake()
{
    for (auto& button : {m_GamebleBtn, m_TakeBtn, m_BuyLockBtn}) button->object().SetActive(false);
}

void DealButtons::Show(const Offer& offer)
{
    Raise(*m_GamebleBtn, offer.gamble);
    Raise(*m_TakeBtn, offer.take);
    Raise(*m_BuyLockBtn, offer.lock);
    m_BuyLockPriceText->SetText(offer.lockPrice < 1 ? "?????" : Utils::FormatBalance(offer.lockPrice));
}

void DealButtons::ShowDeal(int deal)
{
    m_LockRoundTipsText->SetText(deal < 1 ? "" : Utils::FormatAddOrdinal(deal) + " " + std::string(Localize("apke_deal")));
}
