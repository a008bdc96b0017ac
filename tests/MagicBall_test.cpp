#include "AddedMachines.h"
#include "bingo/engine/CardSelection.h"
#include "bingo/engine/ChosenBallEvents.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/Presses.h"

// Balls whose number the player chooses: at Owl Oracle, at one that asks as the ball leaves, and at Genie's Wish with its twenty cards.
namespace {

const std::vector<std::string> Views{"VazeZudor", "Second", "RerurOrov"};
constexpr int Extra = 30; // the place of the first bought ball

struct MagicMachines : AddedMachines {
    MagicMachines()
    {
        Add(998, "Second", {{"magicBall", Table{{"draws", 0.5}, {"extraBalls", 0.5}}}},
            R"(<use template="bingo/engine/machine" name="Second" game="998" theme="bingo/themes/circus"><use template="bingo/engine/magic_ball" MagicBall.begins="Left"/></use>)");
    }
};

enum class StopAt { Never, Flying, Waiting, Picked };
enum class Does { Picks, LetsItBe, PicksAgain, LosesTheLine };

struct MagicBalls : MagicMachines, VideoBingo {
    MagicBalls() : VideoBingo({.data = folder}, Headless())
    {
        letsBallsBe = false;
        Events::Instance().AddListener(*this, &MagicBalls::OnChoice);
        Events::Instance().AddListener(*this, &MagicBalls::OnRefused);
        Events::Instance().AddListener(*this, &MagicBalls::OnEnd);
    }
    void OnChoice(const events::OnMagicBallMoved&) { choosing = true; }
    void OnRefused(const events::OnMagicBallRefused&) { refused = true; }
    void OnEnd(const events::ServerRoundOverResponseEvent&) { ++ends; }

    int Marked() const
    {
        int marks = 0;
        for (auto& card : Cards()) marks += std::popcount(card->Marks());
        return marks;
    }

    // A tap on one of the numbers that glow. A large card may have none, then there is another one.
    void Tap(Random& player)
    {
        std::vector<Object*> glowing;
        auto look = [&](auto&& self, Object& object) -> void {
            if ((object.Name() == "Pick Place" || object.Name() == "Golden Place") && object.Active()) glowing.push_back(&object);
            for (Object* child : object.Children()) self(self, *child);
        };
        auto* selection = Machine()->Board().Cards()->object().Get<CardSelection>();
        for (int tries = 0; glowing.empty() && tries < 20; ++tries) {
            if (tries && selection) selection->Next();
            look(look, Machine()->object());
        }
        ASSERT_FALSE(glowing.empty());
        Vec2 at = player.Pick(glowing)->WorldPosition();
        app.input.Down(1, at);
        app.input.Up(1);
    }

    void Choose(Does does, Random& player)
    {
        if (does == Does::LetsItBe) return Events::Instance().Raise(events::OnSelectMagicNumber(-1));
        if (does == Does::LosesTheLine) practice.Script(R"({"cut": true})");
        if (does == Does::PicksAgain) {
            practice.Script(R"({"do": "refuse", "on": "magic_ball"})");
            refused = false;
            Tap(player);
            ASSERT_TRUE(Await([&] { return refused; }));
            EXPECT_EQ(std::exchange(errors, 0), 1);
            PopupManager::Instance().closeAll();
            app.Step(1);
            EXPECT_EQ(Machine()->Status().choice, "magic_ball") << "he may take another one";
        }
        Tap(player);
    }
    bool choosing = false, refused = false;
    int ends = 0;
};

TEST_F(MagicBalls, PayWhatTheCardsShowWhateverThePlayerDoes)
{
    Random player(3);
    for (const std::string& view : Views) {
        Enter(view);
        int chosen = 0;
        for (int place : {0, 13, 29, Extra}) {
            for (StopAt stop : {StopAt::Never, StopAt::Flying, StopAt::Waiting, StopAt::Picked}) {
                for (Does does : {Does::Picks, Does::LetsItBe, Does::PicksAgain, Does::LosesTheLine}) {
                    SCOPED_TRACE(view + ", ball " + std::to_string(place) + ", stop " + std::to_string(int(stop)) + ", does " +
                        std::to_string(int(does)));
                    List balls; // all but one number of the first card: a ball is on offer
                    for (int cell = 1; cell < 15; ++cell) balls.push_back(Number(0, cell));
                    practice.Script(WriteJson(Table{{"result", Table{{"balls", balls}, {"pick", place}}}}));
                    paid = -1;
                    atRest = flying = choosing = false;
                    ends = 0;
                    int buys = 2;
                    ASSERT_TRUE(Machine()->CallSpin());
                    ASSERT_TRUE(Await([&] { return flying; }));
                    if (stop == StopAt::Flying) Stop();
                    while (paid < 0) {
                        ASSERT_TRUE(Await([&] { return paid >= 0 || atRest || choosing; }));
                        if (std::exchange(choosing, false)) {
                            if (place < Extra && !chosen) EXPECT_LE(Marked(), (place + 1) * int(Cards().size())) << "it marks nothing yet";
                            if (stop == StopAt::Waiting) Stop();
                            Choose(does, player);
                            if (HasFatalFailure()) return;
                            if (stop == StopAt::Picked) Stop();
                            ++chosen;
                        } else if (std::exchange(atRest, false)) {
                            ASSERT_TRUE(Await([&] { return paid >= 0 || Machine()->Status().phase == Phase::Offered; }));
                            if (buys-- <= 0) Machine()->OnUIEBCollect();
                            else if (Machine()->IsMBRound()) Machine()->CallMegaBall();
                            else Machine()->CallExtraBall();
                        }
                    }
                    EXPECT_EQ(shown, paid);
                    app.Step(1);
                    EXPECT_EQ(ends, 1);
                    EXPECT_EQ(errors, 0);
                    PopupManager::Instance().closeAll();
                }
            }
        }
        EXPECT_GE(chosen, 48);
    }
}

// He is gone while everything waits for him: the ball keeps its number, and what that wins waits in the lobby.
TEST_F(MagicBalls, OweWhatTheDrawnNumberWins)
{
    Enter("VazeZudor");
    Machine()->Board().Cards()->setOpenCard(1);
    std::vector<int> eyes;
    for (int cell : {0, 1, 3, 4, 7}) eyes.push_back(Number(0, cell));
    List balls(eyes.begin(), eyes.end());
    for (int cell = 0; cell < 15; ++cell) balls.push_back(Number(1, cell));
    for (int cell = 0; cell < 10; ++cell) balls.push_back(Number(2, cell));
    practice.Script(WriteJson(Table{{"result", Table{{"balls", balls}, {"pick", 4}}}}));
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return choosing; }));
    int bet = Machine()->CurrentBet();
    SocialEngine::Instance().loadView("Lobby");
    Value claims;
    EXPECT_TRUE(Await([&] { return (claims = practice.Script(R"({"later": 0})")["player"]["claim_bonuses"]).Size() > 0; }, 60));
    EXPECT_EQ(claims[0]["coins"].Number(), 5 * bet);
}

}
