#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "gameshell/Presses.h"

// The buttons that change the bet, and what a round costs. While the bet can't change, a press tells the player so.
class BetSelectorViewPresentor final : public Component {
public:
    static void Register(ComponentTypes& types);
    void onIncreaseBetClick();
    void onDecreaseBetClick();
    void onMaxBetClick();
    void UpdateBet(double amount);
    void SetBetChangeableState(bool canChange) { m_CanChangeBet = canChange; }

    Ref<Text> m_CurrentBetLabel;
    Ref<Object> m_MaxBetButton, m_IncreaseButton, m_DecreaseButton;

private:
    void Ask(eBetChange change);
    bool m_CanChangeBet = true;
};
