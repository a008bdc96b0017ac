#pragma once
#include "backend/ExternalContentVO.h"
#include "backend/Request.h"
#include "core/Busy.h"
#include "shop/AppStore.h"
#include "shop/Purchases.h"
#include <functional>
#include <map>
#include <set>

// Sells things for real money to the signed-in player: the platform's store takes the money, the backend credits the purchase, and only
// then the store is told that it is done. Requests are repeated until there is an answer. Each payment is credited once, as the backend
// knows it by its transaction.
class Shop final : public AppStore::Listener {
public:
    enum class eShopState { INIT, BILLING_SUPPORT, BILLING_NOT_SUPPORT };
    using Product = std::shared_ptr<ProductVO>;
    using Done = std::function<void(bool bought)>;

    explicit Shop(AppStore& store);
    static Shop* Instance(); // null before the sign-in

    eShopState GetState() const { return m_State; }
    bool BillingReady() const;                                       // if not, the player is told why
    std::string PriceOf(const Value& product) const;                 // the price with its currency; empty if the store doesn't sell it
    void Add(const std::shared_ptr<ExternalContentVO>& offer) const; // an offer that the player was given as a reward
    // Buys the product, or takes it if it is free. `done` is always called later, after this has returned.
    void Buy(const Product& product, Done done = {});

    bool HaveUnfinishedPurchase() const;
    void TellUnfinished() const;                // tells the player what unfinished purchases wait for
    void Retry();                               // asks the backend again at once, while the player waits
    std::vector<Purchases::One> Unseen() const; // credited purchases that the player hasn't seen yet
    void Seen(const Purchases::One& purchase) { m_Purchases.Remove(purchase); }

    // The player collects himself what he has paid for on the web. The shop remembers it until there is an answer.
    std::vector<Purchases::One> WebPurchases() const; // those that the player has begun to collect, perhaps on another day
    void CollectWebPurchase(int pending, double coins);
    bool HasCollected(int pending) const { return m_Collected.contains(pending); } // since the sign-in, or begins to; false after a failure

private:
    void OnStoreOpen(bool open) override;
    void OnPurchase(const AppStore::Purchase& paid) override;
    void OnPurchaseFailed(const std::string& storeID, AppStore::Failure why) override;

    struct Waiting { // what the player looks at until a purchase is decided
        Done done;
        std::optional<Busy> busy;
    };
    void End(const Purchases::One& purchase, bool bought);

    void SetState(eShopState state);
    void SetPrices();
    bool SetPrice(ProductVO& product) const; // false: the store doesn't sell it
    Purchase Begin(const ProductVO& product) const;
    void TakeGift(const ProductVO& product, Done done);
    void BuyOneOfFew(const Product& product, Done done);
    void AskStore(const Product& product, Done done);
    void Verify(const Purchases::One& purchase, bool watched);
    void OnAnswer(const Purchases::One& purchase, Reply& reply, bool watched);
    void Credit(const Purchases::One& purchase, Reply& reply);
    void TakeGoods(const ProductVO& product, const Value& reply) const;
    void ReplacePiggyBank(const Value& next) const;
    void TellLeft(const std::string& productID, int left) const;
    void TryLater();

    AppStore& m_Store;
    eShopState m_State{};
    Purchases m_Purchases;
    std::map<const Purchase*, Waiting> m_Waiting;
    std::set<const Purchase*> m_Verifying;
    std::set<int> m_Collected; // numbers of payments on the web that the player has collected
    const double m_Since;      // the time of the sign-in, whose data include everything that was credited before
    float m_Pause = 0;         // seconds until it asks again by itself
    bool m_WillTry = false;
};
