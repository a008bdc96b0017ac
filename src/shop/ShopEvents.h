#pragma once
#include "core/Events.h"
#include <memory>
#include <string>

class ProductVO;
class PromotionVO;

// What the shop tells bars, popups and the statistics. A list of words behind an event names the keys that its table can have.
namespace events {

struct ProductEvent : TableEvent {
    explicit ProductEvent(std::shared_ptr<ProductVO> product, Value table = Table())
        : TableEvent(std::move(table)), m_Product(std::move(product))
    {}
    std::shared_ptr<ProductVO> m_Product;
};
struct UIProductBuyProcessStarted : ProductEvent { // a button of an offer or the bank was pressed
    using ProductEvent::ProductEvent;
};
struct onShopPurchaseInitiated : ProductEvent { // the store is asked next
    using ProductEvent::ProductEvent;
};
struct UIProductBuyProcessCanceled : ProductEvent {
    using ProductEvent::ProductEvent;
};
struct UIPurchaseVerification : ProductEvent { // the backend looks at what was paid
    using ProductEvent::ProductEvent;
};
// The purchase is credited. Keys: store_id, product_id, balance, balance_before, chips, chips_before.
struct UIPurchaseComplete : ProductEvent {
    using ProductEvent::ProductEvent;
};
struct onShopPurchaseComplete : ProductEvent { // the same, but only for real money; transaction_id
    using ProductEvent::ProductEvent;
};

struct ProcessPurchaseFailed : GameEvent { // the store has refused a purchase
    explicit ProcessPurchaseFailed(std::string reason) : reason(std::move(reason)) {}
    std::string reason;
};
struct UIPurchaseFail : GameEvent { // the backend has refused a purchase
    explicit UIPurchaseFail(std::string msg) : msg(std::move(msg)) {}
    std::string msg; // the backend's reason
};
struct UIPurchaseError : GameEvent {};         // the backend can't be reached; the purchase stays open
struct UnfinishedPurchaseEvent : GameEvent {}; // a purchase will be paid later

struct UpdateProductCountDownEvent : GameEvent {
    UpdateProductCountDownEvent(std::string product, int left) : m_producID(std::move(product)), m_CountDown(left) {}
    std::string m_producID;
    int m_CountDown = -1; // how many are left; -1: there is no limit
};
struct UISuperOfferStatusUpdate : GameEvent { // a step of a chain can be bought now, or was bought
    explicit UISuperOfferStatusUpdate(std::string product) : product_id(std::move(product)) {}
    std::string product_id;
};

struct PromotionEvent : GameEvent {
    explicit PromotionEvent(std::shared_ptr<PromotionVO> promotion) : Promotion(std::move(promotion)) {}
    std::shared_ptr<PromotionVO> Promotion;
};
struct UIPromotionOpen : PromotionEvent {
    using PromotionEvent::PromotionEvent;
};
struct UIPromotionClose : PromotionEvent {
    using PromotionEvent::PromotionEvent;
};
struct UIPromotionClickBuy : PromotionEvent {
    using PromotionEvent::PromotionEvent;
};

struct UIClickDealButton : GameEvent {};
struct UpdatePigBankUIEvent : GameEvent {}; // there is another piggy bank now, or none
}
