#pragma once
#include "engine/Animator.h"
#include "gameshell/PlayButton.h"
#include "gameshell/Presses.h"

// Buys the ball that the machine offers: extra balls for coins, mega balls for chips. It beckons until it has been pressed.
class PaidBallButton final : public PlayButton {
public:
    static void Register(ComponentTypes& types);
    void OnClick() { Buy(false); }
    void OnSavingsClicked() { Buy(true); } // extra balls only, on machines that save for the player

    bool m_Mega = false;
    std::vector<Ref<Text>> coin_value_text, free_texts; // a ball has a price, or is free
    std::vector<Ref<Object>> coin_images;
    TextKey m_FreeLocalizationKey = "extra_ball_free";
    std::vector<Ref<Animator>> m_Animators; // know the switch "stop"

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
