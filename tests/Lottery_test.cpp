#include "SignedIn.h"
#include "lottery/JogoDoBicho.h"
#include "ui/PopupManager.h"

// The animal lottery as it is played: over the line to its room, day after day.
namespace {

using lottery::BetWay;

struct Lottery : SignedIn {
    Lottery()
    {
        app.clock.SetTimeScale(2);
        Enter();
        practice.Script(R"({"room": {"tickets": 3}})");
        Enter();
    }
    void Enter()
    {
        if (Game()) {
            SocialEngine::Instance().loadView("Lobby");
            ASSERT_TRUE(Await([&] { return !Game(); }));
        }
        SocialEngine::Instance().loadView("Jogodo");
        ASSERT_TRUE(Await([&] { return Game() && !Game()->Waits(); }));
        PopupManager::Instance().closeAll();
    }
    JogoDoBicho* Game() const
    {
        Object* view = app.scene.Root().FindBelow("Jogodo");
        return view ? view->Get<JogoDoBicho>() : nullptr;
    }
    const LotteryDay& Day() const { return Game()->Day(); }
    bool Await(std::function<bool()> condition)
    {
        return SignedIn::Await([&] {
            practice.LetPass(app.clock.Delta()); // the room keeps step with the game
            return condition();
        });
    }
    bool Answered()
    {
        return Await([&] { return !Game()->Waits(); });
    }

    void Bet(BetWay way, int level, std::vector<int> cards)
    {
        Game()->ChooseLevel(way, level);
        lottery::BetSheet sheet = Game()->Chosen();
        ASSERT_FALSE(sheet.Bars().empty());
        while (!sheet.Full())
            for (int card : cards) sheet.Add(card);
        Game()->CallBet(sheet);
        ASSERT_TRUE(Answered());
        ASSERT_EQ(Day().way, way);
    }
};

TEST_F(Lottery, PaysWhatTheDrawShows)
{
    const double before = ServersCoins();
    Game()->ChooseStake(2);
    Bet(BetWay::Number, 2, {0, 0, 7});
    EXPECT_EQ(Day().tickets, 1);
    const double prize = Game()->Prize();
    practice.Script(R"({"room": {"draw": ["1007", "0001", "0002", "0003", "0004"]}})");
    ASSERT_TRUE(Await([&] { return Day().bonus > 0; }));
    EXPECT_EQ(double(Day().bonus), 2 * prize) << "both bars";
    EXPECT_EQ(Day().used, 0);
    EXPECT_EQ(Day().history.front().numbers.front(), "1007");
    Game()->ChooseStake(1);
    EXPECT_EQ(Game()->Stake(), 0) << "the prize comes first";
    Enter();
    ASSERT_EQ(double(Day().bonus), 2 * prize) << "it stays";
    Game()->CollectBonus();
    ASSERT_TRUE(Answered());
    EXPECT_EQ(Day().bonus, 0);
    EXPECT_EQ(ServersCoins(), before + 2 * prize);
    EXPECT_TRUE(Agree());
}

// A week: a turn of the wheel and four bets a day, and whatever each evening brings.
TEST_F(Lottery, PaysDayAfterDay)
{
    double coins = ServersCoins(), won = 0;
    for (int day = 0; day < 7; ++day) {
        SCOPED_TRACE(day);
        auto at = [&](int hour, int minute = 0) {
            practice.Script(R"({"clock": )" + std::to_string(1767225600 + (day * 24 + hour) * 3600 + minute * 60) + "}");
        };
        for (int hour = 12; Day().tickets < 3; hour += 4) {
            ASSERT_LT(hour, 21);
            at(hour, hour / 4); // a little later each time
            Game()->CollectTicket();
            ASSERT_TRUE(Answered());
        }
        ASSERT_EQ(Day().tickets, 3);
        ASSERT_EQ(Day().used, 0);
        Game()->ChooseStake(3);
        const bool green = day % 2 == 0;
        practice.Script(green ? R"({"room": {"wheel": true}})" : R"({"room": {"wheel": false}})");
        Game()->CallWheel();
        ASSERT_TRUE(Await([&] { return Day().turned; }));
        if (green) coins += double(Day().wheelPrize);
        Bet(BetWay::Animal, 1, {day + 1, day + 8, day + 15, 25 - day}); // one in each bar
        ASSERT_TRUE(Day().Done());
        const auto bars = Day().bars;
        const double prize = Game()->Prize();
        const std::size_t draws = Day().history.size();
        at(22);
        ASSERT_TRUE(Await([&] { return Day().history.size() > draws; }));
        const auto& numbers = Day().history.front().numbers;
        const auto hits = std::ranges::count_if(bars, [&](const lottery::Bar& bar) { return lottery::Wins(BetWay::Animal, bar, numbers); });
        ASSERT_EQ(double(Day().bonus), double(hits) * prize);
        if (hits) Game()->CollectBonus();
        ASSERT_TRUE(Answered());
        won += double(hits) * prize;
        EXPECT_TRUE(Agree());
        EXPECT_EQ(ServersCoins(), coins + won);

        SocialEngine::Instance().loadView("Lobby");
        ASSERT_TRUE(Await([&] { return !Game(); }));
        at(36);
        SignIn();
        Enter();
    }
    EXPECT_GT(won, 0);
}

TEST_F(Lottery, TakesTheStakeOnce)
{
    Game()->ChooseStake(1);
    Game()->CallWheel();
    Game()->CallWheel(); // a second tap
    ASSERT_TRUE(Await([&] { return Day().turned; }));
    EXPECT_EQ(Day().tickets, 2);
    Bet(BetWay::Animal, 1, {25});
    EXPECT_EQ(Day().tickets, 2) << "the same ticket buys both";
    EXPECT_TRUE(Day().Done());
    EXPECT_EQ(Day().LookOf(1, 10000), LotteryDay::Stake::Closed);
}

TEST_F(Lottery, GoesOnAfterARefusal)
{
    Game()->ChooseStake(1);
    practice.Script(R"({"do": "refuse", "on": "use_tickets"})");
    Game()->CallWheel();
    ASSERT_TRUE(Answered());
    EXPECT_EQ(Day().used, 0);
    PopupManager::Instance().closeAll();
    Game()->ChooseStake(1);
    Game()->CallWheel();
    EXPECT_TRUE(Await([&] { return Day().turned; }));
}

}
