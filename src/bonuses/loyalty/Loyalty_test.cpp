#include "backend/TestBackend.h"
#include "bonuses/loyalty/LoyaltyPopup.h"
#include "bonuses/vip/VIPContact.h"
#include "core/Localization.h"
#include "engine/Json.h"
#include <gmock/gmock.h>

using testing::HasSubstr;

TEST(Loyalty, ShowsSharesAndWordsHoweverTheyAreSent)
{
    TestApp app;
    EXPECT_EQ(LoyaltyVO::ShownPrivilege(0.15), "+15%");
    EXPECT_EQ(LoyaltyVO::ShownPrivilege("0.15"), "+15%");
    EXPECT_EQ(LoyaltyVO::ShownPrivilege("yes"), "YES");
    EXPECT_EQ(LoyaltyVO::ShownPrivilege("by pigeon"), "BY PIGEON") << "a word that nobody has translated";
    EXPECT_EQ(LoyaltyVO::ShownPrivilege(Value()), "–");
    for (const Value& none : {Value(0), Value("0"), Value("no"), Value("close"), Value()}) EXPECT_FALSE(LoyaltyVO::Grants(none));
    for (const Value& some : {Value(0.1), Value("yes"), Value("Mail")}) EXPECT_TRUE(LoyaltyVO::Grants(some));
    Localization::Instance().Load("key\tEnglish\tPortuguese\tSpanish\nown_table\tYour own table\t\t\n");
    EXPECT_EQ(LoyaltyVO::PrivilegeName("own_table"), "Your own table") << "only the backend has a text for it";
    EXPECT_EQ(LoyaltyVO::PrivilegeDetails("own_table"), "");
    EXPECT_EQ(LoyaltyVO::PrivilegeName("hourly_bonus"), "Hourly bonus");
    Localization::Instance().Load("key\tEnglish\tPortuguese\tSpanish\nhourly_bonus\tMore each hour\t\t\n");
    EXPECT_EQ(LoyaltyVO::PrivilegeName("hourly_bonus"), "More each hour") << "the backend's text goes first";

    LoyaltyVO beyond(*ReadJson(R"({"loyalty_level": 9, "privileges": [{"hourly_bonus": 0.1}, {"hourly_bonus": "0.5"}]})"));
    EXPECT_EQ(beyond.HourlyBonus(), 0.5);
    EXPECT_EQ(LoyaltyPopup::Progress(1500, 1000, 3000), 0.25);
    EXPECT_EQ(LoyaltyPopup::Progress(1500, 1000, 1000), 1) << "there is nothing between them";
}

TEST(Loyalty, ARewardChangesOnlyWhatItTells)
{
    TestApp app;
    TestBackend backend;
    backend.SignIn();
    auto reward = RewardItem::FactoryCreate(*ReadJson(R"({"type": "loyalty", "data": {"loyalty_level": 2}})"));
    EXPECT_EQ(reward->ShownAmount(), LoyaltyVO::GetLoyaltyName(2));
    reward->Apply();
    EXPECT_EQ(Storage::Instance().LoyaltyLevel, 2);
    EXPECT_EQ(Storage::Instance().LoyaltyPoints, 10);
}

TEST(VIPContact, WritesNamesIntoAddressesSafely)
{
    TestApp app;
    TestBackend backend;
    backend.SignIn(
        R"("guest": {"id": "1001", "name": "Ana & Rui?"}, "mobile_data": {"settings": {"vip_chat_url": "https://chat.example/", "vip_chat_number": "55", "vip_mail": "vip@x.example", "web_url": "https://www.example/"}})");
    EXPECT_THAT(VIPContact::Chat(""), HasSubstr("https://chat.example/55?text="));
    EXPECT_THAT(VIPContact::Chat("66&x"), HasSubstr("/66%26x?text="));
    EXPECT_THAT(VIPContact::Chat(""), testing::Not(HasSubstr(" ")));
    EXPECT_THAT(VIPContact::Mail(), testing::StartsWith("mailto:vip@x.example?subject="));
    EXPECT_THAT(VIPContact::UserPage(), HasSubstr("user_details.htm?lang=US&id=1001"));
}
