#include "app/RegisterFeatures.h"
#include "backend/SocialImpl.h"
#include "bonuses/HourlyBonusController.h"
#include "core/LocalFile.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "engine/Random.h"
#include "engine/TestApp.h"
#include "practice/PracticeServer.h"
#include "shop/LocalAppStore.h"
#include "shop/Shop.h"
#include "shop/ShopEvents.h"
#include "shop/WebPay.h"
#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <gmock/gmock.h>
#include <map>
#include <sys/wait.h>
#include <unistd.h>

// Money. What was paid is credited once, whatever is killed, cut or answered in between: here the game's process is really killed at
// every step, and played on by another one with the same files.
namespace {

namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr const char *Ana = "9001", *Bruno = "9002";

// One run of the game, for a player who is signed in and whose store is open. It has no picture.
struct Evening : Tracked {
    Evening(const std::string& home, const std::string& server, const char* person = Ana)
    {
        fs::create_directories(home);
        App::Settings settings = TestApp::Headless();
        settings.home = home;
        app = std::make_unique<TestApp>(settings);
        RegisterFeatures(app->types);
        SocialImpl::TheServer().url = server;
        SignIn(person);
    }
    void SignIn(const char* person)
    {
        LocalFile<std::string>("account_facebook") = person;
        SocialEngine::Instance().server = std::make_shared<SocialImpl>(eSocialEnvType::FacebookImpl);
        Storage::Instance().Clean();
        SocialImpl::Instance().Login();
        EXPECT_TRUE(
            app->StepUntil([] { return Shop::Instance() && Shop::Instance()->GetState() == Shop::eShopState::BILLING_SUPPORT; }, 60));
    }
    void Buy(const std::string& product, Value script = Table{{"window", false}})
    {
        Service<LocalAppStore>().Script(script);
        auto found = Catalogue::Instance().getProductByItemID(product);
        ASSERT_TRUE(found) << product;
        Shop::Instance()->Buy(found);
    }
    // The player presses OK in every window that tells him what he got.
    std::vector<std::string> Read()
    {
        std::vector<std::string> told;
        for (const auto& purchase : Shop::Instance()->Unseen()) {
            told.push_back(purchase->ProductID());
            Shop::Instance()->Seen(purchase);
        }
        return told;
    }
    bool Settle(float seconds = 600)
    {
        return app->StepUntil(
            [] { return !Shop::Instance()->HaveUnfinishedPurchase() && Service<LocalAppStore>().Unconfirmed().empty(); }, seconds);
    }
    static double Coins() { return Storage::Instance().Coins; }
    static double Chips() { return Storage::Instance().Chips; }

    std::unique_ptr<TestApp> app;
};

// The store as it is, but the program dies beside it.
struct DeadlyStore final : AppStore {
    DeadlyStore(AppStore& store, std::string when) : store(store), when(std::move(when)) {}
    void Die(const char* moment) const
    {
        if (when == moment) raise(SIGKILL);
    }
    void Open(Listener& listener, std::vector<std::string> ids) override { store.Open(listener, std::move(ids)); }
    const Product* Find(std::string_view id) const override { return store.Find(id); }
    std::vector<Purchase> Unconfirmed() const override { return store.Unconfirmed(); }
    void Buy(const std::string& id, const std::string& account) override
    {
        Die("before the store");
        store.Buy(id, account);
    }
    void Confirm(const std::string& transaction) override
    {
        Die("credited, not confirmed");
        store.Confirm(transaction);
        Die("confirmed, not seen");
    }
    AppStore& store;
    std::string when;
};

struct Killer : Tracked {
    explicit Killer(std::string when) : when(std::move(when))
    {
        Events::Instance().AddListener(*this, &Killer::OnVerification);
        Events::Instance().AddListener(*this, &Killer::OnDone);
    }
    void OnVerification(const events::UIPurchaseVerification&)
    {
        if (when == "verification begins") raise(SIGKILL);
    }
    void OnDone(const events::UIPurchaseComplete&)
    {
        if (when == "told") raise(SIGKILL);
    }
    std::string when;
};

std::string Given(const char* name)
{
    const char* value = std::getenv(name);
    return value ? value : "";
}

// What the other process does. It is no test of its own.
TEST(PurchasesProcess, DISABLED_BuysAndDies)
{
    std::string when = Given("SHOP_DIES"), home = Given("SHOP_HOME");
    Evening run(home, Given("SHOP_SERVER"));
    DeadlyStore store(Service<LocalAppStore>(), when);
    SocialImpl::Instance().Make<Shop>(store);
    ASSERT_TRUE(run.app->StepUntil([] { return Shop::Instance()->GetState() == Shop::eShopState::BILLING_SUPPORT; }));
    Killer killer(when);
    Table script{{"window", when == "in the window"}};
    if (when == "paid, not handed over") script.Set("seconds", 1000);
    run.Buy(Given("SHOP_BUYS"), script);
    run.app->Step(1);
    if (when == "in the window") EXPECT_TRUE(run.app->Shows("Store Window"));
    if (when == "no answer") run.app->StepUntil([] { return false; }, 3);
    raise(SIGKILL);
}

struct PurchasesTest : testing::Test {
    ~PurchasesTest() override
    {
        server.reset();
        fs::remove_all(home);
    }
    // Buys in another process, which dies at this moment.
    void BuyAndDie(const std::string& product, const std::string& when)
    {
        char self[4096] = {};
        ASSERT_GT(readlink("/proc/self/exe", self, sizeof self - 1), 0);
        pid_t child = fork();
        if (child == 0) {
            setenv("SHOP_HOME", (home + "/player").c_str(), 1);
            setenv("SHOP_SERVER", server->Url().c_str(), 1);
            setenv("SHOP_BUYS", product.c_str(), 1);
            setenv("SHOP_DIES", when.c_str(), 1);
            if (!freopen((home + "/child.log").c_str(), "w", stdout) || !freopen((home + "/child.err").c_str(), "w", stderr)) _exit(3);
            execl(self, self, "--gtest_filter=PurchasesProcess.DISABLED_BuysAndDies", "--gtest_also_run_disabled_tests",
                static_cast<char*>(nullptr));
            _exit(2);
        }
        int status = 0;
        ASSERT_EQ(waitpid(child, &status, 0), child);
        ASSERT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL) << "it ended by itself: see child.log";
    }
    Value Player(const char* = "") { return server->Script(R"({"experience": 0})")["player"]; }
    Evening Play(const char* person = Ana) { return Evening(home + "/player", server->Url(), person); }

    static std::string FreshFolder() // a run that was killed may have left one of this name
    {
        std::string folder = testing::TempDir() + "purchases-" + std::to_string(getpid());
        fs::remove_all(folder);
        return folder;
    }
    const std::string home = FreshFolder();
    std::unique_ptr<PracticeServer> server = std::make_unique<PracticeServer>(PracticeServer::Settings{.folder = home + "/server"});
};

TEST_F(PurchasesTest, SurviveAKillAtEveryStep)
{
    struct Case {
        const char* when;
        bool paid;
    };
    constexpr Case Cases[] = {{"before the store", false}, {"in the window", false}, {"paid, not handed over", true},
        {"verification begins", true}, {"no answer", true}, {"credited, not confirmed", true}, {"confirmed, not seen", true},
        {"told", true}};
    constexpr const char* Products[] = {"coins 2", "chips 2", "chain 1", "piggy"};
    Play();
    server->Script(R"({"level": 12, "coins": 1000, "chips": 10})");
    for (const char* product : Products)
        for (const Case& one : Cases) {
            SCOPED_TRACE(std::string(product) + ", killed " + one.when);
            server->Script(R"({"coins": 1000, "chips": 10, "piggy": 5000, "login": {"loyalty": {"this_month_purchase_count": 0}}})");
            double promised = 0, promisedChips = 0;
            {
                Evening run = Play();
                auto sold = Catalogue::Instance().getProductByItemID(product);
                ASSERT_TRUE(sold);
                promised = std::string_view(product) == "piggy"
                    ? 5000 + sold->AmountOf(ProductVO::Item::TypeEnum::pig_extra_coin)
                    : sold->ShownCoins();
                promisedChips = sold->ShownChips();
            }
            if (std::string_view(one.when) == "no answer") server->Script(R"({"on": "mobile_user_purchase", "do": "drop"})");
            BuyAndDie(product, one.when);
            if (HasFatalFailure()) return;
            if (std::string_view(one.when) == "paid, not handed over") fs::remove(home + "/player/purchases.db"); // nor any record of it

            Evening run = Play();
            EXPECT_TRUE(run.Settle()) << "something waits for ever";
            EXPECT_EQ(run.Coins(), 1000 + (one.paid ? promised : 0));
            EXPECT_EQ(run.Chips(), 10 + (one.paid ? promisedChips : 0));
            EXPECT_EQ(run.Read(), one.paid ? std::vector<std::string>{product} : std::vector<std::string>());
            run.SignIn(Ana);
            EXPECT_EQ(run.Coins(), 1000 + (one.paid ? promised : 0)) << "the server sees it otherwise";
            EXPECT_EQ(run.Chips(), 10 + (one.paid ? promisedChips : 0));
            EXPECT_THAT(run.Read(), IsEmpty()) << "told twice";
            EXPECT_THAT(Shop::Instance()->Unseen(), IsEmpty());
        }
}

TEST_F(PurchasesTest, WaitForTheirBuyer)
{
    Play();
    server->Script(R"({"level": 12, "coins": 1000})");
    double promised;
    {
        Evening run = Play();
        promised = Catalogue::Instance().getProductByItemID("coins 3")->ShownCoins();
    }
    BuyAndDie("coins 3", "paid, not handed over");
    {
        Evening other = Play(Bruno);
        double before = other.Coins();
        other.app->Step(60);
        EXPECT_EQ(other.Coins(), before);
        EXPECT_EQ(Service<LocalAppStore>().Unconfirmed().size(), 1u);
    }
    Evening run = Play();
    EXPECT_TRUE(run.Settle());
    EXPECT_EQ(run.Coins(), 1000 + promised);
}

// Presents have no receipt of their own: two players of a device may take the same one.
TEST_F(PurchasesTest, KeepThePresentsOfTwoPlayersApart)
{
    auto open = [&](Evening& run, const char* person) { // the step before the present
        run.SignIn(person);
        server->Script(R"({"level": 12})");
        run.SignIn(person);
        run.Buy("chain 1");
        run.app->Step(1);
        EXPECT_TRUE(run.Settle());
        run.Read();
    };
    Evening run = Play(Ana);
    open(run, Ana);
    server->Script(R"({"on": "save_free_purchased", "do": "lose", "times": 4})");
    run.Buy("chain 2");
    run.app->Step(5);
    open(run, Bruno);
    run.Buy("chain 2");
    EXPECT_TRUE(run.Settle());
    EXPECT_THAT(run.Read(), ElementsAre("chain 2"));
    run.SignIn(Ana);
    EXPECT_TRUE(run.Settle());
    EXPECT_THAT(run.Read(), ElementsAre("chain 2"));
}

TEST_F(PurchasesTest, CountWhenNobodyOffersThemAnyMore)
{
    Play();
    server->Script(R"({"level": 12, "coins": 1000})");
    BuyAndDie("bag", "paid, not handed over");
    fs::remove(home + "/player/purchases.db");
    server->Script(R"({"level": 1, "coins": 1000})");
    Evening run = Play();
    EXPECT_FALSE(Catalogue::Instance().getProductByItemID("bag"));
    EXPECT_TRUE(run.Settle());
    EXPECT_GT(run.Coins(), 1000);
    EXPECT_EQ(run.Read().size(), 1u);
}

// What came back may be anything; only an answer that means this purchase ends it.
TEST_F(PurchasesTest, AreAskedForUntilThereIsAnAnswer)
{
    Play();
    server->Script(R"({"level": 12, "coins": 1000})");
    Evening run = Play();
    double expected = 1000;
    for (const char* mishap :
        {R"({"on": "mobile_user_purchase", "do": "spoil", "times": 2})", R"({"on": "mobile_user_purchase", "do": "drop", "times": 2})",
            R"({"on": "mobile_user_purchase", "do": "refuse"})", R"({"on": "mobile_user_purchase", "with": {"status": ""}})",
            R"({"on": "mobile_user_purchase", "with": {"store_id": "another"}})",
            R"({"on": "mobile_user_purchase", "with": {"status": "pending"}})",
            R"({"on": "mobile_user_purchase", "do": "delay", "seconds": 3})"}) {
        SCOPED_TRACE(mishap);
        expected += Catalogue::Instance().getProductByItemID("coins 1")->ShownCoins();
        server->Script(mishap);
        run.Buy("coins 1");
        run.app->Step(0.5f);
        EXPECT_TRUE(run.Settle());
        EXPECT_EQ(run.Coins(), expected);
        EXPECT_EQ(run.Read().size(), 1u);
    }
    run.SignIn(Ana);
    EXPECT_EQ(run.Coins(), expected);
}

TEST_F(PurchasesTest, WaitForTheNextSignInIfTheAccountIsOpenElsewhere)
{
    Play();
    server->Script(R"({"level": 12, "coins": 1000})");
    Evening run = Play();
    std::vector<std::string> errors;
    LogListener listener([&](std::string_view line, LogLevel level) {
        if (level == LogLevel::Error) errors.emplace_back(line);
    });
    const double promised = Catalogue::Instance().getProductByItemID("coins 1")->ShownCoins();
    WriteLoginData("sid", "old");
    run.Buy("coins 1");
    run.app->Step(60);
    EXPECT_EQ(run.Coins(), 1000);
    EXPECT_THAT(errors, IsEmpty());
    run.SignIn(Ana);
    EXPECT_TRUE(run.Settle());
    EXPECT_EQ(run.Coins(), 1000 + promised);
}

TEST_F(PurchasesTest, AddUpWithABonusWhicheverAnswerComesFirst)
{
    Play();
    server->Script(R"({"level": 12, "coins": 1000})");
    Evening run = Play();
    auto kept = [&] { return Player()["score"]["coins"].Number(); };
    for (bool bonusFirst : {false, true}) {
        SCOPED_TRACE(bonusFirst);
        double before = run.Coins(), promised = Catalogue::Instance().getProductByItemID("coins 1")->ShownCoins();
        server->Script(R"({"later": 3600, "do": "delay", "seconds": 0.3, "on": ")" +
            std::string(bonusFirst ? "collect_bonus" : "mobile_user_purchase") + "\"}");
        if (bonusFirst) CallCollectHourly();
        else run.Buy("coins 1");
        ASSERT_TRUE(run.app->StepUntil([&] { return kept() > before; })); // its answer is under way
        if (bonusFirst) run.Buy("coins 1");
        else CallCollectHourly();
        EXPECT_TRUE(run.app->StepUntil([&] { return kept() > before + promised && run.Coins() == kept(); }, 600));
        run.app->Step(60);
        EXPECT_EQ(run.Coins(), kept());
    }
}

TEST_F(PurchasesTest, TellTheirWholeAmountWhenAGameHasToldTheBalanceBefore)
{
    Play();
    server->Script(R"({"level": 12, "coins": 1000})");
    Evening run = Play();
    const double promised = Catalogue::Instance().getProductByItemID("coins 1")->ShownCoins();
    auto kept = [&] { return Player()["score"]["coins"].Number(); };
    server->Script(R"({"on": "mobile_user_purchase", "do": "delay", "seconds": 0.5})");
    run.Buy("coins 1");
    ASSERT_TRUE(run.app->StepUntil([&] { return kept() > 1000; }));
    Storage::Instance().Coins = kept() - 300; // its last win isn't among them
    EXPECT_TRUE(run.Settle());
    ASSERT_EQ(Shop::Instance()->Unseen().size(), 1u);
    EXPECT_EQ(Shop::Instance()->Unseen().front()->coins, promised);
}

TEST_F(PurchasesTest, EndAsTheStoreSays)
{
    Play();
    server->Script(R"({"level": 12, "coins": 1000})");
    Evening run = Play();
    double promised = Catalogue::Instance().getProductByItemID("coins 1")->ShownCoins();
    for (const char* next : {"cancelled", "refused", "duplicate", "unknown"}) {
        SCOPED_TRACE(next);
        run.Buy("coins 1", Table{{"window", false}, {"next", next}});
        EXPECT_TRUE(run.Settle());
        EXPECT_EQ(run.Coins(), 1000);
    }
    run.Buy("coins 1", Table{{"window", false}, {"next", "twice"}});
    EXPECT_TRUE(run.Settle());
    EXPECT_EQ(run.Coins(), 1000 + promised);

    run.Buy("coins 1", Table{{"window", false}, {"next", "deferred"}, {"seconds", 900}});
    run.app->Step(5);
    EXPECT_EQ(run.Coins(), 1000 + promised);
    run.Buy("coins 1");
    run.Buy("coins 2"); // another one isn't in its way
    EXPECT_TRUE(run.app->StepUntil([&] { return run.Coins() > 1000 + promised; }, 600));
    EXPECT_TRUE(run.Settle(2000));
    EXPECT_EQ(run.Coins(), 1000 + 2 * promised + Catalogue::Instance().getProductByItemID("coins 2")->ShownCoins())
        << "it was sold a second time while it waited";
}

// Two players on one device; stores, answers and the program do what they like.
TEST_F(PurchasesTest, AgreeToTheCoinAfterAWildEvening)
{
    // Without loyalty points, so that each is worth the same all evening.
    struct Sold {
        const char *id, *store;
        double coins, chips;
    };
    constexpr Sold Products[] = {{"w1", "coins_1", 100, 0}, {"w2", "coins_2", 250, 0}, {"w3", "coins_3", 700, 0}, {"w4", "chips_1", 0, 3},
        {"w5", "offer_bag", 1500, 8}};
    constexpr const char* Outcomes[] = {"paid", "paid", "paid", "twice", "no receipt", "deferred", "cancelled", "refused", "unknown"};
    constexpr const char* Mishaps[] = {"spoil", "drop", "refuse", "delay"};
    const int count = std::max(80, std::atoi(Given("PURCHASES").c_str()));
    const std::string device = home + "/player", copy = home + "/copy";
    Random random(7);
    std::map<std::string, std::map<std::string, std::string>> paid; // by account: what the store sold in each transaction
    std::string rows;
    for (const Sold& each : Products)
        rows += std::string(rows.empty() ? "" : ", ") + R"({"product_id": ")" + each.id + R"(", "hash": ")" + each.id +
            R"(", "googlePlayID": ")" + each.store + R"(", "items": [{"type": "coins", "after_discount_coins": )" +
            std::to_string(int(each.coins)) + R"(}, {"type": "chips", "after_discount_chips": )" + std::to_string(int(each.chips)) + "}]}";
    for (const char* person : {Ana, Bruno}) {
        Evening run = Play(person);
        server->Script(
            R"({"coins": 0, "chips": 0, "loyalty": 0, "contents": [{"id": "wild", "type": "bank", "products": [)" + rows + "]}]}");
    }
    auto run = std::make_unique<Evening>(device, server->Url(), Ana);
    auto watch = [&] {
        for (const auto& each : Service<LocalAppStore>().Unconfirmed()) paid[each.account][each.transaction] = each.storeID;
        return false;
    };
    for (int i = 0; i < count; ++i) {
        if (random.Chance(0.3))
            server->Script(std::string(R"({"on": "mobile_user_purchase", "seconds": 1, "do": ")") + Mishaps[random.Below(4)] + "\"}");
        run->Buy(Products[random.Below(std::size(Products))].id,
            Table{{"window", false}, {"next", Outcomes[random.Below(std::size(Outcomes))]}, {"seconds", random.Below(4)}});
        run->app->StepUntil(watch, random.Between(0.f, 2.f));
        if (random.Chance(0.5)) run->Read();
        if (random.Chance(0.35)) { // a kill: what lies on the disk at this moment is all there is
            fs::remove_all(copy);
            fs::copy(device, copy, fs::copy_options::recursive);
            run.reset();
            fs::remove_all(device);
            fs::rename(copy, device);
            run = std::make_unique<Evening>(device, server->Url(), random.Chance(0.5) ? Ana : Bruno);
        } else if (random.Chance(0.2)) run->SignIn(random.Chance(0.5) ? Ana : Bruno);
    }
    for (const char* person : {Ana, Bruno}) {
        run->SignIn(person);
        std::string account = Storage::Instance().UserID;
        auto settled = [&] {
            watch();
            return !Shop::Instance()->HaveUnfinishedPurchase() &&
                std::ranges::none_of(Service<LocalAppStore>().Unconfirmed(), [&](const auto& each) { return each.account == account; });
        };
        EXPECT_TRUE(run->app->StepUntil(settled, 3000));
        run->SignIn(person);
        double coins = 0, chips = 0;
        for (const auto& [transaction, storeID] : paid[account]) {
            auto product = std::ranges::find(Products, storeID, [](const Sold& each) { return std::string(each.store); });
            coins += product->coins;
            chips += product->chips;
        }
        EXPECT_GT(paid[account].size(), 5u);
        EXPECT_EQ(run->Coins(), coins) << paid[account].size() << " purchases of " << person;
        EXPECT_EQ(run->Chips(), chips);
    }
    EXPECT_THAT(Service<LocalAppStore>().Unconfirmed(), IsEmpty());
}

TEST_F(PurchasesTest, OnTheWebAreCollectedOnce)
{
    Play();
    server->Script(R"({"level": 12, "coins": 1000})");
    double promised;
    {
        Evening run = Play();
        auto product = Catalogue::Instance().getProductByItemID("coins 2");
        promised = product->ShownCoins();
        std::string page;
        CallZembraGetProductHash(*product, {}).OnReply(run, [&](const Value& reply) { page = reply["pay_url"].Text(); });
        ASSERT_TRUE(run.app->StepUntil([&] { return !page.empty(); }));
        HttpRequest look = run.app->http.Get(page);
        ASSERT_TRUE(run.app->StepUntil([&] { return look.Done(); }));
        EXPECT_NE(look.Reply().body.find("Pay</button>"), std::string::npos);
        EXPECT_EQ(Player()["purchase_pending"].Size(), 0u) << "looking at it pays nothing";
        HttpRequest pay = run.app->http.Post(page, {{"do", "pay"}});
        ASSERT_TRUE(run.app->StepUntil([&] { return pay.Done(); }));
        ASSERT_EQ(Player()["purchase_pending"].Size(), 1u);
        EXPECT_EQ(Player()["purchase_pending"][0]["credit"].Number(), promised);
        server->Script(R"({"on": "secret_purchase.php", "do": "drop", "times": 4})");
        Shop::Instance()->CollectWebPurchase(Player()["purchase_pending"][0]["pending_id"].Int(), promised);
        run.app->Step(2);
    }
    Evening run = Play(); // the answer was lost, and the program ended
    ASSERT_EQ(Shop::Instance()->WebPurchases().size(), 1u) << "it is offered again";
    auto again = Shop::Instance()->WebPurchases().front();
    Shop::Instance()->CollectWebPurchase(again->pending, again->coins);
    EXPECT_TRUE(run.app->StepUntil([] { return Shop::Instance()->WebPurchases().empty(); }, 60));
    EXPECT_EQ(run.Coins(), 1000 + promised);
    run.SignIn(Ana);
    EXPECT_EQ(run.Coins(), 1000 + promised);
}

}
