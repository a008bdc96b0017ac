#include "account/AgePopup.h"
#include "account/ContactRules.h"
#include "account/LoyaltyControllers.h"
#include "account/LoyaltyEvents.h"
#include "account/PendingRoundPopup.h"
#include "account/RegisterAccount.h"
#include "account/UserContactInfoPopup.h"
#include "backend/TestBackend.h"
#include "core/EffectManager.h"
#include "core/RegisterCore.h"
#include "core/events/Views.h"
#include "engine/Clock.h"
#include "engine/Date.h"
#include "models/ContactInfo.h"
#include "ui/PopupManager.h"
#include "ui/RegisterUI.h"
#include <gmock/gmock.h>

namespace {

struct AccountPopupsTest : testing::Test {
    AccountPopupsTest()
    {
        RegisterCore(app.types);
        RegisterUI(app.types);
        RegisterAccount(app.types);
        app.clock.SetDate(*ReadDate("2026-03-10 12:00"));
    }
    ~AccountPopupsTest() override { EXPECT_EQ(app.Reports(), std::vector<std::string>()); }

    void Settle() // answers are there, popups have moved
    {
        EXPECT_TRUE(app.StepUntil([] { return !EffectManager::Instance().IsEffectActive("effect_wait"); }, 60));
        app.Step(0.5f);
    }
    void Tap(std::string_view name, std::source_location where = std::source_location::current())
    {
        app.Tap(name, where);
        Settle();
    }
    void CloseBox() { Tap("input_error/Content/Buttons/Confirm"); }

    TestApp app;
    TestBackend backend;
};

TEST_F(AccountPopupsTest, AsksForTheAgeUntilThePlayerMayPlay)
{
    backend.SignIn(R"("is_check_age": true, "age_limit": 18, "age_input": null)");
    ASSERT_TRUE(app.Shows("popup_age"));
    app.Press(Key::Escape);
    Settle();
    auto* popup = app.scene.First<AgePopup>();
    ASSERT_TRUE(popup);
    EXPECT_FALSE(popup->m_ConfirmBtn->Interactable());

    auto choose = [&](int years, int month, int day) {
        popup->m_Day->Choose(day - 1);
        popup->m_Year->Choose(years);
        popup->m_Month->Choose(month - 1);
    };
    choose(2, 2, 31); // a leap year
    EXPECT_EQ(popup->m_Day->Options().size(), 29u);
    EXPECT_EQ(popup->m_Day->Chosen(), 28);

    choose(18, 3, 11); // tomorrow is his birthday
    backend.Answer(
        "save_user_age_for_android", R"({"status": "ok", "time": 1700000000, "age_input": 17, "age_input_limit_end_time": null})");
    Tap("Confirm");
    EXPECT_EQ(backend.Next("save_user_age_for_android")["age_input"], "17");
    EXPECT_TRUE(app.Shows("Tip"));

    PopupManager::Instance().closeAll();
    Settle();
    EXPECT_FALSE(app.Shows("popup_age"));
    Events::Instance().Raise(events::UILoadViewEvent("Lobby", ""));
    Settle();
    ASSERT_TRUE(app.Shows("popup_age")) << "whatever closed it";
    popup = app.scene.First<AgePopup>();

    choose(18, 3, 10);
    backend.Answer(
        "save_user_age_for_android", R"({"status": "ok", "time": 1700000000, "age_input": 16, "age_input_limit_end_time": 1700000005})");
    Tap("Confirm");
    EXPECT_EQ(backend.Next("save_user_age_for_android")["age_input"], "18");
    EXPECT_TRUE(app.Shows("Count Down"));
    EXPECT_EQ(app.TextOf("Timer"), "Time left: 00:00:05");
    app.Step(7);
    EXPECT_TRUE(app.Shows("Form"));

    backend.Answer(
        "save_user_age_for_android", R"({"status": "ok", "time": 1700000010, "age_input": 18, "age_input_limit_end_time": null})");
    Tap("Confirm");
    EXPECT_FALSE(app.Shows("popup_age"));
}

TEST_F(AccountPopupsTest, ProvesAnAddressAndPaysForIt)
{
    backend.SignIn(R"("user_info": {"email_verified_coins": 1200, "email_is_collected": 0, "send_sms_flag": true})");
    PopupManager::Instance().Open({.popup = "popup_contact_info"});
    Settle();
    auto* popup = app.scene.First<UserContactInfoPopup>();
    popup->m_Email.input->SetText("Ana@mail.com");
    Tap("Email Tab/Left/Submit");
    ASSERT_TRUE(app.Shows("input_error"));
    CloseBox();

    popup->m_Email.input->SetText("ana@mail.com");
    backend.Answer("save_user_info", R"({"status": "ok"})");
    Tap("Email Tab/Left/Submit");
    ASSERT_TRUE(app.Shows("Verify Page"));
    EXPECT_EQ(app.TextOf("To Verify"), "ana@mail.com");
    popup->m_VerifyCode->SetText("12345");
    Tap("Verify");
    ASSERT_TRUE(app.Shows("input_error"));
    CloseBox();

    popup->m_VerifyCode->SetText("123456");
    backend.Once("save_user_info", R"({"status": "error", "error_code_num": 2, "error_code": "x"})");
    Tap("Verify");
    EXPECT_NE(app.TextOf("Error"), "");
    backend.Once("save_user_info", R"({"status": "ok", "email_is_verified": true, "email_is_collected": 1})");
    Tap("Verify");
    EXPECT_TRUE(app.Shows("Main Page"));
    EXPECT_EQ(app.TextOf("Email Tab/Left/Proven/Value"), "ana@mail.com");
    EXPECT_FALSE(app.Shows("Email Badge"));

    backend.Once("save_user_info", R"({"status": "ok", "email_is_collected": 2, "coins": 6200, "time": 1700000000, "bonus": 1200})");
    Tap("Email Tab/Reward/Collect");
    EXPECT_TRUE(app.Shows("Email Tab/Reward/Collected"));
    EXPECT_EQ(Storage::Instance().Coins, 6200);
    EXPECT_FALSE(EffectManager::Instance().IsEffectActive("effect_wait"));
}

TEST_F(AccountPopupsTest, StopsGuessingCodes)
{
    backend.SignIn(R"("user_info": {"send_sms_flag": true})");
    PopupManager::Instance().Open({.popup = "popup_contact_info"});
    Settle();
    Tap("Tabs/Phone");
    auto* popup = app.scene.First<UserContactInfoPopup>();
    popup->m_Phone.input->SetText("98765-4321");
    Tap("Phone Tab/Left/Submit");
    CloseBox(); // no country code
    popup->m_InternationalCode->SetText("55");
    backend.Answer("save_user_info", R"({"status": "ok"})");
    Tap("Phone Tab/Left/Submit");
    EXPECT_EQ(backend.Next("save_user_info")["value"], "+5598765-4321");
    popup->m_VerifyCode->SetText("123456");
    backend.Once("save_user_info", R"({"status": "error", "error_code_num": 3, "block_timers": 30, "error_code": "x"})");
    Tap("Verify");
    Tap("Verify");
    EXPECT_FALSE(app.Shows("popup_contact_info"));
    CloseBox();
    PopupManager::Instance().Open({.popup = "popup_contact_info"});
    Settle();
    app.clock.SetDate(app.clock.Date() + 31 * 60);
    Tap("Email Tab/Left/Submit");
    CloseBox();
    EXPECT_TRUE(app.Shows("popup_contact_info"));

    // The next player has made no mistakes yet.
    app.clock.SetDate(app.clock.Date() - 31 * 60);
    backend.SignIn(R"("user_info": {"send_sms_flag": true})");
    Tap("Tabs/Phone");
    Tap("Phone Tab/Left/Submit");
    CloseBox(); // no country code
    EXPECT_TRUE(app.Shows("popup_contact_info"));
}

TEST_F(AccountPopupsTest, ALateAnswerProvesWhatItsCodeWasSentTo)
{
    backend.SignIn(R"("user_info": {"send_sms_flag": true})");
    PopupManager::Instance().Open({.popup = "popup_contact_info"});
    Settle();
    auto* popup = app.scene.First<UserContactInfoPopup>();
    popup->m_Email.input->SetText("ana@mail.com");
    popup->m_InternationalCode->SetText("55");
    popup->m_Phone.input->SetText("98765-4321");
    backend.Answer("save_user_info", R"({"status": "ok", "call": 1})");
    Tap("Email Tab/Left/Submit");
    popup->m_VerifyCode->SetText("123456");
    backend.Once("save_user_info", "{half of");
    Tap("Verify");
    Tap("Back");
    Tap("Tabs/Phone");
    backend.Once("save_user_info", R"({"status": "ok"})");
    backend.Once("save_user_info", R"({"status": "ok", "email_is_verified": true, "email_is_collected": 1})");
    Tap("Phone Tab/Left/Submit");
    app.Step(1);
    EXPECT_TRUE(IsEmailVerified);
    EXPECT_EQ(UserEmail.Get(), "ana@mail.com");
    EXPECT_EQ(UserPhone.Get(), "");
    EXPECT_TRUE(app.Shows("Verify Page"));
}

TEST_F(AccountPopupsTest, HandsOutARoundsWin)
{
    backend.SignIn(R"("claim_bonuses": [{"id": "7", "user_id": "1", "coins": 120, "is_credit": "Y", "game_id": 39, "type": 0}])");
    PopupManager::Instance().Open<PendingRoundPopup>({.popup = "popup_pending_round"})->InitPendingRoundPopup(39, 12500, "7");
    Settle();
    EXPECT_EQ(app.TextOf("Amount"), "12,500");
    Tap("Collect");
    EXPECT_EQ(backend.Next("collect_pending_bonus").Json()["bonus_id"], "7");
    EXPECT_FALSE(app.Shows("popup_pending_round"));
}

TEST_F(AccountPopupsTest, APrizeThatIsCollectedElsewhereIsNoLongerOffered)
{
    backend.SignIn(R"("claim_bonuses": [{"id": "7", "user_id": "1", "coins": 120, "is_credit": "N", "game_id": 39, "type": 1}])");
    PopupManager::Instance().Open({.popup = "popup_contact_info"});
    PendingRoundPopup::OfferAll();
    ASSERT_TRUE(PopupManager::Instance().HasPopup("popup_tournament_prize"));
    PendingRoundPopup::Collect("7");
    app.Step();
    EXPECT_FALSE(PopupManager::Instance().HasPopup("popup_tournament_prize"));
}

TEST_F(AccountPopupsTest, ALoyaltyLevelForAWhileEndsOnce)
{
    struct Heard : Tracked {
        Heard() { Events::Instance().AddListener(*this, &Heard::OnDown); }
        void OnDown(const events::SocialUserLoyaltyLevelDownEvent&) { ++times; }
        int times = 0;
    } heard;
    backend.SignIn();
    const Storage& storage = Storage::Instance();
    app.scene.Root().AddChild("Watch").Add<GameLoyaltyController>();
    for (int level : {2, 0}) {
        storage.LoyaltyLevel = level;
        storage.LoyaltyBuffEndTime = storage.ServerTime + 1;
        app.Step(0.5f);
        EXPECT_EQ(storage.LoyaltyLevel, level);
        app.Step(2);
        EXPECT_EQ(storage.LoyaltyLevel, std::max(0, level - 1));
    }
    EXPECT_EQ(heard.times, 2);
}

TEST(ContactRules, TellWhatCanBeReached)
{
    for (const char* good : {"a@bc.de", "a.b+c@x1.co.uk", "\"a b@\\\"c\"@mail.com", "{x}@a_b-c.com", "a@b.c.de"})
        EXPECT_TRUE(IsEmailAddress(good)) << good;
    for (const char* bad : {"", "@mail.com", "A@mail.com", ".a@mail.com", "a.@mail.com", "a..b@mail.com", "a b@mail.com", "a@mail",
             "a@mail.c", "a@mail.c1", "a@-mail.com", "a@mail.com.", "a@b.de", "\"a\"b\"@mail.com", "a@mail.com "})
        EXPECT_FALSE(IsEmailAddress(bad)) << bad;
    EXPECT_FALSE(IsEmailAddress(std::string(300, 'a') + "@mail.com"));
    for (const char* good : {"+55 98765-4321", "12345678", " + 1 2 3 4 5 6 7 8 "}) EXPECT_TRUE(IsPhoneNumber(good)) << good;
    for (const char* bad : {"+5598765", "-12345678", "12345678a", "123456789012345678901", "+"}) EXPECT_FALSE(IsPhoneNumber(bad)) << bad;
    EXPECT_TRUE(IsContactCode("012345"));
    EXPECT_FALSE(IsContactCode("12345x"));
}

}
