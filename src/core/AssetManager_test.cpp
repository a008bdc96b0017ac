#include "core/AssetManager.h"
#include "core/AssetBundleManager.h"
#include "core/Device.h"
#include "core/DownloadManager.h"
#include "core/Localization.h"
#include "core/RegisterCore.h"
#include "core/SocialEngine.h"
#include "core/SocialUserPictureQueue.h"
#include "core/SpriteManager.h"
#include "core/Storage.h"
#include "core/events/Downloads.h"
#include "core/events/Line.h"
#include "core/events/Session.h"
#include "engine/BundlePacker.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Json.h"
#include "engine/Picture.h"
#include "engine/TestApp.h"
#include <gmock/gmock.h>
#include <httplib.h>
#include <mutex>
#include <thread>

using testing::ElementsAre;

namespace {

// A web server that hands out a folder, and remembers what it was asked for.
class FileServer {
public:
    explicit FileServer(const std::string& folder)
    {
        server.set_tcp_nodelay(true);
        server.set_keep_alive_max_count(1);
        server.set_mount_point("/", folder);
        server.set_pre_routing_handler([this](const httplib::Request& request, httplib::Response&) {
            std::lock_guard guard(lock);
            asked.push_back(request.target);
            return httplib::Server::HandlerResponse::Unhandled;
        });
        port = server.bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::yield(); // before that it can't be stopped
    }
    ~FileServer()
    {
        server.stop();
        thread.join();
    }
    std::string Url(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(port) + "/" + path; }
    std::vector<std::string> Asked() // since the last time
    {
        std::lock_guard guard(lock);
        return std::exchange(asked, {});
    }

private:
    httplib::Server server;
    std::thread thread;
    std::mutex lock;
    std::vector<std::string> asked;
    int port = 0;
};

constexpr const char* Square =
    R"(<svg xmlns="http://www.w3.org/2000/svg" width="100" height="100"><rect width="100" height="100" fill="#ffffff"/></svg>)";

struct AssetManagerTest : testing::Test {
    struct Ears : Tracked {
        std::vector<bool> lost;
        std::map<std::string, float> progress;
        void OnLost(const events::ServerConnectionLostEvent& event) { lost.push_back(event.is_game_play); }
        void OnProgress(const events::AssetBundleLoadProgressEvent& event) { progress[event.name] = event.progress; }
    };

    TestFolder folder;
    Folder master{folder.PathOf("master")}, served{folder.PathOf("served")};
    std::unique_ptr<FileServer> server;
    std::unique_ptr<TestApp> app;
    Ears ears;
    std::string texts;
    Component* owner = nullptr;

    void SetUp() override
    {
        master.Write("bundles.xml", R"(<bundles>
            <bundle name="common" assets="common/frame" files="art/common"/>
            <bundle name="paris" assets="views/Paris" files="paris" needs="common"/>
            <bundle name="rome" assets="views/Rome" needs="common"/>
            <bundle name="game_asset" assets="lobby/game_asset" needs="common"/></bundles>)");
        master.Write("common/frame.xml", R"(<object name="Frame"><Image sprite="common/frame"/></object>)");
        master.Write("art/common/frame.svg", Square);
        master.Write("paris/tower.xml", R"(<object name="Tower"/>)");
        master.Write("views/Paris.xml", R"(<object name="P"><use template="common/frame"/><use template="paris/tower"/></object>)");
        master.Write("views/Rome.xml", R"(<object name="R"><use template="common/frame"/></object>)");
        master.Write("lobby/game_asset.xml", R"(<object name="Sheet"><object name="bank"><SpritesData>
            <picture language="English" sprite="common/frame"/><picture language="Spanish" sprite=""/></SpritesData></object></object>)");
        master.Write("texts/a.tsv", "key\tEnglish\tPortuguese\tSpanish\nhello\tHello\tOi\tHola\n");
        master.Write("texts/b.tsv", "key\tEnglish\tPortuguese\tSpanish\nbye\tBye\tTchau\tChao");
        PackBundles(master, served, "Android");
        texts = PackTexts(master, served);
        server = std::make_unique<FileServer>(folder.PathOf("served"));
        Begin();
    }

    // A program that brings nothing along but its table of views.
    void Begin(int memory = 4096)
    {
        owner = nullptr;
        app.reset();
        auto settings = TestApp::Headless();
        settings.data = folder.PathOf("data");
        settings.home = folder.PathOf("home");
        app = std::make_unique<TestApp>(settings);
        RegisterCore(app->types);
        Device::Instance().Memory = memory;
        app->files.data.Write("scenes/main.xml", R"(<object name="Main"><AssetManager/><SocialEngine>
            <view name="Paris" prefab="Paris"/><view name="Rome" prefab="Rome"/><view name="Gone" prefab="Gone"/></SocialEngine></object>)");
        app->scene.Load("main");
        app->Step();
        owner = &SocialEngine::Instance();
        Events::Instance().AddListener(ears, &Ears::OnLost);
        Events::Instance().AddListener(ears, &Ears::OnProgress);
    }

    void SignIn(const std::string& list = "Android")
    {
        Value assets = Table{{"manifest", server->Url(list)}, {"assets", List{}}};
        Storage::Instance().Init(Table{{"time", 1}, {"chipsLevelMultiplier", 1}, {"levelMultiplier", 1},
            {"mobile_data",
                Table{{"asset_list", Table{{"Android", assets}}}, {"lang", Table{{"name", texts}, {"url", server->Url(texts)}}}}}});
        Events::Instance().Raise(events::SocialLoginEvent());
        auto& bundles = AssetBundleManager::Instance();
        EXPECT_TRUE(app->StepUntil([&] { return bundles.GetListState() != AssetBundleManager::ListState::Unknown; }));
        server->Asked();
    }

    bool Open(const std::string& view)
    {
        SocialEngine::Instance().loadView(view);
        return app->StepUntil([&] { return SocialEngine::Instance().getCurrentViewName() == view; });
    }

    // "" or what the template's object is called; "failed".
    std::string Get(const std::string& bundle, const std::string& asset)
    {
        std::string got;
        AssetManager::Instance().GetAssetBundleByName(
            *owner, bundle, asset, [&](const TemplateRef& found) { got = found.ObjectName(); }, [&] { got = "failed"; });
        app->StepUntil([&] { return !got.empty(); });
        return got;
    }
};

TEST_F(AssetManagerTest, ViewsComeFromTheServerStayOnTheDeviceAndGo)
{
    SignIn();
    ASSERT_TRUE(Open("Paris"));
    EXPECT_TRUE(app->Shows("Tower") && app->Shows("Frame"));
    EXPECT_EQ(ears.progress["paris"], 1);
    EXPECT_THAT(server->Asked(), testing::UnorderedElementsAre("/paris.hd", "/common.hd"));
    auto& bundles = AssetBundleManager::Instance();
    ASSERT_TRUE(Open("Rome"));
    EXPECT_FALSE(bundles.IsAssetBundleDownloaded("PARIS")); // the one before is let go
    EXPECT_TRUE(bundles.IsAssetBundleDownloaded("common")); // somebody still needs this one
    EXPECT_TRUE(AssetManager::Instance().IsMachineBundleDownloaded("Paris"));

    Begin();
    SignIn();
    ASSERT_TRUE(Open("Paris"));
    EXPECT_THAT(server->Asked(), ElementsAre());
    EXPECT_THAT(app->Reports(), ElementsAre());

    const std::size_t kept = app->files.player.List("bundles").size();
    master.Write("paris/tower.xml", R"(<object name="Higher Tower"/>)");
    PackBundles(master, served, "Android");
    Begin();
    SignIn();
    ASSERT_TRUE(Open("Paris"));
    EXPECT_TRUE(app->Shows("Higher Tower"));
    EXPECT_EQ(app->files.player.List("bundles").size(), kept) << "the older version has gone";

    AssetManager::Instance().RemoveAssetBundleByName("paris");
    EXPECT_FALSE(AssetManager::Instance().IsMachineBundleDownloaded("Paris"));
    ASSERT_TRUE(Open("Rome"));
    SocialEngine::Instance().loadView("Gone");
    app->Step(0.5f);
    EXPECT_THAT(ears.lost, ElementsAre(false)); // leads back to the start
}

TEST_F(AssetManagerTest, SmallDevicesGetSmallPictures)
{
    SignIn();
    EXPECT_EQ(Get("common", "frame"), "Frame");
    EXPECT_TRUE(std::isinf(Sprite("common/frame").Get()->detail));
    Begin(1024);
    SignIn();
    EXPECT_EQ(Get("common", "frame"), "Frame");
    EXPECT_THAT(server->Asked(), ElementsAre("/common.sd"));
    EXPECT_EQ(Sprite("common/frame").Get()->detail, 0.5f);
}

TEST_F(AssetManagerTest, AFailedDownloadCanBeTriedAgain)
{
    SignIn();
    std::string good = *served.Read("common.hd");
    served.Write("common.hd", "half of it"); // paris needs it
    EXPECT_EQ(Get("paris", "Paris"), "failed");
    served.Write("common.hd", good);
    EXPECT_EQ(Get("Paris", "Paris"), "P");
    EXPECT_EQ(Get("paris", "nothing"), "failed");

    auto& stopped = app->scene.Root().AddChild("Stopped").Add<Image>();
    stopped.StartRoutine(AssetBundleManager::Instance().Fetch("rome"));
    stopped.object().Destroy();
    EXPECT_EQ(Get("rome", "Rome"), "R") << "the next one doesn't wait for a routine that is gone";
    EXPECT_EQ(Get("../paris", "Paris"), "failed");
}

TEST_F(AssetManagerTest, WhatLiesOnTheDeviceIsThereWithoutTheServer)
{
    SignIn();
    EXPECT_EQ(Get("paris", "Paris"), "P");
    Begin();
    SignIn("nowhere");
    EXPECT_TRUE(AssetManager::Instance().IsMachineBundleDownloaded("paris"));
    EXPECT_EQ(Get("paris", "Paris"), "P");
    EXPECT_THAT(server->Asked(), ElementsAre());
    EXPECT_EQ(Get("rome", "Rome"), "failed");
}

TEST_F(AssetManagerTest, ADamagedOrOlderBundleIsDownloadedAgain)
{
    SignIn();
    master.Write("views/Rome.xml", R"(<object name="Newer"/>)");
    PackBundles(master, served, "Android"); // the player has the older list
    EXPECT_EQ(Get("rome", "Rome"), "Newer");
    Begin();
    SignIn();
    app->files.player.Write("bundles/rome.hd." + AssetBundleManager::Instance().Find("rome")->version + ".zip", "damaged");
    EXPECT_EQ(Get("rome", "Rome"), "Newer");
}

TEST_F(AssetManagerTest, RequestsFailWhenTheListOfBundlesDoes)
{
    std::string got;
    AssetManager::Instance().GetAssetBundleByName(*owner, "paris", "Paris", {}, [&] { got = "failed"; });
    app->Step(0.1f);
    EXPECT_EQ(got, ""); // nobody is signed in yet
    served.Write("empty", "{}");
    SignIn("empty");
    SignIn("nowhere");
    app->Step(0.1f);
    EXPECT_EQ(got, "failed");
    EXPECT_THAT(ears.lost, testing::IsEmpty()) << "the game goes on with what it has";
    served.Write("nowhere", *served.Read("Android"));
    EXPECT_EQ(Get("paris", "Paris"), "P") << "a request asks for the list again";

    served.Write("odd",
        R"({"bundles": [7, {"name": "a"}, {"name": "../paris", "version": "1"}, {"name": "paris", "version": "../1"}, {"name": "rome", "version": "1"}]})");
    SignIn("odd");
    EXPECT_EQ(AssetBundleManager::Instance().Find("paris"), nullptr);
    EXPECT_NE(AssetBundleManager::Instance().Find("rome"), nullptr);
    SignIn();
    EXPECT_EQ(Get("paris", "Paris"), "P");
}

TEST_F(AssetManagerTest, PreloadsWhatItCanAndGivesPicturesByName)
{
    SignIn();
    bool done = false;
    AssetManager::Instance().LoadPreAsset(*owner, {"game_asset", "unknown"}, [&] { done = true; });
    EXPECT_TRUE(app->StepUntil([&] { return done; }));
    EXPECT_TRUE(AssetManager::Instance().GetPreloadedAsset("game_asset"));
    EXPECT_EQ(Get("common", "frame"), "Frame");
    std::string got;
    auto take = [&](const Sprite& sprite) { got = sprite ? sprite.Name() : "none"; };
    auto& pictures = SpriteManager::Instance();
    Localization::Instance().SetCurrentLanguage(eLocalizationLanguages::Italian); // shares the English ones
    pictures.GetSprite(*owner, SpriteAssetBundleType::game_asset, "bank", take);
    EXPECT_EQ(got, "common/frame");
    Localization::Instance().SetCurrentLanguage(eLocalizationLanguages::Spanish);
    pictures.GetSprite(*owner, SpriteAssetBundleType::game_asset, "bank", take);
    EXPECT_EQ(got, "none");
    got = "";
    pictures.GetSprite(*owner, SpriteAssetBundleType::game_asset, "nothing", take);
    EXPECT_EQ(got, "");
}

TEST_F(AssetManagerTest, FilesComeInPackagesAndMakeRoomForTheNext)
{
    SignIn();
    served.Write("a b.png", "picture");
    auto& storage = Storage::Instance();
    storage.AddAssetToDownload({"offer.png", true, server->Url("a b.png"), ""});
    storage.AddAssetToDownload({"missing.txt", true, server->Url("missing.txt"), ""});
    storage.AddAssetToDownload({"../../evil.png", true, server->Url("a b.png"), ""});
    storage.AddAssetToDownload({"all.zip", true, server->Url("a b.png"), ""});
    int done = 0;
    auto& assets = AssetManager::Instance();
    assets.LoadAsset(*owner, {texts, "", "all.zip", "unknown", "missing.txt", "../../evil.png", "paris"}, [&] { ++done; });
    assets.LoadAsset(*owner, {"offer.png"}, [&] { ++done; });
    ASSERT_TRUE(app->StepUntil([&] { return done == 1; }));
    std::string table = DownloadManager::Read(texts).value_or("");
    EXPECT_GT(table.size(), 150'000u);
    Localization::Instance().Load(table);
    Localization::Instance().SetCurrentLanguage(eLocalizationLanguages::Spanish);
    EXPECT_EQ(Localize("hello") + Localize("bye"), "HolaChao");
    EXPECT_FALSE(DownloadManager::Read("missing.txt")); // a failed one leaves nothing behind
    EXPECT_TRUE(assets.IsMachineBundleDownloaded("paris"));
    EXPECT_EQ(ears.progress[texts] + ears.progress["paris"], 2);

    ASSERT_TRUE(app->StepUntil([&] { return done == 2; }));
    EXPECT_EQ(DownloadManager::Read("offer.png"), "picture");
    EXPECT_FALSE(DownloadManager::Read(texts));
    server->Asked();
    assets.LoadAsset(*owner, {"offer.png"}, [&] { ++done; });
    ASSERT_TRUE(app->StepUntil([&] { return done == 3; }));
    EXPECT_THAT(server->Asked(), ElementsAre()); // it is there

    std::int64_t size = 7, none = 7;
    DownloadManager::Instance().GetFileSize(*owner, assets.getURLForBundleName("PARIS"), [&](std::int64_t told) { size = told; });
    DownloadManager::Instance().GetFileSize(*owner, server->Url("nowhere"), [&](std::int64_t told) { none = told; });
    ASSERT_TRUE(app->StepUntil([&] { return size != 7 && none != 7; }));
    EXPECT_EQ(size, std::int64_t(served.Read("paris.hd")->size()));
    EXPECT_EQ(none, -1);
}

TEST_F(AssetManagerTest, ADownloadWaitsForTheListOfBundles)
{
    bool done = false;
    AssetManager::Instance().LoadAsset(*owner, {"paris"}, [&] { done = true; });
    SignIn();
    ASSERT_TRUE(app->StepUntil([&] { return done; }));
    EXPECT_TRUE(AssetManager::Instance().IsMachineBundleDownloaded("paris"));
}

TEST_F(AssetManagerTest, ADownloadedFileCanBeABundle)
{
    SignIn();
    auto& player = app->files.player;
    player.Write("Download_offer.hd", *served.Read("common.hd"));
    EXPECT_EQ(AssetManager::Instance().GetDownloadedAsset("offer.hd", "frame").ObjectName(), "Frame");
    player.Write("Download_broken.hd", "broken");
    EXPECT_FALSE(AssetManager::Instance().GetDownloadedAsset("broken.hd", "frame"));
    EXPECT_FALSE(player.Has("Download_broken.hd"));
    EXPECT_TRUE(AssetBundleManager::Instance().IsAssetBundleDownloaded("offer.hd"));
    AssetManager::Instance().ReleaseTempAssets();
    EXPECT_FALSE(AssetBundleManager::Instance().IsAssetBundleDownloaded("offer.hd"));
}

TEST_F(AssetManagerTest, PicturesOfPlayersComeOneAfterAnother)
{
    auto photo = [&](const std::string& name, int height) {
        app->scene.SetReference({100, float(height)});
        app->Picture(folder.PathOf("served/" + name), 100, height);
        return Sprite::FromImage(*served.Read(name), 256);
    };
    Sprite own = photo("own.png", 50);
    photo("bot.png", 100);
    photo("tiny.png", 8);
    std::vector<std::string> asked;
    SocialUserPictureQueue::Found late;
    SocialUserPictureQueue::From() = {server->Url(""), [&](const std::string& network, const std::string& id, const auto& answer) {
        asked.push_back(network + " " + id);
        if (id == "nobody") answer({});
        else late = answer;
    }};

    auto& queue = app->scene.Root().AddChild("List").Add<SocialUserPictureQueue>();
    std::vector<float> heights;
    auto take = [&](const Sprite& picture) { heights.push_back(picture.Size().y); };
    queue.Queue("1", "bot", take, "bot.png");
    queue.Queue("2", "Guest", take);
    queue.Queue("nobody", "Google", take);
    queue.Queue("3", "bot", take, "tiny.png");
    queue.Queue("9", "FACEBOOK", take);
    queue.Queue("10", "google", take);
    server->Asked();
    EXPECT_TRUE(app->StepUntil([&] { return bool(late); }));
    EXPECT_THAT(asked, ElementsAre("google nobody", "facebook 9"));
    std::exchange(late, {})(own);
    EXPECT_TRUE(app->StepUntil([&] { return bool(late); }));
    EXPECT_THAT(heights, ElementsAre(100, 50));
    EXPECT_THAT(server->Asked(), ElementsAre("/bot.png", "/tiny.png"));
    queue.Queue("9", "facebook", take);
    EXPECT_THAT(heights, ElementsAre(100, 50, 50)) << "known by now";
}

}
