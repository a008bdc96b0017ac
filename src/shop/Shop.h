#pragma once
#include "backend/ExternalContentVO.h"
#include "backend/Request.h"
#include "core/Busy.h"
#include "shop/Purchases.h"
#include "shop/AppStore.h"
#include <functional>
#include <map>
#include <set>

// Where real money buys things, for the signed-in player: the platform's store takes it, the backend says what it bought, and only
// then is the store told that all is well. Whatever is lost in between is asked for again, until there is an answer. What was paid is
// credited once: the backend knows each purchase by its transaction.
class Shop final : public AppStore::Listener {
public:
    enum class eShopState { INIT, BILLING_SUPPORT, BILLING_NOT_SUPPORT };
    using Product = std::shared_ptr<ProductVO>;
    using Done = std::function<void(bool bought)>;

    explicit Shop(AppStore& store);
    static Shop* Instance(); // none before the sign-in

    eShopState GetState() const { return m_State; }
    bool BillingReady() const;                                       // else the player is told why
    std::string PriceOf(const Value& product) const;                 // with its currency; empty: it isn't sold
    void Add(const std::shared_ptr<ExternalContentVO>& offer) const; // one more, that the player was given
    void Buy(const Product& product, Done done = {});                // or takes it, when it's free. Done isn't called before this ends

    bool HaveUnfinishedPurchase() const;
    void TellUnfinished() const;                // what it waits for
    void Retry();                               // asks again now; the player waits for it
    std::vector<Purchases::One> Unseen() const; // what he got and hasn't been told yet
    void Seen(const Purchases::One& purchase) { m_Purchases.Remove(purchase); }

    // What was paid on the web he collects himself. It is remembered until there is an answer.
    std::vector<Purchases::One> WebPurchases() const; // that he has begun to collect, perhaps on another day
    void CollectWebPurchase(int pending, double coins);
    bool HasCollected(int pending) const { return m_Collected.contains(pending); } // or has begun to, since the sign-in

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
    std::set<int> m_Collected; // payments on the web
    const double m_Since;      // the sign-in: its data have all that was credited before
    float m_Pause = 0;         // until it asks again by itself
    bool m_WillTry = false;
};
