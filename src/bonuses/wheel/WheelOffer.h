#pragma once
#include "backend/ExternalContentVO.h"
#include "rules/Wheel.h"
#include <optional>

class Request;

Request& CallWheelSpin(); // the free one. SocialWheelResponseEvent
Request& CallPurchasedWheelSpin();

// A wheel of the backend: on sale, or the player's own, bought or given.
struct WheelVO final : ExternalContentVO {
    struct Product {
        std::string ID, Flag, EventName; // event name: of a popup of its own, until "Buy" was pressed there
        bool PurchasedStatus = false;
        double StartPurchaseTime = 0; // a date of the server; it can't be had before
        Wheel Values;
        Value Data; // all that the backend says, for the shop
    };
    bool Init(const Value& item) override;
    void OnSpinSuccess(const std::string& productId, double newTime) override;
    static void MarkPurchased(const std::string& productID); // of the wheel on sale
    const Product* GetOpenWheel() const;                     // the first that can be had now, else the first; none outside of its time

    std::vector<Product> Products;
};

inline constexpr const char* GiftFlag = "gift_free_wheel"; // of a product that was given, not bought

// A wheel as it is put before the player. Code that leads to one makes this and opens it.
struct WheelOffer {
    enum class Payer { HourlyBonus, Owned, Sale }; // who spins it: it is free, it belongs to the player, or he buys it first

    static WheelOffer Free();                  // at the end of a row of hourly bonuses
    static std::optional<WheelOffer> Owned();  // the first of the player's own; the backend gives them in that order
    static std::optional<WheelOffer> OnSale(); // none as long as the shop can't sell it

    void Open() const;       // waits for its turn
    static void OpenOwned(); // the next one, unless one is there: each leads to the one after it
    Request& Spin() const;

    Payer payer{};
    std::string popup;
    Wheel wheel;
    std::string price;
    double startPurchaseTime = 0;
    Value product;
};
