#pragma once
#include "core/Events.h"
#include <memory>
#include <string>

class ProductVO;
class PromotionVO;

// What the shop tells: bars and popups show it, others count it. Behind an event: the keys that its table can have.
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
// credited: store_id, product_id, balance, balance_before, chips, chips_before
struct UIPurchaseComplete : ProductEvent {
    using ProductEvent::ProductEvent;
};
struct onShopPurchaseComplete : ProductEvent { // the same, when it was paid for: transaction_id
    using ProductEvent::ProductEvent;
};

struct ProcessPurchaseFailed : GameEvent { // by the store
    explicit ProcessPurchaseFailed(std::string reason) : reason(std::move(reason)) {}
    std::string reason;
};
struct UIPurchaseFail : GameEvent { // by the backend
    explicit UIPurchaseFail(std::string msg) : msg(std::move(msg)) {}
    std::string msg; // why, in its words
};
struct UIPurchaseError : GameEvent {};         // the backend can't be reached; the purchase stays open
struct UnfinishedPurchaseEvent : GameEvent {}; // it will be paid later

struct UpdateProductCountDownEvent : GameEvent {
    UpdateProductCountDownEvent(std::string product, int left) : m_producID(std::move(product)), m_CountDown(left) {}
    std::string m_producID;
    int m_CountDown = -1; // how many are left; -1: as many as anybody wants
};
struct UISuperOfferStatusUpdate : TableEvent { // a step of a chain: product_id, status
    using TableEvent::TableEvent;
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
struct UpdatePigBankUIEvent : GameEvent {}; // there is another piggy bank, or none
}
