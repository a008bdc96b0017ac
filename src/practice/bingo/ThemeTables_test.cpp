#include "engine/App.h"
#include "engine/Files.h"
#include "practice/Machines.h"
#include "practice/TestSeat.h"
#include "practice/bingo/BingoTables.h"
#include "rules/bingo/Machine.h"
#include <gmock/gmock.h>

namespace practice {
namespace {

// A table as the practice server opens it, with the player who sits at it.
struct OwnTable {
    explicit OwnTable(int id)
    {
        AddBingoTables(machines, Files(ProjectData, ""));
        table = machines.at(id).open(player, 1);
    }
    Value Say(std::string_view command, Table keys = {}) { return table->Answer(command, keys).back().keys; }
    Value Spin(int bet) { return Say("solicitajogada", Table{{"aposta", bet}, {"qtd", std::int8_t(4)}}); }
    Value Play(int bet, Table script)
    {
        table->Script(script);
        Spin(bet);
        return Say("executado");
    }
    Machines machines;
    TestSeat player;
    std::unique_ptr<MachineGame> table;
};

// One letter after another, each bet by itself, from visit to visit.
TEST(LetterTable, CountsLettersForEachBet)
{
    OwnTable cat(19);
    EXPECT_EQ(cat.table->LoginKeys()["letras"].Text(), "");
    for (int letter : {1, 2, 3}) EXPECT_EQ(cat.Play(5, {{"letter", true}})["letra"].Int(-1), letter);
    EXPECT_EQ(cat.Play(100, {{"letter", true}})["letra"].Int(-1), 1);
    auto again = cat.machines.at(19).open(cat.player, 2);
    EXPECT_EQ(again->LoginKeys()["letras"].Text(), "4-3;99-1") << "it writes each bet one smaller";
    EXPECT_EQ(cat.Play(5, {{"letter", true}})["letra"].Int(-1), 4);
    EXPECT_EQ(cat.Play(5, {{"letter", true}})["letra"].Int(-1), 0) << "the word begins anew";
}

TEST(SuperLineTable, TellsWhichBallsCarryALine)
{
    OwnTable ship(54);
    auto numbers = ship.table->LoginKeys()["numeros"].As<std::vector<std::int8_t>>().value();
    List row;
    for (std::size_t cell = 0; cell < 5; ++cell) row.push_back(int(numbers[cell]));
    ship.table->Script(Table{{"balls", row}, {"super", List{Value(List{row[2], 5})}}});
    Value reply = ship.Spin(5), texts = reply[row[2].Text()];
    ASSERT_EQ(texts.Size(), 3u);
    EXPECT_EQ(texts[2].Text(), "superlinha-x05");
    EXPECT_GE(reply["ganho"].Number(), 5 * 3 * 5);
    ship.Say("executado");
    int told = 0;
    for (int round = 0; round < 200; ++round) {
        reply = ship.Spin(5);
        for (int ball = 1; ball <= 90; ++ball) told += reply.Has(std::to_string(ball));
        ship.Say("executado");
    }
    EXPECT_THAT(told, testing::AllOf(testing::Gt(10), testing::Lt(60)));
}

// It fills with what is spent, drains by the clock, and when it is full the champion comes; more hits bring more.
TEST(RingChampionTable, ComesWhenEnoughIsSpent)
{
    OwnTable ring(59);
    EXPECT_EQ(ring.table->LoginKeys()["mister_champion_setting"].Size(), 3u);
    ring.table->Script(Table{{"meter", 0.25}});
    EXPECT_EQ(ring.Spin(100)["mister_champion_spent_current"].Number(), 25000);
    ring.Say("executado");
    ring.player.now += 20;
    EXPECT_EQ(ring.Spin(100)["mister_champion_spent_current"].Number(), 25000 - 200 + 400);
    ring.Say("executado");
    ring.table->Script(Table{{"meter", 1}});
    Value reply = ring.Spin(100);
    EXPECT_EQ(reply["mister_champion_card"].Size(), 9u);
    EXPECT_EQ(reply["mister_champion_spent_current"].Number(), 0);
    EXPECT_GE(ring.Say("executado")["ganho"].Number(), reply["mister_champion_bingoPrize"].Number());
    double before = -1;
    for (int hits = 0; hits <= 8; ++hits) {
        ring.table->Script(Table{{"champion", hits}});
        double prize = ring.Spin(5)["mister_champion_bingoPrize"].Number();
        EXPECT_GT(prize, before);
        before = prize;
        ring.Say("executado");
    }
    for (int i = 0; i < 2; ++i) EXPECT_TRUE(ring.Say("mister_champion", {{"action", "over"}})["result"].Bool());
    EXPECT_EQ(ring.machines.at(59).open(ring.player, 2)->LoginKeys()["mister_champion_spent"].Size(), 3u);
}

}
}
