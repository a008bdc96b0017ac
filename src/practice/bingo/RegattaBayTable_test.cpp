#include "practice/bingo/RegattaBayTable.h"
#include "practice/bingo/TableTest.h"
#include "practice/bingo/TestBingoPlayer.h"

namespace practice {
namespace {

using bingo::Buff;

struct Regatta : TableTest<RegattaBayTable, 45> {
    Value login = table->LoginKeys();

    Value Board(const char* action, int bet = 5) { return Say("buffHandler", Table{{"action", action}, {"currentBet", bet}}); }
    Value Race(const char* action, int boat = -1) { return Say("goKartHandler", Table{{"action", action}, {"rewardType", boat}}); }
    Value Spin(int bet = 5) { return Say("solicitajogada", Table{{"aposta", bet}, {"qtd", std::int8_t(4)}}); }
    int At(const Value& reply) { return login["buffWheel"][std::size_t(reply["buff_pos"].Int())].Int(); }
    Value Roll(Buff buff, int bet = 5)
    {
        for (Board("init", bet); !Spin(bet).Has("mensagem"); Say("executado")) {}
        table->Script(Table{{"buff", int(buff)}, {"turbo", true}});
        Value reply = Board("normal", bet);
        EXPECT_EQ(At(reply), int(buff));
        return reply;
    }
    void Leave() // and comes back
    {
        table->Leave();
        table = std::make_unique<RegattaBayTable>(machine, player, 8);
        login = table->LoginKeys();
    }
};

TEST_F(Regatta, UsesUpOneRoundWithEachDrawOfABet)
{
    int rounds = Board("init")["buffValue"].Int();
    ASSERT_GT(rounds, 1);
    EXPECT_TRUE(Board("normal").Has("mensagem")) << "there are rounds left";
    for (int i = 0; i < rounds; ++i) {
        EXPECT_FALSE(Spin().Has("mensagem"));
        EXPECT_TRUE(Board("normal").Has("mensagem")) << "a round runs";
        Say("executado");
    }
    EXPECT_TRUE(Spin().Has("mensagem"));
    EXPECT_FALSE(Spin(100).Has("mensagem")) << "another bet has its own";
    Say("executado");
    Value rolled = Board("normal");
    int sum = rolled["buff_dices"][0].Int() + rolled["buff_dices"][1].Int();
    EXPECT_EQ(rolled["buff_pos"].Int(), sum) << "it began at 0";
    Leave();
    EXPECT_EQ(Board("init")["buff_pos"].Int(), sum);
}

TEST_F(Regatta, CantBeBeatenWithASingleCard)
{
    TestBingoPlayer simulated(machine, *table, 5, 1, false);
    simulated.Play(100'000);
    EXPECT_LT(simulated.won / simulated.staked, 0.95) << "rich advantages come more rarely then";
}

TEST_F(Regatta, SellsASecondRollAndTwiceTheRoundsOnce)
{
    double chips = player.chips;
    Value rolled = Roll(Buff::DoubleLines, 100);
    Value twice = Board("double", 100);
    EXPECT_EQ(twice["buffValue"].Int(), 2 * rolled["buffValue"].Int());
    EXPECT_EQ(player.chips, chips -= rolled["double_buff_rounds_price"].Int());
    EXPECT_TRUE(Board("double", 100).Has("mensagem"));
    EXPECT_TRUE(Board("overwrite", 100).Has("mensagem"));

    rolled = Roll(Buff::None, 100);
    EXPECT_EQ(rolled["double_buff_rounds_price"].Int(), 0);
    EXPECT_TRUE(Board("double", 100).Has("mensagem")) << "nothing to double";
    player.chips = rolled["roll_again_price"].Int() - 1;
    EXPECT_TRUE(Board("overwrite", 100).Has("mensagem"));
    player.chips += 1;
    EXPECT_FALSE(Board("overwrite", 100).Has("mensagem"));
    EXPECT_EQ(player.chips, 0);
    EXPECT_TRUE(Board("overwrite", 100).Has("mensagem"));
}

TEST_F(Regatta, PaysTheRaceAndMovesOneCellOn)
{
    Value rolled = Roll(Buff::Race);
    EXPECT_TRUE(Spin().Has("mensagem")) << "the race comes first";
    EXPECT_FALSE(Race("select_turbo", 7)["select_gokart_state"].Bool());
    EXPECT_TRUE(Race("select_turbo", 1)["select_gokart_state"].Bool());
    for (int i = 0; i < 4; ++i) EXPECT_TRUE(Race("get_turbo")["isGetTurbo"].Bool());
    double coins = player.coins;
    Value over = Race("over");
    double expected = 5.0 * (login["go_kart_rewards"][1][0]["coins"].Int() + login["go_kart_rewards"][1][1]["coins"].Int());
    EXPECT_EQ(over["buffReward"].Number(), expected);
    EXPECT_EQ(player.coins, coins + expected);
    EXPECT_EQ(over["buff_pos"].Int(), rolled["buff_pos"].Int() + 1);
    EXPECT_TRUE(Race("over").Has("mensagem"));
    EXPECT_FALSE(Spin().Has("mensagem"));
}

// A race that was left is owed: at the start as a whole, on the water with what it has won.
TEST_F(Regatta, LosesNoRaceThatWasLeft)
{
    Value rolled = Roll(Buff::Race);
    Leave();
    EXPECT_EQ(Board("init")["buff_pos"].Int(), rolled["buff_pos"].Int());
    EXPECT_TRUE(Race("select_turbo", 0)["select_gokart_state"].Bool());
    EXPECT_GT(table->OpenWin(), 0);
    double owed = table->OpenWin();
    Leave();
    EXPECT_EQ(player.unclaimed, owed);
    EXPECT_EQ(Board("init")["buff_pos"].Int(), rolled["buff_pos"].Int() + 1);

    Roll(Buff::Race);
    Race("select_turbo", 0);
    double coins = player.coins, won = table->OpenWin();
    table->LoginKeys(); // the same table: his line was lost
    EXPECT_EQ(player.coins, coins + won);
    EXPECT_EQ(table->OpenWin(), 0);
}

TEST_F(Regatta, KeepsTheSilverBallToItself)
{
    Roll(Buff::SilverBall);
    Value draw = Spin();
    std::size_t place = std::size_t(draw["random_select_ball_position_buff"].Int());
    EXPECT_EQ(draw["bolas"].Size(), place);
    int chosen = -1;
    for (std::uint8_t number : bingo::DealCards(machine, login["cartela"].Int())) {
        bool drawn = false;
        for (std::size_t i = 0; i < place; ++i) drawn = drawn || draw["bolas"][i].Int() == number;
        if (!drawn) chosen = number;
    }
    EXPECT_TRUE(Say("select_num_handler", Table{{"selectedBallNum", draw["bolas"][0]}}).Has("mensagem"));
    Value rest = Say("select_num_handler", Table{{"selectedBallNum", chosen}});
    EXPECT_EQ(rest["bolas"].Size(), 34u);
    EXPECT_EQ(rest["bolas"][place].Int(), chosen);
}

}
}
