#include "poker/DealButtons.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"

void DealButtons::Register(ComponentTypes& types)
{
    types.Add<DealButtons>("DealButtons")
        .Field("gamble", &DealButtons::m_GamebleBtn)
        .Field("take", &DealButtons::m_TakeBtn)
        .Field("lock", &DealButtons::m_BuyLockBtn)
        .Field("price", &DealButtons::m_BuyLockPriceText)
        .Field("deal", &DealButtons::m_LockRoundTipsText)
        .Field("offer", &DealButtons::m_LockOffer);
}

void DealButtons::Show(const Offer& offer)
{
    if (offer == m_Shown) return;
    m_Shown = offer;
    m_GamebleBtn->SetInteractable(offer.gamble);
    m_TakeBtn->SetInteractable(offer.take);
    m_BuyLockBtn->SetInteractable(offer.lock);
    if (m_LockOffer) m_LockOffer->SetActive(offer.lock);
    m_BuyLockPriceText->object().Parent()->SetActive(offer.lockPrice >= 0);
    m_BuyLockPriceText->SetText(offer.lockPrice < 1 ? "?????" : Utils::FormatBalance(offer.lockPrice));
}

void DealButtons::ShowDeal(int deal)
{
    m_LockRoundTipsText->SetText(deal < 1 ? "" : Utils::FormatAddOrdinal(deal) + " " + std::string(Localize("apke_deal")));
}
