/*
 * Drives a Disco Mania table through scripted rounds and checks that the twelve wedges, the prize
 * of the winning one and the total of the round agree, whether the wheel comes with the draw, with
 * a bought ball or after a chosen number.
 */
#include "practice/bingo/DiscoManiaTable.h"
#include "practice/bingo/TableTest.h"
#include <gmock/gmock.h>

namespace practice {
namespace {

struct Disco : TableTest<DiscoManiaTable, 64> {
    Value Spin(Table result)
    {
        table->Script(std::move(result));
        return Say("solicitajogada", Table{{"aposta", 5}, {"qtd", std::int8_t(1)}});
    }
};

// Twelve whole numbers, one of which is paid: with the draw, with the ball that completes the dancer, and after a chosen number.
TEST_F(Disco, TurnsItsWheelOnceARound)
{
    for (const char* how : {"wins", "misses"}) {
        Value reply = Spin({{how, "wheel"}, {"wedge", 9}, {"pick", -1}});
        if (how[0] == 'm') {
            EXPECT_FALSE(reply.Has("wheel"));
            ASSERT_TRUE(reply["tembolaextra"].Bool());
            reply = Say("solicitajogada");
        }
        EXPECT_EQ(reply["wheel"].Size(), 12u);
        // The wedges are in bets and the bet is 5, so a wedge of 20 has to pay 100 coins.
        EXPECT_EQ(reply["wheel_bonus"].Number(), 5 * reply["wheel"][9].Int());
        EXPECT_EQ(Say("executado")["ganho"].Number(), reply["ganho"].Number());
        EXPECT_GE(reply["ganho"].Number(), reply["wheel_bonus"].Number() + 5 * 25);
    }
    Value chosen = Spin({{"wins", "wheel"}, {"pick", 20}, {"wedge", 0}});
    EXPECT_EQ(Say("magic_ball", Table{{"select_ball_num", -1}})["wheel_bonus"].Number(), chosen["wheel_bonus"].Number());
    table->Leave();
    EXPECT_GE(player.unclaimed, chosen["wheel_bonus"].Number());
}

}
}
