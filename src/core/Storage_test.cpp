#include "core/Storage.h"
#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "engine/Preferences.h"
#include "engine/TestApp.h"
#include "engine/TestFullDisk.h"
#include <cmath>
#include <filesystem>
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

struct StorageTest : testing::Test {
    TestApp app;
    Storage& storage = Storage::Instance();
    std::string log;
    LogListener listener{[this](std::string_view line, LogLevel) { log.append(line) += '\n'; }};

    Value SignIn(std::string_view more)
    {
        Value reply = *ReadJson(
            R"({"time": "1700000000", "chipsLevelMultiplier": 1.5, "levelMultiplier": "2.5", "score": {"coins": "1000", "chips": 7},)" +
            std::string(more) + "}");
        storage.Init(reply);
        return reply;
    }
};

TEST_F(StorageTest, IsAWindowOnTheOneLoginDictionary)
{
    Value reply = SignIn(R"("user": {"id": "42"}, "is_open_rate": "TRUE", "is_duplicate": "maybe")");
    storage.Coins += 500;
    EXPECT_EQ(reply["score"]["coins"], 1500);
    reply["score"].AsTable()->Set("coins", "20");
    EXPECT_EQ(storage.Coins, 20);
    EXPECT_EQ(storage.UserID, "42");
    EXPECT_TRUE(storage.IsOpenRate);
    EXPECT_FALSE(storage.isDuplicate);

    storage.LoyaltyLevel = -3;
    EXPECT_EQ(reply["loyalty"]["loyalty_level"], 0);
    EXPECT_EQ(storage.CurrentBet("Sala12"), 1);
    storage.CurrentBet("Sala12") = 0;
    EXPECT_EQ(reply["last_bet_Sala12"], 1);
    storage.CurrentBet("Sala12") = 30;
    EXPECT_EQ(storage.CurrentBet("Sala12"), 30);

    storage.Clean();
    storage.Coins = 5; // nobody is signed in
    EXPECT_EQ(storage.Coins, 0);
    EXPECT_EQ(reply["score"]["coins"], "20");
}

TEST_F(StorageTest, MultipliesForHighLevelsToTheCoin)
{
    Value reply = SignIn(R"("user": {"id": "42"})");
    reply.Set("levelMultiplier", 1e6 / 3);
    EXPECT_EQ(std::round(1500 * storage.CoinsLevelMultiplier), 500'000'000);
}

TEST_F(StorageTest, RefusesALoginReplyThatLacksWhatTheGameNeeds)
{
    SignIn(R"("user": {"id": "42"})");
    for (const char* reply :
        {"{}", R"({"time": "soon", "chipsLevelMultiplier": 1, "levelMultiplier": 1})", R"({"time": 5, "chipsLevelMultiplier": 1})"})
        EXPECT_THROW(storage.Init(*ReadJson(reply)), MissingData) << reply;
    EXPECT_EQ(storage.UserID, "42") << "the one that stands stays";
}

TEST_F(StorageTest, KeepsTheServersClock)
{
    app.clock.SetDate(1600000000);
    storage.ServerTime = 0;
    EXPECT_EQ(storage.ServerDateTime(), 1600000000);
    storage.ServerTime = 10'000'000;
    EXPECT_EQ(storage.ServerDateTime(), 10'000'000);
    SignIn(R"("a": 1)");
    app.Step(2);
    app.Resume(30);
    EXPECT_NEAR(storage.ServerDateTime(), 1700000032, 1e-3);
}

TEST_F(StorageTest, KnowsThePiggyBankOfNewAndOldPlayers)
{
    SignIn(R"("free_pig_bank": {"coins": "500", "max_coins": 900, "is_free": true, "google_play_id": "pig_1", "break_level": 4})");
    EXPECT_EQ(storage.PigBankCoins, 500);
    storage.PigBankCoins = 10;
    EXPECT_EQ(storage.PigBankCoins, 10);
    SignIn(R"("a": 1)");
    EXPECT_EQ(storage.PigBankCoins, -1);
}

TEST_F(StorageTest, KnowsWhichBetsThereAre)
{
    SignIn(R"("bet_steps": ["10", 50, 5])");
    EXPECT_EQ(storage.BetMinValue(), 5);
    EXPECT_EQ(storage.BetMaxValue(), 50);

    SignIn(R"("a": 1)");
    EXPECT_EQ(storage.BetMinValue(), 0);
    EXPECT_EQ(storage.BetMaxValue(), 1);
    StoredValue<std::string>("LocalizeBetSteps") = "[2, 4]";
    EXPECT_THAT(storage.BetStepValues(), ElementsAre(2, 4));
}

TEST_F(StorageTest, MakesTheDownloadTableAnewAtEachSignIn)
{
    SignIn(
        R"("mobile_data": {"lang": {"name": "languages_7.txt", "url": "http://cdn/l"}, "asset_list": {"Android": {"manifest": "http://cdn/a%20b",
              "assets": [{"referenceID": "slots", "url": "http://cdn/s", "onLoad": "true"}, {"url": "no name"}, {"referenceID": "slots", "url": "http://cdn/t"}]}}})");
    storage.AddAssetToDownload({"album.sd", false, "http://cdn/album", ""});
    EXPECT_EQ(storage.DowloadAssets().size(), 3u);
    EXPECT_EQ(storage.FindAsset("slots")->URL, "http://cdn/t");
    EXPECT_TRUE(storage.FindAsset("languages_7.txt")->OnLoadDownload);
    EXPECT_EQ(storage.AssetBundleManifestURL(), "http://cdn/a b");

    SignIn(R"("a": 1)"); // another account
    EXPECT_TRUE(storage.DowloadAssets().empty());
    EXPECT_EQ(storage.AssetBundleManifestURL(), "");
}

TEST_F(StorageTest, KeepsPreferencesInTheirExactForms)
{
    StoredValue<std::vector<int>>("numbers") = {3, 7};
    StoredValue<std::vector<std::string>>("texts") = {"ab", "c"};
    StoredValue<std::vector<float>>("floats") = {1.5f};
    StoredValue<std::int64_t>("long") = 4294967297;
    StoredValue<bool>("flag") = true;
    EXPECT_EQ(app.preferences.Text("numbers"), "AQMAAAAHAAAA");
    EXPECT_EQ(app.preferences.Text("texts"), "AwIB|abc");
    EXPECT_EQ(app.preferences.Text("floats"), "AAAAwD8=");
    EXPECT_EQ(app.preferences.Int("long_lowBits") + app.preferences.Int("long_highBits") + app.preferences.Int("flag"), 3);

    for (std::int64_t number : {INT64_MIN, std::int64_t(-1), std::int64_t(-4294967296), std::int64_t(2147483648), INT64_MAX}) {
        StoredValue<std::int64_t>("long") = number;
        EXPECT_EQ(StoredValue<std::int64_t>("long"), number);
    }
    EXPECT_THAT(StoredValue<std::vector<std::string>>("texts").Get(), ElementsAre("ab", "c"));
    StoredValue<std::vector<std::string>>("texts") = {std::string(256, 'x')};
    EXPECT_THAT(log, testing::HasSubstr("Strings cannot be longer than 255 characters when setting texts"));
    EXPECT_THAT(StoredValue<std::vector<std::string>>("texts").Get(), ElementsAre("ab", "c")) << "the old value stays";
    StoredValue<std::vector<std::string>>("texts") = std::vector<std::string>();
    EXPECT_TRUE(StoredValue<std::vector<std::string>>("texts").Get().empty());
}

TEST_F(StorageTest, ReportsBrokenLists)
{
    struct {
        const char* kept;
        const char* report;
    } cases[] = {
        {"AwIB", "Corrupt preference file for list"},
        {"Aw|abc", "Corrupt preference file for list"},
        {"AQIB|abc", "list is not a string array"},
        {"AwIF|abc", "Corrupt preference file for list"},
        {"AwIB|abcd", "Corrupt preference file for list"},
        {"", "Corrupt preference file for list"},
        {"????|abc", "Corrupt preference file for list"},
    };
    for (auto& each : cases) {
        log.clear();
        app.preferences.Set("list", each.kept);
        EXPECT_TRUE(StoredValue<std::vector<std::string>>("list").Get().empty());
        EXPECT_EQ(log, std::string(each.report) + "\n") << each.kept;
    }
    log.clear();
    EXPECT_TRUE(StoredValue<std::vector<int>>("list").Get().empty());
    EXPECT_EQ(log, "Corrupt preference file for list\n");
}

TEST_F(StorageTest, ForgetsPreferencesAtSignOutAndKeepsFiles)
{
    storage.Language = 2;
    storage.MusicVolume = 0;
    storage.PrefferedLoginMethod = eSocialEnvType::GuestImpl;
    storage.GuestAccessToken = "abc";
    storage.CleanStorage();
    EXPECT_EQ(storage.Language, -1);
    EXPECT_EQ(storage.MusicVolume, 1);
    EXPECT_EQ(storage.PrefferedLoginMethod, eSocialEnvType::Default);
    EXPECT_EQ(storage.GuestAccessToken, "abc");
}

TEST_F(StorageTest, KeepsTheGuestTokenInItsExactForm)
{
    const std::string abc("\x00\x01\x00\x00\x00\xFF\xFF\xFF\xFF\x01\x00\x00\x00\x00\x00\x00\x00\x06\x01\x00\x00\x00\x03"
                          "abc\x0B",
        27);
    EXPECT_EQ(storage.GuestAccessToken, "");
    storage.GuestAccessToken = "a much longer token than the next";
    storage.GuestAccessToken = "abc";
    EXPECT_EQ(app.files.player.Read("userInfo.db"), abc) << "nothing of the old one stays";
    namespace fs = std::filesystem;
    EXPECT_EQ(fs::status(app.files.player.PathOf("userInfo.db")).permissions(), fs::perms::owner_read | fs::perms::owner_write);

    for (std::size_t length : {0u, 127u, 128u, 20000u})
        EXPECT_EQ(UnpackText(PackText(std::string(length, 'x')) + "tail"), std::string(length, 'x'));
    std::string bytes = PackText(std::string(200, 'x'));
    for (std::size_t cut = 0; cut < bytes.size(); ++cut) EXPECT_FALSE(UnpackText(bytes.substr(0, cut))) << cut;
    EXPECT_FALSE(UnpackText(abc.substr(0, 22) + std::string(9, '\xff')));

    app.files.player.Write("userInfo.db", "broken");
    EXPECT_EQ(storage.GuestAccessToken, "");
    EXPECT_EQ(app.files.player.Read("userInfo.db.broken"), "broken") << "somebody may still mend it";
    {
        TestFullDisk full;
        storage.GuestAccessToken = "new";
        EXPECT_EQ(storage.GuestAccessToken, "new") << "the game goes on with it";
        EXPECT_FALSE(KeepLocalFiles());
    }
    EXPECT_TRUE(KeepLocalFiles());
    EXPECT_EQ(UnpackText(*app.files.player.Read("userInfo.db")), "new");
    storage.GameData = Table{{"level", 3}};
    EXPECT_EQ(storage.GameData.Get()["level"], 3);
    app.files.player.Write("gameData.db", PackText("{\"level\":"));
    EXPECT_FALSE(storage.GameData.Get());
    EXPECT_TRUE(app.files.player.Has("gameData.db.broken"));
}

TEST(LocalFile, IsWrittenAtTheEndIfThereIsRoomByThen)
{
    TestFolder folder;
    TestApp::Settings settings = TestApp::Headless();
    settings.home = folder.PathOf("home");
    {
        TestApp app(settings);
        TestFullDisk full;
        Storage::Instance().GuestAccessToken = "new";
    }
    TestApp app(settings);
    EXPECT_EQ(Storage::Instance().GuestAccessToken, "new");
}

TEST_F(StorageTest, RemembersWhichGamesWerePlayed)
{
    for (int game : {5, 9, 5, 12}) storage.AddToRecentPlayedMachines(game);
    EXPECT_THAT(storage.GetRecentPlayedMachines(), ElementsAre(12, 5, 9));
}

} // namespace
