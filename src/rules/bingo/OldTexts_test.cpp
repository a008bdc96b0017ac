#include "rules/bingo/OldTexts.h"
#include <gmock/gmock.h>

namespace bingo {
namespace {

using testing::ElementsAre;

TEST(OldTexts, AreReadAsTheServersWriteThem)
{
    ResponseV1 round =
        extractFromRound("R031411025553095207463557303610582731051323064137342645191812G000000 $00229953.00CA00229953E000022");
    EXPECT_EQ(round.places.size(), 30u);
    EXPECT_EQ(round.places.front(), 2);
    EXPECT_EQ(round.balance, 229953);
    EXPECT_TRUE(round.isEBRound);
    EXPECT_EQ(round.EBPrice, 22);
    EXPECT_EQ(round.savings, std::nullopt);

    ResponseV1 last = extractFromRound("X17G001210 $00228796.00CA00228796FP500");
    EXPECT_THAT(last.places, ElementsAre(16));
    EXPECT_EQ(last.win, 1210);
    EXPECT_FALSE(last.isEBRound);
    EXPECT_EQ(last.savings, 500);
    EXPECT_THAT(extractFromRound("X00G000000 $0CA00000007F").places, ElementsAre(99));

    EXPECT_EQ(extractFromResponse("$00074110.00CA00074110").balance, 74110);
    EXPECT_EQ(extractFromResponse("$00074110.00CA00074110P500").balance, 74110);
    for (const char* text : {"CT00010000004CA00229953AC00001000000", "CT00010000004AC00001000000CA00229953"}) {
        ResponseV1 login = extractFromResponse(text);
        EXPECT_EQ(login.cardID, 1);
        EXPECT_EQ(login.cardQtd, 4);
        EXPECT_EQ(login.balance, 229953);
        EXPECT_EQ(login.jackpot, 1'000'000);
    }
    for (const char* refusal : {"QB", "XSI"}) EXPECT_TRUE(extractFromRound(refusal).refused);
}

TEST(OldTexts, SayWhatWasMeant)
{
    ResponseV1 told{.cardID = 397,
        .cardQtd = 4,
        .balance = 1'234'567'890'123,
        .win = 9'999'999,
        .jackpot = 90'000'000,
        .places = {0, 99, 59},
        .EBPrice = 143,
        .isEBRound = true,
        .savings = 0};
    for (ResponseV1 read : {extractFromRound(RoundText(told)), extractFromRound(BallText(told))}) {
        EXPECT_EQ(read.balance, told.balance);
        EXPECT_EQ(read.win, told.win);
        EXPECT_EQ(read.EBPrice, told.EBPrice);
        EXPECT_EQ(read.savings, told.savings);
        EXPECT_EQ(read.places.front(), 0);
    }
    EXPECT_EQ(extractFromRound(RoundText(told)).places, told.places);
    for (ResponseV1 read : {extractFromResponse(LoginText(told)), extractFromResponse(AccountText(told))}) {
        EXPECT_EQ(read.balance, told.balance);
        EXPECT_EQ(read.savings, told.savings);
    }
    EXPECT_EQ(extractFromResponse(LoginText(told)).jackpot, told.jackpot);
    EXPECT_EQ(extractFromResponse(LoginText(told)).cardID, 397);
}

TEST(OldTexts, LeaveOutWhatMakesNoSense)
{
    for (const char* text : {"", "R", "R0", "RxyG$CAE", "R01G12", "X", "X1", "XG$CA", "CT", "CTxxCA", "AC1CA2", "R0102G5$1E000001CA", "P",
             "CA-5F", "CA1e999F"}) {
        ResponseV1 round = extractFromRound(text), account = extractFromResponse(text);
        EXPECT_GE(round.balance + account.balance, 0) << text;
        EXPECT_EQ(round.savings, std::nullopt) << text;
    }
    EXPECT_THAT(extractFromRound("R01xx03G0$0CA5F").places, ElementsAre(0, 2));
}

}
}
