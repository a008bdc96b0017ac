#include "practice/lotto/LottoTable.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "practice/TestSeat.h"
#include <gtest/gtest.h>

namespace practice {
namespace {

struct Client {
    TestSeat player;
    std::map<int, lotto::Machine> machines = lotto::ReadMachines(Files(ProjectData, ""));
    LottoTable table{machines.at(40), player, 1};

    Value Spin(int bet = 100, std::vector<std::int8_t> digits = std::vector<std::int8_t>(20, 3))
    {
        return table
            .Answer("solicitajogada",
                Table{{"aposta", bet}, {"qtd", std::int8_t(4)}, {"", Value::ArrayOf(std::vector<std::int32_t>(5))},
                    {"selected_card_nums", Value::ArrayOf(std::move(digits))}})
            .back()
            .keys;
    }
};

TEST(LottoTable, PaysWhatItTells)
{
    Client client;
    for (int round = 0; round < 2000; ++round) {
        double before = client.player.coins;
        Value draw = client.Spin();
        ASSERT_EQ(draw["bolas"].Size(), 5u);
        ASSERT_EQ(client.player.coins, before - 400);
        client.table.Answer("executado", Table());
        ASSERT_EQ(client.player.coins, before - 400 + draw["ganho"].Number());
    }
    client.table.Script(Table{{"balls", Value::ArrayOf(std::vector<int>{3, 3, 3, 3, 3})}, {"gold", 0}});
    client.player.jackpot = 1e6;
    double before = client.player.coins;
    Value draw = client.Spin();
    EXPECT_EQ(draw["ganho"].Number(), 4 * 3 * 5000 * 100);
    EXPECT_EQ(draw["multi_prize_balls"][0]["multi"].Int(), 3);
    EXPECT_EQ(client.table.Answer("executado", Table()).size(), 2u); // the jackpot, then the round
    EXPECT_EQ(client.player.coins, before - 400 + 6000000 + 10000);  // a hundredth of it: the highest bet is 10,000
}

TEST(LottoTable, RefusesWhatTheGameCantAsk)
{
    Client client;
    for (const std::vector<std::int8_t>& digits : {std::vector<std::int8_t>(19, 3), std::vector<std::int8_t>(21, 3),
             std::vector<std::int8_t>(20, 10), std::vector<std::int8_t>(20, -1)})
        EXPECT_TRUE(client.Spin(100, digits).Has("mensagem"));
    EXPECT_TRUE(client.Spin(7).Has("mensagem"));
    EXPECT_EQ(client.player.coins, 1e9);
    client.player.coins = 399;
    EXPECT_TRUE(client.Spin().Has("mensagem"));
    EXPECT_FALSE(client.Spin(5).Has("mensagem"));
    EXPECT_TRUE(client.Spin(5).Has("mensagem")); // one round at a time
    EXPECT_EQ(client.player.coins, 379);
}

}
}
