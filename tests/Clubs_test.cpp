#include "SignedIn.h"
#include "clubs/ClubActions.h"
#include "clubs/ClubFinder.h"
#include "clubs/ClubSeason.h"
#include "clubs/ClubSystem.h"
#include "clubs/chat/ClubChatList.h"
#include "clubs/chat/UIChatMessage.h"
#include "clubs/chat/UIClubChatView.h"
#include "clubs/pages/UIClubProfilePage.h"
#include "clubs/pages/UIDonationPage.h"
#include "core/Localization.h"
#include "engine/Folder.h"
#include "engine/Notices.h"
#include "engine/ScrollView.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoomEvents.h"
#include "models/TutorialManager.h"
#include "practice/TestPlayer.h"
#include "ui/PopupManager.h"
#include <gmock/gmock.h>
#include <regex>

namespace {

// The game is played by one, two others talk to the server as the game does, and somebody without a club looks on.
struct Clubs : SignedIn {
    Clubs()
    {
        for (TestPlayer* each : {&member, &newcomer, &looker}) {
            EXPECT_TRUE(each->SignIn());
            Script(*each, R"("level": 60, "coins": 10000000)");
        }
        EXPECT_TRUE(looker.EnterZone("VipClub"));
        using Guide = TutorialManager::ClubTutorial;
        for (int kind = int(Guide::club_join); kind <= int(Guide::club_donation); ++kind)
            TutorialManager::Instance().FinishedLocalTutorial(Guide(kind));
        SocialEngine::Instance().loadView("Lobby");
        EXPECT_TRUE(Await([&] { return app.Shows("Lobby"); }));
    }
    static std::string IdOf(const TestPlayer& player) { return player.login["user"]["id"].Text(); }
    Value Script(const std::string& id, const std::string& what) { return practice.Script(R"({"player": )" + id + ", " + what + "}"); }
    Value Script(const TestPlayer& player, const std::string& what) { return Script(IdOf(player), what); }
    static std::string Me() { return Storage::Instance().UserID; }
    ClubModel& Model() { return *ClubModel::Get(); }
    ClubSystem& View() { return *app.scene.First<ClubSystem>(); }
    ClubActions& Actions() { return *View().object().Get<ClubActions>(); }
    void EnterClubs(const char* shown, std::string page = "")
    {
        SocialEngine::Instance().LoadClubView(std::move(page));
        ASSERT_TRUE(Await([&] { return app.Shows(shown) && !app.Shows("Loading"); }));
        app.Step(3);
        if (app.Shows("Guide")) app.Tap("Guide/Host/Bubble/OK"); // the host greets once
    }
    std::size_t Members() { return Model().CurrentClub ? Model().CurrentClub->Members.size() : 0; }
    std::size_t Shown(EMessageType type)
    {
        std::size_t count = 0;
        for (const UIChatMessage* entry : View().m_Room->m_Messages->m_MessageParent->GetAllBelow<UIChatMessage>())
            count += Model().ChatMessages[std::size_t(entry->Place())]->ContentType == type;
        return count;
    }

    // What the player sees is what everybody else is told.
    void ExpectAgreement(const char* when)
    {
        SCOPED_TRACE(when);
        std::string told, seen;
        auto agree = [&] {
            Value list = looker.Say("get_member_list", Table{{"club_id", Model().CurrentClub->id}}, "get_member_list");
            told = seen = {};
            for (std::size_t i = 0; i < list["members"].Size(); ++i) {
                std::string id = list["members"][i]["user_id"].Text();
                auto member = Model().CurrentClub->GetClubMemberInfo(id);
                told += id + " " + list["members"][i]["donation"].Text() + " " + list["members"][i]["league_points"].Text() + "\n";
                seen +=
                    !member ? "nobody\n" : id + " " + std::to_string(member->donation) + " " + std::to_string(member->league_points) + "\n";
            }
            double coins = Script(Me(), R"("later": 0)")["player"]["score"]["coins"].Number();
            told += list["club"]["level"].Text() + " " + std::to_string(list["members"].Size()) + " " + list["club"]["donation"].Text() +
                " " + Value(coins).Text();
            seen += std::to_string(Model().CurrentClub->level) + " " + std::to_string(Members()) + " " +
                std::to_string(Model().CurrentClub->donation) + " " + Value(Storage::Instance().Coins.Get()).Text();
            return told == seen;
        };
        Await(agree, 20);
        EXPECT_EQ(told, seen);
    }

    TestPlayer member{practice, "phone 2"}, newcomer{practice, "phone 3"}, looker{practice, "phone 4"};
};

}

TEST_F(Clubs, LiveTheirWholeLife)
{
    // Founded
    EnterClubs("Outside");
    double coins = Storage::Instance().Coins;
    app.Tap("Found Tab");
    app.Tap("Form/Name");
    app.Type("Comets");
    app.Tap("Create");
    EXPECT_TRUE(app.Shows("Loading")) << "nobody founds two";
    ASSERT_TRUE(Await([&] { return Members() == 1 && app.Shows("Room") && !app.Shows("Loading"); }));
    EXPECT_EQ(Storage::Instance().Coins, coins - 200000);
    EXPECT_TRUE(Model().IsAdmin());
    std::int64_t id = Model().CurrentClub->id;
    EXPECT_EQ(ClubModel::CurrentClubId, id);
    ExpectAgreement("founded");

    app.Pause();
    Service<Notices>().Pass(Model().GetLeftTime() + 1);
    EXPECT_THAT(Service<Notices>().Shown(), testing::Contains(Localize("notice_club_season")));
    app.Resume(1);

    // Joined at once, while the owner's line breaks
    ASSERT_TRUE(member.EnterZone("VipClub"));
    EXPECT_TRUE(member.Hear("onJoinZone")["roomName"].IsNone());
    EXPECT_EQ(looker.Say("search_club", Table{{"name", "comET"}}, "search_club")["club_list"][0]["id"].Integer(), id);
    practice.Script(R"({"cut": true, "player": )" + Me() + "}");
    Value joined = member.Say("direct_join_club", Table{{"club_id", id}}, "direct_join_club");
    ASSERT_TRUE(joined["result"].Bool()) << joined["message"].Text();
    member.Line().Join(joined["roomName"].TextView());
    EXPECT_EQ(member.Hear("on_user_join_club")["club_members"].Size(), 2u);
    ASSERT_TRUE(Await([&] { return Members() == 2; }));
    ExpectAgreement("joined");

    // On request from now on
    Actions().UpdateClub(Table{{"symbol_id", 3}, {"describe", "Only the brightest"}, {"guard_days", 7}, {"join_type", 2}});
    ASSERT_TRUE(Await([&] { return Model().CurrentClub->type == ClubVO::Invite; }));
    ASSERT_TRUE(newcomer.EnterZone("VipClub"));
    EXPECT_EQ(newcomer.Say("direct_join_club", Table{{"club_id", id}}, "direct_join_club")["message"], "clubOnRequest");
    EXPECT_TRUE(newcomer.Say("request_join_club", Table{{"club_id", id}}, "request_join_club")["result"].Bool());
    EXPECT_EQ(newcomer.Say("request_join_club", Table{{"club_id", id}}, "request_join_club")["message"], "clubAskedAlready");
    ASSERT_TRUE(Await([&] { return app.Shows("Answers/Yes"); }));
    app.Step(1);
    app.Tap("Answers/Yes");
    Value notice = newcomer.Hear("notice_request_user");
    ASSERT_TRUE(notice["result"].Bool());
    newcomer.Line().Join(notice["roomName"].TextView());
    EXPECT_EQ(newcomer.Hear("on_user_join_club")["club_members"].Size(), 3u);
    ASSERT_TRUE(Await([&] { return Members() == 3; }));
    EXPECT_FALSE(app.Shows("Answers/Yes"));
    ExpectAgreement("let in");

    // Donated to new levels
    EXPECT_TRUE(member.Say("donation", Table{{"donation", 2}}, "donation").IsNone()) << "it is the room's business";
    member.Line().Call("donation", Table{{"donation", 5}}, member.Line().LastRoom().get());
    EXPECT_EQ(member.Hear("donation")["balance"].Number(), 10000000 - 5 * 2000);
    EXPECT_TRUE(Await([&] { return Shown(EMessageType::Donate) == 1; }));
    EXPECT_TRUE(Actions().Donate(5));
    ExpectAgreement("donated");
    member.Line().Call("donation", Table{{"donation", 1}}, member.Line().LastRoom().get());
    EXPECT_EQ(member.Hear("donation")["message"], "clubDonatedEnough");

    // The next day he may donate again, also if the page is open
    View().Open("Donation");
    app.Step(1);
    const Slider& chooser = *app.scene.First<UIDonationPage>()->m_DonationBar;
    EXPECT_FALSE(chooser.Interactable());
    Script(Me(), R"("room": {"end": "day"})");
    EXPECT_TRUE(Await([&] { return chooser.Interactable(); }));
    View().ClosePage();
    for (int day = 2; day <= 5; ++day) {
        if (day > 2) Script(Me(), R"("room": {"end": "day"})");
        member.Line().Call("donation", Table{{"donation", 5}}, member.Line().LastRoom().get());
        EXPECT_TRUE(member.Hear("donation")["result"].Bool());
    }
    EXPECT_EQ(Model().CurrentClub->level, 1);
    EXPECT_TRUE(Actions().Donate(5));
    ASSERT_TRUE(Await([&] { return Model().CurrentClub->level == 2; }));
    EXPECT_EQ(Model().CurrentClub->max_members, 14);
    EXPECT_TRUE(Await([&] { return Shown(EMessageType::ClubLevelUp) > 0; }));
    ExpectAgreement("grown");

    // Who is there
    auto isOnline = [&] { return Model().CurrentClub->GetClubMemberInfo(IdOf(newcomer))->IsOnline; };
    EXPECT_TRUE(isOnline());
    newcomer.Leave();
    EXPECT_TRUE(Await([&] { return !isOnline(); }));
    ASSERT_TRUE(newcomer.EnterRoom("VipClub", notice["roomName"].Text()));
    EXPECT_TRUE(Await(isOnline));

    // What he says of himself stays when he looks at it again before the server has answered
    ASSERT_TRUE(Await([&] { return !app.Shows("Loading"); }));
    auto& profile = *View().object().GetBelow<UIClubProfilePage>(Inactive::Include);
    profile.Show(Model().CurrentClub->Self);
    app.Tap("Comment");
    app.Type("Early bird");
    app.Tap("Pages/Profile/Frame/Close");
    profile.Show(Model().CurrentClub->Self);
    app.Step(1);
    app.Tap("Pages/Profile/Frame/Close");
    app.Step(1);
    EXPECT_EQ(Model().CurrentClub->Self->comment, "Early bird");

    // An event, played to its last goal; its reward is paid once
    View().Open("Events");
    app.Step(1);
    Script(Me(), R"("room": {"play": 5000})");
    ASSERT_TRUE(Await([&] { return Shown(EMessageType::EventCompleted) == 1; }));
    EXPECT_THAT(app.TextOf("Event/Head/Overview/Points"), testing::HasSubstr("4,000 / "));
    View().ClosePage();
    EXPECT_EQ(Model().Events[0].current_league_points, Model().Events[0].target_league_points);
    ExpectAgreement("played");
    coins = Storage::Instance().Coins;
    std::int64_t reward = 0;
    for (const auto& message : Model().ChatMessages)
        if (message->ContentType == EMessageType::EventCompleted) reward = message->Id;
    for (int i = 0; i < 2; ++i) CallCollectMessage(reward);
    ASSERT_TRUE(Await([&] { return Model().GetMessageForId(reward)->IsConfirm; }));
    EXPECT_TRUE(Await([&] { return PopupManager::Instance().HasPopup("popup_text_fail"); })) << "the second time is refused";
    PopupManager::Instance().closeAll();
    EXPECT_EQ(Storage::Instance().Coins, coins + Model().GetMessageForId(reward)->BonusAmount);
    ExpectAgreement("rewarded");

    // The season ends
    Script(Me(), R"("room": {"end": "season"})");
    ASSERT_TRUE(Await([&] { return Shown(EMessageType::SeasonEnded) == 1 && Shown(EMessageType::ClubCategoryChanged) == 1; }));
    ExpectAgreement("a new season");
    Model().SeasonEndTime = Storage::Instance().ServerDateTime() - 1;
    View().m_Room->UpdateSeason();
    EXPECT_TRUE(app.Shows("No Season"));
    EXPECT_TRUE(Await([&] { return app.Shows("Season Door"); })) << "the next one is found while he stays";

    // One is removed, one leaves, and the last one closes the club
    member.Line().Call("admin_kick_member", Table{{"kicked_player_id", Me()}}, member.Line().LastRoom().get());
    EXPECT_EQ(member.Hear("admin_kick_member")["message"], "clubOnlyTheOwner");
    Actions().KickMember(IdOf(member));
    EXPECT_EQ(member.Hear("admin_kick_member")["kicked_player_id"], IdOf(member));
    ASSERT_TRUE(Await([&] { return Members() == 2 && !app.Shows("Loading"); }));
    Actions().KickMember(IdOf(member));
    EXPECT_FALSE(app.Shows("Loading")) << "he has gone already";
    ExpectAgreement("removed");
    newcomer.Line().Call("exit_club", Table(), newcomer.Line().LastRoom().get());
    EXPECT_EQ(newcomer.Hear("exit_club")["exited_player_id"], IdOf(newcomer));
    ASSERT_TRUE(Await([&] { return Members() == 1; }));
    app.Step(1);
    app.Tap("Leave Door");
    app.Step(1);
    app.Tap("close_club/Content/Buttons/Confirm");
    ASSERT_TRUE(Await([&] { return app.Shows("Lobby"); }));
    EXPECT_EQ(ClubModel::CurrentClubId, 0);
    EXPECT_EQ(looker.Say("get_member_list", Table{{"club_id", id}}, "get_member_list")["members"].Size(), 0u);
}

TEST_F(Clubs, WelcomeWhoeverHasAskedAnotherOneAndLooksAtShields)
{
    EnterClubs("Outside");
    auto enter = [&](ClubVO::InviteType type) {
        const auto& all = Model().AllClubs;
        auto found = std::ranges::find_if(all, [&](const auto& club) { return club->type == type && !club->IsFull(); });
        ASSERT_NE(found, all.end());
        View().Server()->JoinClub(**found);
    };
    enter(ClubVO::Invite);
    app.Tap("Found Tab");
    app.Tap("Form/Shield");
    enter(ClubVO::Join);
    ASSERT_TRUE(Await([&] { return app.Shows("Room") && !app.Shows("Loading"); }));
    EXPECT_FALSE(app.Shows("Pages/Icons"));
    for (int seconds : {10, 0}) Script(Me(), "\"later\": " + std::to_string(seconds));
    app.Step(2);
    EXPECT_FALSE(PopupManager::Instance().HasPopup("club_error")) << "the other club's answer comes too late";
}

TEST_F(Clubs, ShowEveryKindOfMessageAndOlderOnesWhenPulled)
{
    EnterClubs("Outside");
    const auto& all = Model().AllClubs;
    auto open = std::ranges::find_if(all, [](const auto& club) { return club->type == ClubVO::Join && !club->IsFull(); });
    ASSERT_NE(open, all.end());
    View().Server()->JoinClub(**open);
    ASSERT_TRUE(Await([&] { return app.Shows("Room") && !app.Shows("Loading"); }));
    std::string me = Me();
    for (int type = 1; type <= 21; ++type) {
        auto known = Model().ChatMessages.size();
        Script(me, R"("room": {"text": "hi", "bonus": 1, "post": )" + std::to_string(type) + "}");
        if (type == int(EMessageType::Normal)) continue; // members who are there have heard it
        ASSERT_TRUE(Await([&] { return Model().ChatMessages.size() > known; })) << type;
        EXPECT_EQ(Shown(EMessageType(type)) > 0, type != int(EMessageType::SeasonOver) && type != 21) << type;
    }

    for (int i = 0; i < 100; ++i) Script(me, R"("room": {"post": 20})");
    ASSERT_TRUE(Await([&] { return Model().ChatMessages.size() > 120; }));
    SocialEngine::Instance().loadView("Lobby");
    ASSERT_TRUE(Await([&] { return app.Shows("Lobby"); }));
    EnterClubs("Room", "EventPage");
    EXPECT_TRUE(Await([&] { return app.Shows("Pages/Events"); })) << "he came for them";
    auto& list = *View().m_Room->m_Messages;
    auto places = [&] {
        std::vector<int> shown;
        for (const UIChatMessage* entry : list.m_MessageParent->GetAllBelow<UIChatMessage>()) shown.push_back(entry->Place());
        return shown;
    };
    int last = int(Model().ChatMessages.size()) - 1;
    ASSERT_TRUE(Await([&] { return places().size() >= 45; }, 20));
    for (int pulls = 0; pulls < 10 && places().front() > 1; ++pulls) {
        int first = places().front();
        list.m_Scroll->SetNormalised({0, 1.05f}); // beyond its top, again and again
        app.Step();
        list.m_Scroll->SetNormalised({0, 1.1f});
        View().Server()->SendMessage("new");
        ASSERT_TRUE(Await([&] { return places().front() < first - 30 || places().front() <= 1; }, 20));
    }
    EXPECT_TRUE(std::ranges::is_sorted(places()));
    EXPECT_GT(places().back(), last) << "new lines came below meanwhile";

    list.m_Scroll->SetNormalised({0, 0});
    app.Step(1);
    for (int i = 0; i < 1000; ++i) Events::Instance().Raise(events::ReceiveChatMessage(Table{{"userID", "7"}}, "A lively evening"));
    app.Step();
    EXPECT_LT(places().size(), 200u) << "the oldest make room";
    EXPECT_LT(list.m_Scroll->Normalised().y, 0.01f) << "and he sees the last one";

    app.Press(Key::Escape);
    app.Step(1);
    app.Tap("Emotions");
    app.Tap("Emotion 1");
    ASSERT_TRUE(Await([&] { return app.Shows("Own Emotion"); }, 10));
    const Object &sent = *app.Find("Own Emotion"), &drawer = *View().m_Room->m_Drawer;
    EXPECT_GE(sent.ToWorld({0, sent.LocalRect().y}).y, drawer.ToWorld({0, drawer.LocalRect().Top()}).y) << "he sees what he has sent";
}

TEST_F(Clubs, ReportAServerThatTellsNothing)
{
    EnterClubs("Outside");
    app.Step(25);
    EXPECT_FALSE(app.Shows("Error_connection_dialog-PopupSocialHandler"));
    Events::Instance().Raise(events::ServerLoginEvent());
    EXPECT_TRUE(Await([&] { return app.Shows("Error_connection_dialog-PopupSocialHandler"); }, 30));
}

TEST_F(Clubs, ThatAreGoneLeaveTheList)
{
    ASSERT_TRUE(newcomer.EnterZone("VipClub"));
    Value made = newcomer.Say("create_vip_club",
        Table{{"name", "Fireflies"}, {"symbol_id", 1}, {"guard_days", 3}, {"type", 1}, {"describe", ""}}, "create_vip_club");
    ASSERT_TRUE(made["res"].Bool()) << made["message"].Text();
    newcomer.Line().Join(made["roomName"].TextView());
    newcomer.Hear("on_user_join_club");
    EnterClubs("Outside");
    ASSERT_EQ(Model().AllClubs.size(), 13u);
    newcomer.Line().Call("exit_club", Table(), newcomer.Line().LastRoom().get());
    newcomer.Hear("exit_club");
    View().object().Get<ClubFinder>()->ShowClubDetail(Model().AllClubs.back());
    ASSERT_TRUE(Await([&] { return Model().AllClubs.size() == 12; })) << "he looked at it, and nobody was there";
    EXPECT_TRUE(app.Shows("Outside"));
    EXPECT_TRUE(Await([&] { return !app.Shows("Loading"); }));
}

TEST(ClubTexts, HaveAWordForWhateverTheServerRefuses)
{
    TestApp app;
    std::regex reason(R"re("((?:club|already)[A-Z][A-Za-z]+)")re");
    Folder sources(std::string(ProjectData) + "/../src/practice/clubs");
    std::size_t count = 0;
    for (const std::string& file : sources.List()) {
        std::string code = sources.Read(file).value_or("");
        for (std::sregex_iterator found(code.begin(), code.end(), reason), end; found != end; ++found, ++count)
            EXPECT_TRUE(Localization::Instance().Has((*found)[1].str())) << file << ": " << found->str();
    }
    EXPECT_GT(count, 20u);
}
