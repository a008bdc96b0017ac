#include "account/RegisterAccount.h"
#include "backend/LevelEvents.h"
#include "backend/TestBackend.h"
#include "core/RegisterCore.h"
#include "core/events/Balances.h"
#include "core/events/Rounds.h"
#include "core/events/Views.h"
#include "gameserver/NewsEvents.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BarCommands.h"
#include "gameshell/Presses.h"
#include "lobby/LobbyEvents.h"
#include "lobby/RegisterLobby.h"
#include "lobby/tutorial/TutorialFreeSpinTimes.h"
#include "lobby/tutorial/TutorialSpeechPopup.h"
#include "models/RegisterModels.h"
#include "models/TutorialManager.h"
#include "ui/PopupManager.h"
#include "ui/RegisterUI.h"
#include <gmock/gmock.h>

using namespace events;

namespace {

struct LessonsTest : testing::Test, Tracked {
    LessonsTest()
    {
        RegisterCore(app.types);
        RegisterModels();
        RegisterUI(app.types);
        RegisterAccount(app.types);
        RegisterLobby(app.types);
        Events::Instance().AddListener(*this, &LessonsTest::OnBets);
    }
    void SignIn(const char* step, const char* scene, int level, const std::string& more = "")
    {
        backend.SignIn(R"("is_novice": true, "user_experience": {"setting": [{"step_id": 1, "step_desc": ")" + std::string(step) +
            R"(", "trigger_level": )" + std::to_string(level) + R"(, "trigger_scenes": ")" + scene +
            R"(", "is_save_server": "0"}], "step_ids": []})" + more);
    }
    static bool Done() { return TutorialManager::Instance().Tutorials().front()->IsFinish; }
    template<class E> void Tell() { Tell(E()); }
    void Tell(const GameEvent& event)
    {
        Events::Instance().Raise(event);
        app.Step(0.5f);
    }
    void EnterGame(int game)
    {
        Events::Instance().Raise(UIEnterGame(game));
        app.Step(0.5f);
    }
    void Say(const char* words) { EXPECT_THAT(app.TextOf("Words"), testing::HasSubstr(words)); }
    void Read()
    {
        app.Tap("Host/Close");
        app.Step(1.2f);
    }
    void OnBets(const TutorialChangeBetEvent& event) { bets += event.unlock ? "open " : "locked "; }

    TestApp app;
    TestBackend backend;
    std::string bets;
};

TEST_F(LessonsTest, AGuidedRoundEndsWithItsAnswerOrWithALevel)
{
    SignIn("video_bingo_spin1", "game", 3);
    app.scene.Root().AddChild("Play").SetTag("SpinBtn");
    EnterGame(40);
    EXPECT_FALSE(app.Shows("popup_TutorialSpeech"));
    EnterGame(39);
    Say("Tap Play");
    EXPECT_TRUE(app.Shows("Play/ClickTip"));
    EXPECT_FALSE(app.Shows("Blocker")) << "the button can be pressed";
    TutorialSpeechPopup::Say("popup_TutorialSpeech");
    Read();
    EXPECT_FALSE(app.Shows("popup_TutorialSpeech"));
    Tell<UISpinClicked>();
    Tell<ServerSpinEvent>();
    EXPECT_TRUE(Done());
    app.Step(1);
    EXPECT_FALSE(app.Shows("ClickTip") || app.Shows("popup_TutorialSpeech"));

    SignIn("video_bingo_spin1", "game", 3);
    Tell(SocialLevelUpEvent(3, 0));
    EXPECT_FALSE(Done());
    Tell(SocialLevelUpEvent(4, 0));
    EXPECT_TRUE(Done());
    SignIn("video_bingo_spin1", "game", 2);
    EXPECT_TRUE(Done()) << "he is beyond it";
}

TEST_F(LessonsTest, WhatAutoPlayHasDoneNeedsNoWords)
{
    SignIn("video_bingo_spin2", "game", 3);
    auto& round = app.scene.Root().AddChild("Round").Add<Component>();
    Stage::Instance().Enter(round, Act::Round);
    EnterGame(39);
    Tell<ServerSpinEvent>();
    Stage::Instance().Leave(round);
    app.Step(1);
    EXPECT_FALSE(app.Shows("popup_TutorialSpeech2"));
}

TEST_F(LessonsTest, BetsOpenAfterTwoRounds)
{
    SignIn("modify_bet", "game", 3);
    EnterGame(39);
    Tell<ServerRoundOverResponseEvent>();
    EXPECT_EQ(bets, "locked ");
    Tell<ServerRoundOverResponseEvent>();
    EXPECT_EQ(bets, "locked open ");
    Say("you choose your bet");
    EXPECT_TRUE(Done());
    Tell<UIAutoClicked>();
    app.Step(1);
    EXPECT_FALSE(app.Shows("popup_TutorialSpeech_bet"));
    TutorialManager::Instance().Tutorials().front()->IsFinish = false; // the backend's answer got lost
    EnterGame(39);
    EXPECT_EQ(bets, "locked open ") << "he has been told that he may choose";
    EXPECT_TRUE(Done());
}

TEST_F(LessonsTest, ALevelBringsItsPrize)
{
    SignIn("level_up", "game", 5);
    Tell(SocialLevelUpEvent(6, 9));
    EXPECT_FALSE(app.Shows("popup_TutorialLevelUp"));
    Tell(SocialLevelUpEvent(5, 1500));
    EXPECT_EQ(app.TextOf("popup_TutorialLevelUp/Amount"), "1,500");
    EXPECT_FALSE(Done());
    app.Step(5);
    EXPECT_TRUE(Done());
    EXPECT_FALSE(app.Shows("popup_TutorialLevelUp"));
}

TEST_F(LessonsTest, AFeatureOpensWhenThePlayerCanSeeIt)
{
    auto& lessons = TutorialManager::Instance();
    SignIn("friend_system", "lobby", 1);
    lessons.Tutorials().front()->IsFinish = false; // as one that the backend keeps
    Object& button = app.scene.Root().AddChild("Friends");
    lessons.LockSystem(TutorialManager::friend_system, button, false);
    PopupManager::Instance().Open({.popup = "popup_text"});
    Tell<UILobbyInitializedEvent>();
    Tell<UILobbyInitializedEvent>();
    app.Step(3);
    EXPECT_TRUE(app.Shows("Friends/TutorialBtnLock"));
    PopupManager::Instance().closeAll();
    app.Step(3);
    EXPECT_FALSE(app.Shows("Friends/TutorialBtnLock"));
    EXPECT_TRUE(Done());

    SignIn("club_system", "lobby", 1);
    lessons.Tutorials().front()->IsFinish = false;
    Tell<UILobbyInitializedEvent>();
    EXPECT_TRUE(Done()) << "without its button it would hold up all others";
}

TEST_F(LessonsTest, TheHostKeepsNobodyWaiting)
{
    SignIn("modify_bet", "game", 1);
    TutorialSpeechPopup::Say("popup_TutorialSpeech_win");
    app.Step(0.5f);
    for (const char* name : {"First", "Second"}) PopupManager::Instance().Open({.popup = "popup_text", .name = name});
    for (const char* name : {"First", "Second"}) {
        app.Step(0.6f);
        EXPECT_TRUE(app.Shows(name));
        app.Tap(std::string(name) + "/Close");
        app.Step();
    }
    EXPECT_TRUE(app.Shows("popup_TutorialSpeech_win"));
}

TEST_F(LessonsTest, TheHostSaysNothingOfAGameThatThePlayerHasLeft)
{
    SignIn("modify_bet", "game", 1);
    auto& round = app.scene.Root().AddChild("Round").Add<Image>();
    Stage::Instance().Enter(round, Act::Round);
    TutorialSpeechPopup::Say("popup_TutorialSpeech_bet");
    round.object().Destroy();
    Tell(UILoadViewEvent("Lobby", "90T"));
    EXPECT_FALSE(app.Shows("popup_TutorialSpeech_bet"));
}

TEST_F(LessonsTest, TheHostLeavesWhenThePageWithHisTileIsTurned)
{
    for (bool otherTab : {true, false}) {
        Object& tile = app.scene.Root().AddChild("90T");
        TutorialSpeechPopup::Say("popup_TutorialSpeech_choose");
        app.Step(2);
        EXPECT_TRUE(app.Shows("popup_TutorialSpeech_choose"));
        if (otherTab) tile.SetActive(false);
        else tile.SetPosition({-5000, 0});
        app.Step(1.2f);
        EXPECT_FALSE(app.Shows("popup_TutorialSpeech_choose"));
        tile.Destroy();
        app.Step();
    }
}

TEST_F(LessonsTest, ThePiggyBankIsToldAboutOnceAndWhenItIsFull)
{
    const char* bank = R"(, "free_pig_bank": {"coins": 0, "max_coins": 800, "price": 0, "is_free": true, "break_level": 4})";
    SignIn("piggy_bank", "game", 1, bank);
    EnterGame(39);
    EXPECT_FALSE(PopupManager::Instance().HasPopup()) << "there is none to see";
    app.scene.Root().AddChild("Pig").SetTag("PigBankButton");
    EnterGame(39);
    for (const char* words : {"is yours", "fatter", "break it"}) {
        Say(words);
        Read();
    }
    EXPECT_FALSE(PopupManager::Instance().HasPopup());
    EnterGame(39);
    EXPECT_FALSE(PopupManager::Instance().HasPopup());
    Tell<PigBankOnBuyEvent>();
    Say("Not yet");
    Read();
    Tell<PigBanlReachMaxEvent>();
    EXPECT_FALSE(Done()) << "his level is too low";
    Storage::Instance().Level = 4;
    Tell<PigBanlReachMaxEvent>();
    Say("It's full");
    EXPECT_TRUE(Done());
    Tell<ServerSpinEvent>();
    auto* other = PopupManager::Instance().Open({.popup = "popup_text"});
    app.Step(6);
    other->ClosePopup();
    app.Step(2);
    Say("It's full");
    Tell<ServerSpinEvent>();
    app.Step(6);
    EXPECT_FALSE(PopupManager::Instance().HasPopup()) << "he stands in front of the rounds of auto play";
}

TEST_F(LessonsTest, TheWayToFreeSpinsFillsAndBeginsAnew)
{
    backend.SignIn();
    auto* bar = app.Show<TutorialFreeSpinTimes>("lobby/tutorial/free_spins");
    auto row = [](int from, int to, int spins) {
        return Table{{"xp_from", from}, {"xp", to}, {"level_from", 1}, {"level_to", 2}, {"free_spin", spins}};
    };
    auto at = [&](double experience) {
        Storage::Instance().Experience = experience;
        Tell<ServerUserUpdateEvent>();
        app.Step(1);
    };
    Storage::Instance().Experience = 50;
    Tell(TutorialFreeSpinAwardDataEvent(List{row(100, 300, 10), row(0, 100, 5)}));
    at(50);
    EXPECT_EQ(app.TextOf("Times"), "Next free spins: 5");
    EXPECT_NEAR(bar->m_ExpValueSlider->Fill(), 0.5f, 0.01f);
    at(120);
    app.Step(2);
    EXPECT_EQ(app.TextOf("Times"), "Next free spins: 10");
    EXPECT_NEAR(bar->m_ExpValueSlider->Fill(), 0.1f, 0.01f);
    EXPECT_EQ(bar->m_CanvasGroup->Alpha(), 1);
    Storage::Instance().Experience = 300;
    Tell<ServerUserUpdateEvent>();
    bar->object().SetActive(false); // a bonus game has the screen
    app.Step(3);
    bar->object().SetActive(true);
    app.Step(3);
    EXPECT_EQ(bar->m_CanvasGroup->Alpha(), 0);
}

}
