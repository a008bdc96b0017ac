#include "practice/FileKeeper.h"
#include "engine/TestFolder.h"
#include <gtest/gtest.h>

namespace {

// On a full device there is room for what a killed server has told only once its journals are gone. Here the older one lies where
// the file belongs, which does the same.
TEST(FileKeeper, WritesWhatTheJournalsHaveOnceTheyMakeRoom)
{
    TestFolder home;
    Folder folder(home.PathOf("home"));
    ASSERT_TRUE(folder.Write("journal.before", "journal.before/1001 5\n3 old"));
    ASSERT_TRUE(folder.Write("journal", "journal.before/1001 8\n70 coins"));
    practice::FileKeeper keeper(folder);
    EXPECT_EQ(folder.Read("journal.before/1001"), "70 coins");
}

}
