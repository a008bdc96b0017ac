#include "core/FreeGameManager.h"
#include "core/Events.h"
#include "core/events/FreeGames.h"
#include "engine/Json.h"
#include "engine/TestApp.h"
#include <gtest/gtest.h>

namespace {

struct FreeGamesTest : testing::Test, Tracked {
    TestApp app;
    FreeGameManager& games = FreeGameManager::Instance();
    std::string heard;

    FreeGamesTest()
    {
        Events::Instance().AddListener(*this, &FreeGamesTest::OnCount);
        Events::Instance().AddListener(*this, &FreeGamesTest::OnGames);
    }
    void OnCount(const events::UpdateFreeSpinButtonTimes&) { heard += "count "; }
    void OnGames(const events::UIObtainFreeGameNumEvent&) { heard += "games "; }
    void SignIn(const char* data) { games.Init(*ReadJson(data)); }
};

TEST_F(FreeGamesTest, BelongToKindsOfMachinesAndToGames)
{
    using enum FreeGameVO::EMachineType;
    struct {
        const char* grant;
        FreeGameVO::EMachineType kind;
        int game;
        bool applies;
    } cases[] = {
        {R"("machine_type": 0, "game_id": "-1", "count": 3)", Poker, 7, true},
        {R"("machine_type": 0, "game_id": "-1", "count": 3)", MultiPlayer, 7, false},
        {R"("machine_type": 2, "count": 3)", Slot, 7, true},
        {R"("machine_type": 2, "count": 3)", Bingo, 7, false},
        {R"("count": 3)", Bingo, 40, false},
        {R"("count": 3)", Bingo, 93, false},
        {R"("count": 3)", Bingo, 0, false},
        {R"("count": 3)", MultiPlayer, 102, false},
        {R"("count": 3, "game_id": "40")", Slot, 40, false},
        {R"("count": 3, "game_id": "12,15")", Bingo, 15, true},
        {R"("count": 3, "game_id": "12,15")", Bingo, 1, false},
        {R"("count": 3, "game_id": "12,15")", Bingo, 125, false},
        {R"("count": 0)", Bingo, 7, false},
    };
    for (auto& each : cases) {
        SignIn((std::string(R"({"free_spin": {)") + each.grant + "}}").c_str());
        EXPECT_EQ(games.FreeSpinData.GetFreeStart(each.kind, each.game), each.applies) << each.grant << " in game " << each.game;
    }
    SignIn(R"({"free_spin": {"count": 3}})");
    SignIn(R"({"free_spin": "none"})");
    EXPECT_EQ(games.FreeSpinData.Count(), 0);
}

TEST_F(FreeGamesTest, BelongToOneBetOrSomePriceLevels)
{
    SignIn(R"({"free_spin": {"bet_pre": 0.1, "machine_type": 1, "count": 2}, "free_card": {"multi": "1,3", "count": 4}})");
    EXPECT_TRUE(games.FreeSpinData.GetGameSpinStart(eUIState::Game, 7, 0.1f));
    EXPECT_FALSE(games.FreeSpinData.GetGameSpinStart(eUIState::Game, 7, 0.2f));
    EXPECT_FALSE(games.FreeSpinData.GetGameSpinStart(eUIState::SlotsGame, 7, 0.1f));
    for (int mark : {1, 2, 3}) {
        auto status = games.FreeCardData.GetGameSpinStatus(eUIState::MultiplayerGame, 7, mark);
        EXPECT_TRUE(status.isHaveFree);
        EXPECT_EQ(status.isFree, mark != 2);
        EXPECT_EQ(status.num, 4);
    }
    SignIn(R"({"free_card": 0})");
    games.AddFreeCardCount(2, true);
    EXPECT_TRUE(games.FreeCardData.GetGameSpinStatus(eUIState::MultiplayerGame, 7, 1).isFree) << "bought ones are for the lowest level";
}

TEST_F(FreeGamesTest, TellWhenTheyChange)
{
    games.SynFreeSpinCount(0, true);
    EXPECT_EQ(heard, "");
    games.SynFreeSpinCount(2, false);
    EXPECT_EQ(heard, "count ");
    games.AddFreeSpinCount(3, true);
    EXPECT_EQ(heard, "count count games ");
    EXPECT_EQ(games.FreeSpinData.Count(), 5);
}

} // namespace
