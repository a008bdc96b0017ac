#pragma once
#include "shop/Product.h"
#include <memory>
#include <string>
#include <vector>

// Something that the player buys, from the moment before the store is asked until he has seen what he got. It is on the disk all
// that time, so that nothing that was paid depends on this program staying alive.
struct Purchase {
    // pending: the store has it, the backend waits for the money
    enum class State : std::uint8_t { Asked, Deferred, Paid, Credited, Pending };

    std::string account, storeID, transaction, receipt;
    eProductType type{};
    Value product;                            // as it was when he bought it
    double coins = 0, chips = 0, loyalty = 0; // what he was promised, then what he got
    double pigCoins = 0;                      // that were in the piggy bank
    int pending = 0;                          // the backend's number of what was paid on the web
    State state{};

    bool IsOpen() const { return (state == State::Paid || state == State::Pending) && !pending; } // the backend is to be asked
    bool IsFree() const { return transaction.starts_with(Free); }
    static constexpr const char* Free = "free "; // before the hash: no store takes part
    std::string ProductID() const { return product["product_id"].Text(); }
};
const Fields<Purchase>& FieldsOf(Purchase*);

// The open ones of all players of this device.
class Purchases {
public:
    using One = std::shared_ptr<Purchase>;
    Purchases();

    One Add(Purchase purchase);
    void Remove(const One& purchase);
    void Keep() const; // after each change
    std::vector<One> Of(std::string_view account) const;
    One FindTransaction(std::string_view transaction) const;                // none for an empty one
    One FindOpen(std::string_view account, std::string_view storeID) const; // that isn't credited yet

private:
    std::vector<One> m_All;
};
