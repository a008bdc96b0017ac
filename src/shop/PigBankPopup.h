#pragma once
#include "engine/Animator.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "engine/Sound.h"
#include "shop/PigBank.h"
#include "shop/Purchases.h"
#include "ui/BasicPopup.h"
#include "ui/Countdown.h"
#include "ui/RollingAmount.h"

// The piggy bank, to be bought; a beginner's for nothing. Broken, its coins fly into the balance, and the next one drops in.
class PopupPigBank final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static bool Open(const std::shared_ptr<ExternalContentVO>& offer); // on sale
    static void OpenFree();
    static BasicPopup* ShowBroken(Purchases::One purchase); // it was bought
    void BuyPigBank();
    void onInfoButtonClicked();
    void onCollectClicked();
    void onShowExtras(); // the badges swing out of the present, or back into it
    void Hit();          // the animation tells
    void Burst();
    void ShowCollectPage();

    void Start() override;
    void ClosePopup() override;

    Ref<Image> m_Coins; // rise in its belly
    Ref<RollingAmount> m_CoinText;
    Ref<Text> m_Price, m_LoyaltyPoints, m_CollectCoins;
    std::vector<Ref<Text>> m_Bonus;
    Ref<Countdown> m_Timer;
    Ref<Object> m_Hammer, m_BuyGroup, m_CollectPage, m_Close;
    Ref<Object> m_Present;                              // holds the badges of the piggy bank on sale
    std::vector<Ref<Object>> m_ActiveExtras;            // the badges: a wheel, and coins that come with it
    Ref<Object> m_WheelWon, m_BonusWon, m_LoyaltyBadge; // beside the amount
    Ref<Button> m_BuyButton;
    Ref<Animator> m_Animator;
    Clip m_HitSound, m_BurstSound;

private:
    void InitPigBank();
    void ShowExtras(const ProductVO* product, double loyalty);
    void Fan(bool out, float seconds);
    void Break(double coins);
    Routine Empty();
    Purchases::One m_Purchase; // that has broken it
    bool m_Free = false, m_FannedOut = false;
};
