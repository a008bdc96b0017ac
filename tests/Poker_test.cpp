#include "SignedIn.h"
#include "core/FreeGameManager.h"
#include "engine/Json.h"
#include "engine/Random.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/OpenGame.h"
#include "gameshell/Presses.h"
#include "models/PendingRounds.h"
#include "poker/PokerMachine.h"
#include "ui/PopupManager.h"

// Video poker as it is played: over the line to the practice server, with cards, buttons, gamble and bar.
namespace {

struct Poker : SignedIn {
    Poker()
    {
        Events::Instance().AddListener(*this, &Poker::OnRoundOver);
        SocialEngine::Instance().loadView("SuperPoker");
        EXPECT_TRUE(Await([&] { return Machine() && app.Shows("Play Buttons/Play") && Machine()->CurrentBet() > 1; }));
        app.Step(1);
    }
    PokerMachine* Machine() const { return dynamic_cast<PokerMachine*>(OpenGame::Game()); }
    Phase Where() const { return Machine()->Status().phase; }
    void OnRoundOver(const events::ServerRoundOverResponseEvent& e)
    {
        ++ended;
        paid += e.totalWin;
    }
    void Tap(const char* name)
    {
        Object* target = app.Shows(name) ? app.Find(name) : nullptr;
        if (!target) return;
        Vec2 beside{0, name == std::string_view("Veil") ? 200.f : 0.f}; // where no card lies once it's gone
        app.input.Down(1, target->ToWorld(target->LocalRect().Center() + beside));
        app.input.Up(1);
    }
    bool Rests() // and looks at no celebration for long
    {
        for (const char* name : {"Veil", "popup_jackpot/Collect", "Close"}) Tap(name);
        return Where() == Phase::Idle || (Where() == Phase::Held && !Machine()->m_BonusGame->IsOpen());
    }
    bool Deal()
    {
        EXPECT_TRUE(Machine()->CallSpin());
        return Await([&] { return Rests(); });
    }
    void Script(const char* json) { practice.Script(std::string(R"({"result": )") + json + "}"); }

    int ended = 0;
    double paid = 0;
};

constexpr const char* Pair =
    R"({"hand": ["hearts_9", "spades_9", "clubs_4", "diamonds_7", "spades_k"], "next": ["clubs_3", "diamonds_5", "hearts_8"]})";
constexpr const char* Three =
    R"({"hand": ["hearts_7", "spades_7", "clubs_7", "diamonds_2", "spades_9"], "next": ["clubs_3", "diamonds_5"]})";

// By hand, with whatever the buttons allow at each moment: what is shown is what is paid.
TEST_F(Poker, ShowsWhatTheServerPays)
{
    Random player(3);
    for (int deal = 0; deal < 200; ++deal) {
        double shown = Machine()->GetTotalPrize();
        ASSERT_TRUE(Agree()) << "deal " << deal;
        auto act = player.Below(10);
        if (act == 0) Tap(player.Chance(0.5) ? "Card 1" : "Card 4");
        if (act == 1 && shown > 0) {
            paid = 0;
            Tap("Take Button");
            ASSERT_TRUE(Await([&] { return ended > 0 && Rests(); }));
            ASSERT_EQ(paid, shown);
        } else if (act < 4 && shown > 0) {
            Tap("Gamble Button");
            ASSERT_TRUE(Await([&] { return Machine()->m_BonusGame->m_RedBtn->Interactable(); }));
            app.Step(1);
            if (player.Chance(0.3)) {
                Tap("Half");
                ASSERT_TRUE(Await([&] { return Machine()->m_BonusGame->m_RedBtn->Interactable(); }));
            }
            Tap(player.Chance(0.5) ? "Red" : "Black");
            ASSERT_TRUE(Await([&] {
                return !Machine()->m_BonusGame->IsOpen() || (Where() == Phase::Held && Machine()->m_BonusGame->m_TakeBtn->Interactable());
            }));
            if (Machine()->m_BonusGame->IsOpen()) Tap("Content/Take");
            ASSERT_TRUE(Await([&] { return !app.Shows("Content/Take") && Rests(); }));
        } else if (Machine()->m_PokerHoldManager->AllHeld()) {
            Tap("Take Button");
            ASSERT_TRUE(Await([&] { return Rests() && Machine()->GetTotalPrize() == 0; }));
        } else {
            if (player.Chance(0.3)) {
                Await([&, frames = player.Below(20)]() mutable { return frames-- <= 0; });
                Events::Instance().Raise(events::UIStopClicked());
            }
            ASSERT_TRUE(Deal()) << "deal " << deal;
        }
        ended = 0;
    }
    EXPECT_TRUE(Agree());
}

TEST_F(Poker, PlaysByItselfUntilNothingIsLeftToDeal)
{
    Machine()->SetAutoMode(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] {
        Rests();
        return ended >= 25 || !Machine()->AutoMode();
    }, 4000));
    EXPECT_GE(ended, 1);
    Machine()->SetAutoMode(false);
    ASSERT_TRUE(Await([&] { return Rests(); }));
    Machine()->TakePrize();
    ASSERT_TRUE(Await([&] { return Rests(); }));

    Script(R"({"hand": ["hearts_3", "hearts_6", "hearts_9", "hearts_j", "hearts_k"]})"); // a flush keeps all five
    ASSERT_TRUE(Machine()->CallSpin());
    Machine()->SetAutoMode(true);
    ASSERT_TRUE(Await([&] { return Rests() && !Machine()->AutoMode(); }));
    EXPECT_TRUE(Machine()->m_PokerHoldManager->AllHeld());
    EXPECT_GT(Machine()->GetTotalPrize(), 0);
    EXPECT_FALSE(app.Find("Auto")->Get<CanvasGroup>()->m_Interactable) << "it looks as if it would play on";
    Tap("Auto");
    app.Step(1);
    EXPECT_FALSE(PopupManager::Instance().HasPopup()) << "the server has refused a deal of no cards";
    Tap("Take Button");
    ASSERT_TRUE(Await([&] { return Machine()->BetweenRounds(); }));
    app.Step(0.1f);
    EXPECT_TRUE(app.Find("Auto")->Get<CanvasGroup>()->m_Interactable);
}

// It may change the bet, and with that the cards that are held would be lost.
TEST_F(Poker, ANewLevelWaitsForTheEndOfTheRound)
{
    const int level = Storage::Instance().Level;
    const Value score = ServersScore();
    practice.Script(R"({"experience": )" + std::to_string(score["next_level_xp"].Integer() - score["xp"].Integer()) + "}");
    Script(Pair);
    for (int deal = 1; deal <= 2; ++deal) {
        ASSERT_TRUE(Deal());
        app.Step(4);
        EXPECT_EQ(Storage::Instance().Level, level);
        EXPECT_EQ(Machine()->m_PokerHoldManager->Held().size(), 2u);
    }
    for (const char* card : {"Card 1", "Card 2"}) {
        Tap(card);
        app.Step(0.2f);
    }
    Tap("Play Buttons/Play");
    ASSERT_TRUE(Await([&] { return Storage::Instance().Level == level + 1; }));
    EXPECT_EQ(ended, 1);
    EXPECT_FALSE(Machine()->Status().open) << "the player sees his level before the next deal";
    ASSERT_TRUE(Await([&] { return Rests() && Machine()->CallSpin(); }));
    EXPECT_TRUE(Await([&] { return Machine()->Status().open; }));
}

TEST_F(Poker, SellsALockWithAFreeDeal)
{
    Script(Pair);
    for (int deal = 1; deal <= 3; ++deal) {
        ASSERT_TRUE(Deal());
        EXPECT_EQ(Machine()->m_PokerHoldManager->Held().size(), deal < 3 ? 2u : 0u) << "the third deal turns the holds grey";
    }
    const Value before = ServersScore();
    Tap("Lock Button");
    ASSERT_TRUE(Await([&] { return app.Shows("Free Deal"); }));
    EXPECT_EQ(Machine()->m_PokerHoldManager->Held().size(), 2u);
    EXPECT_LT(ServersScore()["chips"].Number(), before["chips"].Number());
    Tap("Free Deal");
    ASSERT_TRUE(Await([&] { return Where() == Phase::Idle; }));
    EXPECT_EQ(ServersCoins(), before["coins"].Number());
    ended = 0;
    ASSERT_TRUE(Deal()); // the lock wasn't bought again: the holds fall, and a new round begins
    EXPECT_EQ(ended, 1);

    practice.Script(R"({"chips": 0})");
    Machine()->TakePrize();
    ASSERT_TRUE(Await([&] { return Rests(); }));
    EXPECT_TRUE(Agree());
}

// They have a bet of their own, and with another bet the cards that are held would be lost.
TEST_F(Poker, FreeSpinsThatComeInARoundWaitForItsEnd)
{
    const int bet = Machine()->CurrentBet();
    Script(Pair);
    ASSERT_TRUE(Deal());
    FreeGameManager::Instance().AddFreeSpinCount(2, true);
    app.Step(1);
    EXPECT_EQ(Machine()->CurrentBet(), bet);
    EXPECT_EQ(Machine()->m_PokerHoldManager->Held().size(), 2u);
    ASSERT_TRUE(Deal());
    Machine()->m_PokerHoldManager->ReleaseAll();
    ASSERT_TRUE(Deal());
    EXPECT_EQ(ended, 1);
    EXPECT_EQ(Machine()->CurrentBet(), OpenGame::FreeBet());
}

// It comes late, and may be higher than the one at which the player has asked for the next deal.
TEST_F(Poker, ShowsTheBetThatTheServerProposesBeforeItIsPlayed)
{
    const int bet = Machine()->CurrentBet();
    Tap("Bet Selector/Less");
    ASSERT_TRUE(Await([&] { return Machine()->CurrentBet() < bet; }));
    ASSERT_TRUE(Deal());
    StoredValue<int>("chosen_bet_86") = bet;
    Events::Instance().Raise(events::SocialMachineBetStepsUpdate());
    Machine()->m_PokerHoldManager->ReleaseAll();
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return ended == 1 && Rests(); }));
    EXPECT_EQ(Machine()->CurrentBet(), bet);
    EXPECT_FALSE(Machine()->Status().open);
}

// Nothing could be held with it.
TEST_F(Poker, SellsNoLockForCardsOfAnotherBet)
{
    Script(Pair);
    for (int deal = 1; deal <= 3; ++deal) ASSERT_TRUE(Deal());
    ASSERT_TRUE(Machine()->m_BonusButtons->m_BuyLockBtn->Interactable());
    Tap("Bet Selector/Less");
    app.Step(0.5f);
    EXPECT_FALSE(Machine()->m_BonusButtons->m_BuyLockBtn->Interactable());
}

// Whatever is refused, the next press works, and the win on the table is still the player's.
TEST_F(Poker, GoesOnAfterEachRefusal)
{
    for (const char* command : {"solicitajogada", "executado", "half_bet", "open_box"}) {
        SCOPED_TRACE(command);
        Script(Three);
        ASSERT_TRUE(Deal());
        const double win = Machine()->GetTotalPrize();
        const bool gambles = command[0] == 'h' || command[0] == 'o';
        ASSERT_GT(win, 0);
        if (gambles) {
            Tap("Gamble Button");
            app.Step(1);
        }
        practice.Script(std::string(R"({"do": "refuse", "on": ")") + command + "\"}");
        if (gambles) Tap(command[0] == 'h' ? "Half" : "Red");
        else if (command[0] == 'e') Tap("Take Button");
        else Machine()->CallSpin();
        ASSERT_TRUE(Await([&] { return Where() != Phase::Asked && Where() != Phase::Closing && PopupManager::Instance().HasPopup(); }));
        PopupManager::Instance().closeAll();
        app.Step(1);
        EXPECT_EQ(Machine()->GetTotalPrize(), win);
        paid = 0;
        Tap(gambles ? "Content/Take" : "Take Button");
        ASSERT_TRUE(Await([&] { return Rests() && Machine()->GetTotalPrize() == 0; }));
        EXPECT_EQ(paid, win);
        app.Step(3);
    }
    EXPECT_TRUE(Agree());
}

TEST_F(Poker, GoesOnAfterARefusalWhenTheWinIsLost)
{
    Script(Three);
    Script(R"({"gamble": [false]})");
    ASSERT_TRUE(Deal());
    Tap("Gamble Button");
    app.Step(1);
    practice.Script(R"({"do": "refuse", "on": "executado"})");
    Tap("Red");
    ASSERT_TRUE(Await([&] { return PopupManager::Instance().HasPopup(); }));
    PopupManager::Instance().closeAll();
    app.Step(1);
    Tap("Content/Take");
    ASSERT_TRUE(Await([&] { return Rests() && !Machine()->m_BonusGame->IsOpen(); }));
    EXPECT_TRUE(Deal());
}

TEST_F(Poker, KeepsTheWinOfAPlayerWhoLeaves)
{
    Script(Three);
    ASSERT_TRUE(Deal());
    double win = Machine()->GetTotalPrize();
    ASSERT_GT(win, 0);
    SocialEngine::Instance().loadView("Lobby");
    auto& waiting = PendingRoundVOs();
    ASSERT_TRUE(Await([&] { return !waiting.empty(); }, 30));
    EXPECT_EQ(waiting.front().m_Coins, win);
}

// Other servers may pay otherwise than the table says.
TEST_F(Poker, ShowsAsWonWhatTheServerSays)
{
    auto row = [&](const char* part) -> Object& { return Machine()->m_Rows->object().Part(std::string("ThreeOfAKind/") + part); };
    const std::string promised = row("Prize").Get<Text>()->GetText();
    for (int win : {12345, 0}) {
        Script(Three);
        practice.Script(R"({"on": "solicitajogada", "with": {"ganho": )" + std::to_string(win) + "}}");
        ASSERT_TRUE(Deal());
        EXPECT_EQ(Machine()->GetTotalPrize(), win);
        EXPECT_EQ(row("Won").ActiveSelf(), win > 0);
        EXPECT_EQ(row("Prize").Get<Text>()->GetText(), win ? "12,345" : promised);
        EXPECT_EQ(app.Shows("Take Button"), win > 0);
    }
}

TEST_F(Poker, GoesOnWhateverTheServerSaysUnasked)
{
    for (const char* command : {"half_bet", "open_box", "lock_poker_card"}) {
        SCOPED_TRACE(command);
        Script(Three);
        ASSERT_TRUE(Deal());
        const double win = Machine()->GetTotalPrize();
        practice.Script(std::string(R"({"push": {"command": ")") + command + R"(", "keys": {"result": true, "prize": 7}}})");
        app.Step(1);
        EXPECT_EQ(Where(), Phase::Idle);
        EXPECT_EQ(Machine()->GetTotalPrize(), win);
    }
    EXPECT_TRUE(Agree());
}

#ifndef NDEBUG
TEST_F(Poker, LetsTestersBrowseHands)
{
    auto lit = [&] {
        for (Object* row : Machine()->m_Rows->object().Children())
            if (row->Part("Won").ActiveSelf()) return row->Part<Text>("Name").GetText();
        return std::string();
    };
    app.Hold("Sign", 1.2f);
    app.Step(2);
    EXPECT_EQ(app.TextOf("Hand Browser/Place"), "1/28");
    for (int left = 28; left > 0; --left) {
        Tap("Before");
        app.Step(2);
        EXPECT_EQ(app.TextOf("Hand Browser/Place"), std::to_string(left) + "/28");
        EXPECT_EQ(lit(), app.TextOf("Hand Browser/Name"));
    }
    ASSERT_FALSE(Machine()->m_PokerHoldManager->Held().empty());
    EXPECT_TRUE(Deal()) << "what was held there isn't held in a round";
    EXPECT_FALSE(app.Shows("Hand Browser"));
    EXPECT_TRUE(Agree());
}
#endif

}
