#include "AddedMachines.h"
#include "bingo/engine/CardSelection.h"
#include "bingo/engine/ChosenBallEvents.h"
#include "core/events/Rounds.h"
#include "engine/ComponentTypes.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/Presses.h"
#include "practice/bingo/BingoTable.h"
#include <atomic>
#include <set>

// A machine with everything that a theme with code can do: classes of its own in the template and a table of its own on the
// server. It holds the draw for a choice of the player, pays more on one card and opens a game behind the last ball.
namespace {

constexpr int Game = 998;

std::atomic<int> ends;    // how often the server was asked to end a round
std::atomic<bool> secret; // it keeps the ball that is chosen, and all behind it, to itself

struct ProbeTable final : practice::BingoTable {
    using BingoTable::BingoTable;

    std::vector<practice::Message> Answer(std::string_view command, const Value& keys) override
    {
        ends += command == "executado" || command == "creditar";
        if (command != "select_num_handler") return BingoTable::Answer(command, keys);
        auto messages = BingoTable::Answer("magic_ball", Table{{"select_ball_num", keys["selectedBallNum"]}});
        if (messages.back().command == "magic_ball") messages.back().command = command;
        return messages;
    }
    void OnBegin(Round& round) override
    {
        m_Lucky = int(m_Random.Below(4));
        round.cards.SetFactor(m_Lucky, 3);
        round.cards.Give(m_Lucky, 7);
        round.cards.AddBonus(m_Bonus = m_Random.Chance(0.5) ? 250 : 0);
        if (m_Random.Chance(0.5)) round.pick = int(m_Random.Below(32));
    }
    void OnDraw(Round& round, Table& reply) override
    {
        if (secret && round.picking) {
            reply.Set("bolas", Value::ArrayOf(std::vector<std::int8_t>(round.drum.begin(), round.drum.begin() + round.pick)));
            reply.Set("random_select_ball_position_buff", round.pick);
            reply.Erase("magic_ball_pos");
        }
        reply.Set("lucky", m_Lucky);
        if (m_Bonus > 0) reply.Set("bonus", List{m_Bonus});
    }
    int m_Lucky = 0;
    double m_Bonus = 0;
};

struct ProbeCards final : CardManager {
    void OnRound(const events::ServerSpinEvent& e) override
    {
        int lucky = e.reply["lucky"].Int();
        Round().SetFactor(lucky, 3);
        Give(lucky, 7);
    }
};

struct ProbeMachine final : BingoMachine {
    std::unique_ptr<SFSBingoImpl> MakeServer() override
    {
        auto made = std::make_unique<SFSBingoV2Impl>(m_GameID);
        m_Server = made.get();
        return made;
    }
    void Start() override
    {
        BingoMachine::Start();
        Board().Balls()->LetChoose(*this);
    }
    void onServerSpin(const events::ServerSpinEvent& e) override
    {
        BingoMachine::onServerSpin(e);
        m_Bonus = e.reply["bonus"][0].Number();
    }
    void Refused() override
    {
        Board().Cards()->Round().AddBonus(std::exchange(m_Bonus, 0)); // there will be no game for it
        BingoMachine::Refused();
    }
    void BeforeRoundGoesOn() override
    {
        if (m_Bonus <= 0) return;
        m_Gate.Hold("bonus");
        Invoke("Bonus", 1, [this] {
            Board().Cards()->Round().AddBonus(std::exchange(m_Bonus, 0));
            m_Gate.Release("bonus");
        });
    }
    double m_Bonus = 0;
    SFSBingoV2Impl* m_Server = nullptr;
};

struct ProbeData : AddedMachines {
    ProbeData()
    {
        Add(Game, "Probe", {},
            R"(<use template="bingo/engine/machine" name="Probe" game="998" theme="bingo/themes/circus"><ProbeMachine/><set on="Cards"><ProbeCards/></set></use>)");
        Add(Game + 1, "Twenty", {{"cards", 20}},
            R"(<use template="bingo/engine/frame" name="Twenty" game="999" theme="bingo/themes/circus"><BingoBoard><look pattern="Line" near="bingo/engine/arrow"/></BingoBoard><set on="Middle"><use template="bingo/engine/cards_20"/></set></use>)");
    }
};

struct Probe : ProbeData, VideoBingo {
    Probe() : VideoBingo({.data = folder, .tables = {{Game, practice::OpensTable<ProbeTable>}}}, Headless())
    {
        app.types.Add<ProbeMachine, BingoMachine>("ProbeMachine");
        app.types.Add<ProbeCards, CardManager>("ProbeCards");
        letsBallsBe = false;
        Events::Instance().AddListener(*this, &Probe::OnChoice);
        Events::Instance().AddListener(*this, &Probe::OnEnd);
        Enter("Probe");
    }
    void OnChoice(const events::OnMagicBallMoved&) { choosing = true; }
    void OnEnd(const events::ServerRoundOverResponseEvent&)
    {
        ++rounds;
        EXPECT_EQ(shown, paid);
        if (Machine()->GameID() == Game) EXPECT_EQ(ends.exchange(0), 1);
    }
    void Choose(int number) { Events::Instance().Raise(events::OnSelectMagicNumber(number)); }

    // A number that lies unmarked on an open card.
    int Free(Random& random) const
    {
        std::vector<int> free;
        for (auto& card : Cards())
            for (auto& cell : card->GetNumbers())
                if (card->getOpen() && !cell->IsMarked()) free.push_back(cell->getNumber());
        return random.Pick(free);
    }
    int Marked() const
    {
        int marks = 0;
        for (auto& card : Cards()) marks += std::popcount(card->Marks());
        return marks;
    }
    bool choosing = false;
    int rounds = 0;
};

enum class StopAt { Never, Flying, Waiting, Chosen };

TEST_F(Probe, ShowsWhatItIsPaidHoweverTheRoundIsPlayed)
{
    Random player(14);
    int chosen = 0, bonuses = 0;
    for (int place : {-1, 0, 12, 29, 30}) { // 30 is the first bought ball
        for (StopAt stop : {StopAt::Never, StopAt::Flying, StopAt::Waiting, StopAt::Chosen}) {
            for (int turn = 0; turn < 4; ++turn) {
                SCOPED_TRACE(
                    "choice at " + std::to_string(place) + ", stop " + std::to_string(int(stop)) + ", turn " + std::to_string(turn));
                practice.Script(WriteJson(Table{{"result", Table{{"pick", place}}}}));
                paid = -1;
                atRest = flying = choosing = false;
                int buys = int(player.Below(4));
                ASSERT_TRUE(Machine()->CallSpin());
                ASSERT_TRUE(Await([&] { return flying; }));
                bonuses += static_cast<ProbeMachine*>(Machine())->m_Bonus > 0;
                if (stop == StopAt::Flying) Stop();
                while (paid < 0) {
                    ASSERT_TRUE(Await([&] { return paid >= 0 || atRest || choosing; }));
                    if (std::exchange(choosing, false)) {
                        if (turn % 2) app.Step(2); // it lies there already, or still flies
                        if (stop == StopAt::Waiting) Stop();
                        if (place < 30) EXPECT_LE(Marked(), place + 1) << "it marks nothing yet";
                        Choose(turn == 3 ? -1 : Free(player));
                        ++chosen;
                        if (stop == StopAt::Chosen) Stop();
                    } else if (std::exchange(atRest, false)) {
                        ASSERT_TRUE(Await([&] { return paid >= 0 || Machine()->Status().phase == Phase::Offered; }));
                        if (buys-- <= 0) Machine()->OnUIEBCollect();
                        else if (Machine()->IsMBRound()) Machine()->CallMegaBall();
                        else Machine()->CallExtraBall();
                    }
                }
                EXPECT_EQ(errors, 0);
            }
        }
    }
    EXPECT_GT(chosen, 45);
    EXPECT_GT(bonuses, 20);
}

// Auto play stops for the choice, and for nothing else.
TEST_F(Probe, PlaysByItselfButForTheChoice)
{
    Random player(14);
    int chosen = 0;
    for (double began = app.clock.Real(); rounds < 40 && app.clock.Real() < began + 3000;) {
        Await([frames = player.Below(30)]() mutable { return frames-- <= 0; });
        if (std::exchange(choosing, false)) {
            EXPECT_FALSE(Machine()->AutoMode());
            Choose(Free(player));
            ++chosen;
        }
        if (Machine()->AutoMode()) continue;
        for (const char* onwards : {"Close", "Auto", "Balls/Collect"}) Press(onwards);
    }
    EXPECT_EQ(rounds, 40);
    EXPECT_GT(chosen, 10);
    EXPECT_EQ(errors, 0);
}

// A number that the server refuses again and again: the ball keeps its own, and the round is paid as it is shown.
TEST_F(Probe, EndsARoundWhoseChoiceFailed)
{
    for (bool stop : {false, true}) {
        for (int place : {0, 12, 29}) {
            SCOPED_TRACE(place);
            practice.Script(WriteJson(Table{{"result", Table{{"pick", place}}}}));
            int before = rounds;
            ASSERT_TRUE(Machine()->CallSpin());
            ASSERT_TRUE(Await([&] { return choosing; }));
            if (stop) Stop();
            choosing = false;
            practice.Script(R"({"do": "refuse", "on": "magic_ball", "times": 3})");
            ASSERT_TRUE(Await([&] {
                if (Machine()->Status().choice == "magic_ball") Choose(Number(0, 0));
                return rounds > before;
            }));
            EXPECT_EQ(std::exchange(errors, 0), 2);
            PopupManager::Instance().closeAll();
            app.Step(3);
        }
    }
}

TEST_F(Probe, WaitsForTheRestOfTheDraw)
{
    Random player(15);
    secret = true;
    for (int place : {0, 1, 17, 29}) {
        for (bool stop : {false, true}) {
            SCOPED_TRACE(place);
            practice.Script(WriteJson(Table{{"result", Table{{"pick", place}}}}));
            int before = rounds;
            flying = atRest = false;
            ASSERT_TRUE(Machine()->CallSpin());
            ASSERT_TRUE(Await([&] { return flying && Machine()->Board().Balls()->getBallSpawnCount() == place; }));
            if (stop) Stop();
            app.Step(2);
            EXPECT_EQ(Machine()->Board().Balls()->getBallSpawnCount(), place);
            static_cast<ProbeMachine*>(Machine())->m_Server->callSelectNumber(Free(player));
            ASSERT_TRUE(Await([&] { return rounds > before || Machine()->Status().phase == Phase::Offered; }));
            EXPECT_GE(Marked(), 30);
            Machine()->OnUIEBCollect();
            ASSERT_TRUE(Await([&] { return rounds > before; }));
        }
    }
    secret = false;
    EXPECT_EQ(errors, 0);
}

// Small cards mark by colour. The large one beside them shows the card that was tapped, or one that wins, and says nothing of
// its own; a tap on it leads to the next.
TEST_F(Probe, PlaysTwentyCardsWithALargeOne)
{
    Enter("Twenty");
    auto& large = *Machine()->object().FindBelow("Large Card")->Get<BasicBingoCard>();
    auto& selection = *Machine()->Board().Cards()->object().Get<CardSelection>();
    ASSERT_EQ(Cards().size(), 20u);
    Random player(14);
    for (int round = 0; round < 30; ++round) {
        int tapped = int(player.Below(20));
        app.Tap("Card " + std::to_string(tapped + 1));
        EXPECT_EQ(large.CardID(), tapped);
        Play(int(player.Below(3)), player.Chance(0.5));
        EXPECT_EQ(shown, paid);
        for (int look = 0; look < 3; ++look) {
            const BasicBingoCard& small = *Cards()[std::size_t(large.CardID())];
            EXPECT_EQ(selection.Selected(), large.CardID());
            EXPECT_EQ(large.CurrentWinAmount(), small.CurrentWinAmount());
            for (std::size_t cell = 0; cell < 15; ++cell) {
                EXPECT_EQ(large.GetNumbers()[cell]->getNumber(), small.GetNumbers()[cell]->getNumber());
                EXPECT_EQ(large.GetNumbers()[cell]->IsMarked(), small.GetNumbers()[cell]->IsMarked());
            }
            selection.Next();
        }
        PopupManager::Instance().closeAll();
        app.Step(2);
    }

    // All that win come up, then the card that misses one number for something great.
    std::vector<int> balls;
    for (int cell = 1; cell < 15; ++cell) balls.push_back(Number(3, cell));
    Draw(balls, 3);
    std::set<int> seen;
    paid = -1;
    atRest = false;
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] {
        seen.insert(large.CardID());
        return atRest;
    }));
    for (double end = app.clock.Game() + 60; app.clock.Game() < end; app.Step(0.2f)) seen.insert(large.CardID());
    for (auto& card : Cards())
        if (card->CurrentWinAmount() > 0) EXPECT_TRUE(seen.contains(card->CardID())) << card->CardID();
    EXPECT_EQ(large.CardID(), 3);
    Machine()->OnUIEBCollect();
    ASSERT_TRUE(Await([&] { return paid >= 0; }));
    PopupManager::Instance().closeAll();
    app.Step(3);
    selection.Select(19);
    selection.Next();
    EXPECT_EQ(large.CardID(), 0) << "behind the last one comes the first";
    selection.Select(5);
    int first = Number(0, 0);
    app.Tap("Change Number");
    ASSERT_TRUE(Await([&] { return Number(0, 0) != first || large.CardID() == 0; }));
    EXPECT_EQ(large.CardID(), 0);
}

// A theme says when wins are told, and hears of every pass over the cards, also when all balls are marked at once.
TEST_F(Probe, TellsOfWinsWhenItsThemeWants)
{
    Enter("Twenty");
    CardManager& cards = *Machine()->Board().Cards();
    int passes = 0, near = 0;
    auto nearEffects = [&] {
        int count = 0;
        for (Object* effect : Cards()[0]->m_EffectFrontLayer->Children()) count += effect->Name() == "Arrow";
        return count;
    };
    cards.m_CardsMarked.Add(*this, [&] {
        ++passes;
        near = std::max(near, nearEffects());
    });
    std::vector<int> line;
    for (int cell = 0; cell < 5; ++cell) line.push_back(Number(0, cell));
    for (auto told : {WinStyle::Told::AtOnce, WinStyle::Told::AfterMarks, WinStyle::Told::OneAFrame}) {
        cards.m_WinStyle.told = told;
        for (bool stop : {false, true}) {
            SCOPED_TRACE(std::to_string(int(told)) + (stop ? " stopped" : ""));
            passes = near = 0;
            Draw(line);
            cards.setOpenCard(1);
            Play(0, stop);
            EXPECT_EQ(std::ranges::count(won, "line_top"), 1);
            EXPECT_EQ(nearEffects(), 0) << "it is won";
            if (!stop) EXPECT_EQ(near, 1) << "it missed one cell";
            EXPECT_GE(passes, stop ? 1 : 30);
            app.Step(2);
        }
    }
}

}
