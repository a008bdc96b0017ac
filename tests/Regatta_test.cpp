#include "VideoBingo.h"
#include "bingo/themes/regatta_bay/Zoduruvozo.h"

namespace {

using bingo::Buff;

struct RegattaBay : VideoBingo {
    RegattaBay() { Enter("Zoduruvozo"); }
    const ZoduruvozoBuff& Advantage() const { return static_cast<Zoduruvozo*>(Machine())->Buffs().Buff(); }
    bool AtBoard() const { return app.Shows("Dice Board"); }
    // Plays on until the board is open, and rolls this.
    void RollTo(Buff buff, int rounds)
    {
        while (Advantage().BuffCount > 0) {
            Play();
            ASSERT_FALSE(HasFatalFailure());
        }
        practice.Script(WriteJson(Table{{"result", Table{{"buff", int(buff)}, {"rounds", rounds}}}}));
        ASSERT_TRUE(Machine()->CallSpin());
        ASSERT_TRUE(Await([&] {
            PopupManager::Instance().closeAll();
            Press("Dice Board/Roll");
            return app.Shows("Result/Take") || app.Shows("Choice/Boat 0");
        }, 60));
    }
    void Take()
    {
        ASSERT_TRUE(Await([&] {
            Press("Result/Take");
            return !AtBoard();
        }, 60));
        app.Step(1);
    }
};

TEST_F(RegattaBay, ShowsWhatItPaysWithEachAdvantage)
{
    Random player(3);
    for (Buff buff : {Buff::Square, Buff::FreeBalls, Buff::MoreBalls, Buff::Colors, Buff::DoubleLines, Buff::Columns, Buff::Marks,
             Buff::Bomb, Buff::SilverBall, Buff::None}) {
        SCOPED_TRACE(int(buff));
        RollTo(buff, 6);
        ASSERT_FALSE(HasFatalFailure());
        Take();
        EXPECT_EQ(Advantage().BuffID, int(buff));
        for (int round = 0; round < 6; ++round) {
            Machine()->Board().Cards()->setOpenCard(round ? int(player.Between(1, 4)) : 4);
            if (round == 2) Machine()->OnUIChangeNumber(); // the advantage may change other cells now
            ASSERT_TRUE(Await([&] { return Machine()->Status().phase == Phase::Idle; }));
            Play(int(player.Below(5)), player.Chance(0.5));
            ASSERT_FALSE(HasFatalFailure());
            EXPECT_EQ(shown, paid);
            EXPECT_EQ(Advantage().BuffCount, 5 - round);
        }
    }
    EXPECT_EQ(errors, 0);
}

// The player's coins are the server's, whatever becomes of the race.
TEST_F(RegattaBay, EndsARaceWhateverHappensToTheLine)
{
    enum { Quiet, Refused, Cut, Left };
    for (int mishap : {Quiet, Refused, Cut, Left}) {
        SCOPED_TRACE(mishap);
        RollTo(Buff::Race, 1);
        ASSERT_FALSE(HasFatalFailure());
        ASSERT_TRUE(Await([&] {
            Press("Choice/Boat 1");
            return app.Shows("Race/Go");
        }, 60));
        for (int press = 0; press < 3; ++press) {
            if (press == 2 && mishap == Refused) practice.Script(R"({"do": "refuse", "on": "goKartHandler"})");
            if (press == 2 && mishap == Cut) practice.Script(R"({"cut": true})");
            Press("Race/Go");
            app.Step(2);
            PopupManager::Instance().closeAll();
        }
        if (mishap == Left) {
            Enter("Zoduruvozo");
            EXPECT_TRUE(Agree()) << "it waits in the lobby, or was paid";
            continue;
        }
        ASSERT_TRUE(Await([&] {
            Press("Race/Go");
            return app.Shows("Result/Take");
        }, 120));
        EXPECT_FALSE(app.Shows("Play Buttons")) << "the board still has the screen";
        Take();
        EXPECT_TRUE(Agree());
        Play();
        EXPECT_EQ(shown, paid);
    }
}

TEST_F(RegattaBay, StopsAutoPlayAtTheBoard)
{
    ASSERT_TRUE(Await([&] {
        if (!AtBoard() && !Machine()->AutoMode())
            for (const char* onwards : {"Close", "Auto", "Balls/Collect"}) Press(onwards);
        return AtBoard();
    }));
    EXPECT_FALSE(Machine()->AutoMode());
    Press("Dice Board/Roll");
    Press("Dice Board/Roll");
    ASSERT_TRUE(Await([&] {
        Press("Choice/Boat 0");
        Press("Race/Go");
        return app.Shows("Result/Take");
    }, 120));
    EXPECT_EQ(errors, 0) << "pressed twice, it is rolled once";
}

TEST_F(RegattaBay, KeepsTheAdvantagesOfTwoBetsApartWhenAnAnswerIsLate)
{
    practice.Script(R"({"level": 30, "coins": 1000000})");
    Enter("Zoduruvozo");
    RollTo(Buff::Marks, 3); // its cells are asked for whenever the player comes back to this bet
    ASSERT_FALSE(HasFatalFailure());
    Take();
    const int bet = Machine()->CurrentBet();
    Press("Bet Selector/Less");
    app.Step(1);
    ASSERT_NE(Machine()->CurrentBet(), bet);
    const ZoduruvozoBuff other = Advantage();
    practice.Script(R"({"on": "buffHandler", "do": "delay", "seconds": 2})");
    Press("Bet Selector/More");
    app.Step(0.2f);
    Press("Bet Selector/Less");
    app.Step(4);
    EXPECT_EQ(Advantage(), other);
    Press("Bet Selector/More");
    app.Step(1);
    EXPECT_EQ(Advantage().Kind(), Buff::Marks);
    Play();
    EXPECT_EQ(shown, paid);
    EXPECT_EQ(errors, 0);
}

TEST_F(RegattaBay, ShowsThePaidRollToWhoeverIsImpatient)
{
    RollTo(Buff::Square, 6);
    ASSERT_FALSE(HasFatalFailure());
    practice.Script(R"({"on": "buffHandler", "do": "delay", "seconds": 3})");
    Press("Result/Again");
    Press("Result/Take");
    app.Step(2.5f);
    EXPECT_TRUE(AtBoard());
    ASSERT_TRUE(Await([&] { return !app.Shows("Result"); })) << "the dice roll";
}

}
