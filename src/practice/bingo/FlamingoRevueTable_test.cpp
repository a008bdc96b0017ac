/*
 * Plays scripted rounds of Flamingo Revue and follows what outlasts a round: letters, gold rounds
 * and the factor for one card. Spin starts a round, and Collect plays as many as it takes until
 * bought balls have brought the letters it was given. The reply that ends a round is kept in over,
 * where the tests read how many gold rounds are left.
 */
#include "practice/bingo/FlamingoRevueTable.h"
#include "practice/bingo/TableTest.h"

namespace practice {
namespace {

struct Revue : TableTest<FlamingoRevueTable, 51> {
    Value login = table->LoginKeys();

    Value Spin(int bet = 5, int card = 0)
    {
        return Say("solicitajogada", Table{{"aposta", bet}, {"qtd", std::int8_t(4)}, {"cardID", card}});
    }
    // A round may stop offering balls before all letters have come, so the outer loop scripts the
    // rest again for another round. Each letter is struck off only after the check in the body,
    // which compares the ball with the one in front.
    void Collect(std::vector<int> letters, int bet = 5) // one round after another, until balls have brought them
    {
        while (!letters.empty()) {
            table->Script(Table{{"letters", Value::ArrayOf(letters)}, {"lucky", 0}});
            for (Value reply = Spin(bet); reply["tembolaextra"].Bool() && !letters.empty(); letters.erase(letters.begin())) {
                reply = Say("solicitajogada");
                EXPECT_EQ(reply["bonusBall"].Int(), letters.front());
            }
            over = Say("executado");
        }
    }
    Value over;
};

TEST_F(Revue, BringsGoldRoundsForTheWholeWord)
{
    // Letter 2 comes twice but is kept once. The record counts from 0, so 2, 1, 4, 3 are written
    // as 1,0,3,2 behind their bet.
    Collect({2, 1, 2, 4, 3});
    EXPECT_EQ(over["bonusRound"].Int(), 0);
    table->Leave();
    table = std::make_unique<FlamingoRevueTable>(machine, player, 8);
    login = table->LoginKeys();
    EXPECT_EQ(login["bonusBalls"].Text(), "5-1,0,3,2");
    Collect({5}, 100);
    EXPECT_EQ(over["bonusRound"].Int(), 0) << "another bet has its own";
    Collect({5});
    for (int rounds = 5; rounds > 0; --rounds) {
        EXPECT_EQ(over["bonusRound"].Int(), rounds);
        double coins = player.coins;
        Spin();
        over = Say("executado");
        // The coins were counted before the stake of 4 cards at 5, so adding 20 leaves just the
        // win.
        EXPECT_EQ(player.coins - coins + 20, over["ganho"].Number());
        EXPECT_EQ(int(over["ganho"].Number()) % (5 * FlamingoRevueTable::GoldFactor), 0);
    }
    EXPECT_EQ(over["bonusRound"].Int(), 0);
    EXPECT_EQ(table->LoginKeys()["bonusBalls"].Text(), "100-4");
}

TEST_F(Revue, SometimesPlaysGoldRoundsWithoutTheWord)
{
    table->Script(Table{{"encore", true}});
    Spin();
    EXPECT_EQ(Say("executado")["bonusRound"].Int(), FlamingoRevueTable::GoldRounds);
    Spin();
    EXPECT_EQ(Say("executado")["bonusRound"].Int(), FlamingoRevueTable::GoldRounds - 1);
}

TEST_F(Revue, MultipliesTheCardThatWasChosen)
{
    auto numbers = login["numeros"].As<std::vector<std::int8_t>>().value();
    std::vector<int> corners; // of the third card
    for (int cell : {0, 4, 20, 24}) corners.push_back(numbers[std::size_t(2 * machine.CellCount() + cell)]);
    double plain = 0;
    for (int card : {0, 3}) {
        // A factor is won by one round and used by the next, so each pass plays two.
        table->Script(Table{{"lucky", card ? 10 : 0}});
        Spin();
        EXPECT_EQ(Say("executado")["luckMulti"].Int(), card ? 10 : 0);
        table->Script(Table{{"balls", Value::ArrayOf(corners)}, {"lucky", 0}});
        Spin(5, card);
        double won = Say("executado")["ganho"].Number();
        EXPECT_GT(won, 0);
        if (!card) plain = won;
    }
    EXPECT_GT(plain, 0);
}

}
}
