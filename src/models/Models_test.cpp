#include "backend/LoginSteps.h"
#include "backend/TestBackend.h"
#include "engine/Json.h"
#include "models/MissionModel.h"
#include "models/PuzzleModel.h"
#include "models/RegisterModels.h"
#include "models/VIPClubVO.h"
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

struct ModelsTest : testing::Test, Tracked {
    ModelsTest() { RegisterModels(); }
    template<class T> T& Get() { return *SocialImpl::Instance().Get<T>(); }
    void Await(Request& request)
    {
        bool over = false;
        request.OnEnd(*this, [&](Request::Result) { over = true; });
        EXPECT_TRUE(app.StepUntil([&] { return over; }));
    }

    TestApp app;
    TestBackend backend;
};

TEST_F(ModelsTest, MissionsFollowTheGamesAndTheBackend)
{
    backend.SignIn(
        R"("mission": {"unlock_level": 5, "end_time": 1700000100, "task_list": [{"id": 1, "type": 1, "value": 3, "target": 20, "limit_bet": 2},
        {"id": 3, "type": 0, "target": 2}, {"id": 2, "type": 3, "target": 5}, {"type": 1}]},
        "is_mission_tournament": true, "mission_tournament_limit_time": 1700000050)");
    auto& missions = Get<MissionModel>();
    EXPECT_EQ(missions.GetCurrentMission(EMissionType::BingoGame)->LimitBet, 2);
    EXPECT_EQ(missions.GetCurrentMission(EMissionType::SlotGame)->ID, 2);
    EXPECT_NE(missions.GetLockInfo(), "") << "the player has level 3";

    int told = 0;
    missions.OnUpdateMission.Add(*this, [&] { ++told; });
    missions.UpdateMission(Table{{"mission_id", 1}, {"mission_value", 20}});
    missions.UpdateMission(Table{{"mission_id", 9}, {"mission_value", 20}});
    missions.UpdateMission(Table{{"mission_id", 1}});
    EXPECT_EQ(told, 1);
    EXPECT_TRUE(missions.GetCurrentMission(EMissionType::BingoGame)->IsDone());

    missions.OnCollectMission.Add(*this, [&] { told += 10; });
    backend.Answer("mission/collect_task_bonus", R"({"status": "ok", "reward_items": [{"type": "coins", "data": 50}],
        "mission": {"end_time": 1700000002, "task_list": [{"id": 4, "type": 1}]}, "mission_tournament": {"game_ids": [39], "limit_time": 1800000000}})");
    Await(missions.CallCollectMission(1));
    EXPECT_EQ(told, 12);
    EXPECT_EQ(Storage::Instance().Coins, 5050);
    EXPECT_EQ(missions.GetCurrentMission(EMissionType::BingoGame)->ID, 4);
    EXPECT_TRUE(missions.HaveVuvozRace(39));
    EXPECT_FALSE(missions.HaveVuvozRace(40));

    backend.Calls();
    missions.UpdateMission(Table{{"mission_id", 4}, {"mission_value", 1}});
    backend.Next("mission/task_score"); // the week is over in two seconds
}

TEST_F(ModelsTest, APieceCountsOnceHoweverOftenItIsTold)
{
    backend.SignIn(R"("puzzle": [{"id": 1, "album_id": 1, "status": "current", "pieces_number": 4, "puzzle_piece": [7, 8, 7]}])");
    auto& puzzles = Get<PuzzleModel>();
    puzzles.AddPieces({8, 9, 9});
    ASSERT_TRUE(puzzles.Open());
    EXPECT_THAT(puzzles.Open()->Pieces, ElementsAre(7, 8, 9));
    EXPECT_FALSE(puzzles.Open()->PuzzleIsFull());
}

TEST_F(ModelsTest, OffersOpenAlbumsElseTheLastFinishedOne)
{
    const char* puzzles =
        R"("puzzle": [{"id": 1, "album_id": 1, "status": "completed"}, {"id": 2, "album_id": 2, "status": "completed"}, {"id": 3, "album_id": 3, "status": "current"}],)";
    auto albums = [&](const char* list) {
        backend.SignIn(std::string(puzzles) + "\"album\": " + list);
        std::vector<int> ids;
        for (const AlbumVO& album : Get<PuzzleModel>().Albums) ids.push_back(album.ID);
        return ids;
    };
    EXPECT_THAT(albums(R"([{"id": 1}, {"id": 2}, {"id": 3, "asset_inner_mobile_sd": "http://x/"}])"), ElementsAre(3));
    const AssetDescription* pages = Storage::Instance().FindAsset("album_3_inner.sd");
    ASSERT_TRUE(pages);
    EXPECT_EQ(pages->URL, "http://x/Android/album_3_inner.sd");
    EXPECT_THAT(albums(R"([{"id": 1}, {"id": 2}])"), ElementsAre(2));
    EXPECT_THAT(albums(R"([{"id": 1}, {"id": 3, "start_time": "2001-01-01", "end_time": "2002-01-01"}])"), ElementsAre(1)) << "one is over";
    EXPECT_THAT(albums(R"([{"id": 3, "start_time": "2002-01-01", "end_time": "2001-01-01"}])"), ElementsAre(3));
}

TEST_F(ModelsTest, TheClubSpeaksThePlayersLanguageElseEnglish)
{
    backend.SignIn(
        R"("vip_club": {"contact_file": {"EN": "http://x/en.png"}, "message": [{"id": 7, "subject_en": "Hello", "subject_es": "", "is_confirm": "0"},
        {"id": 8, "is_collected": "1", "reward_items": [{"type": "chips", "data": 5}], "art_url": {"EN": "http://x/8.png"}}]})");
    auto& club = Get<VIPClubVO>();
    EXPECT_EQ(VIPClubVO::InLanguage(club.Messages[0].SubjectList, eLanguageCode::es_ES), "Hello");
    EXPECT_EQ(VIPClubVO::InLanguage(club.Messages[0].SubjectList, eLanguageCode::der), "Hello");
    EXPECT_TRUE(club.Messages[1].IsConfirmed);
    EXPECT_EQ(club.Messages[1].RewardItems.size(), 1u);
    EXPECT_TRUE(Storage::Instance().FindAsset("8.png"));
    backend.Answer("vip_club", R"({"status": "ok", "id": 7})");
    Await(CallConfirmVIPMessage(7, false));
    EXPECT_TRUE(club.Messages[0].IsConfirmed);
    backend.SignIn(R"("vip_club": {"message": [{"id": 7}]})");
    EXPECT_FALSE(SocialImpl::Instance().Get<VIPClubVO>());
}

}
