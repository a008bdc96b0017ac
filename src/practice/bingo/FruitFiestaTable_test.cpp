/*
 * Scripts three turns of reels and checks that their prizes reach the player in full, however many
 * turns he plays himself, and also when he leaves in the middle of the round.
 */
#include "practice/bingo/FruitFiestaTable.h"
#include "engine/Json.h"
#include "practice/bingo/TableTest.h"

namespace practice {
namespace {

using bingo::ReelGame;

struct Fiesta : TableTest<FruitFiestaTable, 52> {
    Value SpinWithReels()
    {
        // The first row wins nothing. The second counts as two of icon 2, although a third one
        // follows after the 5, and the last as four of icon 5.
        table->Script(*ReadJson(R"({"reels": [[0, 1, 0, 1], [2, 2, 5, 2], [5, 5, 5, 5]]})"));
        return Say("solicitajogada", Table{{"aposta", 5}, {"qtd", std::int8_t(4)}});
    }
};

TEST_F(Fiesta, PaysTheReelsWithTheRound)
{
    for (int played : {0, 1, 3}) { // what isn't played is paid, too
        Value drawn = SpinWithReels();
        EXPECT_TRUE(drawn["bonusGame"].Bool());
        for (int turn = 0; turn < played; ++turn) {
            Value reply = Say("bonusGame", Table{{"bet", 5}});
            EXPECT_EQ(reply["iconIdx"].Size(), 4u);
            EXPECT_EQ(reply["prizeIconIdx"].Size(), turn ? 1u : 0u);
            EXPECT_EQ(reply["over"].Bool(), turn == 2);
        }
        if (played == 3) EXPECT_TRUE(Say("bonusGame").Has("mensagem"));
        EXPECT_EQ(Say("executado")["ganho"].Number(), drawn["ganho"].Number() + 5 * (ReelGame::PrizeOf(2, 2) + ReelGame::PrizeOf(5, 4)));
        // The end of the round has used up the turns, so another one is refused.
        EXPECT_TRUE(Say("bonusGame").Has("mensagem"));
    }
}

TEST_F(Fiesta, KeepsWhatWasLeftForTheNextVisit)
{
    Value drawn = SpinWithReels();
    table->Leave();
    EXPECT_EQ(player.unclaimed, drawn["ganho"].Number() + 5 * (ReelGame::PrizeOf(2, 2) + ReelGame::PrizeOf(5, 4)));
}

}
}
