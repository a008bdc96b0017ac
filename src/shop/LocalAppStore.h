#pragma once
#include "engine/Value.h"
#include "shop/AppStore.h"
#include "ui/OverTheGame.h"
#include <map>

class Button;
class Image;
class Text;

// A store to practise with, where no money is taken: data/shop/store.json has its prices by country. It keeps what was bought as a
// real one does. Tests and playthroughs tell what is to happen next:
//
//   Service<LocalAppStore>().Script({{"next", "deferred"}, {"seconds", 60}});
//
// next: paid, cancelled, refused, duplicate, unknown, deferred, no receipt, twice. "seconds" is how long it takes. "window": false buys
// without asking the player. "open": false makes a store that sells nothing from the next sign-in on, "never" one that never answers.
class LocalAppStore final : public AppStore, public Tracked {
public:
    LocalAppStore();
    void Open(Listener& listener, std::vector<std::string> ids) override;
    const Product* Find(std::string_view id) const override;
    std::vector<Purchase> Unconfirmed() const override { return m_Purchases; }
    void Buy(const std::string& id, const std::string& account) override;
    void Confirm(const std::string& transaction) override;

    void Script(const Value& told) { m_Script = told.Copy(); }
    void Answer(bool pays); // the player has pressed a button of the window

private:
    void Pay(const std::string& next, float seconds);
    void PayDeferred();
    void HandOver(const std::string& transaction);
    void Fail(Failure why);
    bool Keep() const;

    Ref<Listener> m_Listener;
    std::map<std::string, Product, std::less<>> m_Products;
    std::vector<Purchase> m_Purchases;
    std::map<std::string, double> m_Due; // the dates when deferred purchases are paid, by transaction
    std::string m_Asked, m_Account;      // the product in the window, and the account that buys it; empty: no window is open
    Value m_Script;
};

// The store's window: what it costs, and whether the player pays. It isn't part of the game, which can't close it.
class StoreWindow final : public OverTheGame {
public:
    static void Register(ComponentTypes& types);
    void Show(LocalAppStore& store, const AppStore::Product& product);
    void Pay() { Answer(true); }
    void Cancel() { Answer(false); }
    void OnDestroy() override; // a window that is taken away counts as cancelled

    Ref<Text> m_Name, m_Price;

private:
    void Answer(bool pays);
    void Leave() override { Cancel(); }
    Ref<LocalAppStore> m_Store; // empty as soon as the player has answered
};
