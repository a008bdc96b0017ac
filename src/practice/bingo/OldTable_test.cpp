/*
 * Plays the old protocol from the client's side: commands go in through Say, and the texts that
 * come back are read again by the extract functions. What they tell is compared with the player's
 * coins, with a second set of cards that is marked alongside, and with savings that the test adds
 * up by itself.
 */
#include "practice/bingo/OldTable.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "practice/TestSeat.h"
#include <gmock/gmock.h>

namespace practice {
namespace {

bingo::Machine OldMachine()
{
    Files files(ProjectData, "");
    bingo::Machine machine;
    bingo::Machine::Read(*ReadJson(*files.Read("bingo/machines/circus.json")), machine, {});
    machine.cardTable = std::make_shared<const SFSBingoCardVO>(files);
    machine.everyBallHits = true;
    return machine;
}

struct Old : testing::Test {
    // Looks only at the last message of an answer. The reference is to the member reply, so the
    // next call changes what an earlier one returned.
    const Value& Say(std::string_view command, const Value& keys = Table()) { return reply = table.Answer(command, keys).back().keys; }
    const Value& Spin(int board = 1)
    {
        return Say("round", Table{{"aposta", 100}, {"qtdCartelasAbertas", std::int8_t(4)}, {"numCartela", board}});
    }

    // Members are built in this order, and the table is given the machine and the player, so it
    // must come after both.
    bingo::Machine machine = OldMachine();
    TestSeat player;
    OldTable table{machine, player, 1};
    Value reply;
};

TEST_F(Old, TellsRoundsInTexts)
{
    bingo::ResponseV1 login = bingo::extractFromResponse(table.LoginKeys()["resposta"].TextView());
    EXPECT_EQ(login.balance, player.coins);
    EXPECT_EQ(login.cardQtd, 4);
    EXPECT_FALSE(bingo::DealCards(machine, login.cardID).empty());
    EXPECT_TRUE(Say("respostalogin").Has("resposta")) << "new clients wait for one end";

    for (int board : {-3, 0, 2, 398, 401}) EXPECT_TRUE(Spin(board).Has("mensagem"));
    double saved = 0;
    int bought = 0, paidFromSavings = 0;
    for (int round = 0; round < 60; ++round) {
        double before = player.coins;
        // The same board at the same bet, marked with nothing but the places from the texts. If a
        // place were wrong or missing, its win could differ from the one that is told.
        bingo::Cards cards(machine, bingo::DealCards(machine, 5), 4, 100);
        auto mark = [&](const bingo::ResponseV1& told) {
            for (int place : told.places) cards.Mark(bingo::DealCards(machine, 5)[std::size_t(place)]);
        };
        bingo::ResponseV1 told = bingo::extractFromRound(Spin(5)["balls"].TextView());
        mark(told);
        EXPECT_EQ(told.places.size(), 30u);
        // The stake is 4 cards at 100.
        EXPECT_EQ(told.balance, before - 400);
        EXPECT_EQ(told.savings, saved);
        // Stops at a mega ball, which adds nothing to the savings and can't be bought from them.
        while (told.isEBRound && !reply["isMegaBall"].Bool()) {
            double price = reply["double_ebPrice"].Number(), coins = player.coins;
            // Pays from savings as soon as they cover the price, so both ways get their turn. A
            // ball for 50 either takes 50 from the savings or costs 50 coins and adds 5.
            bool fromSavings = price > 0 && saved >= price;
            told = bingo::extractFromRound(Say(fromSavings ? "poupanca" : "extra")["ball"].TextView());
            saved += fromSavings ? -price : std::floor(price / 10);
            EXPECT_EQ(player.coins, coins - (fromSavings ? 0 : price));
            EXPECT_EQ(told.savings, saved);
            mark(told);
            ++bought;
            paidFromSavings += fromSavings;
        }
        EXPECT_EQ(told.win, cards.Win());
        before = player.coins;
        // The win reaches the coins only with this command; until then it is just told.
        EXPECT_EQ(bingo::extractFromResponse(Say("finaliza")["resposta"].TextView()).balance, before + cards.Win());
    }
    EXPECT_GT(bought, 20);
    EXPECT_GT(paidFromSavings, 0);
}

// One number of a full card is missing on each card at a bet of 50,000: worth more than a text can ask for.
TEST_F(Old, AsksForNoMoreThanATextCanSay)
{
    auto numbers = bingo::DealCards(machine, 1);
    // The two slices leave out the numbers at 0 and 15, which makes 14 + 14 = 28 scripted balls,
    // two fewer than a draw has.
    List balls(numbers.begin() + 1, numbers.begin() + 15);
    balls.insert(balls.end(), numbers.begin() + 16, numbers.begin() + 30);
    machine.maxBet = 1'000'000;
    OldTable rich{machine, player, 1};
    rich.Script(Table{{"balls", balls}, {"free", 0}});
    bingo::ResponseV1 told =
        bingo::extractFromRound(rich.Answer("round", Table{{"aposta", 50000}, {"qtdCartelasAbertas", std::int8_t(4)}, {"numCartela", 1}})
                .back()
                .keys["balls"]
                .TextView());
    ASSERT_TRUE(told.isEBRound);
    double before = player.coins;
    EXPECT_EQ(told.EBPrice, 999'999);
    rich.Answer("extra", {});
    // The limit must hold for what is charged, not just for what the text says.
    EXPECT_EQ(before - player.coins, told.EBPrice);
}

TEST_F(Old, MayRefuseABall)
{
    // Plays until a draw ends with a ball on offer, and finishes each round that has none.
    auto offered = [&] {
        while (!bingo::extractFromRound(Spin()["balls"].TextView()).isEBRound) Say("finaliza");
    };
    offered();
    player.coins = 0;
    if (reply["double_ebPrice"].Number() > 0) EXPECT_TRUE(bingo::extractFromRound(Say("extra")["ball"].TextView()).refused);
    player.coins = 1e6;
    Say("finaliza");
    table.Script(Table{{"refuse ball", true}});
    offered();
    EXPECT_TRUE(bingo::extractFromRound(Say("extra")["ball"].TextView()).refused);
    // The script refuses one ball only, so asking again in the same round gets it.
    EXPECT_FALSE(bingo::extractFromRound(Say("extra")["ball"].TextView()).refused);
}

}
}
