#include "VideoBingo.h"
#include "backend/LevelEvents.h"
#include "core/events/Views.h"
#include "engine/Files.h"
#include "gameserver/CardNumbersEvent.h"
#include "gameshell/LevelUpPopup.h"
#include "gameshell/UnlockNewGameView.h"
#include <array>
#include <set>

namespace {

// Of all video bingo machines that the lobby knows.
const std::vector<std::string> Views = [] {
    Files files(ProjectData, "");
    auto machines = bingo::ReadMachines(files);
    std::vector<std::string> views;
    Value games = *ReadJson(*files.Read("lobby/games.json"));
    for (const Value& game : *games.AsList())
        if (machines.contains(game["id"].Int())) views.push_back(game["referenceID"].Text());
    return views;
}();

// Whatever the player does, the cards show what he gets.
struct EachMachine : VideoBingo {
    using VideoBingo::VideoBingo;
    void PlayAll(int rounds)
    {
        Random player(5);
        for (const std::string& view : Views) {
            Enter(view);
            double sum = 0;
            for (int round = 1; round <= rounds; ++round) {
                SCOPED_TRACE(view + ", round " + std::to_string(round));
                Machine()->Board().Cards()->setOpenCard(int(player.Between(1, std::int64_t(Cards().size()))));
                Play(int(player.Below(5)), player.Chance(0.7));
                if (HasFatalFailure()) return;
                ASSERT_EQ(shown, paid);
                EXPECT_EQ(Machine()->GetTotalPrize(), paid);
                sum += paid;
            }
            EXPECT_GT(sum, 0);
        }
    }
};
TEST_F(EachMachine, ShowsWhatTheServerPays) { PlayAll(150); }

// What a server with other prizes pays is celebrated, not what the cards would.
TEST_F(VideoBingo, TellsWhatTheServerPays)
{
    Enter("90T");
    practice.Script(R"({"result": {"wins": "bingo"}})");
    practice.Script(R"({"on": "solicitajogada", "with": {"ganho": 70000, "tembolaextra": false}})");
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return Machine()->Status().phase == Phase::Closing; }));
    EXPECT_EQ(Machine()->GetTotalPrize(), 70000);
}

// At servers that say the same otherwise.
struct EachMachineElsewhere : EachMachine {
    EachMachineElsewhere() : EachMachine({.strict = true, .speaksOtherwise = true}, TestApp::Headless()) {}
};
TEST_F(EachMachineElsewhere, ShowsWhatTheServerPays) { PlayAll(60); }

// Four numbers of a line are drawn: its plate points at the fifth.
TEST_F(VideoBingo, PlatesPointAtTheNumberThatIsMissing)
{
    Enter("90T");
    auto points = [&] { return app.Shows("Groups/Missing") || app.Shows("Paytable/Missing"); };
    EXPECT_FALSE(points());
    Draw({Number(0, 0), Number(0, 1), Number(0, 2), Number(0, 3)});
    ASSERT_TRUE(Machine()->CallSpin());
    EXPECT_TRUE(Await(points));
}

TEST_F(VideoBingo, ATapOnThePrizesExplainsThemBetweenRounds)
{
    Enter("90T");
    ASSERT_TRUE(Machine()->CallSpin());
    app.Tap("Paytable");
    app.Step(0.5f);
    EXPECT_FALSE(app.Shows("popup_bingo_help")) << "not while balls fly";
    ASSERT_TRUE(Await([&] { return Machine()->Status().phase != Phase::Asked && Machine()->Status().phase != Phase::Playing; }, 60));
    if (Machine()->Status().phase == Phase::Offered) app.Tap("Balls/Collect");
    ASSERT_TRUE(Await([&] { return Machine()->Status().phase == Phase::Idle; }, 60));
    app.Tap("Paytable");
    EXPECT_TRUE(Await([&] { return app.Shows("popup_bingo_help"); }));
}

// The answer to a new level takes its time, and the next round has begun: it is played to its end before the level is told.
TEST_F(VideoBingo, PlaysOnWhenANewLevelIsToldLate)
{
    Enter("90T");
    practice.Script(R"({"result": {"misses": "bingo"}})");
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return Machine()->Status().phase == Phase::Offered && app.Shows("Balls/Collect"); }));
    Events::Instance().Raise(events::ServerLevelUpUpdateEvent(60, 0));
    app.Step(5);
    auto* window = app.scene.Root().GetBelow<LevelUpPopup>(Inactive::Include);
    EXPECT_FALSE(window->IsUp());
    app.Tap("Balls/Collect");
    EXPECT_TRUE(Await([&] { return window->IsUp(); }, 60));
    EXPECT_EQ(Machine()->Status().phase, Phase::Idle);
}

// In a live room the next level may come before the player has seen the popup.
TEST_F(VideoBingo, ANewGameOpensThatThePopupShows)
{
    Storage::Instance().Level = 5;
    UnlockNewGameView::Open();
    Storage::Instance().Level = 6;
    app.Step(4);
    EXPECT_EQ(app.TextOf("popup_unlock_game/Titles/Name"), "Steam Express");
    app.Tap("popup_unlock_game/Buttons/Play");
    EXPECT_TRUE(Await([] { return SocialEngine::Instance().getCurrentViewName() == "VuvoVero"; }, 30));
}

// A round that the server refuses, or an answer that never comes right, ends nothing but that round.
TEST_F(VideoBingo, GoesOnAfterARefusal)
{
    Enter("90T");
    auto refuse = [&](const char* command) { practice.Script(R"({"do": "refuse", "on": ")" + std::string(command) + "\"}"); };
    auto refused = [&] { return errors > 0 && errors-- > 0; };
    Machine()->SetAutoMode(true);
    refuse("solicitajogada");
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await(refused));
    EXPECT_FALSE(Machine()->AutoMode()) << "nobody spins again by himself";
    EXPECT_EQ(Machine()->Status().phase, Phase::Idle);

    PopupManager::Instance().closeAll();
    int first = Number(0, 0), second = Number(1, 7);
    refuse("solicitanumeros");
    app.Tap("Change Number");
    ASSERT_TRUE(Await(refused));
    PopupManager::Instance().closeAll();
    app.Step(1);
    app.Tap("Change Number");
    EXPECT_TRUE(Await([&] { return Number(0, 0) != first || Number(1, 7) != second; }));
    // Who is refused the list of tournaments gets new cards all the same, however often he has pressed.
    first = Number(0, 0);
    practice.Script(R"({"on": "common.getTournamentArena", "do": "refuse"})");
    app.Tap("Change Number");
    Machine()->CallTournamentArena();
    EXPECT_TRUE(Await([&] { return PopupManager::Instance().HasPopup() && Number(0, 0) != first; }));
    EXPECT_EQ(errors, 0);
    PopupManager::Instance().closeAll();

    first = Number(0, 0);
    events::ServerChangeNumberEvent fewer;
    fewer.cardNumbers.assign(17, first + 1);
    Events::Instance().Raise(fewer);
    EXPECT_EQ(Number(0, 0), first) << "they aren't as many as the cards have";
    Play();
    EXPECT_EQ(shown, paid);

    // In the middle of a round: it is paid, and the next one can begin.
    auto offered = [&] {
        paid = -1;
        atRest = false;
        return Machine()->CallSpin() && Await([&] { return paid >= 0 || atRest; }) && atRest;
    };
    while (!offered()) {}
    refuse("solicitajogada");
    Machine()->CallExtraBall();
    ASSERT_TRUE(Await(refused));
    EXPECT_TRUE(Await([&] { return paid >= 0; }));
    while (!offered()) {}
    refuse("creditar");
    Machine()->OnUIEBCollect();
    ASSERT_TRUE(Await(refused));
    EXPECT_TRUE(Await([&] { return paid >= 0; })) << "it is asked for again";

    // While its balls fly: they land after the round has been ended, which is not ended again.
    paid = -1;
    flying = false;
    Draw({});
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return flying; }));
    practice.Script(R"({"push": {"command": "erro", "keys": {"mensagem": "no"}}})");
    ASSERT_TRUE(Await(refused));
    EXPECT_TRUE(Await([&] { return paid >= 0; }));
    double end = app.clock.Real() + 10;
    Await([&] { return app.clock.Real() > end; });
    EXPECT_EQ(errors, 0);
    Play();
    EXPECT_EQ(shown, paid);
}

// Whatever the player presses, and whatever the server refuses meanwhile, there is a next round.
TEST_F(VideoBingo, GoesOnWhateverIsPressed)
{
    const std::vector<std::string> all{"Play Buttons/Play", "Play Buttons/Stop", "Play Buttons/Extra Ball", "Play Buttons/Mega Ball",
        "Play Buttons/Peek", "Balls/Collect", "Balls/Buy All", "Stop Buying", "Auto", "Stop Auto", "Bet Selector/More", "Bet Selector/Less",
        "Change Number", "Close Card", "Card 2"};
    const std::vector<std::string> onwards{"Confirm", "Close", "Stop Auto", "Balls/Collect", "Play Buttons/Peek", "Play Buttons/Magic",
        "Play Buttons/Play", "Play Buttons/Free Game", "Play Buttons/Board"};
    Random player(7);
    for (const std::string& view : Views) {
        Enter(view);
        for (int turn = 0; turn < 12; ++turn) {
            std::string pressed;
            for (int i = 0; i < 25; ++i) {
                if (player.Chance(0.03)) practice.Script(R"({"do": "refuse", "on": "solicitajogada"})");
                const std::string& name = player.Pick(all);
                if (app.Shows(name)) pressed += name + ", ";
                Press(name);
                Await([frames = player.Below(10)]() mutable { return frames-- <= 0; });
            }
            flying = false;
            ASSERT_TRUE(Await([&] {
                for (const auto& name : onwards) Press(name);
                PressOwnGames();
                return flying;
            })) << view
                << ": " << pressed;
        }
    }
}

// Wherever the line breaks, it comes back, and the round is paid as it is shown.
TEST_F(VideoBingo, GoesOnWhereverTheLineBreaks)
{
    for (const char* view : {"90T", "ZerezAzod", "VazeZudor", "RerurOrov"}) {
        Enter(view);
        for (int frame = 0; frame < 160; frame += 8) {
            SCOPED_TRACE(view + std::string(", frame ") + std::to_string(frame));
            practice.Script(R"({"result": {"misses": ")" +
                Machine()->Board().Rules().patterns[Machine()->Board().Rules().patterns.size() - 1].name + R"("}})");
            framesUntilCut = frame;
            Play(2, frame % 3 == 0);
            if (HasFatalFailure()) return;
            EXPECT_EQ(shown, paid);
            EXPECT_EQ(errors, 0);
            EXPECT_TRUE(Agree()) << ServersCoins() << " on the server, " << Storage::Instance().Coins << " here";
        }
    }
}

// What comes unasked or in the wrong order may spoil a round, but not the next one.
TEST_F(VideoBingo, GoesOnWhateverTheServerPushes)
{
    Enter("90T");
    Random server(11);
    const std::vector<std::string> pushes{R"("jogadafinalizada", "keys": {"ganho": 5, "creditos": 90000000})",
        R"("erro", "keys": {"mensagem": "no"})",
        R"("jogada", "keys": {"bolas": [4, 8, 15], "ganho": 3, "tembolaextra": true, "double_ebPrice": 7})",
        R"("jogada", "keys": {"bolas": []})",
        R"("jogada", "keys": {"extra": 16, "tembolaextra": true, "isMegaBall": true, "double_ebPrice": 2})",
        R"("jogada", "keys": {"extra": 23})", R"("respostasolicitanumeros", "keys": {"cartela": 7})",
        R"("jackpotWin", "keys": {"user_id": 1, "jackpot_double": 5})",
        R"("magic_ball", "keys": {"select_ball_num": 5, "tembolaextra": true})", R"("respostainiciar", "keys": {"creditos": 90000000})"};
    for (int group = 0; group < 160; ++group) {
        std::string told;
        if (server.Chance(0.7)) Machine()->CallSpin();
        for (int i = int(server.Between(1, 4)); i > 0; --i) {
            Await([frames = server.Below(40)]() mutable { return frames-- <= 0; });
            told += server.Pick(pushes) + "\n";
            practice.Script(R"({"push": {"command": )" + told.substr(told.rfind('\n', told.size() - 2) + 1) + "}}");
        }
        app.Step(0.5f);
        PopupManager::Instance().closeAll();
        flying = false;
        ASSERT_TRUE(Await(
            [&] {
            for (const char* button : {"Confirm", "Balls/Collect", "Play Buttons/Peek", "Play Buttons/Play"}) Press(button);
            return flying;
        }, 120))
            << "group " << group << ":\n"
            << told;
    }
    ASSERT_TRUE(Await([&] {
        Press("Balls/Collect");
        return Machine()->Status().phase == Phase::Idle;
    }, 120));
    Play();
    EXPECT_EQ(shown, paid);
}

// Cards are opened from the first one on, and only between rounds: the server plays as many as the player sees.
TEST_F(VideoBingo, OpensAndClosesCardsBetweenRounds)
{
    Enter("90T");
    auto open = [&] { return Machine()->Units(); };
    for (int left : {3, 2, 1, 4}) {
        app.Tap("Close Card");
        EXPECT_EQ(open(), left);
        EXPECT_EQ(app.TextOf("Bet Field/Amount"), Utils::FormatBalance(Machine()->CurrentBet() * left)) << "what the round will cost";
    }
    app.Tap("Card 3");
    EXPECT_EQ(open(), 2);
    app.Tap("Card 4");
    EXPECT_EQ(open(), 4);
    app.Tap("Card 1");
    EXPECT_EQ(open(), 1) << "one always plays";

    ASSERT_TRUE(Machine()->CallSpin());
    app.Tap("Close Card");
    app.Tap("Card 4");
    EXPECT_EQ(open(), 1);
}

// Cards are pale only while the server looks for other numbers; the oldest protocol answers at once.
TEST_F(VideoBingo, CardsAreBrightAgainWithOtherNumbers)
{
    for (const char* view : {"90T", "ZerezAzod"}) {
        Enter(view);
        auto numbers = [&] { return std::array{Number(0, 0), Number(1, 1), Number(2, 2), Number(3, 3)}; };
        const auto before = numbers();
        app.Tap("Change Number");
        ASSERT_TRUE(Await([&] { return numbers() != before; }));
        EXPECT_EQ(Cards().front()->m_Background->Alpha(), 1) << view;
    }
}

// Whoever closes a card begins with clean ones, large and small.
TEST_F(VideoBingo, NothingOfTheLastRoundStaysOnOtherCards)
{
    for (const char* view : {"90T", "RerurOrov"}) {
        Enter(view);
        Play();
        auto marked = [&](const Ref<BasicBingoCard>& card) {
            return std::ranges::count_if(card->GetNumbers(), &BingoCardNumber::IsMarked);
        };
        ASSERT_GT(marked(Cards().front()), 0) << view;
        app.Step(5);
        app.Tap("Close Card");
        EXPECT_EQ(marked(Cards().front()), 0) << view;
        for (auto& mirror : Machine()->Board().Cards()->Mirrors()) EXPECT_EQ(marked(mirror), 0);
    }
}

// Themes hold the draw for a choice of the player, and go on with other numbers.
TEST_F(VideoBingo, HoldsADrawInTheMiddle)
{
    Enter("90T");
    auto& balls = *Machine()->object().GetBelow<BingoBallsManager>();
    auto marked = [&] {
        int marks = 0;
        for (auto& card : Cards()) marks += std::popcount(card->Marks());
        return marks;
    };
    for (bool stop : {false, true}) {
        paid = -1;
        atRest = flying = false;
        ASSERT_TRUE(Machine()->CallSpin());
        ASSERT_TRUE(Await([&] { return flying; }));
        balls.Hold("probe", 10);
        if (stop) Stop();
        app.Step(2);
        EXPECT_EQ(balls.getBallSpawnCount(), 10);
        EXPECT_EQ(marked(), 10);
        balls.GoOn(drawn);
        balls.Release("probe");
        ASSERT_TRUE(Await([&] { return paid >= 0 || atRest; }));
        EXPECT_EQ(marked(), 30);
        if (paid < 0) Machine()->OnUIEBCollect();
        ASSERT_TRUE(Await([&] { return paid >= 0; }));
        EXPECT_EQ(shown, paid);
    }
}

// In a lesson the balls fly on to the cards, and mark them there.
TEST_F(VideoBingo, GuidesTheFirstRounds)
{
    struct Lesson : TutorialStep {
        bool IsGuidedSpin() const override { return true; }
        int Game() const override { return 39; }
    };
    Enter("90T");
    Play();
    EXPECT_FALSE(Machine()->Board().round.isLesson);
    for (const char* spin : {"video_bingo_spin1", "video_bingo_spin2", "video_bingo_spin3"})
        TutorialManager::Instance().Register<Lesson>(spin);
    practice.Script(R"({"as": "guest"})");
    SignIn();
    Enter("90T");
    Events::Instance().Raise(events::UIEnterGame(39));
    ASSERT_TRUE(TutorialManager::Instance().CurrentSpin());
    paid = -1;
    ASSERT_TRUE(Machine()->CallSpin());
    EXPECT_TRUE(Machine()->Board().round.isLesson);
    ASSERT_TRUE(Await([&] { return paid >= 0; }));
    EXPECT_GT(paid, 0) << "the first lesson is about winning";
    EXPECT_EQ(shown, paid);
}

// The way to more balls closes behind the third one, or when the player goes while there are more. A new round opens it.
TEST_F(VideoBingo, BarsTheWayAfterThreeExtraBalls)
{
    for (const char* view : {"VuvoVero", "Vuderi"}) {
        SCOPED_TRACE(view);
        Enter(view);
        Machine()->Board().Cards()->setOpenCard(1);
        auto* bar = Machine()->object().FindBelow(view == std::string("Vuderi") ? "Guards" : "Barrier")->Get<Animator>();
        auto play = [&](int missing, int buys) {
            std::vector<int> balls;
            for (int cell = missing; cell < Machine()->Board().Rules().CellCount(); ++cell) balls.push_back(Number(0, cell));
            Draw(balls, 0, List{Number(3, 0), Number(3, 1), Number(3, 2), Number(3, 3), Number(3, 4)});
            Play(buys);
            app.Step(2);
            return bar->State();
        };
        EXPECT_EQ(bar->State(), "Open");
        EXPECT_EQ(play(1, 4), "Closed");
        EXPECT_EQ(play(0, 0), "Open") << "no ball was on offer";
        EXPECT_EQ(play(1, 1), "Closed") << "he left others";
    }
}

// A row that misses one number has its signal on the outer side of its card, one for all that the row could win.
TEST_F(VideoBingo, SignalsLightOnTheOuterSide)
{
    Enter("VuvoVero");
    Machine()->Board().Cards()->setOpenCard(2);
    std::vector<int> balls;
    for (auto [card, cell] : {std::pair{0, 3}, {0, 4}, {1, 3}, {1, 4}}) balls.push_back(Number(card, cell));
    for (int cell = 1; cell < 9; ++cell) balls.push_back(Number(3, cell));
    Draw(balls);
    Play();
    for (auto [card, side] : {std::pair{0, -1}, {1, 1}}) {
        int signals = 0;
        for (Object* effect : Cards()[std::size_t(card)]->m_EffectBackLayer->Children()) {
            if (effect->Name() != "Signal") continue;
            ++signals;
            EXPECT_GT(effect->LocalPosition().x * float(side), 0);
            EXPECT_EQ(effect->Scale().x, float(-side)) << "it points at the row";
        }
        EXPECT_EQ(signals, 1);
    }
}

TEST_F(VideoBingo, EachExtraBallHasAPlaceOfItsOwn)
{
    for (const std::string& view : Views) {
        Enter(view);
        auto& paths = *Machine()->Board().Balls()->object().Get<CheckPoints>();
        std::set<std::pair<float, float>> places;
        for (int ball = 0; ball < Machine()->Board().Rules().extraBalls; ++ball)
            places.insert({paths.GetExtraBallPosition(ball).x, paths.GetExtraBallPosition(ball).y});
        EXPECT_EQ(int(places.size()), Machine()->Board().Rules().extraBalls) << view;
    }
}

// Every pattern can be won, by the rule of its machine, and is told once.
TEST_F(VideoBingo, EveryPatternIsWonWhenItIsDrawn)
{
    for (const std::string& view : Views) {
        Enter(view);
        const bingo::Machine& rules = Machine()->Board().Rules();
        for (const bingo::Pattern& pattern : rules.patterns) {
            if (!pattern.inPlay) continue; // only now and then
            SCOPED_TRACE(view + " " + pattern.name);
            while (Machine()->Status().freeGamesLeft > 0 && !HasFatalFailure()) Play(); // with all cards
            std::vector<int> balls;
            for (int cell = 0; cell < rules.CellCount(); ++cell)
                if (pattern.cells.front().cells >> cell & 1) balls.push_back(Number(0, cell));
            Draw(balls);
            Machine()->Board().Cards()->setOpenCard(1);
            Play();
            if (HasFatalFailure()) return;
            EXPECT_EQ(std::ranges::count(won, pattern.name), 1);
            const bingo::Cards& round = Machine()->Board().Cards()->Round();
            double least = pattern.prize * round.Factor(0) * Machine()->CurrentBet() + round.Bonus(); // with the game that it opens
            if (rules.keepsWins) EXPECT_GE(paid, least) << "with what lies within it";
            else EXPECT_EQ(paid, least);
            EXPECT_EQ(shown, paid);
        }
    }
}

}
