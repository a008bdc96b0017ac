#pragma once
#include "core/EffectManager.h"
#include "engine/Animator.h"
#include "engine/Graphic.h"
#include "ui/RollingAmount.h"

// A prize is shown: light, a cloth, a shower of coins, a heap, the amount, and only then the button that takes it. The animation
// plays all that and calls the steps; whatever it forgets, the button comes.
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
