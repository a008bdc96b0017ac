#pragma once
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "engine/Object.h"

// The buttons beside the cards: gamble, take, and buy the lock that some deals need.
class DealButtons final : public Component {
public:
    static void Register(ComponentTypes& types);
    struct Offer {
        bool gamble = false, take = false, lock = false;
        int lockPrice = -1; // chips; below 0: the server hasn't told it yet
        bool operator==(const Offer&) const = default;
    };
    void Show(const Offer& offer);
    void ShowDeal(int deal); // 0 hides it

    Ref<Button> m_GamebleBtn, m_TakeBtn, m_BuyLockBtn;
    Ref<Text> m_BuyLockPriceText, m_LockRoundTipsText;
    Ref<Object> m_LockOffer; // points at the lock while it is sold

private:
    Offer m_Shown{.lockPrice = -2};
};
