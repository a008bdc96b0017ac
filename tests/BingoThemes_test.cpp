#include "VideoBingo.h"
#include "bingo/engine/Peek.h"
#include "bingo/themes/LetterCards.h"
#include "bingo/themes/SuperLineWheel.h"
#include "engine/Graphic.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BetEvents.h"
#include "ui/effects/GenericEffects.h"

namespace {

// What single machines have of their own, as a player meets it.
struct BingoThemes : VideoBingo {
    BingoThemes() { Events::Instance().AddListener(*this, &BingoThemes::OnEnd); }
    // A round of the first card's upper row (and whatever else is said), with these lines on balls.
    void Lines(const List& balls, const List& lines)
    {
        practice.Script(WriteJson(Table{{"result", Table{{"balls", balls}, {"super", lines}}}}));
    }
    List Row(int card, int row)
    {
        List balls;
        for (int cell = row * 5; cell < row * 5 + 5; ++cell) balls.push_back(Number(card, cell));
        return balls;
    }
    int Bet() const { return Machine()->CurrentBet(); }
    void OnEnd(const events::ServerRoundOverResponseEvent&)
    {
        ++ends;
        Machine()->SetAutoMode(false);
    }
    int ends = 0;
};

// What these machines open within a round, or before one, is played to its end and paid once: by hand, when auto play comes to it, and when
// the line breaks in its middle. A player who goes home from it has all that he won, and can play on later.
TEST_F(BingoThemes, PlayEveryGameOfTheirOwnInEachWay)
{
    enum Way { ByHand, InAutoPlay, WithACutLine, GoingHome };
    struct Game {
        const char *view, *result, *shows;
    };
    for (Game game : {Game{"Zoduruvozo", R"({"buff": 11, "turbo": true})", "Race/Go"},
             {"Zoduruvozo", R"({"buff": 10, "rounds": 1})", "Silver Sign"}, {"BingoRuzi", R"({"bells": true, "wedge": 1})", "Great Bell"},
             {"BingoRuzi", R"({"bells": true, "wedge": 2})", "Great Bell"}, {"BingoRuzi", R"({"bells": true, "wedge": 3})", "Pizza Page"},
             {"RivozaRevez", R"({"reels": [[0, 1, 0, 1], [5, 5, 5, 5]]})", "Fruit Reels"}, {"BonusBingo", R"({"lucky": 10})", "Lucky Sign"},
             {"RerurOrov", R"({"pick": 9})", "Left Ball"}, {"ZadAzidu", R"({"line": 25})", "Super Line/Title"},
             {"RodiRuzu3", R"({"misses": "hat"})", "Play Buttons/Peek"}}) {
        Enter(game.view);
        for (Way way : {ByHand, InAutoPlay, WithACutLine, GoingHome}) {
            SCOPED_TRACE(std::string(game.view) + ", " + game.result + ", way " + std::to_string(way));
            while (game.view == std::string("Zoduruvozo") && Machine()->Status().choice != "board" && !HasFatalFailure())
                Play(); // the dice decide
            practice.Script("{\"result\": " + std::string(game.result) + "}");
            if (game.view == std::string("BonusBingo")) Play(); // the next round has the factor
            ASSERT_FALSE(HasFatalFailure());
            paid = -1;
            ends = 0;
            flying = false;
            bool seen = false;
            Machine()->SetAutoMode(way == InAutoPlay);
            ASSERT_TRUE(Machine()->CallSpin());
            ASSERT_TRUE(Await([&] {
                if (!std::exchange(seen, seen || app.Shows(game.shows)) && seen && way == WithACutLine) practice.Script(R"({"cut": true})");
                if (seen && way == GoingHome) return true;
                PlayOn();
                if (seen || Machine()->IsMBRound()) Press("Balls/Collect");
                else if (Machine()->Status().phase == Phase::Offered) Machine()->CallExtraBall(); // it may come with one
                return ends > 0 && Machine()->Status().phase == Phase::Idle;
            }, 300));
            EXPECT_TRUE(seen || (way == InAutoPlay && game.view == std::string("RodiRuzu3"))) << "auto play draws the cloth away at once";
            if (way == GoingHome) {
                SocialEngine::Instance().loadView("Lobby");
                ASSERT_TRUE(Await([&, end = app.clock.Real() + 12] { // past whatever greets him
                    for (const char* button : {"Collect", "Close", "Close Advert"}) Press(button);
                    return app.clock.Real() > end && !app.Shows("Advert");
                }, 90));
                EXPECT_TRUE(Agree());
                Enter(game.view);
                flying = false;
                paid = 0; // a game that is owed belongs to no round
                ASSERT_TRUE(Await([&] {
                    PlayOn();
                    Press("Balls/Collect");
                    return Machine()->Status().phase == Phase::Idle;
                }, 200));
                Play();
            } else EXPECT_EQ(ends, 1);
            EXPECT_EQ(shown, paid);
            EXPECT_EQ(errors, 0);
            EXPECT_TRUE(Agree());
        }
    }
}

// The draw stands still for the wheel, and the line pays as often as it says. Two cards take turns.
TEST_F(BingoThemes, AWheelMultipliesALine)
{
    Enter("ZadAzidu");
    auto* wheel = Machine()->object().GetBelow<SuperLineWheel>(Inactive::Include);
    EXPECT_FLOAT_EQ(wheel->AngleOf(2), 45);
    EXPECT_FLOAT_EQ(wheel->AngleOf(25), 225);
    for (bool stop : {false, true}) {
        SCOPED_TRACE(stop);
        List balls = Row(0, 0);
        for (const Value& ball : Row(2, 1)) balls.push_back(ball);
        Lines(balls, {Value(List{Number(0, 3), 25}), Value(List{Number(2, 5), 2})});
        Machine()->Board().Cards()->setOpenCard(3);
        paid = -1;
        flying = atRest = false;
        ASSERT_TRUE(Machine()->CallSpin());
        ASSERT_TRUE(Await([&] { return flying; }));
        if (stop) Stop();
        ASSERT_TRUE(Await([&] { return wheel->object().Active(); }));
        int flown = Machine()->Board().Balls()->getBallSpawnCount();
        double before = Cards()[0]->CurrentWinAmount();
        app.Step(0.3f);
        EXPECT_EQ(Machine()->Board().Balls()->getBallSpawnCount(), flown);
        EXPECT_EQ(before, 0) << "it keeps its win to itself";
        ASSERT_TRUE(Await([&] { return paid >= 0 || atRest; }));
        EXPECT_GE(Cards()[0]->CurrentWinAmount(), 3 * 25 * Bet());
        EXPECT_GE(Cards()[2]->CurrentWinAmount(), 3 * 2 * Bet());
        if (paid < 0) Machine()->OnUIEBCollect();
        ASSERT_TRUE(Await([&] { return paid >= 0; }));
        EXPECT_EQ(shown, paid);
    }
}

// As the last ball it holds the round's end; when the server ends it all the same, the line is paid as it is shown.
TEST_F(BingoThemes, TheLastBallsWheelIsWaitedFor)
{
    Enter("ZadAzidu");
    Machine()->Board().Cards()->setOpenCard(1);
    auto* wheel = Machine()->object().GetBelow<SuperLineWheel>(Inactive::Include);
    for (bool refused : {false, true}) {
        SCOPED_TRACE(refused);
        List balls, row = Row(0, 0);
        for (int card : {1, 2})
            for (int cell = 0; cell < 15 && balls.size() < 25; ++cell) balls.push_back(Number(card, cell));
        balls.insert(balls.end(), row.begin(), row.end());
        Lines(balls, {Value(List{Number(0, 1), 10})});
        paid = -1;
        ASSERT_TRUE(Machine()->CallSpin());
        ASSERT_TRUE(Await([&] { return wheel->object().Active(); }));
        EXPECT_LT(paid, 0);
        if (refused) practice.Script(R"({"push": {"command": "erro", "keys": {"mensagem": "no"}}})");
        ASSERT_TRUE(Await([&] { return paid >= 0; }));
        EXPECT_EQ(paid, 30 * Bet());
        EXPECT_EQ(shown, paid);
        EXPECT_EQ(std::exchange(errors, 0), refused);
        PopupManager::Instance().closeAll();
        app.Step(3);
    }
}

// The letter in play can be won, the next one follows, and each bet has a word of its own.
TEST_F(BingoThemes, AWordIsCollectedLetterByLetter)
{
    for (const auto& [view, word] : {std::pair<const char*, std::string>{"Rozivedi3", "LUCKY"}, {"ZovuzAzaz", "HERO"}}) {
        SCOPED_TRACE(view);
        Enter(view);
        auto& cards = dynamic_cast<LetterCards&>(*Machine()->Board().Cards());
        for (std::size_t letter = 0; letter < word.size(); ++letter) {
            EXPECT_EQ(cards.Letter(), word.substr(letter, 1));
            practice.Script(R"({"result": {"letter": true}})");
            Play();
            EXPECT_GE(std::ranges::count(won, "letter_" + std::to_string(letter + 1)), 1);
            EXPECT_EQ(shown, paid);
            app.Step(1);
        }
        EXPECT_EQ(cards.Letter(), word.substr(0, 1)) << "it begins anew";
        practice.Script(R"({"result": {"letter": true}})");
        Play();
        app.Step(1);
        events::ServerRoundOverResponseEvent over;
        over.reply = Table{{"letra", 77}};
        Events::Instance().Raise(over);
        EXPECT_EQ(cards.Letter(), word.substr(1, 1)) << "there is no such letter";
        Events::Instance().Raise(events::GBBetChangeEvent(1));
        EXPECT_EQ(cards.Letter(), word.substr(0, 1)) << "another bet, another word";
    }
}

// Each letter flies in from the same place, also if a second card wins it meanwhile.
TEST_F(BingoThemes, LettersFlyFromTheSamePlace)
{
    Enter("ZovuzAzaz");
    const Object& letter = Machine()->object().Part("Word/Flying");
    const Vec2 home = letter.LocalPosition();
    for (int card = 0; card < 2; ++card) {
        Events::Instance().Raise(events::GPPachinkoLetterCollected(0));
        app.Step(0.05f);
    }
    EXPECT_TRUE(letter.Active());
    app.Step(5);
    EXPECT_EQ(letter.LocalPosition(), home);
}

// The cat promises a free ball only as long as the player can have it.
TEST_F(BingoThemes, TheCatLeavesWithTheFreeBall)
{
    Enter("Rozivedi3");
    practice.Script(R"({"result": {"misses": "gate", "free": 1}})");
    paid = -1;
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return app.Shows("Free Cat/Face"); }, 60));
    Machine()->OnUIEBCollect();
    ASSERT_TRUE(Await([&] { return paid >= 0; }));
    app.Step(1);
    EXPECT_FALSE(app.Shows("Free Cat/Face"));
}

// No card tells anything before the round is over.
TEST_F(BingoThemes, ACardKeepsItsSecretUntilTheEnd)
{
    Enter("ZidizuveZizadiza");
    Machine()->Board().Cards()->setOpenCard(1);
    auto shownWin = [&] { return Cards()[0]->m_OwnWin->Active(); };
    std::vector<int> balls;
    for (int cell : {2, 6, 7, 8, 12}) balls.push_back(Number(0, cell));
    Draw(balls);
    bool early = false;
    paid = -1;
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return early = early || (paid < 0 && shownWin()), paid >= 0 || atRest; }));
    EXPECT_FALSE(early);
    EXPECT_GT(Cards()[0]->CurrentWinAmount(), 0);
    if (paid < 0) Machine()->OnUIEBCollect();
    ASSERT_TRUE(Await([&] { return paid >= 0; }));
    app.Step(0.1f);
    EXPECT_TRUE(shownWin());
    EXPECT_EQ(Cards()[0]->m_OwnWin->GetBelow<Text>()->GetText(), Utils::FormatBalance(paid));
}

// While a great win sounds its cells pulse, and all others stand still.
TEST_F(BingoThemes, TheCellsOfAGreatWinPulse)
{
    Enter("RodiRuzu3");
    Machine()->Board().Cards()->setOpenCard(1);
    const bingo::Pattern* hat = nullptr;
    for (const bingo::Pattern& pattern : Machine()->Board().Rules().patterns)
        if (pattern.name == "hat") hat = &pattern;
    ASSERT_TRUE(hat);
    std::vector<int> balls;
    for (int cell = 0; cell < 15; ++cell)
        if (hat->cells[0].cells >> cell & 1) balls.push_back(Number(0, cell));
    balls.push_back(Number(0, 0)); // marked, but no part of it
    Draw(balls);
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return std::ranges::count(won, "hat") > 0; }));
    app.Step(0.02f);
    for (auto& cell : Cards()[0]->GetNumbers()) {
        auto* pulse = cell->Effect() ? cell->Effect()->Get<GenericPulse>() : nullptr;
        EXPECT_EQ(pulse && pulse->IsPlaying(), (hat->cells[0].cells >> cell->Index() & 1) != 0) << cell->Index();
    }
}

// While balls are offered the last number and the price of the next are both seen. What was missing stays to be read after the round.
TEST_F(BingoThemes, TheOracleKeepsWhatItHasShown)
{
    Enter("VazeZudor");
    practice.Script(R"({"result": {"misses": "candles", "pick": -1}})");
    paid = -1;
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return Machine()->Status().phase == Phase::Offered; }, 60));
    app.Step(3);
    EXPECT_TRUE(app.Shows("UI Bingo Ball/Ball Background"));
    EXPECT_TRUE(app.Shows("UI Bingo Ball/Tag"));
    Machine()->OnUIEBCollect();
    ASSERT_TRUE(Await([&] { return paid >= 0; }));
    int hints = 0;
    for (int frame = 0; frame < 20; ++frame) {
        app.Step(0.1f);
        for (auto& cell : Cards()[0]->GetNumbers()) {
            if (!cell->PotentialWin() || !cell->Effect()) continue;
            ++hints;
            EXPECT_EQ(cell->Effect()->Get<CanvasGroup>()->Alpha(), 1);
        }
    }
    EXPECT_GE(hints, 20);
}

// A player who collects at once sees no price any more.
TEST_F(BingoThemes, TheBigBallComesToRest)
{
    Enter("CrashClock");
    practice.Script(R"({"result": {"misses": "hourglass", "pick": -1}})");
    paid = -1;
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return Machine()->Status().phase == Phase::Offered; }, 60));
    Machine()->OnUIEBCollect();
    ASSERT_TRUE(Await([&] { return paid >= 0; }));
    app.Step(4);
    EXPECT_FALSE(app.Shows("UI Bingo Ball/Empty"));
    EXPECT_TRUE(app.Shows("UI Bingo Ball/Cage"));
}

// Cards that are changed after a bingo are bare, and the plates beside them are dark.
TEST_F(BingoThemes, FreshCardsForgetTheLastRound)
{
    Enter("CrashClock");
    const CanvasGroup& cover = *Cards()[0]->object().Part("Card Bingo").Get<CanvasGroup>();
    for (const char* change : {"Change Number", "Close Card"}) {
        SCOPED_TRACE(change);
        practice.Script(R"({"result": {"wins": "bingo", "pick": -1}})");
        Play();
        ASSERT_TRUE(Await([&] { return Machine()->Status().phase == Phase::Idle; }));
        PopupManager::Instance().closeAll();
        app.Step(1);
        EXPECT_EQ(cover.Alpha(), 1);
        EXPECT_TRUE(app.Shows("Bingo/Won"));
        Press(change);
        EXPECT_TRUE(Await([&] { return cover.Alpha() == 0 && !app.Shows("Bingo/Won"); }, 5));
    }
}

// Pharaoh's Pyramid has nine places for ten extra balls. Bought or not, the tenth is seen on the big ball, and what it wins is paid.
TEST_F(BingoThemes, TheLastExtraBallIsTheSun)
{
    Enter("Vuderi");
    BingoBall& sun = *Machine()->Board().Balls()->m_LastBallDisplay;
    std::vector<int> gate;
    for (int cell : {0, 1, 2, 3, 5, 6, 9, 10}) gate.push_back(Number(0, cell));
    int last = Number(0, 14);
    List extra;
    for (int cell = 0; cell < 9; ++cell) extra.push_back(Number(3, cell));
    extra.push_back(last);
    for (bool buys : {true, false}) {
        SCOPED_TRACE(buys);
        Draw(gate, 0, extra);
        Play(buys ? 10 : 0);
        ASSERT_FALSE(HasFatalFailure());
        EXPECT_EQ(sun.Number(), last);
        EXPECT_EQ(app.Shows("UI Bingo Ball/Cross"), !buys);
        EXPECT_EQ(std::ranges::count(won, "gate"), buys);
        EXPECT_EQ(shown, paid);
        app.Step(4);
        EXPECT_FALSE(app.Shows("UI Bingo Ball/Cross"));
        EXPECT_TRUE(app.Shows("UI Bingo Ball/Cage"));
    }
}

// The first mega ball flies from its popup to its place in the machine. The popup leaves by itself, also where there is no machine.
TEST_F(BingoThemes, TheFirstMegaBallShowsItsPlace)
{
    app.clock.SetTimeScale(1);
    auto explain = [&] {
        PopupManager::Instance().closeAll();
        PopupManager::Instance().Open({.popup = "popup_mega_ball"});
        ASSERT_TRUE(Await([&] { return app.Shows("popup_mega_ball/Ball"); }, 10));
        app.Step(3);
    };
    explain();
    EXPECT_TRUE(Await([&] { return !app.Shows("popup_mega_ball"); }, 9));
    Enter("90T");
    explain();
    Vec2 ball = app.Find("popup_mega_ball/Ball")->WorldPosition(), place = app.Find("Slot 1")->WorldPosition();
    EXPECT_NEAR(ball.x, place.x, 1);
    EXPECT_NEAR(ball.y, place.y, 1);
    EXPECT_TRUE(Await([&] { return !app.Shows("popup_mega_ball"); }, 9));
}

// Silver Wolf shows its numbers on the moon, so the moon is what a covered ball hides behind.
TEST_F(BingoThemes, TheMoonIsCovered)
{
    Enter("ZoduvaRazu");
    events::ServerEBEvent ball;
    ball.number = 56;
    Machine()->Peek().Begin(ball);
    EXPECT_TRUE(app.Shows("Moon Cover/Mask"));
    EXPECT_EQ(app.Find("Moon/Number")->Get<Text>()->GetText(), "56");
}

// The steps take only 98 parts of a hundred, so the last one takes what is left.
TEST_F(BingoThemes, FourTapsFreeACoveredBall)
{
    Enter("RodiRuzu3");
    auto* cover = Machine()->object().GetBelow<VerticalBallRevealer>();
    cover->Initialize();
    for (int tap = 1; tap <= 4; ++tap) EXPECT_EQ(cover->Reveal(), tap == 4) << tap;
    cover->Initialize();
    cover->m_Mask = nullptr;
    EXPECT_FALSE(cover->Covers()) << "the ball flies at once";
}

}
