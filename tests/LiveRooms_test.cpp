#include "SignedIn.h"
#include "engine/Random.h"
#include "gameshell/OpenGame.h"
#include "models/LobbyModel.h"
#include "multibingo/MiniGameTabs.h"
#include "multibingo/classic/Multiplayer.h"
#include "multibingo/paris/Paris.h"
#include "ui/ClickBehaviours.h"
#include "ui/PopupManager.h"
#include "ui/Stage.h"
#include <cstdlib>

// The game itself in each room that draws for all: whatever the player does, the round ends for him, and he can buy again.
struct LiveRooms : SignedIn, testing::WithParamInterface<const char*> {
    LiveRooms()
    {
        app.clock.SetTimeScale(4); // the room's clock runs beside it
        Events::Instance().AddListener(*this, &LiveRooms::OnLost);
    }
    void OnLost(const events::ServerConnectionLostEvent&) { lost = true; }
    void Enter()
    {
        SocialEngine::Instance().loadView(GetParam());
        ASSERT_TRUE(Await([&] { return Room() && !Room()->GamePatterns().empty(); }));
    }
    void Leave()
    {
        SocialEngine::Instance().loadView("Lobby");
        ASSERT_TRUE(Await([&] { return !Room(); }));
    }
    BingoRoom* Room() const { return BingoRoom::Open(); }
    bool MayNewsCome() const
    {
        bool may = Stage::Instance().Enter(*Room()->m_Cards, Act::News);
        Stage::Instance().Leave(*Room()->m_Cards);
        return may;
    }

    void Play() // one thing or another, as it comes
    {
        for (const auto& card : Room()->Cards().Cards()) {
            for (const auto& tile : card->Tiles())
                if (tile->Spined() && !tile->Selected() && random.Chance(0.1)) tile->OnClick();
            if (card->m_BingoButton && card->m_BingoButton->object().ActiveSelf()) card->Claim();
        }
        if (auto* hall = dynamic_cast<Multiplayer*>(Room());
            hall && hall->m_PowerUpBtn->object().ActiveSelf() && hall->m_PowerUpBtn->Interactable())
            hall->UsePowerup();
        if (auto* paris = dynamic_cast<Paris*>(Room()); paris && random.Chance(0.05)) {
            auto type = rooms::ParisPowerupType(random.Below(int(rooms::ParisPowerupType::None)));
            paris->Basket().m_PowerUpView->ShowInfo(type);
            paris->Basket().m_PowerUpView->OnBuy();
            if (rooms::NeedsCard(type)) paris->Cards().Cards().back()->object().Get<ParisCard>()->OnChoose();
            paris->Finale().m_MiniGameController->onSelectNumber(int(random.Below(3)));
        }
        if (random.Chance(0.003)) {
            Leave();
            Enter();
        } else if (random.Chance(0.003)) practice.Script(R"({"cut": true})");
    }

    Random random{5};
    bool lost = false; // the line
};

TEST_P(LiveRooms, GoOnWhateverThePlayerDoes)
{
    Enter();
    const char* more = std::getenv("LIVE_ROUNDS");
    for (int round = 0; round < (more ? std::atoi(more) : 2); ++round) {
        SCOPED_TRACE(round);
        practice.Script(R"({"coins": 1000000, "chips": 1000, "room": {"speed": 40, "start": true}})");
        bool played = false;
        ASSERT_TRUE(Await([&] {
            if (auto* end = app.Find("End Screen"); end && random.Chance(0.1)) end->Get<MultiplayerEndScreen>()->Close();
            if (!Room()) return false;
            if (Room()->State() == BingoRoom::GameState::Ready && !app.Shows("Waiting")) {
                if (played) return true;
                Events::Instance().Raise(events::UIClickBuyCard(int(random.Between(1, 4))));
            }
            if (Room()->State() != BingoRoom::GameState::Ready) EXPECT_FALSE(MayNewsCome());
            if (Room()->State() != BingoRoom::GameState::Playing) return false;
            played = true;
            Play();
            return false;
        }));
        EXPECT_TRUE(Agree());
    }
}

TEST_P(LiveRooms, SellCardsAtEachPriceLevel)
{
    Enter();
    BuyPanel& panel = *Room()->Till().m_Panel;
    for (int level = 1; level <= int(panel.m_Marks->Children().size()); ++level) {
        panel.SetLevel(level);
        Events::Instance().Raise(events::UIClickBuyCard(1));
        EXPECT_TRUE(Await([&] { return app.Shows("Waiting"); }, 10)) << level;
        panel.OnCancel();
        EXPECT_TRUE(Await([&] { return !app.Shows("Waiting"); }, 10)) << level;
    }
}

// The answer was so late that he could press again.
TEST_P(LiveRooms, ShowCardsThatAreBoughtTwice)
{
    struct Answers : Tracked {
        void Count(const events::MultiplayerResponseBuyCard&) { ++count; }
        int count = 0;
    } answers;
    Events::Instance().AddListener(answers, &Answers::Count);
    Enter();
    Events::Instance().Raise(events::UIClickBuyCard(1));
    Room()->Till().m_Panel->Bought(false);
    Events::Instance().Raise(events::UIClickBuyCard(2));
    ASSERT_TRUE(Await([&] { return answers.count == 2; }, 10));
    EXPECT_TRUE(app.Shows("Waiting"));
    EXPECT_TRUE(Room()->HasCards());
}

// Some servers deal them with the purchase.
TEST_P(LiveRooms, KeepCardsForTheNextRound)
{
    Enter();
    practice.Script(R"({"room": {"speed": 40, "start": true}})");
    ASSERT_TRUE(Await([&] { return !Room()->Balls().Drawn().empty(); }));
    practice.Script(R"({"room": {"speed": 1}})"); // so that the round is still running then, also on a slow machine
    Leave();                                      // whoever comes into a running round waits for the next one like everybody else
    Enter();
    Events::Instance().Raise(events::UIClickBuyCard(1));
    ASSERT_TRUE(Await([&] { return app.Shows("Waiting"); }, 10));
    EXPECT_EQ(Room()->Till().m_Panel->m_Timer->GetText(), "•••");
    events::MultiplayerGiveCard dealt;
    dealt.cards.resize(1);
    Events::Instance().Raise(dealt);
    EXPECT_EQ(Room()->State(), GetParam() == std::string_view("PAS") ? BingoRoom::GameState::Playing : BingoRoom::GameState::Wait);
}

// On a slow line he is greeted before they are there.
TEST_P(LiveRooms, PutTheirHelpAsideForCardsThatThePlayerStillHas)
{
    Enter();
    practice.Script(R"({"room": {"speed": 40, "start": true}})");
    ASSERT_TRUE(Await([&] { return !Room()->Balls().Drawn().empty(); }));
    auto isHelped = [&] { return PopupManager::Instance().HasPopup(Room()->m_Help); };
    Events::Instance().Raise(events::UIEnterGame(Room()->m_GameID));
    EXPECT_TRUE(isHelped());
    events::MultiplayerGiveCard dealt;
    dealt.cards.resize(1);
    Events::Instance().Raise(dealt);
    EXPECT_TRUE(Await([&] { return !isHelped(); }, 5));
}

// Paris catches up by itself.
TEST_P(LiveRooms, AreEnteredAnewAfterALongPause)
{
    Enter();
    auto isLeft = [&](double away) {
        Ref<BingoRoom> before = Room();
        app.Pause();
        app.Resume(away);
        app.Step(1);
        return !before;
    };
    EXPECT_FALSE(isLeft(8));
    EXPECT_EQ(isLeft(12), GetParam() != std::string_view("PAS"));
    EXPECT_TRUE(Await([&] { return Room() && Room()->IsIn(); }));
}

// In Paris the treasure may be hunted for long after the last ball.
TEST_P(LiveRooms, CountAsLostWhenNoBallComes)
{
    Enter();
    practice.Script(R"({"room": {"speed": 40, "start": true}})");
    ASSERT_TRUE(Await([&] { return !Room()->Balls().Drawn().empty(); }));
    practice.Script(R"({"room": {"speed": 1, "silence": 1000}})");
    app.Step(1); // balls that are on their way
    app.Step(16);
    EXPECT_EQ(lost, GetParam() != std::string_view("PAS"));
}

TEST_P(LiveRooms, MissNoBallsWhenThePlayerHasLeft)
{
    Enter();
    practice.Script(R"({"room": {"speed": 40, "start": true}})");
    ASSERT_TRUE(Await([&] { return !Room()->Balls().Drawn().empty(); }));
    GoToGame(*LobbyModel::Find(42));
    SocialEngine::Instance().StopAllRoutines(); // it is still downloaded
    app.Step(20);
    EXPECT_FALSE(lost);
}

INSTANTIATE_TEST_SUITE_P(Rooms, LiveRooms, testing::Values("Multiplayer", "PAS", "MEX"));

// A power-up takes the place of an earlier one of its kind.
TEST_F(SignedIn, BingoHallShowsOnlyCoinsThatPayAndCountsThoseThatWerePaid)
{
    SocialEngine::Instance().loadView("Multiplayer");
    auto room = [] { return dynamic_cast<Multiplayer*>(BingoRoom::Open()); };
    ASSERT_TRUE(Await([&] { return room() && !room()->GamePatterns().empty(); }));
    practice.Script(R"({"room": {"start": true, "silence": 1000}})");
    Events::Instance().Raise(events::UIClickBuyCard(1));
    ASSERT_TRUE(Await([&] { return room()->State() == BingoRoom::GameState::Playing; }));
    RoomCard& card = *room()->Cards().Cards().front();
    auto put = [&](const List& cells) {
        events::MultiplayerResponsePowerUp coins;
        coins.type = multibingo::PowerupType::coinsAwardThree;
        coins.keys = Table{{"cards", List{Value(Table{{"uuid", card.Card().uuid}, {"indexes", cells}})}}};
        Events::Instance().Raise(coins);
    };
    put({0, 1});
    events::MultiplayerResponseTriggerPowerUp paid;
    paid.powerUpType = "coinsAwardThree";
    paid.keys = Table{{"uuid", card.Card().uuid}, {"numberIdx", 0}, {"coins", 2}};
    Events::Instance().Raise(paid);
    put({3});
    EXPECT_FALSE(card.Tile(1)->m_Bonus->object().ActiveSelf());
    EXPECT_TRUE(card.Tile(3)->m_Bonus->object().ActiveSelf());
    Events::Instance().Raise(events::MultiplayerRoundOver());
    EXPECT_EQ(room()->m_EndScreen->m_PowerupAmount->GetText(), "x1");
}

// Where he goes may have to be downloaded first. Auto play doesn't go on meanwhile, also not at the small machine beside a room.
TEST_F(SignedIn, AGameThatThePlayerHasLeftSpendsNoCoins)
{
    auto toGame = [] { GoToGame(*LobbyModel::Find(42)); };
    auto toClubs = [] {
        PopupVO banner;
        banner.ClickBehaviour = eOnClickBehaviour::open_club;
        ClickBehaviours::Instance().Run(banner);
    };
    Storage::Instance().Level = 60;
    for (const auto& [view, leave] : {std::pair<const char*, void (*)()>{"90T", toGame}, {"90T", toClubs}, {"Multiplayer", toGame}}) {
        SocialEngine::Instance().loadView(view);
        ASSERT_TRUE(
            Await([&] { return SocialEngine::Instance().getCurrentViewName() == view && (OpenGame::Game() || BingoRoom::Open()); }));
        if (auto* room = BingoRoom::Open()) room->object().GetBelow<MiniGameTabs>()->ShowGame();
        ASSERT_TRUE(Await([] { return OpenGame::Game() && OpenGame::Game()->Status().phase == Phase::Idle; }));
        app.Step(1);
        OpenGame::Game()->SetAutoMode(true);
        leave();
        SocialEngine::Instance().StopAllRoutines(); // it never comes
        const double coins = Storage::Instance().Coins;
        app.Step(1);
        EXPECT_FALSE(Await([&] { return Storage::Instance().Coins != coins; }, 100)) << view;
    }
}
