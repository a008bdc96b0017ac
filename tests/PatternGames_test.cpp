#include "AddedMachines.h"
#include "gameserver/RoundOverEvent.h"

// Games that patterns open between the draws: at a machine that is made of data alone, with gifts for the upper line and one of three hats
// for the lower one, after the last ball; and at all machines of the game that have one.
namespace {

struct GiftMachine : AddedMachines {
    GiftMachine()
    {
        Table gifts{{"key", "bonus"}, {"pattern", "line_top"}, {"values", List{3, 6}}, {"prizes", List{0, 5, 20}}};
        Table hats{{"key", "hat_bonus"}, {"pattern", "line_bottom"}, {"taps", 1}, {"paysRest", false}, {"prizes", List{10, 50}}};
        Add(998, "Gifts", {{"pickGames", List{gifts, hats}}, {"magicBall", Table{{"draws", 0.3}, {"extraBalls", 0.1}}}}, R"(
            <use template="bingo/engine/machine" name="Gifts" game="998" theme="bingo/themes/circus">
                <PatternGames/>
                <use template="bingo/engine/magic_ball"/>
                <use template="bingo/engine/pick_game" name="Gift Game"><PickGameView announcement="effect/word" announcementSeconds="2"/>
                    <set on="Things"><repeat count="8"><use template="bingo/engine/pick_thing" name="Gift {i}" position="{i*200-700} 0"/></repeat></set></use>
                <use template="bingo/engine/pick_game" name="Hat Game"><PickGameView key="hat_bonus" afterLastBall="true"/>
                    <set on="Things"><repeat count="3"><use template="bingo/engine/pick_thing" name="Hat {i}" position="{i*300-300} 0"/></repeat></set></use>
            </use>)");
    }
};

struct PatternGamesTest : GiftMachine, VideoBingo {
    PatternGamesTest() : VideoBingo({.data = folder}, Headless()) { Events::Instance().AddListener(*this, &PatternGamesTest::OnEnd); }
    void OnEnd(const events::ServerRoundOverResponseEvent&) { ++ends; }
    void DrawLines(std::initializer_list<int> rows, const List& game)
    {
        List balls;
        for (int row : rows)
            for (int cell = 0; cell < 5; ++cell) balls.push_back(Number(0, row * 5 + cell));
        practice.Script(WriteJson(Table{{"result", Table{{"balls", balls}, {"game", game}}}}));
    }
    int ends = 0;
};

// Whenever the player stops the balls, and with balls whose number he chooses among them.
TEST_F(PatternGamesTest, PayWhatTheyShow)
{
    Enter("Gifts");
    Random player(5);
    for (int round = 0; round < 24; ++round) {
        SCOPED_TRACE(round);
        if (round % 3 == 0) DrawLines({0, 2}, {5, 0, 20});
        ends = 0;
        Play(int(player.Below(4)), player.Chance(0.5));
        ASSERT_FALSE(HasFatalFailure());
        EXPECT_EQ(shown, paid);
        EXPECT_EQ(ends, 1);
        if (round % 3 == 0) EXPECT_GE(Machine()->Board().Cards()->Round().Bonus(), 35 * Machine()->CurrentBet()) << "gifts, and a hat";
    }
    EXPECT_TRUE(Agree());
    EXPECT_EQ(errors, 0);
}

// By hand or opened by auto play, the draw stands still for a game. It opens once, comes to its end whatever the line does, and is paid
// once, also if the player goes home.
TEST_F(PatternGamesTest, EndWhateverHappensToTheLine)
{
    Value games = *ReadJson(*app.files.data.Read("lobby/games.json"));
    enum { ByHand, InAutoPlay, Refused, RefusedTwice, Cut, Left };
    for (const auto& [id, machine] : bingo::ReadMachines(app.files))
        for (const auto& game : machine.pickGames) {
            std::string view;
            for (const Value& each : *games.AsList())
                if (each["id"].Int() == id) view = each["referenceID"].Text();
            Enter(view);
            int bets = game.paysRest ? 25 : 5;
            auto plays = [&] {
                auto views = Machine() ? Machine()->object().GetAllBelow<PickGameView>() : std::vector<PickGameView*>();
                return std::ranges::any_of(views, [&](PickGameView* each) { return each->m_Key == game.key && each->object().Active(); });
            };
            for (int mishap : {ByHand, InAutoPlay, Refused, RefusedTwice, Cut, Left}) {
                SCOPED_TRACE(view + ", " + game.pattern + " " + std::to_string(mishap));
                practice.Script(WriteJson(Table{{"result", Table{{"wins", game.pattern}, {"game", List{5, 0, 20}}}}}));
                Machine()->SetAutoMode(mishap != ByHand);
                paid = -1;
                ends = 0;
                ASSERT_TRUE(Machine()->CallSpin());
                auto comes = [&] {
                    if (!plays()) PressOwnGames(); // another one may have been won before it
                    return plays();
                };
                ASSERT_TRUE(Await(comes, 60));
                EXPECT_FALSE(Machine()->AutoMode()) << "he has to choose";
                int flown = Machine()->Board().Balls()->getBallSpawnCount();
                app.Step(2);
                EXPECT_EQ(Machine()->Board().Balls()->getBallSpawnCount(), flown);
                for (int i = 0; i < (mishap == RefusedTwice ? 2 : mishap == Refused); ++i) {
                    practice.Script(R"({"push": {"command": "erro", "keys": {"mensagem": "no"}}})");
                    ASSERT_TRUE(Await([&] { return errors > i; }));
                    PopupManager::Instance().closeAll();
                }
                EXPECT_EQ(plays(), mishap != RefusedTwice);
                errors = 0;
                if (mishap == Cut) practice.Script(R"({"cut": true})");
                if (mishap == Left) {
                    int bet = Machine()->CurrentBet();
                    auto claims = [&] { return practice.Script(R"({"later": 0})")["player"]["claim_bonuses"]; };
                    std::size_t before = claims().Size();
                    SocialEngine::Instance().loadView("Lobby");
                    EXPECT_TRUE(Await([&] { return claims().Size() > before && app.Shows("Lobby"); }, 60));
                    EXPECT_GE(claims()[before]["coins"].Number(), bets * bet) << "all that was in it";
                    continue;
                }
                auto goOn = [&] {
                    Press("Close Advert"); // it came with him from the game before
                    PressOwnGames();
                    Press("Balls/Collect");
                    PopupManager::Instance().closeAll();
                    return Machine()->Status().phase == Phase::Idle;
                };
                ASSERT_TRUE(Await(goOn, 120));
                EXPECT_TRUE(Agree());
                if (mishap == RefusedTwice) continue; // a new line: what was won may wait in the lobby
                EXPECT_EQ(shown, paid);
                EXPECT_GE(paid, bets * Machine()->CurrentBet());
                EXPECT_EQ(ends, 1);
            }
        }
}

}
