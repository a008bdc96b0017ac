#pragma once
#include "backend/ExternalContentVO.h"
#include "rules/Wheel.h"
#include <optional>

class Request;

Request& CallWheelSpin(); // spins the free wheel
Request& CallPurchasedWheelSpin();

// A wheel from the backend: one on sale, or one that the player owns.
struct WheelVO final : ExternalContentVO {
    struct Product {
        // EventName: the popup that shows the wheel until the player presses "Buy" there; empty for the usual one.
        std::string ID, Flag, EventName;
        bool PurchasedStatus = false;
        double StartPurchaseTime = 0; // the date from which on it can be bought
        Wheel Values;
        Value Data; // the record as the backend has sent it, which the shop needs
    };
    bool Init(const Value& item) override;
    void OnSpinSuccess(const std::string& productId, double newTime) override;
    static void MarkPurchased(const std::string& productID); // productID: a product of the wheel on sale
    // The first product that can be bought now, or else the first one; null while the wheel isn't on sale.
    const Product* GetOpenWheel() const;

    std::vector<Product> Products;
    bool WasRefused = false; // the backend has refused to turn it
};

inline constexpr const char* GiftFlag = "gift_free_wheel"; // the flag of wheels that were given, not bought

// A wheel that is shown to the player. To open one, make this and call Open.
struct WheelOffer {
    enum class Payer { HourlyBonus, Owned, Sale }; // why the player may spin it: it is free, he owns it, or he buys it first

    static WheelOffer Free();                  // the wheel at the end of a row of hourly bonuses
    static std::optional<WheelOffer> Owned();  // the first wheel that the player owns; the backend spins them in this order
    static std::optional<WheelOffer> OnSale(); // empty while the shop can't sell it

    void Open() const;        // opens it when it is its turn
    static void OpenOwned();  // the player's next wheel opens now, or after a wheel that turns first. One that he would have to buy closes
    static void OpenBought(); // the same for one that he has just paid for: it doesn't wait until his round is over
    Request& Spin() const;

    Payer payer{};
    std::string popup;
    Wheel wheel;
    std::string price;
    double startPurchaseTime = 0;
    Value product;
};
