#include "engine/Files.h"
#include "engine/Archive.h"
#include "engine/Preferences.h"
#include "engine/Sha256.h"
#include "engine/TestFullDisk.h"
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/stat.h>

using testing::ElementsAre;

TEST(Files, KeepThePlayersFilesWholeAndToThemselves)
{
    std::string path;
    {
        Files files("", "");
        const Folder& player = files.player;
        EXPECT_TRUE(player.Write("a/b.txt", "first"));
        EXPECT_TRUE(player.Write("a/b.txt", "second", Folder::Access::Private));
        EXPECT_EQ(player.Read("a/b.txt"), "second");
        EXPECT_THAT(player.List(), ElementsAre("a/b.txt"));
        path = player.PathOf("a/b.txt");
        struct stat facts;
        ASSERT_EQ(stat(path.c_str(), &facts), 0);
        EXPECT_EQ(facts.st_mode & 0777, 0600u);

        EXPECT_FALSE(player.Write("a", "a folder stands there"));
        EXPECT_THAT(player.List(), ElementsAre("a/b.txt"));
        for (std::string name : {"", "/etc/passwd", "../x", "a/../../x", "a//b", "a/.", "..", "c:x", "a\\b", "a\nb"}) {
            EXPECT_FALSE(player.Write(name, "x")) << name;
            EXPECT_FALSE(player.Read(name)) << name;
        }
        EXPECT_TRUE(player.Remove("a/b.txt"));
        EXPECT_FALSE(player.Remove("a/b.txt"));
    }
    EXPECT_NE(access(path.substr(0, path.size() - 8).c_str(), F_OK), 0);
}

TEST(Preferences, SurviveACrashInTheMiddleOfWriting)
{
    Files files("", "");
    const Folder& folder = files.player;
    {
        Preferences preferences(folder);
        preferences.Set("level", 3);
        preferences.Set("volume", 0.1f);
        preferences.Set("name", "Zoë \n");
        preferences.Set("gone", 1);
        preferences.Delete("gone");
        preferences.Set("level", 4);
    }
    std::string whole = *folder.Read("preferences");
    for (std::size_t cut = 0; cut <= whole.size(); cut += 3) {
        folder.Write("preferences", whole.substr(0, cut));
        Preferences(folder).Set("after", 7);
        Preferences preferences(folder);
        EXPECT_EQ(preferences.Int("after"), 7);
        int level = preferences.Int("level", -1);
        EXPECT_TRUE(level == 4 || (level == 3 && cut < whole.size()) || (level == -1 && cut < whole.find('\n'))) << cut << " " << level;
    }
    Preferences preferences(folder);
    EXPECT_EQ(preferences.Float("volume"), 0.1f);
    EXPECT_EQ(preferences.Text("name"), "Zoë \n");
    EXPECT_EQ(preferences.Int("name", 5), 5);
    EXPECT_FALSE(preferences.Has("gone"));
    preferences.DeleteAll();
    EXPECT_FALSE(Preferences(folder).Has("level"));
}

TEST(Preferences, ADamagedFileIsKeptAside)
{
    Files files("", "");
    const std::string damaged = "{\"level\":3}\n{\"le#el\n{\"sound\":1}\n";
    files.player.Write("preferences", damaged);
    EXPECT_EQ(Preferences(files.player).Int("sound"), 1);
    EXPECT_EQ(Preferences(files.player).Int("level"), 3);
    EXPECT_EQ(files.player.Read("preferences.broken"), damaged);
    EXPECT_FALSE(files.player.Has("preferences.broken2"));
}

TEST(Preferences, AreKeptAsSoonAsThereIsRoomAgain)
{
    Files files("", "");
    auto kept = [&](const char* key) { return Preferences(files.player).Has(key); };
    Preferences preferences(files.player);
    preferences.Set("before", 1);
    {
        TestFullDisk full(rlim_t(files.player.Size("preferences")) + 5);
        preferences.Set("cut", "in its middle");
        EXPECT_FALSE(preferences.Save());
        EXPECT_EQ(preferences.Text("cut"), "in its middle") << "the game goes on with it";
    }
    preferences.Set("next", 2);
    EXPECT_TRUE(preferences.Save());
    EXPECT_TRUE(kept("before") && kept("cut") && kept("next"));
}

TEST(Files, ADamagedFileStaysAndAFolderHasOneOwner)
{
    Files files("", "");
    for (const char* text : {"one", "two"}) {
        files.player.Write("save", text);
        files.player.SetAside("save");
    }
    EXPECT_FALSE(files.player.Has("save"));
    EXPECT_EQ(files.player.Read("save.broken"), "one");
    EXPECT_EQ(files.player.Read("save.broken2"), "two");

    std::string place = files.player.PathOf("home");
    {
        Folder first(place), second(place);
        EXPECT_TRUE(first.Lock());
        EXPECT_FALSE(second.Lock());
    }
    EXPECT_TRUE(Folder(place).Lock());
}

TEST(Preferences, DoNotGrowWithoutEnd)
{
    Files files("", "");
    Preferences preferences(files.player);
    for (int i = 0; i < 3000; ++i) preferences.Set("coins", i);
    EXPECT_LT(files.player.Size("preferences"), 10000);
    EXPECT_EQ(Preferences(files.player).Int("coins"), 2999);
}

TEST(Sha256, IsTheKnownOne)
{
    EXPECT_EQ(Sha256(""), "e3b0c44298fc1c149afbf4c8996fb92427ae41e4649b934ca495991b7852b855");
    EXPECT_EQ(Sha256("abcdbcdecdefdefgefghfghighijhijkijkljklmklmnlmnomnopnopq"),
        "248d6a61d20638b8e5c026930c3e6039a33ce45964ff2167f6ecedd419db06c1");
    EXPECT_EQ(Sha256(std::string(1000000, 'a')), "cdc76e5c9914fb9281a1c7e284d73e67f1809a48a497200e046d39ccc7112cd0");
}

TEST(Bundles, LendTheirFilesWhileTheyAreMounted)
{
    Files lent("", "");
    Files files(lent.player.PathOf("data"), lent.player.PathOf("home"));
    files.data.Write("lobby/title.txt", "old");
    std::string first = Packed({{"lobby/title.txt", "new"}, {"lobby/more.txt", std::string(100000, 'x')}}),
                second = Packed({{"lobby/title.txt", "newest"}});
    EXPECT_EQ(first, Packed({{"lobby/title.txt", "new"}, {"lobby/more.txt", std::string(100000, 'x')}}));
    std::string one = Bundles::VersionOf(first), two = Bundles::VersionOf(second);
    EXPECT_FALSE(files.bundles.Has("lobby", one));
    files.player.Write("bundles/lobby." + one + ".zip", first);
    files.data.Write("bundles/lobby.hd." + two + ".zip", second);

    EXPECT_EQ(files.bundles.Mount("lobby", one), "");
    EXPECT_EQ(files.Read("lobby/title.txt"), "new");
    EXPECT_EQ(files.Read("lobby/more.txt")->size(), 100000u);
    EXPECT_EQ(files.bundles.Mount("lobby.hd", two), "");
    EXPECT_EQ(files.Read("lobby/title.txt"), "newest");
    EXPECT_THAT(files.List("lobby"), ElementsAre("lobby/more.txt", "lobby/title.txt"));
    EXPECT_TRUE(files.bundles.Release("lobby.hd"));
    EXPECT_EQ(files.Read("lobby/title.txt"), "new");
    EXPECT_TRUE(files.bundles.Release("lobby"));
    EXPECT_EQ(files.Read("lobby/title.txt"), "old");
    EXPECT_FALSE(files.Has("lobby/more.txt"));
    EXPECT_FALSE(files.bundles.Release("lobby"));

    files.player.Write("bundles/lobby.hd." + one + ".zip", first);
    EXPECT_EQ(files.bundles.Forget("lobby"), 1);
    EXPECT_FALSE(files.bundles.Has("lobby", one));
    EXPECT_TRUE(files.bundles.Has("lobby.hd", one));
    files.player.Write("bundles/lobby.hd." + two + ".zip.1.tmp", "half of it");
    Bundles next(files.data, files.player);
    EXPECT_THAT(files.player.List("bundles"), ElementsAre("bundles/lobby.hd." + one + ".zip")) << "half a download has gone";
}

TEST(Bundles, RefuseWhatCouldDoHarm)
{
    Files files("", "");
    auto error = [&](const std::string& bytes, std::string version = {}) {
        if (version.empty()) version = Bundles::VersionOf(bytes);
        files.player.Write("bundles/x." + version + ".zip", bytes);
        std::string why = files.bundles.Mount("x", version);
        EXPECT_EQ(files.bundles.Has("x", version), why.empty()); // a broken one is loaded anew next time
        return why;
    };
    EXPECT_EQ(error(Packed({{"a.txt", "a"}})), "");
    EXPECT_EQ(error(Packed({{"a.txt", "a"}}), "another"), "its bytes aren't those of this version");
    EXPECT_EQ(error(Packed({{"../a.txt", "a"}})), "a name that leaves its folder");
    EXPECT_EQ(error(Packed({{"/etc/a.txt", "a"}})), "a name that leaves its folder");
    EXPECT_EQ(error(Packed({{"bomb", std::string(65 << 20, ' ')}})), "too large when unpacked");
    EXPECT_NE(error("no zip at all"), "");
    std::string zip = Packed({{"a.txt", "some words"}});
    EXPECT_NE(error(zip.substr(0, zip.size() / 2)), "");
    EXPECT_EQ(files.bundles.PathOf("../x", "1"), "");
    EXPECT_EQ(files.bundles.Mount("a/b", "1"), "it isn't here");

    zip[zip.find("some words") == zip.npos ? 40 : zip.find("some words")] ^= 1; // a flipped bit is found when it is read
    EXPECT_EQ(error(zip), "");
    EXPECT_FALSE(files.Read("a.txt"));
}
