#include "practice/bingo/PizzaBellaTable.h"
#include "practice/bingo/TableTest.h"

namespace practice {
namespace {

struct Pizza : TableTest<PizzaBellaTable, 46> {
    Value login = table->LoginKeys();

    Value Spin(int cards = 4) { return Say("solicitajogada", Table{{"aposta", 5}, {"qtd", std::int8_t(cards)}}); }
    Value Ring(int wedge)
    {
        table->Script(Table{{"bells", true}, {"wedge", wedge}});
        return Spin();
    }
    Value Kitchen(const char* action, int tool = 2, int box = 0)
    {
        return Say("lemon_game_handler", Table{{"action", action}, {"clubs_type", tool}, {"box_index", box}, {"currentBet", 5}});
    }
};

TEST_F(Pizza, TurnsTheWheelOnceWhenAllBellsAreDrawn)
{
    ASSERT_EQ(login["bell_indexs"].Size(), 4u);
    for (int wedge = 0; wedge < 4; ++wedge) {
        Value drawn = Ring(wedge);
        EXPECT_TRUE(drawn["won_all_bells"].Bool());
        EXPECT_EQ(drawn["buffID"].Int(), wedge);
        EXPECT_EQ(drawn["bomb_indexs"].Size(), wedge == 2 ? 16u : 0u);
        EXPECT_FALSE(Say("solicitajogada")["won_all_bells"].Bool());
        Say("executado");
    }
    table->Script(Table{{"bells", true}});
    EXPECT_TRUE(Spin(1)["won_all_bells"].Bool()) << "bells of closed cards ring, too";
}

TEST_F(Pizza, OwesTheKitchenUntilThePizzaIsReady)
{
    EXPECT_TRUE(Kitchen("join").Has("mensagem"));
    Ring(3);
    Say("executado");
    Kitchen("join");
    EXPECT_TRUE(Kitchen("over").Has("mensagem"));
    table->Leave();
    table = std::make_unique<PizzaBellaTable>(machine, player, 8);
    login = table->LoginKeys();
    ASSERT_EQ(login["lemon_games_buffs"].Size(), 1u);
    EXPECT_EQ(login["lemon_games_buffs"][0]["buffBet"].Int(), 5);

    Value told = Kitchen("join");
    bingo::KitchenGame game(told["lemon_games_max_cards"].Int(), {99, 99, 99}, {0, 0, 0});
    EXPECT_TRUE(Kitchen("open_box").Has("mensagem")) << "plates come first";
    auto find = [](const Value& told) { return bingo::KitchenGame::Find{told["type"].Int(), told["value"].Int()}; };
    while (game.PlatesLeft() > 0) game.Turn(find(Kitchen("select_cards")["lemon_games_card"]));
    EXPECT_GE(game.Rounds(), 1);
    EXPECT_TRUE(Kitchen("select_cards").Has("mensagem"));
    while (!game.Over()) {
        game.NextRow();
        auto tool = game.Rounds() > 0 ? bingo::KitchenGame::Tool::None : bingo::KitchenGame::Tool::Knife;
        for (int box = 0; !game.RowOver(); ++box)
            game.Open(box, tool, find(Kitchen("open_box", int(tool), box)["lemon_games_boxes"][std::size_t(box)]));
    }
    double coins = player.coins;
    Value over = Kitchen("over");
    ASSERT_TRUE(over.Has("lemon_games_buffs_reward"));
    EXPECT_EQ(player.coins, coins + over["lemon_games_buffs_reward"].Number());
    EXPECT_TRUE(Kitchen("over").Has("mensagem"));
    EXPECT_TRUE(Kitchen("join").Has("mensagem"));
}

// Else he could leave a bad one, and try again.
TEST_F(Pizza, MakesThePizzaThatThePlayerLeaves)
{
    for (int boxes : {-1, 0, 1}) { // he leaves at the plates, before the first box, or between two that a knife opens
        table->Script(Table{{"bells", true}, {"wedge", 3}, {"plates", *ReadJson("[[2, 20], [0, 20], [1, 1]]")}});
        Spin();
        Say("executado");
        Kitchen("join");
        for (int plate = 0; plate < (boxes < 0 ? 1 : 3); ++plate) Kitchen("select_cards");
        if (boxes > 0) Kitchen("open_box", 0);
        player.unclaimed = 0;
        table->Leave();
        EXPECT_EQ(player.unclaimed, (12 + 25 + 50) * 5) << "so many boxes fill it";
        EXPECT_TRUE(Kitchen("join").Has("mensagem"));
    }
}

}
}
