#include "shop/Shop.h"
#include "account/Support.h"
#include "backend/DoubleXpVO.h"
#include "backend/SocialImpl.h"
#include "core/FreeGameManager.h"
#include "core/QA.h"
#include "engine/EnumNames.h"
#include "engine/Log.h"
#include "models/Adverts.h"
#include "shop/OfferContents.h"
#include "shop/ShopEvents.h"
#include "shop/ShopWindowEvents.h"
#include "shop/WebPay.h"
#include "ui/PopupManager.h"
#include "ui/PuzzlePieces.h"
#include "ui/TextPopup.h"
#include <algorithm>
#include <stdexcept>

using namespace events;
using State = Purchase::State;
using Item = ProductVO::Item::TypeEnum;

namespace {

std::vector<std::string> ShopIDs()
{
    std::vector<std::string> ids;
    const Value& listed = ReadLoginData("external_contents.shop_ids");
    for (std::size_t i = 0; i < listed.Size(); ++i)
        if (Value id = listed[i]; !id.TextView().empty()) ids.push_back(id.Text());
    return ids;
}

constexpr float FirstPause = 15, LongestPause = 300; // seconds
constexpr int Repeats = 1; // how often a request without an answer is sent again at once; after that the shop tries it later
constexpr const char *Verification = "mobile_user_purchase", *FreeClaim = "save_free_purchased";

template<class E, class... A> void Raise(A&&... told) { Events::Instance().Raise(E(std::forward<A>(told)...)); }
std::string Account() { return Storage::Instance().UserID; }

void GiveWheel(const ProductVO& product)
{
    auto wheel =
        RewardItem::FactoryCreate(Table{{"type", "wheel_purchased"}, {"data", Table{{"wheel_id", product.ID}, {"product", product.Data}}}});
    if (wheel) wheel->Apply();
}

// Leaves a note for the support, which can tell later how a purchase went.
void Note(const Purchase& purchase, const char* status)
{
    Table note{{"status", status}, {"user_id", purchase.account}, {"platform", Storage::PlatformName}, {"store_id", purchase.storeID},
        {"receipt", purchase.receipt}};
    if (purchase.IsKnown()) note.Set("currently_store_id", purchase.product["googlePlayID"]);
    SocialImpl::Instance().Command("user_purchase_mobile_log", std::move(note)).InBackground();
}

void TakeLoyalty(Reply& reply)
{
    if (!reply.data.Has("loyalty_level")) return;
    const Storage& storage = Storage::Instance();
    storage.ThisMonthPurchasedCount = reply.data["this_month_purchase_count"].Int(storage.ThisMonthPurchasedCount);
    if (const Value& end = reply.data["loyalty_level_buff_end_time"]) storage.LoyaltyBuffEndTime = end.Number();
    replies::Loyalty(reply);
}

}

Shop::Shop(AppStore& store) : m_Store(store), m_Since(Storage::Instance().ServerTime)
{
    SetState(eShopState::INIT);
    m_Store.Open(*this, ShopIDs());
}

Shop* Shop::Instance() { return SocialImpl::Instance().Get<Shop>(); }

void Shop::SetState(eShopState state)
{
    m_State = state;
    Raise<ShopStateEvent>();
}

bool Shop::BillingReady() const
{
    if (m_State == eShopState::BILLING_SUPPORT) return true;
    PopupManager::Instance().closeAll();
    ShowMessage(m_State == eShopState::INIT ? "billing_not_init" : "billing_not_support");
    return false;
}

// Prices

bool Shop::SetPrice(ProductVO& product) const
{
    const auto *sold = m_Store.Find(product.StoreID), *was = m_Store.Find(product.WasStoreID);
    if (!sold) return product.IsFree;
    product.Price = float(sold->price);
    product.Currency = sold->currency;
    product.PriceWithCurrencyString = sold->text;
    if (was) {
        product.WasPrice = float(was->price);
        product.WasPriceWithCurrencyString = was->text;
    }
    return true;
}

void Shop::SetPrices()
{
    auto& products = Catalogue::Instance().Products;
    std::erase_if(products, [&](const Product& product) { return !SetPrice(*product); });
    std::erase_if(SocialImpl::Instance().ExternalContents, [&](const auto& content) {
        return content->Type == SocialImpl::Content::po && std::ranges::find(products, content->ProductList.front()) == products.end();
    });
}

void Shop::Add(const std::shared_ptr<ExternalContentVO>& offer) const
{
    for (const Product& product : offer->ProductList) SetPrice(*product);
    SocialImpl::Instance().ExternalContents.push_back(offer);
}

std::string Shop::PriceOf(const Value& product) const
{
    const auto* sold = m_Store.Find(product["googlePlayID"].TextView());
    return sold ? sold->text : "";
}

// Buying

Purchase Shop::Begin(const ProductVO& product) const
{
    Purchase purchase{.account = Account(),
        .storeID = product.StoreID,
        .type = product.Type,
        .product = product.Data,
        .coins = product.ShownCoins(),
        .chips = product.ShownChips(),
        .loyalty = product.GetProductPurchaseLP(SocialImpl::Instance().LoyaltyVO())};
    if (product.Find(Item::pig_coins)) {
        purchase.pigCoins = std::max(0.0, Storage::Instance().PigBankCoins.Get());
        purchase.coins = purchase.pigCoins + product.AmountOf(Item::pig_extra_coin);
    }
    return purchase;
}

void Shop::Buy(const Product& product, Done done)
{
    if (!done) done = [](bool) {};
    auto refuse = [&] { SocialEngine::Instance().RunLater(0.01f, [done] { done(false); }); };
    if (!product) return refuse();
    if (SocialImpl::Instance().GetUserVO().IsUserPurchaseBlocked) {
        PopupManager::Instance().Open({.popup = "popup_purchase_blocked", .force = true});
        return refuse();
    }
    if (product->IsFree) return TakeGift(*product, std::move(done));
    if (!BillingReady()) return refuse();
    if (auto open = m_Purchases.FindOpen(Account(), product->StoreID)) { // a purchase of the same product isn't finished yet
        refuse();
        if (open->state == State::Paid) Retry();
        else ShowMessage("purchase_unfinished");
        return;
    }
    if (!m_Store.Find(product->StoreID)) {
        QA::LogError("BuyProductID: FAIL. The store doesn't sell " + product->StoreID);
        ShowMessage("purchase_error");
        return refuse();
    }
    if (product->CountDown < 0) AskStore(product, std::move(done));
    else BuyOneOfFew(product, std::move(done));
}

void Shop::TakeGift(const ProductVO& product, Done done)
{
    Purchase gift = Begin(product);
    gift.transaction = Purchase::Free + product.Hash;
    gift.storeID.clear();
    gift.state = State::Paid;
    auto open = m_Purchases.FindTransaction(gift.account, gift.transaction);
    if (!open) open = m_Purchases.Add(std::move(gift));
    m_Waiting[open.get()] = {.done = std::move(done)};
    Verify(open, true);
}

// Of a few for everybody there may be none by now. That is found out before the player pays.
void Shop::BuyOneOfFew(const Product& product, Done done)
{
    auto left = std::make_shared<int>(0);
    CallUpdateCountDownOfPo(product->ID, [left](int count) { *left = count; })
        .ShowBusy()
        .TellsItself()
        .OnEnd(*this, [this, product, done, left](Request::Result result) {
        bool told = result == Request::Result::Ok;
        if (told) TellLeft(product->ID, *left);
        if (told && *left != 0) return AskStore(product, done);
        if (result != Request::Result::Failed) ShowMessage("sold_out");
        done(false);
    });
}

void Shop::AskStore(const Product& product, Done done)
{
    auto purchase = m_Purchases.Add(Begin(*product));
    m_Waiting[purchase.get()] = {.done = std::move(done), .busy = std::optional<Busy>(std::in_place)};
    m_Store.Buy(product->StoreID, purchase->account);
}

void Shop::End(const Purchases::One& purchase, bool bought)
{
    auto waiting = m_Waiting.extract(purchase.get());
    if (waiting.empty()) return;
    waiting.mapped().busy.reset();
    if (waiting.mapped().done) waiting.mapped().done(bought);
}

// What the store says

void Shop::OnStoreOpen(bool open)
{
    if (open) SetPrices();
    SetState(open ? eShopState::BILLING_SUPPORT : eShopState::BILLING_NOT_SUPPORT);
    auto paid = m_Store.Unconfirmed();
    for (const auto& purchase : m_Purchases.Of(Account())) {
        bool waits = purchase->state == State::Asked || purchase->state == State::Deferred;
        bool known = std::ranges::any_of(
            paid, [&](const AppStore::Purchase& each) { return each.account == purchase->account && each.storeID == purchase->storeID; });
        if (waits && open && !known) m_Purchases.Remove(purchase); // the program ended before the player had paid
        else if (purchase->IsOpen() && !known) Verify(purchase, false);
    }
    for (const auto& each : paid) OnPurchase(each);
}

void Shop::OnPurchase(const AppStore::Purchase& paid)
{
    if (paid.account != Account()) return QA::Log("A purchase of another player stays with the store until he is back: " + paid.storeID);
    auto purchase = m_Purchases.FindTransaction(paid.account, paid.transaction);
    if (!purchase) purchase = m_Purchases.FindOpen(paid.account, paid.storeID);
    if (purchase && !purchase->transaction.empty() && purchase->transaction != paid.transaction) purchase = nullptr;
    if (!purchase) { // this device has no record of it, and perhaps nobody offers it any more
        auto product = Catalogue::Instance().getProductByStoreID(paid.storeID);
        purchase = m_Purchases.Add(product
                ? Begin(*product)
                : Purchase{.account = paid.account, .storeID = paid.storeID, .product = Table{{"googlePlayID", paid.storeID}}});
    }
    bool watched = m_Waiting.contains(purchase.get());
    purchase->transaction = paid.transaction;
    purchase->receipt = paid.receipt;
    if (paid.deferred) {
        purchase->state = State::Deferred;
        m_Purchases.Keep();
        Raise<UnfinishedPurchaseEvent>();
        if (watched) ShowMessage("purchase_deferred");
        return End(purchase, false);
    }
    if (purchase->state != State::Credited) purchase->state = State::Paid;
    m_Purchases.Keep();
    StoredValue<std::string>("last_purchase_transactionID") = paid.transaction;
    Note(*purchase, "process_purchase");
    Verify(purchase, watched);
}

void Shop::OnPurchaseFailed(const std::string& storeID, AppStore::Failure why)
{
    auto purchase = m_Purchases.FindOpen(Account(), storeID);
    if (!purchase || purchase->state != State::Asked) return;
    m_Purchases.Remove(purchase);
    using enum AppStore::Failure;
    if (why == Cancelled) ShowMessage("purchase_canceled");
    else {
        QA::LogError("user " + purchase->account + ", product store id: " + storeID + ", " + std::string(EnumName(why)));
        if (why == DuplicateTransaction) ShowMessage("duplicate_purchase", [] { OpenSupport("popup_zendesk_purchase"); });
        else ShowMessage("purchase_error");
        Raise<ProcessPurchaseFailed>(std::string(EnumName(why)));
    }
    End(purchase, false);
}

// What the backend says

void Shop::Verify(const Purchases::One& purchase, bool watched)
{
    if (!m_Verifying.insert(purchase.get()).second) return;
    if (watched) Raise<UIPurchaseVerification>();
    // The dialog takes the place of the spinner.
    if (auto waiting = m_Waiting.find(purchase.get()); waiting != m_Waiting.end()) waiting->second.busy.reset();

    const char* action = purchase->IsFree() ? FreeClaim : Verification;
    Table form{{"action", action}, {"hash", purchase->product["hash"]}};
    if (!purchase->IsFree()) {
        form = form.With({{"receipt", purchase->receipt}, {"id", purchase->ProductID()}, {"product_type", EnumName(purchase->type)},
            {"transaction_id", purchase->transaction}});
        if (const auto* sold = m_Store.Find(purchase->storeID))
            form = form.With({{"product_currency", sold->currency}, {"product_price", sold->price}});
    }
    SocialImpl::Instance()
        .callAPI("cmd.php", {{"action", action}}, std::move(form), Repeats, Once{purchase->transaction})
        .InBackground()
        .Always([shop = Ref<Shop>(this), purchase, watched](Reply& reply) {
        if (shop) shop->OnAnswer(purchase, reply, watched);
    }).OnEnd(*this, [this, purchase, watched](Request::Result result) {
        m_Verifying.erase(purchase.get());
        if (result != Request::Result::Failed) return;
        if (watched) Raise<UIPurchaseError>();
        End(purchase, false);
        TryLater();
    });
}

void Shop::TryLater()
{
    if (std::exchange(m_WillTry, true)) return;
    m_Pause = std::clamp(m_Pause * 2, FirstPause, LongestPause);
    SocialEngine::Instance().RunLater(m_Pause, [shop = Ref<Shop>(this)] {
        if (!shop) return;
        shop->m_WillTry = false;
        for (const auto& purchase : shop->m_Purchases.Of(Account()))
            if (purchase->IsOpen()) shop->Verify(purchase, false);
    });
}

void Shop::Retry()
{
    for (const auto& paid : m_Store.Unconfirmed()) // the store may know more than it said
        if (auto purchase = m_Purchases.FindTransaction(paid.account, paid.transaction); purchase && !paid.deferred)
            purchase->receipt = paid.receipt;
    for (const auto& purchase : m_Purchases.Of(Account()))
        if (purchase->IsOpen()) {
            if (!purchase->IsFree()) Note(*purchase, "process_last_purchase");
            Verify(purchase, true);
        }
}

// Only an answer that names this purchase ends it. After any other answer the backend is asked again.
void Shop::OnAnswer(const Purchases::One& purchase, Reply& reply, bool watched)
{
    if (reply.SessionIsOver()) return End(purchase, false); // the next sign-in asks again
    const Value& status = reply.data["status"];
    bool meant = purchase->IsFree() || reply.data["store_id"].Text() == purchase->storeID;
    if (status.Text().empty() || !meant) throw std::runtime_error("this is no answer to the purchase of " + purchase->storeID);
    m_Pause = 0;
    if (reply.data.Has("count_down")) TellLeft(purchase->ProductID(), reply.data["count_down"].Int(-1));
    if (reply.Ok()) return Credit(purchase, reply);
    if (status.TextView() == "pending") {
        purchase->state = State::Pending;
        m_Purchases.Keep();
        Raise<UnfinishedPurchaseEvent>();
        if (watched) ShowMessage("purchase_deferred");
        m_Pause = LongestPause;
        TryLater();
        return End(purchase, false);
    }
    Log("The purchase of " + purchase->storeID + " is refused: " + reply.data["msg"].Text(), LogLevel::Error);
    m_Purchases.Remove(purchase);
    // One whose product this device didn't know stays with the store: another day the product may be known, and the backend accept it.
    if (!purchase->IsFree() && purchase->IsKnown()) m_Store.Confirm(purchase->transaction);
    Raise<UIPurchaseFail>(reply.data["msg"].Text());
    End(purchase, false);
}

void Shop::Credit(const Purchases::One& purchase, Reply& reply)
{
    const Storage& storage = Storage::Instance();
    auto product = ProductVO::Read(purchase->product, purchase->type);
    bool isNew = reply.data["credited"].Number(storage.ServerTime) >= m_Since;
    double coinsBefore = storage.Coins, chipsBefore = storage.Chips;
    // A balance that the reply leaves out stays as it is.
    double coins = reply.data["coins"].Number(coinsBefore), chips = reply.data["chips"].Number(chipsBefore);
    if (isNew) { // a game may have told a balance that has some of it already
        purchase->coins = std::max(purchase->coins, coins - coinsBefore);
        purchase->chips = std::max(purchase->chips, chips - chipsBefore);
        if (product && product->Find(Item::pig_coins)) // the player has saved on while he paid
            purchase->pigCoins = purchase->coins - product->AmountOf(Item::pig_extra_coin);
    }
    storage.Coins = coins;
    storage.Chips = chips;
    if (isNew && product) TakeGoods(*product, reply.data);
    if (reply.data.Has("pig_bank_obj")) ReplacePiggyBank(reply.data["pig_bank_obj"]);

    purchase->state = State::Credited;
    m_Purchases.Keep();
    if (!purchase->IsFree()) m_Store.Confirm(purchase->transaction);

    Raise<UIPurchaseComplete>();
    if (isNew && product && product->Find(Item::wheel)) GiveWheel(*product);
    ShowPuzzlePiece(reply.data);
    TakeLoyalty(reply);
    if (reply.data.Has("ads")) RefreshAdsConfig(reply.data);
    End(purchase, true);
}

// They are in the backend's account already. This only updates what the game shows until the next sign-in.
void Shop::TakeGoods(const ProductVO& product, const Value& reply) const
{
    SocialImpl& session = SocialImpl::Instance();
    if (int spins = int(product.AmountOf(Item::free_spin))) FreeGameManager::Instance().AddFreeSpinCount(spins, true);
    if (int cards = int(product.AmountOf(Item::free_card))) FreeGameManager::Instance().AddFreeCardCount(cards, true);
    if (auto seconds = std::int64_t(product.AmountOf(Item::double_xp))) DoubleXpVO::Add(seconds);
    auto type = ExactEnumValue<SocialImpl::Content>(reply["type"].TextView());
    if (type != SocialImpl::Content::rolling_po && type != SocialImpl::Content::secret_po) return;
    for (const auto& offer : session.ContentsOf<SuperOfferVo>(*type))
        if (offer->OnBuySuccess(product.ID)) return;
}

void Shop::ReplacePiggyBank(const Value& next) const
{
    auto& contents = SocialImpl::Instance().ExternalContents;
    auto old = std::ranges::find(contents, SocialImpl::Content::pig_bank, [](const auto& content) { return content->Type; });
    auto bank = next.IsTable() ? ExternalContentVO::FactoryCreate(SocialImpl::Content::pig_bank) : nullptr;
    if (bank && bank->Init(next)) {
        SetPrice(*bank->GetOpenProduct());
        if (old != contents.end()) *old = std::move(bank);
    } else if (!next.IsTable() && old != contents.end()) contents.erase(old);
    Raise<UpdatePigBankUIEvent>();
}

void Shop::TellLeft(const std::string& productID, int left) const
{
    for (const Product& product : Catalogue::Instance().Products)
        if (product->ID == productID) product->CountDown = left;
    Events::Instance().Raise(UpdateProductCountDownEvent(productID, left));
}

// What the player sees of it

void Shop::TellUnfinished() const
{
    auto own = m_Purchases.Of(Account());
    bool paid = std::ranges::any_of(own, [](const auto& purchase) { return purchase->state == State::Paid && !purchase->pending; });
    if (paid) Raise<UIPurchaseError>();
    else ShowMessage("purchase_deferred");
}

bool Shop::HaveUnfinishedPurchase() const
{
    return std::ranges::any_of(
        m_Purchases.Of(Account()), [](const auto& purchase) { return purchase->state != State::Credited && !purchase->pending; });
}

std::vector<Purchases::One> Shop::Unseen() const
{
    auto own = m_Purchases.Of(Account());
    std::erase_if(own, [](const auto& purchase) { return purchase->state != State::Credited; });
    return own;
}

// Paid on the web

std::vector<Purchases::One> Shop::WebPurchases() const
{
    auto own = m_Purchases.Of(Account());
    std::erase_if(own, [](const auto& purchase) { return !purchase->pending; });
    return own;
}

void Shop::CollectWebPurchase(int pending, double coins)
{
    m_Collected.insert(pending);
    auto own = WebPurchases();
    auto known = std::ranges::find(own, pending, [](const auto& purchase) { return purchase->pending; });
    auto purchase =
        known != own.end() ? *known : m_Purchases.Add({.account = Account(), .coins = coins, .pending = pending, .state = State::Paid});
    // An answer may also come late, after the call has failed.
    CallCollectSecretBankItem(pending)
        .Always([shop = Ref<Shop>(this), purchase, pending](Reply& reply) {
        if (!shop) return;
        shop->m_Purchases.Remove(purchase);
        if (reply.Ok()) shop->m_Collected.insert(pending);
    }).Refused([](Reply& reply) {
        Raise<UIPurchaseFail>(reply.data["msg"].Text());
    }).OnEnd(*this, [this, pending](Request::Result result) {
        if (result != Request::Result::Ok) m_Collected.erase(pending);
    });
}
