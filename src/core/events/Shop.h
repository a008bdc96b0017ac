#pragma once
#include "core/Events.h"
#include <functional>
#include <memory>
#include <string>

class ProductVO;
struct StoreProduct;

// Shop and offers. Behind an event or above it: the keys that its table can have.
namespace events {

struct FindProduct : GameEvent {
    using GameEvent::GameEvent;
    FindProduct(std::string productID, std::function<void(const StoreProduct&)> findProductAction)
        : ProductID(std::move(productID)), FindProductAction(std::move(findProductAction)) {}

    std::string ProductID;                      // store id of the product sought
    std::function<void(const StoreProduct&)> FindProductAction;  // receives the product when found
};

struct onShopPurchaseComplete : GameEvent {
    using GameEvent::GameEvent;
    onShopPurchaseComplete(std::shared_ptr<StoreProduct> productVelmObject, std::shared_ptr<ProductVO> productVOObject, std::string orderID)
        : ProductVelmObject(std::move(productVelmObject)), ProductVOObject(std::move(productVOObject)), OrderID(std::move(orderID)) {}

    std::shared_ptr<StoreProduct> ProductVelmObject;  // product bought in the store
    std::shared_ptr<ProductVO> ProductVOObject; // the game's product
    std::string OrderID;                        // store order id
};

struct onShopPurchaseInitiated : GameEvent {
    using GameEvent::GameEvent;
    onShopPurchaseInitiated(std::shared_ptr<StoreProduct> productVelmObject, std::shared_ptr<ProductVO> productVOObject)
        : ProductVelmObject(std::move(productVelmObject)), ProductVOObject(std::move(productVOObject)) {}

    std::shared_ptr<StoreProduct> ProductVelmObject;  // product being bought
    std::shared_ptr<ProductVO> ProductVOObject; // the game's product
};

struct PigBankOnBuyEvent : GameEvent { using GameEvent::GameEvent; };
struct PigBanlReachMaxEvent : GameEvent { using GameEvent::GameEvent; };
struct ProcessPurchaseFailed : GameEvent { using GameEvent::GameEvent; };  // reason

struct SetProductStartPurchaseTime : GameEvent {
    using GameEvent::GameEvent;
    SetProductStartPurchaseTime(std::string id_, double newtime_) : id(std::move(id_)), newtime(newtime_) {}

    std::string id;                             // product id
    double newtime = 0;                         // time at which its purchase started
};

struct ShopStateEvent : GameEvent { using GameEvent::GameEvent; };
struct UnfinishedPurchaseEvent : GameEvent { using GameEvent::GameEvent; };
struct UpdatePigBankUIEvent : GameEvent { using GameEvent::GameEvent; };

struct UpdateProductCountDownEvent : GameEvent {
    using GameEvent::GameEvent;
    UpdateProductCountDownEvent(std::string producID, int countDown) : m_producID(std::move(producID)), m_CountDown(countDown) {}

    std::string m_producID;                     // product id
    int m_CountDown = 0;                        // new count-down value
};

}
