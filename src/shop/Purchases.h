#pragma once
#include "shop/Product.h"
#include <memory>
#include <string>
#include <vector>

// Something that the player buys, from the moment before the store is asked until he has seen what he got. It is on the disk all
// that time, so that no payment is lost when the program ends.
struct Purchase {
    // Pending: the store has taken the order, and the backend waits for the money.
    enum class State : std::uint8_t { Asked, Deferred, Paid, Credited, Pending };

    std::string account, storeID, transaction, receipt;
    eProductType type{};
    Value product;                            // the backend's record of it at the time of the purchase
    double coins = 0, chips = 0, loyalty = 0; // first what was promised, then what was credited
    double pigCoins = 0;                      // the coins that were in the piggy bank, if this is one
    int pending = 0;                          // the backend's number of a payment on the web; 0: it was bought in the store
    State state{};

    // The backend must still be asked about it.
    bool IsOpen() const { return (state == State::Paid || state == State::Pending) && !pending; }
    bool IsFree() const { return transaction.starts_with(Free); }
    static constexpr const char* Free = "free ";         // transactions of presents are this and the hash, as no store takes part
    bool IsKnown() const { return product.Has("hash"); } // false: the store told of it, and this device has no record
    std::string ProductID() const { return product["product_id"].Text(); }
};
const Fields<Purchase>& FieldsOf(Purchase*);

// The unfinished purchases of all players of this device.
class Purchases {
public:
    using One = std::shared_ptr<Purchase>;
    Purchases();

    One Add(Purchase purchase);
    void Remove(const One& purchase);
    void Keep() const; // writes them to the disk; call it after each change
    std::vector<One> Of(std::string_view account) const;
    One FindTransaction(std::string_view account, std::string_view transaction) const; // null for an empty transaction
    One FindOpen(std::string_view account, std::string_view storeID) const;            // one that isn't credited yet

private:
    std::vector<One> m_All;
};
