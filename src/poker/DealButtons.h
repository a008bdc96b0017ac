#pragma once
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "engine/Object.h"

// The buttons beside the cards: gamble, take, and buy the lock that some deals need. Each is there only while it can be pressed.
class DealButtons final : public Component {
public:
    static void Register(ComponentTypes& types);
    struct Offer {
        bool gamble = false, take = false, lock = false;
        int lockPrice = 0; // chips; 0: the server hasn't told it
    };
    void Awake() override;
    void Show(const Offer& offer); // in every frame
    void ShowDeal(int deal);       // 0 hides it

    Ref<Button> m_GamebleBtn, m_TakeBtn, m_BuyLockBtn;
    Ref<Text> m_BuyLockPriceText, m_LockRoundTipsText;
};
