#include "SignedIn.h"
#include "clubs/ClubActions.h"
#include "clubs/ClubSystem.h"
#include "clubs/chat/ClubMessages.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "gameserver/LineEvents.h"
#include "multibingo/blackout/Blackout.h"
#include "multibingo/classic/Multiplayer.h"
#include <gmock/gmock.h>

// Two phones in one room, each with the whole game: they see one another, what the other says, and who wins.
namespace {

using GameState = BingoRoom::GameState;

struct Player : Phone, Tracked {
    Player(PracticeServer& server, std::uint64_t seed) : Phone(server, WithSeed(seed)), id(Storage::Instance().UserID)
    {
        app.clock.SetTimeScale(1);
        Phone::Await([this] { return app.Shows("Lobby"); }); // which the way in opens by itself
        Events::Instance().AddListener(*this, &Player::OnInit);
    }
    void OnInit(const events::MultiplayerRoomInit&) { isIn = true; }
    static App::Settings WithSeed(std::uint64_t seed)
    {
        App::Settings settings = TestApp::Headless();
        settings.seed = seed;
        return settings;
    }
    void Enter(const char* view)
    {
        Turn();
        SocialEngine::Instance().loadView(view);
    }
    void Turn() { app.Step(); } // what there is one of is his
    BingoRoom* Room()
    {
        Turn();
        return BingoRoom::Open();
    }
    std::string Name() const { return Utils::NameOrGuest("", id); }
    bool Reads(const std::string& name, const std::string& words) const { return TimesRead(name, words) > 0; }
    int TimesRead(const std::string& name, const std::string& words) const
    {
        return int(std::ranges::count_if(app.scene.Root().GetAllBelow<ChatEntry>(), [&](const ChatEntry* line) {
            return line->m_UserName->PlainText() == name && line->m_Message && line->m_Message->PlainText() == words;
        }));
    }
    void Say(const std::string& words)
    {
        Turn();
        Events::Instance().Raise(events::SendChatMessage(words));
    }
    bool Sees(const char* where, const std::string& name) const // there, on the screen
    {
        Object* place = app.Find(where);
        return place && std::ranges::any_of(place->GetAllBelow<ChatEntry>(), [&](const ChatEntry* line) {
            return line->m_UserName->PlainText() == name;
        });
    }
    void Play() // marks what was called, and calls what is complete
    {
        for (const auto& card : Room()->Cards().Cards()) {
            for (const auto& tile : card->Tiles())
                if (tile->Spined() && !tile->Selected()) tile->OnClick();
            if (card->m_BingoButton && card->m_BingoButton->object().ActiveSelf()) card->Claim();
        }
    }
    bool IsThrough() // with the round, and may buy again
    {
        if (auto* end = app.Find("End Screen")) end->Get<MultiplayerEndScreen>()->Close();
        return Room()->State() == GameState::Ready;
    }
    double Kept() const { return practice.Script(R"({"later": 0, "player": )" + id + "}")["player"]["score"]["coins"].Number(); }
    bool Agrees()
    {
        Turn();
        return Storage::Instance().Coins == Kept();
    }

    const std::string id;
    bool isIn = false; // the room has received him
};

struct TwoInARoom : testing::Test {
    void Enter(const char* view)
    {
        for (Player* each : {&ann, &bob}) {
            each->Enter(view);
            ASSERT_TRUE(Await([&] { return each->isIn; }));
        }
    }
    bool Await(const std::function<bool()>& condition) // both phones and the room keep step
    {
        constexpr float Frame = 1.f / 30;
        return ann.app.StepUntil([&] {
            bob.app.Step(Frame);
            practice.LetPass(Frame);
            return condition();
        }, 400);
    }

    PracticeServer practice;
    Player ann{practice, 1}, bob{practice, 2};
};

struct LiveRoom : TwoInARoom, testing::WithParamInterface<const char*> {};

}

TEST_P(LiveRoom, ShowsEachWhatTheOtherDoes)
{
    Enter(GetParam());
    EXPECT_TRUE(Await([&] { return ann.Reads(bob.Name(), Localize("room_came_in")); }));
    ann.Say("Good luck!");
    EXPECT_TRUE(Await([&] { return bob.Reads(ann.Name(), "Good luck!"); }));
    bob.Say("You too");
    EXPECT_TRUE(Await([&] { return ann.Reads(bob.Name(), "You too"); }));
    EXPECT_EQ(bob.TimesRead(ann.Name(), "Good luck!"), 1);

    // The same card for both, and one bingo for the quicker one.
    std::string card = GetParam() == std::string_view("MEX")
        ? "1,19,37,55,73,2,20,38,56,74,3,21,39,57,75"
        : "1,19,31,55,73,2,17,32,47,62,3,18,0,48,63,4,16,33,49,64,5,20,34,50,65";
    practice.Script(R"({"room": {"speed": 8, "start": true, "bingos": 1, "shoppers": 0, "balls": [1, 19, 31, 37, 55, 73], "cards": [[)" +
        card + "]]}}");
    for (Player* each : {&ann, &bob}) {
        each->Turn();
        Events::Instance().Raise(events::UIClickBuyCard(1));
    }
    ASSERT_TRUE(Await([&] { return ann.Room()->State() == GameState::Playing && bob.Room()->State() == GameState::Playing; }));
    EXPECT_TRUE(Await([&] {
        ann.Play();
        return bob.Sees("Shouts", ann.Name());
    })) << "he sees who was quicker";
    EXPECT_FALSE(ann.Sees("Shouts", ann.Name())) << "she knows it";
    practice.Script(R"({"room": {"speed": 60}})");
    ASSERT_TRUE(Await([&] {
        bob.Play();
        return ann.IsThrough() && bob.IsThrough();
    })) << "the round ends for both";
    EXPECT_TRUE(Await([&] { return ann.Agrees() && bob.Agrees(); }));
}

INSTANTIATE_TEST_SUITE_P(Rooms, LiveRoom, testing::Values("Multiplayer", "PAS", "MEX"));

TEST_F(TwoInARoom, RaceOneAnother)
{
    Enter("BGW");
    auto race = [](Player& of) { return dynamic_cast<Blackout*>(of.Room()); };
    auto points = [&](Player& of, const Player& whose) {
        for (const auto& partner : race(of)->m_Partners)
            if (partner->UserID() == whose.id) return partner->Points();
        return 0;
    };
    for (Player* each : {&ann, &bob}) {
        each->Turn();
        Events::Instance().Raise(events::UIClickBuyCard(1, 1));
    }
    ASSERT_TRUE(Await([&] { return race(ann)->State() == GameState::Playing && race(bob)->State() == GameState::Playing; }));
    EXPECT_TRUE(Await([&] {
        ann.Play();
        return points(bob, ann) >= 500;
    }));
    EXPECT_TRUE(Await([&] { return points(ann, ann) == points(bob, ann); }));
    EXPECT_EQ(points(ann, bob), 0);

    practice.Script(R"({"room": {"end": true}})");
    ASSERT_TRUE(Await([&] { return race(ann)->State() == GameState::End && race(bob)->State() == GameState::End; }));
    for (Player* each : {&ann, &bob}) {
        const auto& ranks = race(*each)->m_EndScreen->m_Items;
        EXPECT_EQ(ranks[0]->m_UserName->PlainText(), ann.Name());
        EXPECT_EQ(ranks[1]->m_UserName->PlainText(), bob.Name());
        EXPECT_EQ(race(*each)->m_EndScreen->m_Won->ActiveSelf(), each == &ann);
    }
    double before = ann.Kept();
    race(ann)->m_EndScreen->Collect();
    EXPECT_TRUE(Await([&] { return ann.Kept() > before && ann.Agrees(); }));
}

// She leads a club, he comes to it: each sees what the other does there, at once.
TEST_F(TwoInARoom, ShareAClub)
{
    auto view = [](Player& of) -> ClubSystem& {
        of.Turn();
        return *of.app.scene.First<ClubSystem>();
    };
    auto actions = [&](Player& of) -> ClubActions& { return *view(of).object().Get<ClubActions>(); };
    auto club = [](Player& of) {
        of.Turn();
        return ClubModel::Get()->CurrentClub;
    };
    auto member = [&](Player& seenBy, const Player& who) {
        auto all = club(seenBy);
        return all ? all->GetClubMemberInfo(who.id) : nullptr;
    };
    auto reads = [](Player& of, std::string_view words) {
        of.Turn();
        return std::ranges::any_of(ClubModel::Get()->ChatMessages, [&](const auto& message) { return message->Message == words; });
    };
    auto isReady = [](Player& of, const char* place) { return of.app.Shows(place) && !of.app.Shows("Loading"); };
    for (Player* each : {&ann, &bob}) {
        each->Turn();
        SocialEngine::Instance().LoadClubView("");
        ASSERT_TRUE(Await([&] { return isReady(*each, "Outside"); }));
    }
    view(ann).Server()->CreateClub(Table{{"name", "Comets"}, {"symbol_id", 1}, {"guard_days", 7}, {"type", 2}, {"describe", ""}});
    ASSERT_TRUE(Await([&] { return isReady(ann, "Room"); }));
    view(bob).Server()->JoinClub(*club(ann));
    ASSERT_TRUE(Await([&] { return ann.app.Shows("Answers/Yes"); })) << "he asks";
    view(ann).Server()->CheckRequest(bob.id, true);
    ASSERT_TRUE(Await([&] { return isReady(bob, "Room") && member(ann, bob); }));
    EXPECT_TRUE(Await([&] { return member(ann, bob)->IsOnline && member(bob, ann)->IsOnline; }));

    ann.Say("Welcome!");
    EXPECT_TRUE(Await([&] { return reads(bob, "Welcome!"); }));
    practice.Script(R"({"cut": true, "player": )" + ann.id + "}");
    bob.Say("Thank you");
    EXPECT_TRUE(Await([&] { return reads(ann, "Thank you"); })) << "also while her line was broken";

    std::int64_t before = club(ann)->donation;
    actions(bob).Donate(2);
    EXPECT_TRUE(Await([&] { return member(ann, bob)->donation > 0 && club(ann)->donation == before + member(ann, bob)->donation; }));
    actions(bob).ChangeMind("One more round");
    EXPECT_TRUE(Await([&] { return member(ann, bob)->comment == "One more round"; }));
    actions(ann).UpdateClub(Table{{"symbol_id", 3}, {"describe", "Only the brightest"}, {"guard_days", 14}, {"join_type", 1}});
    EXPECT_TRUE(Await([&] { return club(bob)->symbol_id == 3 && club(bob)->des == "Only the brightest" && club(bob)->guard_days == 14; }));
    auto race = [&] {
        bob.Turn();
        return ClubModel::Get()->Events.at(0).id;
    };
    const int raceBefore = race();
    practice.Script(R"({"room": {"end": "event"}, "player": )" + ann.id + "}");
    EXPECT_TRUE(Await([&] { return race() != raceBefore; })) << "the next race begins while they are here";

    actions(ann).KickMember(bob.id);
    EXPECT_TRUE(Await([&] { return bob.app.Shows("Lobby") && bob.app.Shows("club_removed"); }));
    EXPECT_TRUE(Await([&] { return club(ann)->Members.size() == 1 && ann.Agrees() && bob.Agrees(); }));
}
