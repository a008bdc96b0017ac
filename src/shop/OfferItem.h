#pragma once
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "shop/RewardAvatar.h"
#include "shop/ShopEvents.h"
#include "shop/WebPay.h"
#include <vector>

// A product with its price and the button that buys it: a package of the bank, a promotion, a step of a chain. A template has of its
// parts what it wants to show.
class OfferItem final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(std::shared_ptr<ProductVO> product, int rank = 0); // rank: among those beside it, the cheapest is 0
    void DisableMode();                                          // there is nothing to sell here
    void BuySuperOffer();
    void Start() override;

    Ref<Object> m_ContentObj, m_CompleteObj; // until it is bought, and from then on
    Ref<Object> m_Lock, m_BgReward;          // its picture may be hidden as long as it's locked
    Ref<Text> m_Msg;                         // in place of the rewards that are still a secret
    Ref<RewardAvatar> m_RewardTextGroup;
    Ref<Button> m_BuyButton;
    Ref<Text> m_BuyMsg, m_WasBuyMsg; // the former price lies on a sign of its own
    TextKey m_PriceKey;              // words before the price
    Ref<WebPay> m_WebPay;

    bool m_Chips = false; // the amount is that of the chips
    Ref<Text> m_Amount, m_LoyaltyPoints;
    Ref<Object> m_SaleTab;
    Ref<Text> m_WasCoinsText, m_DiscountPercent;
    Ref<Object> m_Popular, m_Best, m_PuzzlePieceAmount;
    Ref<Text> m_CountDown; // how many are left for everybody
    Ref<Image> m_Icon;
    std::vector<Sprite> m_Icons; // by rank

private:
    void OnStatus(const events::UISuperOfferStatusUpdate& event);
    void OnLeft(const events::UpdateProductCountDownEvent& event);
    void InitBuyButton();
    void InitAmounts();
    void ShowLeft();
    std::shared_ptr<ProductVO> m_Product;
    int m_Rank = 0;
};
