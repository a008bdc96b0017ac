#pragma once
#include "backend/PurchaseEvents.h"
#include "backend/Request.h"
#include "engine/Button.h"
#include "shop/Product.h"
#include "ui/OverTheGame.h"
#include <vector>

// Buttons to pay on the web, beside that of the store: one for an instant payment, and one for each payment channel of the player's
// country, with the channel's name. The backend registers the payment and names a page to pay on. The player collects what was paid.
class WebPay final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(std::shared_ptr<ProductVO> product); // shows the buttons that the player can use for this product
    void OnClickBuy(std::string payName);          // payName: a channel; empty for the instant payment

    Ref<Button> m_Pix;
    std::vector<Ref<Button>> m_BuyBtnList;

    struct ChannelVO {
        std::string m_Country, m_PayName, m_ChannelID;
    };
    static std::vector<ChannelVO> GetCountryList(); // those of the player's country, in the backend's order
    static bool MayPayAtOnce();

private:
    std::shared_ptr<ProductVO> m_ProductVo;
};
const Fields<WebPay::ChannelVO>& FieldsOf(WebPay::ChannelVO*);

Request& CallZembraGetProductHash(const ProductVO& product, const WebPay::ChannelVO& channel); // UIGetZembraPurchaseHashComplete
Request& CallGetProductHash(const std::string& productHash);                                   // UIGetSecretBankPurchaseHashComplete
std::vector<events::UISecretBankPurchaseComplete::Payment> ReadPayments(const Value& list);    // "purchase_pending" of the backend

Request& CallGetSecretPurchase();                  // asks for payments that arrived: UISecretBankPurchaseComplete
void LookForLatePayments();                        // the same, for a player who may have paid while nothing waited for it
Request& CallCollectSecretBankItem(int pendingID); // UIPurchaseCoinsCollect

// Covers the screen while the player pays in the browser. It looks for the payment every few seconds, and when he presses a button.
class WaitSecretPurchaseEffect final : public OverTheGame {
public:
    static void Register(ComponentTypes& types);
    void Refresh();
    void Close();
    void Start() override;
    void OnDestroy() override;

    int m_AutoCheckMaxCount = 24;
    Ref<Button> m_RefreshBtn;

private:
    Routine Poll();
    void OnPaid(const events::UISecretBankPurchaseComplete& event);
    void Leave() override { Close(); }
};

void OpenWebBank(); // opens the bank on the backend's web page
