#include "backend/TestBackend.h"
#include "core/events/Views.h"
#include "engine/Clock.h"
#include "engine/Date.h"
#include "models/LobbyModel.h"
#include "models/RegisterModels.h"
#include "models/TutorialManager.h"
#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr double Noon = 1767268800; // 2026-01-01

std::string Tile(int id, const char* more = "")
{
    return R"({"height": 1, "width": 1, "icon_scale": 1, "overlay": "", "unlock_level": -1, "fav": 0, "referenceID": "G)" +
        std::to_string(id) + R"(", "id": )" + std::to_string(id) + more + "}";
}

std::string Lobby(const std::string& bingo, const std::string& more = "")
{
    return R"("mobile_data": {"page_width": 4, "page_height": 2, "icon_list": [{"category": "bingo", "list": [)" + bingo + "]}]}" + more;
}

struct LobbyModelTest : testing::Test {
    LobbyModelTest()
    {
        RegisterModels();
        app.clock.SetDate(Noon);
    }
    LobbyModel& SignIn(const std::string& tiles, const std::string& more = "")
    {
        backend.SignIn(Lobby(tiles, more));
        return *SocialImpl::Instance().Get<LobbyModel>();
    }
    static std::vector<int> Ids(const LobbyModel::Tiles& tiles)
    {
        std::vector<int> ids;
        for (const auto& tile : tiles) ids.push_back(tile->id);
        return ids;
    }

    TestApp app;
    TestBackend backend;
};

TEST_F(LobbyModelTest, LeavesOutTilesThatMakeNoSense)
{
    auto& lobby = SignIn(Tile(1) + "," + Tile(2, R"(, "width": 400)") + "," + Tile(3, R"(, "icon_scale": "big")") + R"(, {"id": 4}, 5, )" +
        Tile(6, R"(, "width": "2", "overlay": "overlay_vip", "end_time": "soon")"));
    EXPECT_THAT(Ids(lobby.LobbyButtons()), ElementsAre(1, 6));
    EXPECT_EQ(lobby.LobbyButtons()[1]->Overlay, "OVERLAY_VIP");
    EXPECT_EQ(lobby.LobbyButtons()[1]->EndTime, 0);
}

TEST_F(LobbyModelTest, FavouritesAreThePinnedThenThePlayedThenTheRest)
{
    auto& lobby = SignIn(Tile(1, R"(, "fav": 3)") + "," + Tile(2, R"(, "fav": -1)") + "," + Tile(3, R"(, "fav": -9)") + "," +
        Tile(4, R"(, "fav": 1)") + "," + Tile(5, R"(, "fav": -2)") + "," + Tile(6, R"(, "fav": -1)"));
    EXPECT_THAT(Ids(lobby.LobbyFavButtons()), ElementsAre(3, 5, 4, 1));
    for (int game : {5, 99, 1, 2}) Storage::Instance().AddToRecentPlayedMachines(game);
    EXPECT_THAT(Ids(lobby.LobbyFavButtons()), ElementsAre(3, 5, 2, 1, 4));
}

TEST_F(LobbyModelTest, PicksOtherGamesForAVideoEachDayAndAtEachLevel)
{
    std::string tiles = Tile(1);
    for (int id = 2; id < 12; ++id) tiles += "," + Tile(id, R"(, "unlock_level": 90)");
    auto picked = [&](LobbyModel& lobby) {
        lobby.RefreshWaitUnlockGames();
        std::vector<int> ids;
        for (const auto& tile : lobby.LobbyButtons())
            if (tile->IsWaitUnlock) ids.push_back(tile->id);
        return ids;
    };
    auto first = picked(SignIn(tiles));
    EXPECT_EQ(first.size(), 2u);
    auto opened = [&](LobbyModel& lobby) -> auto& { return *lobby.LobbyButtons()[std::size_t(first[0] - 1)]; };
    EXPECT_EQ(picked(SignIn(tiles)), first) << "the program was closed";
    LobbyModel::OpenForAWhile(opened(SignIn(tiles)));
    LobbyModel& later = SignIn(tiles);
    EXPECT_NEAR(LobbyModel::OpenSecondsLeft(opened(later)), 7200, 5);
    Storage::Instance().Level += 1;
    picked(later);
    LobbyModel& again = SignIn(tiles);
    EXPECT_GT(LobbyModel::OpenSecondsLeft(opened(again)), 7000) << "a new level doesn't close what a video has opened";
    std::set<std::vector<int>> seen;
    for (int day = 1; day < 9; ++day) {
        app.clock.SetDate(Noon + day * 86401.0);
        seen.insert(picked(again));
    }
    EXPECT_GT(seen.size(), 2u);
    auto last = *seen.begin();
    Storage::Instance().Level += 1;
    std::set<std::vector<int>> atLevels;
    for (int level = 0; level < 9; ++level, Storage::Instance().Level += 1) atLevels.insert(picked(again));
    EXPECT_GT(atLevels.size(), 2u);
}

TEST_F(LobbyModelTest, KnowsWhenItIsHappyHour)
{
    struct Case {
        const char* start;
        const char* end;
        const char* games;
        bool happy;
        std::vector<int> ids;
    };
    for (const Case& each : {Case{"2026-01-01 11:00:00", "2026-01-01 13:00:00", "39,42", true, {39, 42}},
             {"2026-01-01 13:00:00", "2026-01-01 14:00:00", "39", false, {39}}, {"soon", "later", "39,x", false, {}}}) {
        auto& lobby = SignIn(Tile(1),
            std::string(R"(, "happy_hours_start": ")") + each.start + R"(", "happy_hours_end": ")" + each.end +
                R"(", "happy_hours_machine": ")" + each.games + "\"");
        Storage::Instance().ServerTime = Noon;
        EXPECT_EQ(lobby.IsHappyHour(), each.happy) << each.start;
        EXPECT_EQ(lobby.HappyHourMachineIDs(), each.ids) << each.games;
    }
}

// A step that writes down when it begins, and is done when the test says so.
struct Noted : TutorialStep {
    static std::vector<int>& Started() { return Service<std::vector<int>>(); }
    void Start(int) override { Started().push_back(ID); }
};
struct Spin final : Noted {
    bool IsGuidedSpin() const override { return true; }
    int Game() const override { return 39; }
};

struct TutorialTest : LobbyModelTest {
    TutorialTest()
    {
        auto& tutorial = TutorialManager::Instance();
        for (const char* name : {"new_user_gift", "level_up", "modify_bet", "piggy_bank"}) tutorial.Register<Noted>(name);
        tutorial.Register<Spin>("video_bingo_spin1");
    }
    static std::string Step(int id, const char* name, const char* scene, int level = 1, bool saved = false)
    {
        return R"({"step_id": ")" + std::to_string(id) + R"(", "step_desc": ")" + name + R"(", "trigger_level": )" + std::to_string(level) +
            R"(, "trigger_scenes": ")" + scene + R"(", "is_save_server": ")" + (saved ? "1" : "0") + "\"}";
    }
    void SignIn(const std::string& steps, const char* done = "")
    {
        backend.SignIn(R"("is_novice": true, "user_experience": {"setting": [)" + steps + R"(], "step_ids": [)" + done + "]}");
        Noted::Started().clear();
    }
    static void EnterLobby() { Events::Instance().Raise(events::UILobbyInitializedEvent()); }
    static void EnterGame(int game) { Events::Instance().Raise(events::UIEnterGame(game)); }
    static std::vector<int> Started() { return std::exchange(Noted::Started(), {}); }
    TutorialStep& Find(TutorialManager::TutorialType type) { return *TutorialManager::Instance().GetTutorialStep(type); }
};

TEST_F(TutorialTest, KnowsWhichStepsAreFinished)
{
    auto& tutorial = TutorialManager::Instance();
    backend.SignIn();
    EXPECT_TRUE(tutorial.IsFinish(TutorialManager::new_user_gift));
    SignIn(Step(1, "new_user_gift", "lobby") + "," + Step(2, "level_up", "all") + "," + Step(3, "dance", "lobby") +
            R"(, {"step_desc": "modify_bet"}, 7)",
        "\"2\"");
    EXPECT_FALSE(tutorial.IsFinish(TutorialManager::new_user_gift));
    EXPECT_TRUE(tutorial.IsFinish(TutorialManager::level_up)) << "the backend says so";
    EXPECT_TRUE(tutorial.IsFinish(TutorialManager::modify_bet)) << "there is no such step";
    EXPECT_EQ(tutorial.Tutorials().size(), 2u);
    EXPECT_FALSE(tutorial.IsLocalTutorialFinished(TutorialManager::ClubTutorial::club_join));
    tutorial.FinishedLocalTutorial(TutorialManager::ClubTutorial::club_join);
    EXPECT_TRUE(tutorial.IsLocalTutorialFinished(TutorialManager::ClubTutorial::club_join));
    backend.SignIn();
    EXPECT_TRUE(tutorial.IsLocalTutorialFinished(TutorialManager::ClubTutorial::club_season)) << "the next player needs no guide";
}

TEST_F(TutorialTest, ChoosesTheFirstDueStepOfTheScene)
{
    Storage::Instance();
    SignIn(Step(10, "new_user_gift", "lobby") + "," + Step(5, "level_up", "all") + "," + Step(3, "modify_bet", "lobby", 90) + "," +
        Step(1, "video_bingo_spin1", "game"));
    EnterLobby();
    EXPECT_THAT(Started(), ElementsAre(10)) << "before one that fits everywhere";
    TutorialManager::Instance().FinishOneStep(Find(TutorialManager::new_user_gift));
    EXPECT_THAT(Started(), ElementsAre(5));
    EnterGame(40);
    EXPECT_THAT(Started(), IsEmpty()) << "its spins are in another machine";
    EnterGame(39);
    EXPECT_THAT(Started(), ElementsAre(1));
    TutorialManager::Instance().OnRoundOver();
    EXPECT_THAT(Started(), IsEmpty());
    TutorialManager::Instance().CurrentSpin()->OnFinish();
    TutorialManager::Instance().OnRoundOver();
    EXPECT_THAT(Started(), ElementsAre(5));
}

TEST_F(TutorialTest, AStepIsOverAlsoWhenThePlayerHasGoneOnBeforeItIsSaved)
{
    SignIn(Step(1, "new_user_gift", "lobby", 1, true) + "," + Step(2, "piggy_bank", "game"));
    EnterLobby();
    backend.Answer("save_user_experience", R"({"status": "ok", "step_id": 1})");
    TutorialManager::Instance().FinishOneStep(Find(TutorialManager::new_user_gift));
    EnterGame(40);
    EXPECT_TRUE(app.StepUntil([] { return TutorialManager::Instance().IsFinish(TutorialManager::new_user_gift); }));
    EXPECT_THAT(Started(), ElementsAre(1, 2)) << "the next one doesn't begin twice";
}

TEST_F(TutorialTest, AStepThatIsNotSavedWaitsForTheNextScene)
{
    SignIn(Step(1, "new_user_gift", "lobby", 1, true) + "," + Step(2, "piggy_bank", "lobby"));
    EnterLobby();
    Started();
    backend.Once("save_user_experience", R"({"status": "error"})");
    TutorialManager::Instance().FinishOneStep(Find(TutorialManager::new_user_gift));
    ASSERT_TRUE(app.StepUntil([] { return !Noted::Started().empty(); }));
    EXPECT_THAT(Started(), ElementsAre(2));
    EXPECT_FALSE(TutorialManager::Instance().IsFinish(TutorialManager::new_user_gift));
    EnterLobby();
    EXPECT_THAT(Started(), ElementsAre(1));
    backend.Answer("save_user_experience", R"({"status": "ok", "step_id": 1})");
    TutorialManager::Instance().FinishOneStep(Find(TutorialManager::new_user_gift));
    ASSERT_TRUE(app.StepUntil([] { return !Noted::Started().empty(); }));
    EXPECT_TRUE(TutorialManager::Instance().IsFinish(TutorialManager::new_user_gift));
}

}
