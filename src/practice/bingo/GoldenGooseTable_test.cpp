#include "practice/bingo/GoldenGooseTable.h"
#include "practice/bingo/TableTest.h"

namespace practice {
namespace {

struct Goose : TableTest<GoldenGooseTable, 61> {
    Value Spin(int bet, bool free = false)
    {
        return Say(free ? "free_spin" : "solicitajogada", Table{{"aposta", bet}, {"qtd", std::int8_t(4)}});
    }
};

// Free spins that a low bet has won can't be played at a high one, and a player who leaves in the middle of a round keeps them.
TEST_F(Goose, KeepsFreeSpinsForTheirBet)
{
    table->Script(Table{{"free spins", 2}});
    Spin(5);
    EXPECT_EQ(Say("executado")["left_free_spin_amount"].Int(), 2);
    EXPECT_TRUE(Spin(100, true).Has("mensagem"));
    double coins = player.coins;
    Spin(5, true);
    EXPECT_EQ(player.coins, coins);
    table->Script(Table{{"wins", "clutch"}});
    EXPECT_GE(Say("executado")["left_free_spin_amount"].Int(), 1);
    Spin(5);
    table->Leave();
    table = std::make_unique<GoldenGooseTable>(machine, player, 8);
    EXPECT_GE(PerBet<int>(table->LoginKeys()["bonusRounds"].Text()).Get(5), 6);
}

TEST_F(Goose, CountsAFreeSpinAsFreeThoughABallWasBought)
{
    table->Script(Table{{"free spins", 50}});
    Spin(5);
    Say("executado");
    do {
        Spin(5, true);
        Say("solicitajogada"); // refused while no ball is on offer
        Say("executado");
        ASSERT_TRUE(player.rounds.back().isFree);
    } while (player.rounds.back().spent <= 0);
}

}
}
