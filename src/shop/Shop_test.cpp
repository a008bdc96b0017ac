#include "backend/TestBackend.h"
#include "core/RegisterCore.h"
#include "engine/Json.h"
#include "shop/BuyBar.h"
#include "shop/OfferContents.h"
#include "ui/Offers.h"
#include "ui/RegisterUI.h"
#include <gmock/gmock.h>
#include <regex>

namespace {

using testing::ElementsAre;
using Type = ExternalContentVO::TypeEnum;

class ShopTest : public testing::Test {
protected:
    ShopTest() { RegisterOfferContents(); }
    Value Read(std::string_view json) { return ReadJson(json).value(); }
    template<class T> std::shared_ptr<T> Make(Type type, std::string_view json)
    {
        auto made = std::dynamic_pointer_cast<T>(ExternalContentVO::FactoryCreate(type));
        return made && made->Init(Read(json)) ? made : nullptr;
    }
    std::vector<int> States(const SuperOfferVo& offer)
    {
        std::vector<int> states;
        for (const auto& product : offer.ProductList) states.push_back(product->GetIsPurchased() ? 2 : product->GetIsLock() ? 0 : 1);
        return states;
    }

    TestApp app;
};

TEST_F(ShopTest, ReadsWhatAProductBrings)
{
    auto read = [&](const char* items) {
        return ProductVO::Read(Read(std::string(R"({"product_id": "7", "items": [)") + items + "]}"), eProductType::BankCoins);
    };
    auto coins = read(
        R"({"type": "coins", "base_coins": 100, "coins_discount": 20, "after_discount_coins": 120}, {"type": "a car"}, {"type": "chips", "after_discount_chips": 5})");
    ASSERT_TRUE(coins);
    EXPECT_EQ(coins->Items.size(), 2u) << "what nobody knows is left out";
    EXPECT_EQ(coins->Amount(), 120);
    EXPECT_EQ(coins->ChipsAmount(), 5);
    EXPECT_EQ(coins->Find(ProductVO::Item::TypeEnum::coins)->WasAmount, 100);
    EXPECT_TRUE(read(R"({"type": "pig_coins"})")->Items.empty()) << "a piggy bank says what is in it";
    EXPECT_FALSE(ProductVO::Read(Value(3), eProductType::BankCoins));
    EXPECT_FALSE(ProductVO::CreateProduct(Read(R"({"product_id": "7", "hash": "x", "items": []})"), eProductType::BankCoins, "bank", true))
        << "the store doesn't know it";
}

TEST_F(ShopTest, TheBankMarksTheRichestPackageAndTheThird)
{
    for (auto [type, kind] : {std::pair(Type::bank, "coins"), std::pair(Type::chipbank, "chips")}) {
        std::string products;
        for (int amount : {20, 500, 90, 1})
            products += std::string(products.empty() ? "" : ",") + R"({"googlePlayID": "p", "hash": "h", "product_id": ")" +
                std::to_string(amount) + R"(", "items": [{"type": ")" + kind + R"(", "after_discount_)" + kind + R"(": )" +
                std::to_string(amount) + "}]}";
        auto bank = Make<BankVO>(type, R"({"id": "1", "products": [)" + products + "]}");
        ASSERT_TRUE(bank);
        std::vector<std::string> order;
        for (const auto& product : bank->ProductList)
            order.push_back(product->ID + (product->IsBest ? " best" : "") + (product->IsPopular ? " popular" : ""));
        EXPECT_THAT(order, ElementsAre("500 best", "90", "20 popular", "1"));
    }
}

constexpr const char* Chain =
    R"({"id": "c", "name": "c", "ro_limit_purchase_count": 1, "art": [{"lang": "all", "file": {"file_id_android": "http://x/chain"}}], "products": [
    {"product_id": "1", "googlePlayID": "1", "hash": "1", "items": []},
    {"product_id": "2", "googlePlayID": "2", "hash": "2", "is_free": true, "is_locked": true, "is_reward_locked": true, "items": []},
    {"product_id": "3", "googlePlayID": "3", "hash": "3", "is_locked": true, "is_price_locked": true, "items": []}]})";

TEST_F(ShopTest, AStepOfAChainOpensTheNext)
{
    auto chain = Make<SuperOfferVo>(Type::rolling_po, Chain);
    ASSERT_TRUE(chain);
    EXPECT_THAT(States(*chain), ElementsAre(1, 0, 0));
    EXPECT_TRUE(chain->ProductList[1]->LockRewardMsg);
    EXPECT_FALSE(chain->OnBuySuccess("9"));
    EXPECT_TRUE(chain->OnBuySuccess("1"));
    EXPECT_THAT(States(*chain), ElementsAre(2, 1, 0));
    EXPECT_FALSE(chain->ProductList[1]->LockRewardMsg) << "what is open isn't hidden";
    chain->OnBuySuccess("2");
    chain->OnBuySuccess("3");
    EXPECT_TRUE(chain->GetIsOpen()) << "it may be had twice";
    EXPECT_THAT(States(*chain), ElementsAre(1, 0, 0));
    for (const char* step : {"1", "2", "3"}) chain->OnBuySuccess(step);
    EXPECT_FALSE(chain->GetIsOpen());
    EXPECT_FALSE(Make<SuperOfferVo>(Type::rolling_po, std::regex_replace(Chain, std::regex("count\": 1"), "count\": 0"))->GetIsOpen());
}

TEST_F(ShopTest, AChainGoesOnOnAnotherDay)
{
    auto part = Make<SuperOfferVo>(Type::secret_po, std::regex_replace(Chain, std::regex(R"("is_free": true)"), R"("is_purchased": true)"));
    ASSERT_TRUE(part);
    EXPECT_THAT(States(*part), ElementsAre(1, 2, 1));
    EXPECT_FALSE(part->ProductList[2]->BuyBtnLock);

    auto whole = Make<SuperOfferVo>(
        Type::rolling_po, std::regex_replace(Chain, std::regex(R"("items": \[\])"), R"("is_purchased": true, "items": [])"));
    EXPECT_THAT(States(*whole), ElementsAre(2, 2, 2));
    EXPECT_TRUE(whole->GetIsOpen());
    EXPECT_THAT(States(*whole), ElementsAre(1, 0, 0)) << "it begins anew, step after step";
}

TEST_F(ShopTest, AChoiceOfThreeStaysOpen)
{
    auto three = Make<SuperOfferVo>(Type::three_po, Chain);
    ASSERT_TRUE(three);
    EXPECT_TRUE(three->OnBuySuccess("1"));
    EXPECT_EQ(States(*three)[0], 1);
    EXPECT_TRUE(three->GetIsOpen());
}

// A bonus game hides the bar, and nothing is lost with it.
TEST_F(ShopTest, AFullPiggyBankIsOfferedAfterTheGameThatHidTheBar)
{
    TestBackend backend;
    RegisterCore(app.types);
    RegisterUI(app.types);
    app.types.Register<BuyBar>();
    backend.SignIn();
    auto bank = std::make_shared<PigBankVO>();
    bank->Type = Type::pig_bank;
    bank->MaxValue = 100;
    bank->Triggers.Read(Read(R"({"max_piggy_reached": 1})"));
    bank->ProductList.push_back(std::make_shared<ProductVO>());
    bank->ProductList.front()->PriceWithCurrencyString = "$1";
    SocialImpl::Instance().ExternalContents.push_back(bank);
    int offered = 0;
    Offers::Instance().Set(Type::pig_bank, [&](const Offers::Record&) { return ++offered; });
    Object& bar = app.Show<BuyBar>("shop/buy_bar")->object();
    app.Step(2);
    bar.SetActive(false);
    Storage::Instance().PigBankCoins = 100;
    app.Step(2);
    EXPECT_EQ(offered, 0);
    bar.SetActive(true);
    app.Step(2);
    EXPECT_EQ(offered, 1);

    Storage::Instance().PigBankCoins = 0; // he buys it, and plays on until it is full again
    app.Step(2);
    Storage::Instance().PigBankCoins = 100;
    app.Step(2);
    EXPECT_EQ(offered, 2);
}

}
