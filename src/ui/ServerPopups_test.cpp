#include "backend/TestBackend.h"
#include "core/DownloadManager.h"
#include "core/RegisterCore.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Links.h"
#include "engine/Png.h"
#include "models/RegisterModels.h"
#include "models/TutorialManager.h"
#include "ui/ClickBehaviours.h"
#include "ui/DynamicImagePopup.h"
#include "ui/Offers.h"
#include "ui/PopupManager.h"
#include "ui/RegisterUI.h"
#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using enum eTriggerType;

struct ServerPopupsTest : testing::Test {
    ServerPopupsTest()
    {
        RegisterCore(app.types);
        RegisterModels();
        RegisterUI(app.types);
        popups = app.Show<PopupManager>("popups/layer");
    }
    // Each is a popup of the backend's: its id, and what else it says.
    void SignIn(std::initializer_list<std::pair<std::string, std::string>> records)
    {
        std::string list;
        for (const auto& [id, more] : records)
            list += (list.empty() ? "" : ", ") +
                (R"({"type": "popup", "id": ")" + id + R"(", "name": ")" + id +
                    R"(", "art": [{"lang": "all", "file": {"file_id_android": "http://cdn.example/)" + id + R"(.png"}}], )" + more + "}");
        backend.SignIn(R"("external_contents": {"list": [)" + list + "]}");
    }
    void Keep(const std::string& id, int height = 300) // as a download leaves it
    {
        Bitmap picture(400, height, 4);
        app.files.player.Write(DownloadManager::FileName(id + ".png"), WritePng(picture, false));
    }
    std::vector<std::string> Offered(eTriggerType trigger, int game = TriggerSet::AnyGame)
    {
        std::vector<std::string> names;
        Offers offers;
        offers.Set(Offers::Type::popup, [&](const Offers::Record& record) {
            names.push_back(record->ID);
            return true;
        });
        offers.Show(trigger, game);
        return names;
    }

    TestApp app;
    TestBackend backend;
    PopupManager* popups = nullptr;
};

TEST_F(ServerPopupsTest, ComeAtTheirMoments)
{
    SignIn({{"always", R"("triggers": {"enter_lobby": 1, "out_of_coins_game_id": "-1"})"},
        {"in39", R"("triggers": {"out_of_coins_game_id": "39", "enter_lobby": false})"},
        {"later", R"("triggers": {"enter_lobby": "x"}, "display_start_time": "2030-01-01 00:00:00")"}, {"odd", R"("triggers": "none")"}});
    EXPECT_THAT(Offered(enter_lobby), ElementsAre("always"));
    EXPECT_THAT(Offered(out_of_coins_game_id, 39), ElementsAre("always", "in39"));
    EXPECT_THAT(Offered(out_of_coins_game_id, 12), ElementsAre("always"));
    EXPECT_THAT(Offered(after_wheel), IsEmpty());

    struct Unlock : TutorialStep {
        bool UnlocksFeature() const override { return true; }
    };
    auto& tutorial = TutorialManager::Instance();
    tutorial.Register<TutorialStep>("po_enter_lobby");
    tutorial.Register<Unlock>("friend_system");
    auto begin = [&](const std::string& step) {
        tutorial.Init(*ReadJson(R"({"is_novice": 1, "user_experience": {"setting": [{"step_id": 1, "step_desc": ")" + step +
            R"(", "trigger_level": 1, "trigger_scenes": "lobby"}]}})"));
    };
    begin("po_enter_lobby");
    EXPECT_THAT(Offered(enter_lobby), IsEmpty());
    EXPECT_THAT(Offered(out_of_coins_game_id, 12), ElementsAre("always"));
    begin("friend_system");
    EXPECT_THAT(Offered(out_of_coins_game_id, 12), IsEmpty());
}

TEST_F(ServerPopupsTest, ShowTheirPictureAndLeadOn)
{
    SignIn({{"missing", R"("triggers": {"enter_lobby": 1})"}, {"flat", R"("triggers": {"enter_lobby": 1})"},
        {"link",
            R"("triggers": {"enter_lobby": 1, "click_behaviour": "open_url"}, "feature_id": "https://fair.example/", "start_in": "2023-01-01", "end_in": "2023-11-17 03:14:00")"}});
    Keep("flat", 8);
    Keep("link");
    Offers::Instance().Show(enter_lobby);
    app.Step(0.7f);
    EXPECT_FALSE(DownloadManager::Read("flat.png")) << "it is broken";
    EXPECT_EQ(app.TextOf("End"), "Ends in 2 days  5 h");
    EXPECT_FALSE(app.Shows("Start"));
    app.Tap("Picture");
    app.Step(0.7f);
    EXPECT_FALSE(popups->HasPopup("popup_dynamic_image"));
    EXPECT_THAT(OpenedLinks(), IsEmpty()) << "he is asked first";
    app.Tap("Confirm");
    EXPECT_THAT(OpenedLinks(), ElementsAre("https://fair.example/"));
}

TEST_F(ServerPopupsTest, GoWhenTheyAreOutOfDateAlsoWhileTheyWait)
{
    SignIn({{"first", R"("triggers": {"enter_lobby": 1})"},
        {"short", R"("triggers": {"enter_lobby": 1}, "display_end_time": "2023-11-14 22:13:30")"}});
    Keep("first");
    Keep("short");
    for (const auto& popup : SocialImpl::Instance().ContentsOf<PopupVO>(ExternalContentVO::TypeEnum::popup))
        EXPECT_TRUE(DynamicImagePopup::Open(popup));
    app.Step(12);
    app.Tap("Picture/Close");
    app.Step();
    EXPECT_FALSE(popups->HasPopup());
}

TEST_F(ServerPopupsTest, OnlyWhatIsThereIsOffered)
{
    auto popup = [](const char* behaviour, const char* featured = "0") {
        PopupVO vo;
        vo.Type = ExternalContentVO::TypeEnum::ad;
        EXPECT_TRUE(vo.Init(*ReadJson(
            R"({"name": "x", "triggers": {"click_behaviour": ")" + std::string(behaviour) + R"(", "featured": )" + featured + "}}")));
        return vo;
    };
    auto& behaviours = ClickBehaviours::Instance();
    EXPECT_EQ(popup("Open_Url").ClickBehaviour, eOnClickBehaviour::none) << "names count as they are written";
    EXPECT_FALSE(behaviours.CanRun(popup("open_three_po")));
    EXPECT_FALSE(behaviours.CanRun(popup("open_questionnaire"))) << "nothing is asked";
    std::vector<std::string> offers;
    backend.SignIn(
        R"("questioner": [{}], "external_contents": {"list": [{"type": "popup", "id": "a", "name": "a", "feature_id": 7, "art": [{"lang": "all", "file": {"file_id_android": "http://cdn.example/a.png"}}]},
        {"type": "popup", "id": "b", "name": "b", "art": [{"lang": "all", "file": {"file_id_android": "http://cdn.example/b.png"}}]}]})");
    Offers::Instance().Set(Offers::Type::popup, [&](const Offers::Record& record) {
        offers.push_back(record->ID);
        return true;
    });
    EXPECT_TRUE(behaviours.CanRun(popup("open_questionnaire")));
    behaviours.Run(popup("open_popup", "7"));
    EXPECT_THAT(offers, ElementsAre("a"));
    int opened = 0;
    behaviours.Set(eOnClickBehaviour::open_three_po, [&](const PopupVO& from) { opened = from.Featured(); });
    EXPECT_TRUE(behaviours.CanRun(popup("open_three_po")));
    behaviours.Run(popup("open_three_po"));
    EXPECT_EQ(opened, 0) << "it doesn't say which";
    behaviours.Run(popup("open_three_po", "7"));
    EXPECT_EQ(opened, 7);
}

}
