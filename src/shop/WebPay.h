#pragma once
#include "backend/PurchaseEvents.h"
#include "backend/Request.h"
#include "engine/Button.h"
#include "shop/Product.h"
#include <vector>

// Ways to pay on the web, beside the store's button: an instant payment, and the channels of the player's country, whose buttons have
// their names. The backend registers the payment and names a page; it credits what was paid, and the player collects it.
class WebPay final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(std::shared_ptr<ProductVO> product); // shows what he may use for it, if anything
    void OnClickBuy(std::string payName);          // empty: at once

    Ref<Button> m_Pix;
    std::vector<Ref<Button>> m_BuyBtnList;

    struct ChannelVO {
        std::string m_Country, m_PayName, m_ChannelID;
    };
    static std::vector<ChannelVO> GetCountryList(); // of his country, in the backend's order
    static bool MayPayAtOnce();

private:
    std::shared_ptr<ProductVO> m_ProductVo;
};
const Fields<WebPay::ChannelVO>& FieldsOf(WebPay::ChannelVO*);

Request& CallZembraGetProductHash(const ProductVO& product, const WebPay::ChannelVO& channel); // UIGetZembraPurchaseHashComplete
Request& CallGetProductHash(const std::string& productHash);                                   // UIGetSecretBankPurchaseHashComplete
Request& CallGetSecretPurchase();                  // what the backend has credited: UISecretBankPurchaseComplete
Request& CallCollectSecretBankItem(int pendingID); // UIPurchaseCoinsCollect, UICollectSecretBankItem

// Over everything while the player pays in the browser: it looks for the payment every few seconds, and sooner when he asks.
class WaitSecretPurchaseEffect final : public Component {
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
};

void OpenWebBank(); // the backend's own page
