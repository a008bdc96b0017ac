#pragma once
#include "backend/ExternalContentVO.h"
#include "backend/PurchaseEvents.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "engine/Sound.h"
#include "shop/Purchases.h"
#include "shop/RewardAvatar.h"
#include "shop/ShopEvents.h"
#include "ui/BasicPopup.h"
#include "ui/RollingAmount.h"
#include <map>

// Opens the dialogs that the player sees from pressing "buy" until he has his coins. It lives as long as the shop.
class PopupStoreHandler final : public Tracked {
public:
    PopupStoreHandler();
    void ShowPendingPurchase(); // called in the lobby: shows web payments, and purchases that the player hasn't seen yet
    void ForgetCollected();     // web payments that the player collects aren't offered any more

private:
    void OnVerification(const events::UIPurchaseVerification&);
    void OnUnreachable(const events::UIPurchaseError&);
    void OnFail(const events::UIPurchaseFail& event);
    void OnComplete(const events::UIPurchaseComplete&) { TellWhatHeGot(); }
    void OnPaidOnTheWeb(const events::UISecretBankPurchaseComplete& event);
    void OnPixPage(const events::UIGetSecretBankPurchaseHashComplete& event);
    void OnPaymentPage(const events::UIGetZembraPurchaseHashComplete& event);
    void TellWhatHeGot();
    void OfferToCollect();

    std::map<std::string, Ref<BasicPopup>> m_Told; // the window of each purchase, by transaction
    struct WebPayment {
        double coins = 0;
        Ref<BasicPopup> popup;
    };
    std::map<int, WebPayment> m_Offered; // web payments that wait for the player, by their number
};

// Shows that the backend checks a payment, that it can't be reached, or what was paid on the web.
class PurchaseFlowPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    enum class ePurchaseStatus { Verifying, Error, SecretBank };
    void SetPurchaseFlow(ePurchaseStatus status);
    void SetSecrectBankPurchase(int pending, double coins);
    void onRetryClicked();
    void onSupportClicked();
    void onCollectClicked();

    void Start() override;

    Ref<Object> m_Wait, m_Success; // one of them shows
    Ref<Text> m_Content, m_Credit;
    Ref<Object> m_RetryButton, m_SupportButton, m_CloseButton;

private:
    template<class E> void OnOutcome(const E&) { ClosePopup(); }
    ePurchaseStatus m_Status{};
    int m_SecretBankPendingID = 0;
    double m_Coins = 0;
};

// Shows what a purchase has brought, and lets it fly into the balance. Its button can lead back to an offer that has more.
class PurchaseCompletedPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Init(Purchases::One purchase) { m_Purchase = std::move(purchase); }
    void onOkClicked();

    void Start() override;
    void ClosePopup() override;

    Ref<RollingAmount> m_CoinsText, m_ChipsText;
    Ref<RewardAvatar> m_Goods; // everything but coins and chips
    Ref<Text> m_BtnOk;
    Ref<Image> m_Picture;
    // Pictures from cheap to dear; m_Presents are for purchases without coins and chips.
    std::vector<Sprite> m_CoinPiles, m_ChipPiles, m_Presents;
    Clip m_Sound;

private:
    void ShowPile() const;
    Purchases::One m_Purchase;
    std::shared_ptr<ExternalContentVO> m_Offer; // the offer with this product, while it is open and has more to sell
};
