#pragma once
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "engine/Object.h"

// Beside the cards: gamble, take, and the lock that some deals sell. Which of them can be pressed follows from what the game allows.
class DealButtons final : public Component {
public:
    static void Register(ComponentTypes& types);
    struct Offer {
        bool gamble = false, take = false, lock = false;
        int lockPrice = -1; // chips; below 0: the server hasn't named it yet
        bool operator==(const Offer&) const = default;
    };
    void Show(const Offer& offer);
    void ShowDeal(int deal); // 0: none

    Ref<Button> m_GamebleBtn, m_TakeBtn, m_BuyLockBtn;
    Ref<Text> m_BuyLockPriceText, m_LockRoundTipsText;
    Ref<Object> m_LockOffer; // draws the eye to the lock while it's sold

private:
    Offer m_Shown{.lockPrice = -2};
};
