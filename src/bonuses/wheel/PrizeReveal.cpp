#include "bonuses/wheel/PrizeReveal.h"
#include "engine/ComponentTypes.h"

namespace {
constexpr float Counts = 1.2f, Fades = 0.5f;
}

void PrizeReveal::Register(ComponentTypes& types)
{
    types.Add<PrizeReveal>("PrizeReveal")
        .Field("animator", &PrizeReveal::m_Animator)
        .Field("amount", &PrizeReveal::m_CoinPrizeAmount)
        .Field("collect", &PrizeReveal::m_CollectButton)
        .Field("patience", &PrizeReveal::m_Patience)
        .Call("RainCoins", &PrizeReveal::RainCoins)
        .Call("CountAmount", &PrizeReveal::CountAmount)
        .Call("ShowCollect", &PrizeReveal::ShowCollect);
}

void PrizeReveal::Reveal(double amount)
{
    m_Amount = amount;
    m_CollectButton->object().SetActive(false);
    object().SetActive(true);
    if (m_Animator) m_Animator->Play("Reveal");
    Invoke("ShowCollect", m_Patience, [this] { ShowCollect(); });
}

void PrizeReveal::RainCoins() { EffectManager::Instance().AddEffect("effect_coins_multiple"); }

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
