#pragma once
#include "core/Events.h"
#include <memory>
#include <string>

class PromotionVO;

// What the shop tells bars, popups and the statistics.
namespace events {

struct UIPurchaseVerification : GameEvent {}; // the backend looks at what was paid
struct UIPurchaseComplete : GameEvent {};     // the purchase is credited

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
