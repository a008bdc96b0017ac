#include "airplane/FlightBet.h"
#include <gtest/gtest.h>

namespace {

using enum FlightBet::Face;
using enum FlightPhase;

TEST(FlightBet, ShowsWhatCanBeDone)
{
    struct Case {
        FlightPhase phase;
        bool beside;
        FlightBet::Face free, asked, placed, forNext, out;
    };
    for (const Case& c : {Case{Bets, false, Bet, Asked, Placed, ForNext, Dimmed}, {Rests, false, Dimmed, Asked, Placed, ForNext, Dimmed},
             {Flying, false, Bet, Asked, CashOut, ForNext, Bet}, {Flying, true, Dimmed, Asked, CashOut, ForNext, Dimmed},
             {Gone, false, Dimmed, Asked, Dimmed, ForNext, Dimmed}}) {
        SCOPED_TRACE(int(c.phase));
        FlightBet bet;
        EXPECT_EQ(bet.LookOf(c.phase, c.beside), c.free);
        bet.Ask(100);
        EXPECT_EQ(bet.LookOf(c.phase, c.beside), c.asked);
        EXPECT_TRUE(bet.Take(0, 100, "a", true));
        EXPECT_EQ(bet.LookOf(c.phase, c.beside), c.forNext);
        bet.Open();
        EXPECT_EQ(bet.LookOf(c.phase, c.beside), c.placed);
        bet.Join("a", 100, true);
        EXPECT_EQ(bet.LookOf(c.phase, c.beside), c.out);
    }
}

TEST(FlightBet, KnowsItsOwnAnswers)
{
    FlightBet first(0), second(1);
    first.Ask(100);
    second.Ask(100);
    EXPECT_FALSE(first.Take(1, 100, "b", false));
    EXPECT_TRUE(second.Take(1, 100, "b", false));
    EXPECT_FALSE(first.Take(-1, 50, "c", false)); // a server that doesn't name the bar
    EXPECT_TRUE(first.Take(-1, 100, "a", false));
    EXPECT_FALSE(first.Take(-1, 100, "d", false)) << "it awaits none any more";
    EXPECT_FALSE(first.Pay("b"));
    EXPECT_TRUE(first.Pay("a"));
    EXPECT_TRUE(second.Pay("b"));
}

TEST(FlightBet, IsFreeAfterARefusalOrSilence)
{
    FlightBet bet;
    EXPECT_FALSE(bet.Refuse());
    bet.Ask(100);
    EXPECT_FALSE(bet.MayBet(Bets, false));
    EXPECT_TRUE(bet.Refuse());
    EXPECT_TRUE(bet.MayBet(Bets, false));
    EXPECT_FALSE(bet.Take(-1, 100, "late", false));
    bet.Ask(100);
    bet.Open();
    EXPECT_FALSE(bet.MayBet(Bets, false)) << "the answer may still come";
    bet.Open();
    EXPECT_TRUE(bet.MayBet(Bets, false));
}

TEST(FlightBet, FliesAlsoWhenTheAnswerIsLate)
{
    FlightBet bet;
    bet.Ask(100); // during the last flight
    bet.Open();
    EXPECT_TRUE(bet.Take(0, 100, "a", false));
    EXPECT_EQ(bet.LookOf(Flying, false), CashOut);
}

TEST(FlightBet, CashesOutOnce)
{
    FlightBet bet;
    bet.Ask(100);
    bet.Take(0, 100, "a", false);
    EXPECT_FALSE(bet.CashOut(Bets));
    auto out = bet.CashOut(Flying);
    ASSERT_TRUE(out);
    EXPECT_EQ(out->uuid, "a");
    EXPECT_EQ(out->stake, 100);
    EXPECT_FALSE(bet.CashOut(Flying));
    EXPECT_TRUE(bet.CashedOut());
    EXPECT_TRUE(bet.RefuseCashOut(false));
    EXPECT_FALSE(bet.CashedOut());
    EXPECT_TRUE(bet.CashOut(Flying)) << "what was refused may be asked for again";
    EXPECT_TRUE(bet.RefuseCashOut(true)) << "too late";
    EXPECT_FALSE(bet.HasBet() || bet.CashedOut());
    EXPECT_TRUE(bet.Pay("a")) << "the refusal may have been for the other bar: this one is still paid";
    EXPECT_TRUE(bet.CashedOut());
    EXPECT_FALSE(bet.RefuseCashOut(false));
    bet.Open();
    EXPECT_FALSE(bet.CashedOut());
}

TEST(FlightBet, RunsFromTheAnswerToItsEnd)
{
    FlightBet bet;
    bet.Ask(100);
    EXPECT_TRUE(bet.Running().empty());
    bet.Take(0, 100, "a", true);
    ASSERT_EQ(bet.Running().size(), 1u) << "the next flight";
    EXPECT_EQ(bet.Running().front().uuid, "a");
    bet.Open();
    EXPECT_EQ(bet.Running().size(), 1u);
    bet.CashOut(Flying);
    EXPECT_TRUE(bet.Running().empty());
}

}
