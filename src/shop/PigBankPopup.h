#pragma once
#include "engine/Animator.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "engine/Sound.h"
#include "shop/PigBank.h"
#include "shop/Purchases.h"
#include "shop/ShopEvents.h"
#include "ui/BasicPopup.h"
#include "ui/Countdown.h"
#include "ui/RollingAmount.h"

// Sells the piggy bank; a beginner's first one is free. When it breaks, its coins fly into the balance, and the next one drops in.
class PopupPigBank final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static bool Open(const std::shared_ptr<ExternalContentVO>& offer); // the one on sale
    static void OpenFree();
    static BasicPopup* ShowBroken(Purchases::One purchase, Act act); // breaks the one that this purchase has paid for
    void BuyPigBank();
    void onInfoButtonClicked();
    void onCollectClicked();
    void onShowExtras(); // the badges swing out of the present, or back into it
    void Hit();          // Hit, Burst and ShowCollectPage are called by the animation
    void Burst();
    void ShowCollectPage();

    void Start() override;
    void ClosePopup() override;

    Ref<Image> m_Coins; // the coins in its belly, which rise as it fills
    Ref<RollingAmount> m_CoinText;
    Ref<Text> m_Price, m_LoyaltyPoints, m_CollectCoins;
    std::vector<Ref<Text>> m_Bonus;
    Ref<Countdown> m_Timer;
    Ref<Object> m_Hammer, m_BuyGroup, m_CollectPage, m_Close;
    Ref<Object> m_Present;                              // holds the badges of the piggy bank on sale
    std::vector<Ref<Object>> m_ActiveExtras;            // the badges: a wheel, and extra coins
    Ref<Object> m_WheelWon, m_BonusWon, m_LoyaltyBadge; // these show beside the amount
    Ref<Button> m_BuyButton;
    Ref<Animator> m_Animator;
    Clip m_HitSound, m_BurstSound;

private:
    void InitPigBank();
    void OnNextBank(const events::UpdatePigBankUIEvent&);
    void ShowExtras(const ProductVO* product, double loyalty);
    void Fan(bool out, float seconds);
    void Break(double coins);
    Routine Empty();
    Purchases::One m_Purchase; // the purchase that has broken it; empty until then
    bool m_Free = false, m_FannedOut = false;
};
