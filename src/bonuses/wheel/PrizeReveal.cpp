#include "bonuses/wheel/PrizeReveal.h"

namespace { constexpr float Counts = 1.2f, Fades = 0.5f; }

void PrizeReveal::Reveal(double amount)
{
    m_Amount = amount;
    m_CollectButton->object().SetActive(false);
    object().SetActive(true);
    if (m_Animator) m_Animator->Play("Reveal");
    Invoke("ShowCollect", m_Patience, [this] { ShowCollect(); });
}

void PrizeReveal::RainCoins() { EffectManager::Instance().Add("effect_coins_multiple", EffectManager::eEffectLayer::PopupEffect); }

void PrizeReveal::CountAmount() { m_CoinPrizeAmount->Roll(m_Amount, Counts); }

void PrizeReveal::ShowCollect()
{
    CancelInvoke("ShowCollect");
    if (m_CollectButton->object().ActiveSelf()) return;
    if (!m_CoinPrizeAmount->Rolling()) m_CoinPrizeAmount->SetAmount(m_Amount);
    m_CollectButton->object().SetActive(true);
    m_CollectButton->m_Interactable = false;
    m_CollectButton->SetAlpha(0);
    FadeTo(*m_CollectButton, 1, Fades).SetOwner(*this).OnComplete([this] { m_CollectButton->m_Interactable = true; });
}
