#pragma once
#include "engine/Animator.h"
#include "gameshell/PlayButton.h"
#include "gameshell/Presses.h"

// Buys the ball that the machine offers: extra balls cost coins, mega balls chips. It moves until it has been pressed.
class PaidBallButton final : public PlayButton {
public:
    static void Register(ComponentTypes& types);
    void OnClick() { Buy(false); }
    void OnSavingsClicked() { Buy(true); } // pays an extra ball with the savings

    bool m_Mega = false;
    std::vector<Ref<Text>> coin_value_text; // the price
    std::vector<Ref<Object>> coin_images;   // beside it
    std::vector<Ref<Text>> free_texts;      // shown instead for a free ball
    TextKey m_FreeLocalizationKey = "extra_ball_free";
    std::vector<Ref<Animator>> m_Animators; // move the button; their switch "stop" ends that

    void Awake() override;
    void OnEnable() override;

private:
    void Buy(bool fromSavings);
    void showPrice();
    void Beckon(bool on);
    template<class Event> void onOffer(const Event&);
    void onBuyAll(const events::UIBuyAllEBClicked&);
    void onStopBuyAll(const events::UIStopBuyAllEBClicked&) { m_BuyAll = false; }
    bool m_BuyAll = false;
};
