#include "ui/PopupManager.h"
#include "core/RegisterCore.h"
#include "core/events/Views.h"
#include "engine/Routine.h"
#include "engine/TestApp.h"
#include "ui/PuzzlePieces.h"
#include "ui/RegisterUI.h"
#include "ui/TextPopup.h"
#include <gmock/gmock.h>

namespace {

struct PopupTest : testing::Test {
    TestApp app;
    PopupManager* popups = nullptr;

    PopupTest()
    {
        RegisterCore(app.types);
        RegisterUI(app.types);
        popups = app.Show<PopupManager>("popups/layer");
    }
    TextPopup* Open(const char* name, bool force = false, bool closable = true)
    {
        auto* popup = popups->Open<TextPopup>({.popup = "popup_text", .name = name, .backgroundClose = closable, .force = force});
        popup->SetupBox(name, "Hello", "OK");
        return popup;
    }
    void TapBeside()
    {
        Rect screen = app.scene.Root().LocalRect();
        app.input.Down(0, app.scene.Root().ToWorld(screen.Min() + Vec2{10, 10}));
        app.input.Up(0);
        app.Step();
    }
};

TEST_F(PopupTest, ShowsOneAfterTheOther)
{
    for (const char* name : {"First", "Second", "Third"}) Open(name);
    for (const char* name : {"First", "Second", "Third"}) {
        app.Step(0.6f);
        EXPECT_TRUE(app.Shows(name));
        EXPECT_TRUE(popups->HasPopup("Third"));
        app.Tap(std::string(name) + "/Close");
        app.Step();
        EXPECT_FALSE(app.Shows(name));
    }
    EXPECT_FALSE(popups->HasPopup());
    app.Step(0.3f);
    EXPECT_FALSE(app.Shows("Blocker"));
    EXPECT_EQ(popups->object().Children().size(), 1u) << "their pictures have left too";
}

TEST_F(PopupTest, StaysWhenTheSecondOfTwoQuickTapsLandsBesideIt)
{
    for (const char* name : {"First", "Second"}) Open(name);
    for (const char* name : {"First", "Second"}) {
        app.Step(0.2f);
        TapBeside();
        EXPECT_TRUE(app.Shows(name));
        app.Step(0.3f);
        TapBeside();
        EXPECT_FALSE(app.Shows(name));
    }
}

TEST_F(PopupTest, MayKeepThePlayerForAWhile)
{
    auto* popup = Open("Present");
    app.Step(0.6f);
    for (bool closes : {false, true}) {
        popup->m_AllowBackgroundClose = closes;
        TapBeside();
        EXPECT_EQ(app.Shows("Present"), !closes);
    }
}

TEST_F(PopupTest, ADoubleTapClosesOnlyOne)
{
    Open("First");
    Open("Second");
    app.Step(0.6f);
    app.Tap("First/Close");
    app.Step(0.15f);
    app.Tap("Second/Close");
    app.Step(0.3f);
    EXPECT_TRUE(app.Shows("Second"));
    app.Tap("Second/Close");
    app.Step();
    EXPECT_FALSE(app.Shows("Second"));
}

TEST_F(PopupTest, NewsWaitForTheRoundAndForWhatMattersMore)
{
    auto& round = app.scene.Root().AddChild("Round").Add<Image>();
    Stage::Instance().Enter(round, Act::Round);
    auto open = [&](const char* name, Act act) { popups->Open({.popup = "popup_text", .name = name, .act = act}); };
    open("Offer", Act::News);
    open("Level", Act::Level);
    app.Step(0.6f);
    EXPECT_FALSE(app.Shows("Offer") || app.Shows("Level") || app.Shows("Blocker"));
    open("Help", Act::Asked);
    app.Step(0.6f);
    app.Tap("Help/Close");
    app.Step();
    EXPECT_FALSE(popups->HasPopup());
    EXPECT_TRUE(Stage::Instance().IsWanted());

    round.object().Destroy(); // the player has left the game
    for (const char* name : {"Level", "Offer"}) {
        app.Step(0.6f);
        app.Tap(std::string(name) + "/Close");
        app.Step();
    }
    EXPECT_FALSE(Stage::Instance().IsWanted());
}

TEST_F(PopupTest, AForcedOneComesInFrontAndGivesTheFirstBack)
{
    Open("First");
    app.Step(0.6f);
    Open("Waiting");
    Open("Urgent", true);
    app.Step(0.6f);
    EXPECT_TRUE(app.Shows("First") && app.Shows("Urgent"));
    app.Tap("Urgent/Close");
    app.Step(0.4f);
    app.Tap("First/Close");
    app.Step(0.6f);
    EXPECT_TRUE(app.Shows("Waiting"));
}

TEST_F(PopupTest, WhatWaitsInFrontLeavesTheShownOneItsBackKey)
{
    Open("Help");
    app.Step(0.6f);
    popups->Open({.popup = "popup_text", .name = "Level", .force = true, .act = Act::Level});
    app.Step();
    EXPECT_TRUE(popups->HasPopup()) << "else the back key leaves the game behind it";
    app.Tap("Help/Close");
    app.Step(0.6f);
    EXPECT_TRUE(app.Shows("Level"));
}

TEST_F(PopupTest, OneThatClosesWhileItWaitsTakesItselfOut)
{
    Open("First");
    auto* waiting = Open("Waiting");
    waiting->Invoke("Expire", 1, [waiting] { waiting->ClosePopup(); });
    app.Step(1.1f);
    EXPECT_TRUE(app.Shows("First"));
    EXPECT_FALSE(popups->HasPopup("Waiting"));
    popups->closeAll();
    app.Step();
    EXPECT_FALSE(popups->HasPopup("First"));
}

TEST_F(PopupTest, BackgroundAndBackKeyCloseWhatAllowsIt)
{
    auto back = [] {
        using Key = events::UIClickBackButtonEvent;
        Events::Instance().Raise(Key(Key::BackAction::ClosePopup));
    };
    int closed = 0;
    Open("Firm", false, false)->OnClose([&] { ++closed; }).m_CanCloseByBackButton = false;
    app.Step(0.6f);
    back();
    EXPECT_EQ(closed, 0);
    app.Tap("Confirm");
    EXPECT_EQ(closed, 0) << "its button closes nothing by itself";
    popups->closeAll();
    EXPECT_EQ(closed, 1);
    Open("Easy");
    app.Step(0.6f);
    back();
    app.Step();
    EXPECT_FALSE(app.Shows("Easy"));
}

TEST(PopupQueue, WhatWaitsSleepsSoThatItsBeginningIsntLost)
{
    struct Fetcher : Component {
        void Awake() override { StartRoutine(Fetch()); }
        Routine Fetch()
        {
            co_await Seconds(0.5f);
            has = true;
        }
        bool has = false;
    };
    TestFolder folder;
    TestApp app(folder);
    RegisterCore(app.types);
    RegisterUI(app.types);
    app.types.Add<Fetcher>("Fetcher");
    app.files.data.Write("popups/picture.xml", "<object size='10 10'><BasicPopup/><Fetcher/></object>");
    auto& popups = PopupManager::Instance();
    auto* first = popups.Open({.popup = "picture", .name = "first"});
    Ref<BasicPopup> second = popups.Open({.popup = "picture", .name = "second"});
    app.Step(1);
    EXPECT_TRUE(first->object().Get<Fetcher>()->has);
    EXPECT_FALSE(second->object().Get<Fetcher>()->has);
    first->ClosePopup();
    app.Step(1);
    EXPECT_TRUE(second->object().Get<Fetcher>()->has);
}

TEST_F(PopupTest, HelpIsTurnedPageByPage)
{
    popups->Open({.popup = "popup_info"});
    app.Step(0.6f);
    EXPECT_TRUE(app.Shows("Pages/bet"));
    EXPECT_FALSE(app.Shows("Previous"));
    app.Tap("Next");
    app.Tap("Next");
    app.Step();
    EXPECT_TRUE(app.Shows("Pages/level"));
    EXPECT_FALSE(app.Shows("Pages/bet") || app.Shows("Next"));
    app.Tap("Previous");
    EXPECT_TRUE(app.Shows("Pages/win"));
}

TEST_F(PopupTest, NewPuzzlePiecesAreCounted)
{
    ShowPuzzlePiece(Table{{"puzzle_piece_ids", List()}});
    EXPECT_FALSE(popups->HasPopup());
    ShowPuzzlePiece(Table{{"puzzle_piece_ids", List{"4", 9, 17}}});
    app.Step(0.6f);
    EXPECT_EQ(app.TextOf("Message"), "New pieces: 3");
    EXPECT_EQ(app.Find("Pieces")->Children().size(), 3u);
}

TEST_F(PopupTest, MessagesComeFromTheirTable)
{
    bool again = false;
    auto* box = ShowMessage("connection_error", [&] { again = true; });
    ASSERT_TRUE(box);
    app.Step(0.6f);
    EXPECT_FALSE(app.Shows("Error_connection_dialog-PopupSocialHandler/Close"));
    app.Tap("Confirm");
    app.Step();
    EXPECT_TRUE(again);
    EXPECT_FALSE(popups->HasPopup());
    EXPECT_THAT(app.Reports(), testing::IsEmpty());
    EXPECT_FALSE(ShowMessage("no such message"));
}

}
