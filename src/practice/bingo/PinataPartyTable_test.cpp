#include "practice/bingo/PinataPartyTable.h"
#include "practice/bingo/TableTest.h"
#include <numeric>

namespace practice {
namespace {

struct Donkey : TableTest<PinataPartyTable, 56, 3> {
    Value Win(int sweets)
    {
        table->Script(Table{{"wins", "pinata"}, {"sweets", sweets}});
        return Say("solicitajogada", Table{{"aposta", 5}, {"qtd", std::int8_t(1)}});
    }
    Value Hit(int power) { return Say("bonus_spin", Table{{"power", power}}); }
    static double Sum(const Value& hit)
    {
        auto sweets = hit["candy_bonus"].As<std::vector<double>>().value();
        EXPECT_FALSE(sweets.empty());
        return std::accumulate(sweets.begin(), sweets.end(), 0.0);
    }
};

// However hard the hits are, all of it falls out by the third.
TEST_F(Donkey, GivesAllThatItHolds)
{
    EXPECT_TRUE(Hit(3).Has("mensagem")) << "there is none";
    for (auto [powers, sweets] : {std::pair{std::vector{1, 1, 1}, 45}, {{3, 3}, 45}, {{2, 1, 3}, 20}, {{1, 2, 1}, 3}}) {
        EXPECT_TRUE(Win(sweets)["triggered"].Bool());
        EXPECT_TRUE(Hit(4).Has("mensagem"));
        double sum = 0;
        for (std::size_t i = 0; i < powers.size(); ++i) {
            Value hit = Hit(powers[i]);
            sum += Sum(hit);
            EXPECT_EQ(hit["bonus_over"].Bool(), i + 1 == powers.size());
        }
        EXPECT_EQ(sum, 5.0 * sweets);
        EXPECT_TRUE(Hit(1).Has("mensagem"));
        EXPECT_GE(Say("executado")["ganho"].Number(), sum);
        EXPECT_EQ(player.unclaimed, 0);
    }
}

// A round that ends before it is broken pays what was seen; the rest isn't lost.
TEST_F(Donkey, KeepsWhatWasLeftInIt)
{
    Win(60);
    double seen = Sum(Hit(1)), paid = Say("executado")["ganho"].Number();
    EXPECT_GE(paid, seen);
    EXPECT_LT(paid, 300);
    EXPECT_EQ(player.unclaimed, 300 - seen);
    EXPECT_FALSE(Say("solicitajogada", Table{{"aposta", 5}, {"qtd", std::int8_t(1)}}).Has("mensagem"));
    table->Leave();
    player.unclaimed = 0;
    Win(60);
    table->Leave();
    EXPECT_GE(player.unclaimed, 300);
}

}
}
