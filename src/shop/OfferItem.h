#pragma once
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "shop/RewardAvatar.h"
#include "shop/ShopEvents.h"
#include "shop/WebPay.h"
#include <vector>

// A product with its price and the button that buys it: a package of the bank, a promotion, a step of a chain. A template
// has only those of its parts that it wants to show.
class OfferItem final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(std::shared_ptr<ProductVO> product, int rank = 0); // rank: its place among the products beside it, from 0 for the cheapest
    void DisableMode();                                          // shows that there is no product for this place
    void BuySuperOffer();
    void Start() override;

    Ref<Object> m_ContentObj, m_CompleteObj; // the first shows until the product is bought, the second from then on
    Ref<Object> m_Lock, m_BgReward;          // the second is the picture, which can be hidden while the product is locked
    Ref<Text> m_Msg;                         // stands in place of rewards that are still secret
    Ref<RewardAvatar> m_RewardTextGroup;
    Ref<Button> m_BuyButton;
    Ref<Text> m_BuyMsg, m_WasBuyMsg; // the former price lies on a sign of its own, which is hidden with it
    TextKey m_PriceKey;              // words before the price
    Ref<WebPay> m_WebPay;

    bool m_Chips = false; // m_Amount shows the chips of the product, not its coins
    Ref<Text> m_Amount, m_LoyaltyPoints;
    Ref<Object> m_SaleTab;
    Ref<Text> m_WasCoinsText, m_DiscountPercent;
    Ref<Object> m_Popular, m_Best, m_PuzzlePieceAmount;
    Ref<Text> m_CountDown; // how many of the product are left for all players together
    Ref<Image> m_Icon;
    std::vector<Sprite> m_Icons; // the icons for each rank

private:
    void OnStatus(const events::UISuperOfferStatusUpdate& event);
    void OnLeft(const events::UpdateProductCountDownEvent& event);
    void ShowWaysToBuy();
    void InitBuyButton();
    void InitAmounts();
    void ShowLeft();
    std::shared_ptr<ProductVO> m_Product;
    int m_Rank = 0;
    bool m_SoldOut = false; // as it was when the ways to buy were shown
};
