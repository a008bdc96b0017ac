#pragma once
#include "bonuses/StagePopup.h"
#include "bonuses/wheel/PrizeReveal.h"
#include "bonuses/wheel/PrizeWheel.h"
#include "bonuses/wheel/WheelOffer.h"
#include "engine/Button.h"
#include "ui/Countdown.h"

// Shows a prize wheel, which turns once to the value that the backend has drawn, and then the prize. A wheel on sale is bought first. If a
// request fails, the player can try again or leave, and keeps the wheel.
class WheelPopup final : public StagePopup {
public:
    static void Register(ComponentTypes& types);
    void Show(const WheelOffer& offer); // call it before the popup opens
    void OnSpin();                      // buys the wheel first if it is on sale
    void OnCollect();
    void OnLeave();
    bool IsOnSale() const { return m_Offer.payer == WheelOffer::Payer::Sale; }

    void Start() override;

    Ref<PrizeWheel> m_WheelSpinScript;
    Ref<Animator> m_WheelScreen; // plays "Dark" when the wheel has stopped
    Ref<PrizeReveal> m_Prize;
    Ref<Button> m_SpinButton;
    Ref<Text> m_Price; // the text on the button
    Ref<Object> m_CloseButton;
    Ref<Object> m_Promise; // shows the most that black wedges can win, if there are any
    Ref<Text> m_BonusText;
    Ref<Countdown> m_TimerPrompt; // runs until the wheel can be bought
    Clip m_WinStopSound, m_WinScreenMusic;

private:
    void Buy();
    void AskForPrize();
    void Free(); // lets the player try again or leave
    void MayLeave(bool may);
    void Turn(std::int64_t value);
    void onFinishSpin();

    WheelOffer m_Offer;
    std::int64_t m_Value = 0; // the value that the backend has drawn
    bool m_Collected = false;
};
