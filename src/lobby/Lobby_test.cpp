#include "account/RegisterAccount.h"
#include "backend/DeepLinkManager.h"
#include "backend/LevelEvents.h"
#include "backend/TestBackend.h"
#include "core/DownloadManager.h"
#include "core/FreeGameManager.h"
#include "core/RegisterCore.h"
#include "core/events/Downloads.h"
#include "core/events/Line.h"
#include "core/events/Views.h"
#include "engine/Clock.h"
#include "engine/Date.h"
#include "engine/Drawing.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Png.h"
#include "gameserver/JackpotEvents.h"
#include "gameserver/LineEvents.h"
#include "gameserver/LoginEvent.h"
#include "lobby/LobbyController.h"
#include "lobby/LobbyEvents.h"
#include "lobby/LobbyTabsController.h"
#include "lobby/LobbyUIController.h"
#include "lobby/MultiplayerButton.h"
#include "lobby/RegisterLobby.h"
#include "lobby/UIGameLoadingScreen.h"
#include "lobby/tutorial/TutorialSpeechPopup.h"
#include "models/Adverts.h"
#include "models/RegisterModels.h"
#include "ui/PopupManager.h"
#include "ui/RegisterUI.h"
#include <gmock/gmock.h>

using namespace events;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

std::string Tile(const char* name, int id, const char* more = "")
{
    return R"({"height": 1, "width": 1, "icon_scale": 1, "overlay": "", "unlock_level": -1, "fav": 0, "referenceID": ")" +
        std::string(name) + R"(", "id": )" + std::to_string(id) + more + "}";
}

struct LobbyTest : testing::Test, Tracked {
    LobbyTest()
    {
        RegisterCore(app.types);
        RegisterModels();
        RegisterUI(app.types);
        RegisterAccount(app.types);
        RegisterLobby(app.types);
        SocialEngine::Instance().views = {{"90T", {}, "90T", 39}, {"D90E", {}, "D90E", 42}, {"Kingdom", {}, "Kingdom", 77}};
        Events::Instance().AddListener(*this, &LobbyTest::OnTile);
        Events::Instance().AddListener(*this, &LobbyTest::OnEnter);
    }
    void SignIn(const std::string& bingo, const std::string& more = "")
    {
        backend.SignIn(
            R"("mobile_data": {"page_width": 4, "page_height": 2, "settings": {"sfs_ip": "127.0.0.1", "sfs_port": 1}, "icon_list": [{"category": "bingo", "list": [)" +
            bingo + R"(]}, {"category": "Slot", "list": [)" + Tile("Kingdom", 77) + "]}]}" + more);
    }
    LobbyController* Open()
    {
        auto* lobby = app.Show<LobbyController>("views/Lobby");
        PopupManager::Instance().object().MoveLast();
        app.Step(0.5f);
        return lobby;
    }
    void OnTile(const UILobbyButtonClicked& event) { tapped.push_back(event.id); }
    void OnEnter(const UIEnterGame& event) { entered.push_back(event.game_id); }
    template<class E> static void Tell() { Events::Instance().Raise(E()); }

    TestApp app;
    TestBackend backend;
    std::vector<int> tapped, entered;
};

TEST_F(LobbyTest, TilesOpenTheirGamesUnlessSomethingForbidsIt)
{
    SignIn(Tile("90T", 39) + "," + Tile("D90E", 42, R"(, "unlock_level": 90)") + "," +
        Tile("Kingdom", 43, R"(, "overlay": "OVERLAY_COMING_SOON_RIBBON")") + "," + Tile("Newer", 99));
    Open();
    app.Tap("Bingo Tab");
    app.Step(0.5f);
    app.Tap("90T/Art");
    EXPECT_THAT(tapped, ElementsAre(39));
    app.Tap("D90E/LOCK");
    app.Tap("Kingdom/Art");
    EXPECT_EQ(tapped.size(), 1u);
    EXPECT_EQ(app.TextOf("D90E/LOCK/Pill/Level"), "LEVEL: 90");
    app.Tap("OVERLAY_UPDATE_NOW_RIBBON");
    app.Step(0.5f);
    EXPECT_TRUE(PopupManager::Instance().HasPopup()) << "the game is newer than the program";
    EXPECT_FALSE(LobbyModel::Find(99)->IsOpen()) << "no tournament leads there";
}

TEST_F(LobbyTest, LargeTilesLieOnOnePageAndCoverNobody)
{
    std::string tiles;
    for (int game = 1; game <= 12; ++game)
        tiles += (game > 1 ? "," : "") +
            Tile("90T", game,
                game == 4 || game == 12 ? R"(, "width": 2)"
                    : game == 6         ? R"(, "width": 2, "height": 2)"
                    : game == 9         ? R"(, "height": 2)"
                                        : "");
    SignIn(tiles);
    Open();
    app.Tap("Bingo Tab");
    app.Step(0.5f);
    std::vector<std::pair<Object*, Rect>> seen;
    for (auto* cell : app.Find("Video Bingo")->GetAllBelow<LobbyButtonUI>()) {
        Object& tile = cell->object();
        Rect place = tile.LocalRect();
        place.x += tile.LocalPosition().x;
        place.y += tile.LocalPosition().y;
        Vec2 page = tile.Parent()->Size();
        EXPECT_LE(place.Right() - tile.Parent()->LocalRect().x, page.x + 1) << cell->Tile().id;
        for (const auto& [other, taken] : seen)
            EXPECT_FALSE(other->Parent() == tile.Parent() && place.x < taken.Right() && taken.x < place.Right() && place.y < taken.Top() &&
                taken.y < place.Top())
                << cell->Tile().id;
        seen.emplace_back(&tile, place);
    }
    EXPECT_EQ(seen.size(), 12u);
}

TEST_F(LobbyTest, ArrangesItsPagesAnewWhenTheScreenIsTurned)
{
    std::string tiles;
    for (int game = 1; game <= 20; ++game) tiles += (game > 1 ? "," : "") + Tile("90T", game);
    SignIn(tiles);
    Open();
    app.Tap("Bingo Tab");
    app.Step(0.5f);
    auto pages = [&] {
        std::vector<std::vector<int>> games;
        for (Object* page : app.Find("Video Bingo/Window/Content")->Children()) {
            games.emplace_back();
            for (auto* cell : page->GetAllBelow<LobbyButtonUI>()) games.back().push_back(cell->Tile().id);
        }
        return games;
    };
    auto turned = [&](int width, int height) {
        app.drawing.SetScreenSize(width, height);
        app.Step(0.1f);
        return pages();
    };
    const auto before = pages(), higher = turned(960, 720);
    EXPECT_LT(higher.size(), before.size()) << "a higher screen shows more games at once";
    for (int game = 0; const auto& page : higher)
        for (int id : page) EXPECT_EQ(id, ++game) << "in the same order";
    EXPECT_EQ(turned(1280, 720), before);
}

TEST_F(LobbyTest, RemembersItsTabButALinkGoesFirst)
{
    SignIn(Tile("90T", 39));
    Open()->object().Destroy();
    app.Step();
    EXPECT_EQ(LastLobbyType.Get(), "favourite");
    auto* lobby = Open();
    app.Tap("Slots Tab");
    app.Step();
    EXPECT_EQ(LastLobbyType.Get(), "slot");
    struct Case {
        const char* link;
        const char* tab;
    };
    for (const Case& each : {Case{"", "slot"}, {"Favourite", "favourite"}, {"2", "multiplayerBingo"}, {"17", "videoBingo"},
             {"-1", "videoBingo"}, {"../x", "videoBingo"}}) {
        lobby->object().Destroy();
        DeepLinkManager::Instance().LobbyDestination = each.link;
        lobby = Open();
        EXPECT_EQ(LastLobbyType.Get(), each.tab) << each.link;
    }
}

TEST_F(LobbyTest, ShowsAllGamesInSightAtOnceWhenATabOpens)
{
    struct Case {
        int width, before;
    };
    for (auto [width, before] : {Case{960, 11}, Case{1280, 8}}) { // the last one in three rows; the edge of the second page
        std::string tiles;
        for (int game = 1; game <= before; ++game) tiles += Tile("90T", game) + ",";
        SignIn(tiles + Tile("Kingdom", 77));
        app.drawing.SetScreenSize(width, 720);
        for (const char* tab : {"slot", "videoBingo"}) {
            DeepLinkManager::Instance().LobbyDestination = tab;
            auto* lobby = app.Show<LobbyController>("views/Lobby");
            auto* art = app.Find("Kingdom/Art")->GetBelow<Image>();
            EXPECT_TRUE(art && art->GetSprite()) << tab << ", " << width << ": those of other tabs can wait";
            lobby->object().Destroy();
        }
    }
}

TEST_F(LobbyTest, FreeSpinsShowOnTheGamesOfAllTabs)
{
    SignIn(Tile("90T", 39));
    FreeGameManager::Instance().Init(*ReadJson(R"({"free_spin": {"machine_type": 0, "count": 0}})"));
    Open();
    FreeGameManager::Instance().AddFreeSpinCount(3, true);
    app.Tap("Slots Tab");
    app.Step(0.5f);
    EXPECT_TRUE(app.Shows("Kingdom/FreeSpin"));
}

TEST_F(LobbyTest, AGameStaysBrightAsLongAsTheHostSpeaksOfIt)
{
    SignIn(Tile("90T", 39));
    Open();
    app.Tap("Bingo Tab");
    Events::Instance().Raise(UIHighlightButtonEvent(39, true));
    TutorialSpeechPopup::Say("popup_TutorialSpeech_choose");
    app.Step(1);
    auto* other = PopupManager::Instance().Open({.popup = "popup_text"});
    app.Step(1);
    other->ClosePopup();
    app.Step(1);
    EXPECT_TRUE(app.Find("90T")->Get<SortLayer>());
    app.Tap("Host/Close");
    app.Step(2);
    EXPECT_FALSE(app.Find("90T")->Get<SortLayer>());
}

TEST_F(LobbyTest, JackpotsShowWhereThereIsRoomForThem)
{
    SignIn(Tile("90T", 39) + "," + Tile("D90E", 42, R"(, "overlay": "OVERLAY_VIP", "unlock_level": 0)"));
    for (int game : {39, 42}) Storage::Instance().JackpotRate(game) = 0.5f;
    Open();
    app.Tap("Bingo Tab");
    auto tell = [](double coins) {
        ServerUpdateJackpotInLobby event;
        event.jackpots = {{39, coins}, {42, coins}, {7, coins}};
        Events::Instance().Raise(event);
    };
    tell(9000);
    app.Step(1);
    EXPECT_EQ(app.TextOf("90T/JACKPOT/Amount"), "4,500");
    EXPECT_FALSE(app.Shows("D90E/JACKPOT"));
    tell(0);
    app.Step();
    EXPECT_FALSE(app.Shows("90T/JACKPOT"));
}

TEST_F(LobbyTest, ALostConnectionGivesTheTournamentButtonBack)
{
    SignIn(Tile("90T", 39), R"(, "connect_lobby_sfs": false)");
    Open();
    Tell<UIGetTournamentArenaData>();
    app.Tap("Tournaments");
    app.Step();
    EXPECT_FALSE(app.Find("Tournaments")->Get<Button>()->Interactable());
    Events::Instance().Raise(ServerDisconnectEvent(true));
    app.Step();
    EXPECT_TRUE(app.Find("Tournaments")->Get<Button>()->Interactable());
    EXPECT_FALSE(app.Shows("Loading"));
}

TEST_F(LobbyTest, AVideoOpensALockedGameForAWhile)
{
    Adverts::Instance().HasVideo = [](std::string_view, int) { return true; };
    Adverts::Instance().PlayVideo = [](std::string_view, int, const std::function<void()>& watched) { watched(); };
    SignIn(Tile("D90E", 42, R"(, "unlock_level": 90, "width": 2, "height": 2)"),
        R"(, "ads": [{"type": "rewarded_video", "trigger": "unlock_game", "seconds": 10800}])");
    Open();
    app.Tap("Bingo Tab");
    app.Step(0.5f);
    app.Tap("D90E/WATCH_AD/Watch");
    app.Step(0.6f);
    EXPECT_THAT(app.TextOf("watch_ad/Content/Message"), testing::HasSubstr("for 3 hours"));
    app.Tap("Confirm");
    app.Step(0.6f);
    app.Tap("Confirm");
    app.Step(0.6f);
    EXPECT_FALSE(app.Shows("D90E/LOCK"));
    EXPECT_THAT(app.TextOf("Time Left/Label"), testing::StartsWith("02:59"));
    app.Tap("D90E/Play Now");
    EXPECT_THAT(tapped, ElementsAre(42));
    app.clock.SetDate(app.clock.Date() + 10900);
    app.Step(2);
    EXPECT_TRUE(app.Shows("D90E/LOCK"));
    EXPECT_TRUE(app.Shows("D90E/WATCH_AD/Watch")) << "and offers it again";
}

TEST_F(LobbyTest, AVideoThatIsPaidLateOpensItsGameWhereverThePlayerIs)
{
    std::function<void()> paid;
    Adverts::Instance().HasVideo = [](std::string_view, int) { return true; };
    Adverts::Instance().PlayVideo = [&](std::string_view, int, std::function<void()> watched) { paid = std::move(watched); };
    SignIn(Tile("D90E", 42, R"(, "unlock_level": 90)"));
    Open();
    app.Tap("Bingo Tab");
    app.Step(0.5f);
    app.Tap("D90E/WATCH_AD/Watch");
    app.Step(0.6f);
    app.Tap("Confirm");
    app.Find("Lobby")->Destroy();
    app.Step();
    ASSERT_TRUE(paid);
    paid();
    EXPECT_TRUE(LobbyModel::Find(42)->IsOpen());
}

TEST_F(LobbyTest, ALevelThatArrivesLateOpensItsGame)
{
    SignIn(Tile("D90E", 42, R"(, "unlock_level": 5)") + "," + Tile("UnderWater", 43, R"(, "unlock_level": 6)"),
        R"(, "happy_hours_start": "2023-11-14 00:00:00", "happy_hours_end": "2023-11-16 00:00:00", "happy_hours_machine": "42")");
    Open();
    app.Tap("Bingo Tab");
    app.Step(0.5f);
    EXPECT_TRUE(app.Shows("D90E/LOCK"));
    Storage::Instance().Level = 5;
    Events::Instance().Raise(SocialLevelUpEvent(5, 0));
    app.Step(0.5f);
    EXPECT_FALSE(app.Shows("D90E/LOCK"));
    EXPECT_TRUE(app.Shows("D90E/HAPPY_HOUR")) << "it goes on";
    EXPECT_TRUE(app.Shows("UnderWater/LOCK"));
    app.Tap("D90E/Art");
    EXPECT_THAT(tapped, ElementsAre(42));
}

TEST_F(LobbyTest, BannersShowInTheirTimeToThoseWhoKnowTheGame)
{
    auto banner = [](const std::string& id, const std::string& more) {
        return R"({"type": "popup", "name": "", "id": ")" + id +
            R"(", "art": [{"lang": "all", "file": {"file_id_android": "http://cdn.example/banner.png"}}], )" + more + "}";
    };
    SignIn(Tile("90T", 39),
        R"(, "external_contents": {"list": [)" +
            banner("short", R"("triggers": {"featured": "1"}, "display_end_time": "2023-11-14 22:13:30")") + ", " +
            banner("later", R"("triggers": {"featured": "1"}, "display_start_time": "2030-01-01 00:00:00")") + ", " +
            banner("no game", R"("triggers": {"featured": "7", "click_behaviour": "open_machine"})") + "]}");
    app.files.player.Write(DownloadManager::FileName("banner.png"), WritePng(Bitmap(400, 300, 4), false));
    Open();
    ASSERT_TRUE(app.Shows("Banner"));
    EXPECT_EQ(app.scene.Find("Banner")->Parent()->Children().size(), 1u);
    EXPECT_FALSE(app.Shows("Strip/Present"));
    app.Step(12);
    EXPECT_FALSE(app.Shows("Banner"));
    EXPECT_TRUE(app.Shows("Strip/Present"));
}

TEST_F(LobbyTest, ARoomCountsDownToItsHours)
{
    struct Case {
        const char* now;
        const char* end;
        MultiplayerButton::State state;
        const char* left;
    };
    using enum MultiplayerButton::State;
    for (const Case& each :
        {Case{"19:30", "23:00", NotOpen, "00:30:00"}, {"21:00", "23:00", Open, ""}, {"23:30", "23:00", AlreadyClosed, "20:30:00"},
            {"23:30", "02:00", Open, ""}, {"01:59", "02:00", Open, ""}, {"03:00", "02:00", NotOpen, "17:00:00"}}) {
        SignIn(Tile("90T", 39));
        WriteLoginData("mobile_data.multi_bingo_list",
            List{Table{{"id", "1"}, {"room_name", "Multi72"}, {"start_time", "2020-05-05 20:00:00"},
                {"end_time", std::string("2020-05-05 ") + each.end + ":00"}}});
        app.clock.SetDate(*ReadDate(std::string("2026-01-01 ") + each.now + ":00"));
        auto* room = app.Show<MultiplayerButton>("lobby/tiles/room");
        room->Init("Multi72");
        EXPECT_EQ(room->GetState(), each.state) << each.now;
        if (*each.left) EXPECT_EQ(app.TextOf("Until"), each.left) << each.now;
        room->object().Destroy();
        app.Step();
    }
}

struct LoadingTest : LobbyTest {
    LoadingTest() { Events::Instance().AddListener(lost, &Lost::On); }
    UIGameLoadingScreen* Begin()
    {
        SignIn(Tile("90T", 39));
        auto* screen = PopupManager::Instance().Open<UIGameLoadingScreen>({.popup = "popup_game_loader"});
        screen->Init(39);
        return screen;
    }
    static float Shown(const UIGameLoadingScreen& screen) { return screen.m_ProgressBar->Process(); }

    struct Lost : Tracked {
        int times = 0;
        void On(const ServerConnectionLostEvent&) { ++times; }
    } lost;
};

TEST_F(LoadingTest, FillsWithTheStepsOfTheGameAndEndsOnce)
{
    auto* screen = Begin();
    Events::Instance().Raise(AssetBundleLoadProgressEvent("", 1));
    screen->OnLoadingAsset(1);
    EXPECT_FLOAT_EQ(Shown(*screen), 0.25f) << "counted once";
    EXPECT_FALSE(app.Shows("popup_game_loader/Home"));
    Tell<ServerConnectionEvent>();
    app.Step();
    EXPECT_TRUE(app.Shows("popup_game_loader/Home"));
    auto title = [&] { return app.Find("popup_game_loader/Title")->World().a * app.scene.PixelsPerUnit(); };
    float before = title();
    app.scene.SetReference({1600, 900}); // the game measures the screen in other units
    app.Step();
    EXPECT_FLOAT_EQ(title(), before) << "what stands over both doesn't jump";
    Tell<ServerConnectionEvent>();
    Tell<ServerRoomJoinEvent>();
    Tell<ServerLoginEvent>();
    app.Step(3);
    EXPECT_NEAR(Shown(*screen), 0.85f, 0.01f);
    EXPECT_THAT(entered, IsEmpty());
    Tell<SocialMachineBetStepsUpdate>();
    app.Step(0.5f);
    Tell<SocialMachineBetStepsUpdate>();
    app.Step(0.5f);
    EXPECT_THAT(entered, ElementsAre(39));
    EXPECT_FALSE(app.Shows("popup_game_loader"));
}

TEST_F(LoadingTest, CountsOnlyWhatItsOwnGameTells)
{
    auto* screen = Begin();
    SocialEngine::Instance().LoadGameView("90T", 39);
    Tell<ServerConnectionEvent>(); // the lobby's line was a little late
    Tell<ServerLoginEvent>();
    app.Step(0.3f);
    EXPECT_FLOAT_EQ(Shown(*screen), 0);
    EXPECT_FALSE(app.Shows("popup_game_loader/Home")) << "the game can't be given up yet";
}

TEST_F(LoadingTest, WaitsForAnAdvertButNotForEverForAGame)
{
    Adverts::Instance().ShowInterstitial = [](AdsConfigVO::EAdsTrigger, int) { return true; };
    auto* screen = Begin();
    screen->OnLoadingAsset(4);
    app.Step(1);
    EXPECT_THAT(entered, IsEmpty());
    Tell<OnISInterstitialAdClosedEvent>();
    app.Step();
    EXPECT_THAT(entered, ElementsAre(39));

    Begin();
    app.Pause();
    app.Resume(40);
    app.Step(20);
    EXPECT_EQ(lost.times, 0) << "nothing could come while the game was in the background";
    app.Step(20);
    EXPECT_EQ(lost.times, 1);
    EXPECT_EQ(entered.size(), 1u);
}

TEST_F(LoadingTest, StaysWhenAPaymentComesThrough)
{
    Begin();
    PopupManager::Instance().MakeRoom();
    app.Step(0.1f);
    EXPECT_TRUE(app.Shows("popup_game_loader"));
}

TEST_F(LoadingTest, LeavesALongDownloadItsTime)
{
    Begin();
    SocialEngine::Instance().LoadGameView("90T", 39);
    SocialEngine::Instance().StopAllRoutines(); // it is still downloaded
    Events::Instance().Raise(AssetBundleLoadProgressEvent("another one", 1));
    app.Step(40);
    EXPECT_EQ(lost.times, 0);
}

}
