#include "gameshell/TestBar.h"
#include <gmock/gmock.h>

using namespace events;
using testing::ElementsAre;
using testing::IsEmpty;

TEST(GameUserBar, PlaysARoundWithAnExtraBall)
{
    TestBar t;
    TestMachine machine;
    t.Bind(machine);
    EXPECT_EQ(t.app.TextOf("Bet Field/Amount"), "4") << "one coin on each of four cards";
    t.app.Tap("Bet Selector/More");
    EXPECT_EQ(t.app.TextOf("Bet Field/Amount"), "8");
    EXPECT_EQ(machine.bet, 2);
    t.app.Tap("Play");
    t.app.Tap("Play");
    EXPECT_THAT(machine.Asked(), ElementsAre("spin"));
    t.Tell<ServerSpinEvent>();
    EXPECT_TRUE(t.app.Shows("Stop"));

    machine.price = 1500;
    t.Offer(machine, true);
    EXPECT_EQ(t.app.TextOf("Extra Ball/Price/Amount"), "1,500");
    t.app.Tap("Extra Ball");
    EXPECT_THAT(machine.Asked(), ElementsAre("extra ball"));
    t.Tell<ServerEBEvent>();
    t.Offer(machine, false);
    EXPECT_FALSE(t.app.Shows("Collect"));
    t.RoundOver(200);
    t.app.Step(1.1f);
    EXPECT_EQ(t.app.TextOf("Win/Amount"), "200");
    t.app.Tap("Play");
    EXPECT_THAT(machine.Asked(), ElementsAre("spin"));
    EXPECT_THAT(t.app.Reports(), IsEmpty());
}
