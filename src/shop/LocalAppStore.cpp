#include "shop/LocalAppStore.h"
#include "core/SocialEngine.h"
#include "core/Storage.h"
#include "core/Utils.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Files.h"
#include "engine/Graphic.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "engine/Scene.h"
#include "engine/Templates.h"
#include "rules/DataFile.h"
#include "shop/Product.h"
#include "wire/Server.h"
#include <algorithm>

namespace {

constexpr const char* File = "store";  // purchases that aren't confirmed yet
constexpr const char* Anywhere = "US"; // its prices hold for countries without their own
constexpr float OpensAfter = 0.3f;     // seconds

void Later(float seconds, std::function<void()> call) { SocialEngine::Instance().RunLater(std::max(seconds, 0.05f), std::move(call)); }

std::int64_t Cents(double price) { return std::int64_t(price * 100 + 0.5); }

// The price as it is written in that country, such as "R$ 4,90".
std::string ShownPrice(const Value& country, double price)
{
    std::string digits = std::to_string(Cents(price));
    while (digits.size() < 3) digits.insert(0, "0");
    digits.insert(digits.size() - 2, country["point"].Text("."));
    return country["sign"].Text() + digits;
}

}

LocalAppStore::LocalAppStore()
{
    Value kept = ReadJsonFile(TheApp().files.player, File);
    for (std::size_t i = 0; i < kept.Size(); ++i) {
        const Value& one = kept[i];
        m_Purchases.push_back({one["id"].Text(), one["account"].Text(), one["transaction"].Text(), one["receipt"].Text(), one.Has("due")});
        if (one.Has("due")) m_Due[m_Purchases.back().transaction] = one["due"].Number();
    }
}

bool LocalAppStore::Keep() const
{
    List kept;
    for (const Purchase& each : m_Purchases) {
        Table row{{"id", each.storeID}, {"account", each.account}, {"transaction", each.transaction}, {"receipt", each.receipt}};
        if (each.deferred) row.Set("due", m_Due.at(each.transaction));
        kept.push_back(std::move(row));
    }
    return TheApp().files.player.Write(File, WriteJson(std::move(kept)), Folder::Access::Private);
}

void LocalAppStore::Open(Listener& listener, std::vector<std::string> ids)
{
    m_Listener = listener;
    m_Asked.clear(); // a window from before this sign-in has gone
    m_Products.clear();
    Value data = ReadDataFile(TheApp().files, "shop/store.json");
    std::string own = ::Country;
    const Value& country = data["countries"][data["countries"].Has(own) ? own : Anywhere];
    for (const std::string& id : ids) {
        double price = data["products"][id].Number() * country["rate"].Number(1);
        if (price > 0) m_Products[id] = {id, country["currency"].Text(), ShownPrice(country, price), double(Cents(price)) / 100};
    }
    if (m_Script["open"].TextView() == "never") return;
    Later(OpensAfter, [store = Ref<LocalAppStore>(this), to = Ref<Listener>(listener), open = m_Script["open"].Bool(true)] {
        if (!store || !to || store->m_Listener != to) return;
        if (!open) store->m_Products.clear();
        to->OnStoreOpen(open);
        store->PayDeferred();
    });
}

const AppStore::Product* LocalAppStore::Find(std::string_view id) const
{
    auto found = m_Products.find(id);
    return found == m_Products.end() ? nullptr : &found->second;
}

void LocalAppStore::Buy(const std::string& id, const std::string& account)
{
    const Product* product = Find(id);
    if (!product || !m_Asked.empty()) {
        if (m_Listener) m_Listener->OnPurchaseFailed(id, Failure::Unknown);
        return;
    }
    m_Asked = id;
    m_Account = account;
    if (!m_Script["window"].Bool(true))
        return Later(0, [store = Ref<LocalAppStore>(this)] {
            if (store) store->Answer(true);
        });
    Object* window = TemplateRef("shop/store_window").Create(nullptr); // no parent: it lies over everything
    if (auto* shown = window ? window->Get<StoreWindow>() : nullptr) shown->Show(*this, *product);
    else Fail(Failure::Unknown);
}

void LocalAppStore::Answer(bool pays)
{
    if (m_Asked.empty()) return;
    Value script = std::exchange(m_Script, {});
    std::string next = script["next"].Text("paid");
    auto seconds = float(script["seconds"].Number());
    constexpr std::pair<const char*, Failure> Failures[] = {{"cancelled", Failure::Cancelled}, {"refused", Failure::Refused},
        {"duplicate", Failure::DuplicateTransaction}, {"unknown", Failure::Unknown}};
    auto failure = std::ranges::find(Failures, next, [](const auto& each) { return std::string(each.first); });
    if (!pays) Fail(Failure::Cancelled);
    else if (failure != std::end(Failures))
        Later(seconds, [store = Ref<LocalAppStore>(this), why = failure->second] {
            if (store) store->Fail(why);
        });
    else Pay(next, seconds);
}

void LocalAppStore::Fail(Failure why)
{
    std::string id = std::exchange(m_Asked, {});
    if (m_Listener) m_Listener->OnPurchaseFailed(id, why);
}

// A purchase is on the disk before the game hears of it, since it counts as paid from then on.
void LocalAppStore::Pay(const std::string& next, float seconds)
{
    bool deferred = next == "deferred";
    std::string transaction = wire::NewToken(); // unique, even if a test makes the game's random numbers repeat
    Table receipt{{"orderId", transaction}, {"productId", m_Asked}, {"obfuscatedAccountId", m_Account}, {"purchaseToken", transaction}};
    m_Purchases.push_back({m_Asked, m_Account, transaction, WriteJson(std::move(receipt)), deferred});
    if (deferred) m_Due[transaction] = TheApp().clock.Date() + seconds;
    if (!Keep()) {
        m_Purchases.pop_back();
        return Fail(Failure::Unknown);
    }
    m_Asked.clear();
    if (deferred) {
        HandOver(transaction);
        return PayDeferred();
    }
    Later(seconds, [store = Ref<LocalAppStore>(this), transaction, next] {
        if (!store) return;
        auto bought = std::ranges::find(store->m_Purchases, transaction, &Purchase::transaction);
        if (next == "no receipt" && bought != store->m_Purchases.end() && store->m_Listener) {
            Purchase bare = *bought;
            bare.receipt.clear();
            return store->m_Listener->OnPurchase(bare);
        }
        store->HandOver(transaction);
        if (next == "twice") store->HandOver(transaction);
    });
}

void LocalAppStore::PayDeferred()
{
    double now = TheApp().clock.Date();
    for (Purchase& each : m_Purchases) {
        auto due = m_Due.find(each.transaction);
        if (!each.deferred || due == m_Due.end()) continue;
        if (due->second > now) {
            Later(float(due->second - now) + 0.1f, [store = Ref<LocalAppStore>(this)] {
                if (store) store->PayDeferred();
            });
            continue;
        }
        each.deferred = false;
        Keep();
        HandOver(each.transaction);
        return PayDeferred(); // from the start, as the listener may have confirmed this one and changed the list
    }
}

void LocalAppStore::HandOver(const std::string& transaction)
{
    auto bought = std::ranges::find(m_Purchases, transaction, &Purchase::transaction);
    if (bought != m_Purchases.end() && m_Listener) m_Listener->OnPurchase(Purchase(*bought));
}

void LocalAppStore::Confirm(const std::string& transaction)
{
    std::erase_if(m_Purchases, [&](const Purchase& each) { return each.transaction == transaction; });
    m_Due.erase(transaction);
    Keep();
}

// The window

void StoreWindow::Register(ComponentTypes& types)
{
    types.Add<StoreWindow, Control>("StoreWindow")
        .Field("name", &StoreWindow::m_Name)
        .Field("price", &StoreWindow::m_Price)
        .Call("Pay", &StoreWindow::Pay)
        .Call("Cancel", &StoreWindow::Cancel);
}

void StoreWindow::Show(LocalAppStore& store, const AppStore::Product& product)
{
    m_Store = store;
    std::string name = product.id;
    std::ranges::replace(name, '_', ' ');
    m_Name->SetText(Utils::TitleCase(name));
    m_Price->SetText(product.text);
}

void StoreWindow::Answer(bool pays)
{
    Ref<LocalAppStore> store = std::exchange(m_Store, {});
    if (!store) return;
    object().Destroy();
    store->Answer(pays);
}

void StoreWindow::OnDestroy()
{
    if (object().scene().Root().Alive()) Answer(false); // else the game is being closed, and there is nobody to answer
}
