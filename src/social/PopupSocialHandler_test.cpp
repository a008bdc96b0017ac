#include "social/PopupSocialHandler.h"
#include "account/RegisterAccount.h"
#include "backend/CallEvents.h"
#include "backend/DeepLinkManager.h"
#include "backend/FriendEvents.h"
#include "backend/LevelEvents.h"
#include "backend/SignInEvents.h"
#include "backend/TestBackend.h"
#include "bonuses/RegisterBonuses.h"
#include "bonuses/ScratchCard.h"
#include "core/EffectManager.h"
#include "core/RegisterCore.h"
#include "core/events/Line.h"
#include "core/events/LowBalance.h"
#include "core/events/Views.h"
#include "engine/Json.h"
#include "engine/Links.h"
#include "gameserver/LineEvents.h"
#include "models/Adverts.h"
#include "models/RegisterModels.h"
#include "models/TutorialManager.h"
#include "social/RegisterSocial.h"
#include "social/SmallPopups.h"
#include "ui/Offers.h"
#include "ui/PopupEvents.h"
#include "ui/PopupManager.h"
#include "ui/RegisterUI.h"
#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct HandlerTest : testing::Test, Tracked {
    HandlerTest()
    {
        RegisterCore(app.types);
        RegisterModels();
        RegisterUI(app.types);
        RegisterAccount(app.types);
        RegisterBonuses(app.types);
        RegisterSocial(app.types);
        popups = app.Show<PopupManager>("popups/layer");
        app.scene.Root().Add<PopupSocialHandler>();
        SocialEngine::Instance().views = {{"Lobby", TemplateRef("ui/panel"), {}}, {"R90", TemplateRef("ui/panel"), {}}};
        app.Step();
        Events::Instance().AddListener(*this, &HandlerTest::OnOpen);
    }
    void OnOpen(const events::UIPopupOpenEvent& event) { opened.push_back(event.name); }
    void Enter(const char* view, const char* from) { Events::Instance().Raise(events::UILoadViewEvent(view, from)); }
    std::vector<std::string> CloseOneByOne() // what showed, in its order
    {
        opened.clear();
        for (int i = 0; i < 20 && popups->HasPopup(); ++i) {
            app.Step(0.7f);
            Events::Instance().Raise(events::UIClickBackButtonEvent(events::UIClickBackButtonEvent::BackAction::ClosePopup));
            app.Step();
        }
        return opened;
    }

    static void BeginTutorial(const std::string& step)
    {
        auto& tutorial = TutorialManager::Instance();
        tutorial.Register<TutorialStep>(step);
        tutorial.Init(*ReadJson(R"({"is_novice": 1, "user_experience": {"setting": [{"step_id": 1, "step_desc": ")" + step +
            R"(", "trigger_level": 1, "trigger_scenes": "lobby"}]}})"));
    }

    TestApp app;
    TestBackend backend;
    PopupManager* popups = nullptr;
    std::vector<std::string> opened;
};

TEST_F(HandlerTest, GreetsThePlayerInOrder)
{
    backend.SignIn(R"("is_first_login_chips": true, "init_chips": 50, "is_open_rate": true, "days_in_a_row": 2, "daily_bonus": [1, 2, 3])");
    WriteLoginData("mobile_data.enable_rate_us", true);
    Enter("Lobby", "Login");
    EXPECT_THAT(CloseOneByOne(), ElementsAre("popup_welcome_chip", "popup_rate_up", "popup_link_facebook"));
    int adverts = 0;
    Adverts::Instance().ShowInterstitial = [&](AdsConfigVO::EAdsTrigger trigger, int) {
        return adverts += trigger == AdsConfigVO::EAdsTrigger::exit_game;
    };
    Enter("R90", "Lobby");
    Enter("Lobby", "R90");
    EXPECT_EQ(adverts, 1);
    EXPECT_THAT(CloseOneByOne(), ElementsAre("popup_welcome_chip")) << "not collected yet; the others were asked";

    BeginTutorial("new_user_gift");
    Enter("Lobby", "R90");
    EXPECT_THAT(CloseOneByOne(), IsEmpty());
    WriteLoginData("is_duplicate", true);
    Enter("Lobby", "Login");
    EXPECT_TRUE(popups->HasPopup("popup_duplicate"));
}

TEST_F(HandlerTest, EachPresentComesOnce)
{
    backend.SignIn(
        R"("is_link": true, "external_contents": {"list": [{"type": "bonus", "bonus_id": "of the link", "reward_items": [{"type": "chips", "data": 5}]},
        {"type": "bonus", "bonus_id": "another", "reward_items": [{"type": "coins", "data": 1000}]}, {"type": "bonus", "bonus_id": "empty", "reward_items": []}]})");
    DeepLinkManager::Instance().Bonus_id = "of the link";
    Enter("Lobby", "Login");
    std::vector<std::string> amounts;
    for (auto* card : popups->object().GetAllBelow<ScratchCard>(Inactive::Include)) amounts.push_back(card->m_Amount->GetText());
    EXPECT_THAT(amounts, ElementsAre("5", "1,000"));

    popups->closeAll();
    DeepLinkManager::Instance().Bonus_id = "old";
    WriteLoginData("bonuses_status." + DeepLinkManager::Instance().Bonus_id, "expired");
    Enter("Lobby", "R90");
    EXPECT_TRUE(popups->HasPopup("expired-PopupSocialHandler"));
    EXPECT_EQ(DeepLinkManager::Instance().Bonus_id, "");
}

TEST_F(HandlerTest, LevelsAndGiftsAreCelebrated)
{
    backend.SignIn();
    WriteLoginData("loyalty",
        *ReadJson(
            R"({"loyalty_level": 2, "privileges": [{}, {"level": 1, "hourly_bonus": 0.1, "is_mission_refresh": "no"}, {"level": 2, "hourly_bonus": 0.15, "is_mission_refresh": "no"}]})"));
    Events::Instance().Raise(events::SocialUserLoyaltyLevelUpEvent(1, 2));
    app.Step(1);
    EXPECT_EQ(app.TextOf("Privilege/Value"), "+10%");
    app.Step(3);
    EXPECT_EQ(app.TextOf("Privilege/Value"), "+15%");
    for (int i = 0; i < 2; ++i) Events::Instance().Raise(events::SocialCheckUserGiftsEvent(500, 2));
    EXPECT_EQ(popups->object().GetAllBelow<ReceiveGiftsPopup>(Inactive::Include).size(), 1u);
}

TEST_F(HandlerTest, ALostLineReplacesEverything)
{
    backend.SignIn();
    popups->Open({.popup = "popup_rate_up"});
    Events::Instance().Raise(events::ServerDelayEvent());
    Events::Instance().Raise(events::SocialDelayEvent());
    EXPECT_TRUE(EffectManager::Instance().IsEffectActive("effect_loader"));
    Events::Instance().Raise(events::ServerConnectionLostEvent(true));
    app.Step(0.7f);
    EXPECT_FALSE(EffectManager::Instance().IsEffectActive("effect_loader"));
    EXPECT_FALSE(popups->HasPopup("popup_rate_up"));
    CloseOneByOne();
    popups->MakeRoom(); // as for a purchase that was paid meanwhile
    EXPECT_TRUE(popups->HasPopup("Error_connection_dialog-PopupSocialHandler")) << "only its button closes it";
    app.Tap("Confirm");
    EXPECT_TRUE(app.StepUntil([&] { return SocialEngine::Instance().getCurrentViewName() == "Lobby"; }));
}

TEST_F(HandlerTest, ABlockedPlayerCanWriteToUs)
{
    backend.SignIn();
    Events::Instance().Raise(events::SocialUserBlockedEvent());
    EXPECT_TRUE(Storage::Instance().m_UserDataDictionary.IsNone());
    app.Step(0.7f);
    app.Tap("Confirm");
    ASSERT_FALSE(OpenedLinks().empty());
    EXPECT_THAT(OpenedLinks().back(), testing::AllOf(testing::StartsWith("mailto:"), testing::HasSubstr("1001")));
}

TEST_F(HandlerTest, APlayerWhoCannotPayIsOfferedWhatFits)
{
    backend.SignIn();
    auto spin = [](const char* type) { Events::Instance().Raise(events::UILowBalanceSpinEvent(type, "", 39)); };
    spin("coin");
    EXPECT_TRUE(popups->HasPopup("popup_hourly_bonus")) << "it is due";
    popups->closeAll();
    Offers::Instance().OpenBonus = [] { return false; };
    spin("coin");
    EXPECT_TRUE(popups->HasPopup("out_of_coins"));
    popups->closeAll();

    std::string shops, videos;
    Offers::Instance().OpenVideo = [&](auto, auto) {
        videos += "video ";
        return true;
    };
    Offers::Instance().OpenShop = [&](bool chips) { shops += chips ? "chips " : "coins "; };
    spin("coin");
    spin("chip");
    Events::Instance().Raise(events::UILowBalanceSpinEvent());
    EXPECT_EQ(shops, "coins chips coins ");
    EXPECT_EQ(videos, "video ") << "they bring coins only";
}

TEST_F(HandlerTest, AnAddressBringsItsCoinsOnce)
{
    backend.SignIn(R"("user_info": {"email_verified_coins": 1000})");
    backend.Answer("save_user_info", R"({"status": "error", "msg": "error_unknow"})");
    auto open = [&] {
        popups->Open({.popup = "popup_signupgift"});
        app.Step(0.7f);
    };
    auto send = [&] {
        app.Tap("Submit");
        app.Step();
        app.StepUntil([] { return !EffectManager::Instance().IsEffectActive("effect_wait"); });
        app.Step(1);
    };
    open();
    EXPECT_EQ(app.TextOf("Ask/Coins"), "1,000");
    app.Tap("Input");
    app.Type("me@Home");
    send();
    EXPECT_THAT(app.TextOf("Wrong/Text"), testing::StartsWith("That doesn't look like an e-mail address"));
    app.Tap("Again");
    app.Tap("Input");
    app.Type(".example");
    send();
    EXPECT_TRUE(app.Shows("Wrong")) << "no capitals";
    popups->closeAll();

    open();
    app.Tap("Input");
    app.Type("me@home.example");
    send();
    EXPECT_THAT(app.TextOf("Wrong/Text"), testing::StartsWith("That didn't work"));
    EXPECT_FALSE(EffectManager::Instance().IsEffectActive("effect_wait"));
    backend.Answer("save_user_info", R"({"status": "ok"})");
    app.Tap("Again");
    send();
    app.Tap("Enter");
    app.Step(0.7f);
    EXPECT_EQ(app.TextOf("Verify Page/To Verify"), "me@home.example");
    popups->closeAll();

    WriteLoginData("user_info.email_verified_status", "success");
    WriteLoginData("user_info.email_is_collected", 1);
    backend.Answer("save_user_info", R"({"status": "ok", "time": 1700000000, "email_is_collected": 2, "coins": 6000, "bonus": 1000})");
    Enter("Lobby", "Login");
    app.Step(0.7f);
    app.Tap("Collect");
    EXPECT_TRUE(app.StepUntil([] { return Storage::Instance().Coins == 6000; })) << "the backend pays them";
    popups->closeAll();
    open();
    EXPECT_FALSE(app.Shows("Reward")) << "it is his already";
}

}
