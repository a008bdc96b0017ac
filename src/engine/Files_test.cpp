#include "engine/Files.h"
#include "engine/Preferences.h"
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

TEST(Preferences, DoNotGrowWithoutEnd)
{
    Files files("", "");
    Preferences preferences(files.player);
    for (int i = 0; i < 3000; ++i) preferences.Set("coins", i);
    EXPECT_LT(files.player.Size("preferences"), 10000);
    EXPECT_EQ(Preferences(files.player).Int("coins"), 2999);
}
