#pragma once
#include "core/EffectManager.h"
#include "engine/Animator.h"
#include "engine/Graphic.h"
#include "ui/RollingAmount.h"

// Shows a prize with an animation, which calls RainCoins, CountAmount and ShowCollect. The button that collects comes last, and after
// m_Patience in any case.
class PrizeReveal final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Reveal(double amount);
    void RainCoins();
    void CountAmount();
    void ShowCollect();

    Ref<Animator> m_Animator; // plays "Reveal"
    Ref<RollingAmount> m_CoinPrizeAmount;
    Ref<CanvasGroup> m_CollectButton;
    float m_Patience = 9; // seconds until the button comes by itself

private:
    double m_Amount = 0;
};
