#pragma once
#include "engine/Ref.h"
#include <string>
#include <string_view>
#include <vector>

// The store of the device's platform: it knows prices, shows the window in which the player pays, and takes the money. It keeps each
// purchase until the game confirms it, even if the program is killed, and names it again after each start.
class AppStore {
public:
    struct Product {
        std::string id, currency, text; // text: the price as the player reads it
        double price = 0;
    };
    struct Purchase {
        std::string storeID, account;     // of the player who bought it, as the game named him
        std::string transaction, receipt; // the receipt proves it to the backend
        bool deferred = false;            // ordered, but not paid yet: the money comes later, or never
    };
    enum class Failure { Cancelled, Refused, DuplicateTransaction, Unknown };

    class Listener : public Tracked {
    public:
        virtual void OnStoreOpen(bool open) = 0;               // false: nothing can be bought on this device
        virtual void OnPurchase(const Purchase& purchase) = 0; // paid or deferred
        virtual void OnPurchaseFailed(const std::string& storeID, Failure why) = 0;
    };

    virtual ~AppStore() = default;
    virtual void Open(Listener& listener, std::vector<std::string> ids) = 0; // to sell these products. The listener hears later
    virtual const Product* Find(std::string_view id) const = 0;              // null: it isn't sold
    virtual std::vector<Purchase> Unconfirmed() const = 0;
    virtual void Buy(const std::string& id, const std::string& account) = 0;
    virtual void Confirm(const std::string& transaction) = 0;
};
