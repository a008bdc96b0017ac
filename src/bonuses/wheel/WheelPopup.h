#pragma once
#include "bonuses/StagePopup.h"
#include "bonuses/wheel/PrizeReveal.h"
#include "bonuses/wheel/PrizeWheel.h"
#include "bonuses/wheel/WheelOffer.h"
#include "engine/Button.h"
#include "ui/Countdown.h"

// A prize wheel on its stage: turned once to the value that the backend names, and then the prize. One that is on sale is bought
// first. Whatever goes wrong, the player can try again or leave, and the wheel stays his.
class WheelPopup final : public StagePopup {
public:
    static void Register(ComponentTypes& types);
    void Show(const WheelOffer& offer); // before it opens
    void OnSpin();                      // buys it, if need be
    void OnCollect();
    void OnLeave();

    void Start() override;

    Ref<PrizeWheel> m_WheelSpinScript;
    Ref<Animator> m_WheelScreen; // lights up by itself, and plays "Dark" when the wheel has stopped
    Ref<PrizeReveal> m_Prize;
    Ref<Button> m_SpinButton;
    Ref<Text> m_Price; // what the button says
    Ref<Object> m_CloseButton;
    Ref<Object> m_Promise; // what the glowing wedges can win, where there are any
    Ref<Text> m_BonusText;
    Ref<Countdown> m_TimerPrompt; // until it can be bought
    Clip m_WinStopSound, m_WinScreenMusic;

private:
    void ShowSale();
    void Buy();
    void AskForPrize();
    void Free(); // he can try again, or leave
    void MayLeave(bool may);
    void Turn(std::int64_t value);
    void onFinishSpin();

    WheelOffer m_Offer;
    std::int64_t m_Value = 0; // as the backend said
    bool m_Collected = false;
};
