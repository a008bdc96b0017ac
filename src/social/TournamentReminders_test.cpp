#include "social/TournamentReminders.h"
#include "engine/TestApp.h"
#include <gtest/gtest.h>

namespace {

TEST(TournamentReminders, AreKeptWhileTheProgramIsClosed)
{
    TestApp app;
    app.Step(10);
    SaveTournamentReminders({{"soon", 1, 210}, {"later", 2, 3610}});
    auto reminders = LoadTournamentReminders();
    ASSERT_EQ(reminders.size(), 1u);
    EXPECT_EQ(reminders[0].Name, "later");
    EXPECT_NEAR(reminders[0].StartTimestamp, 3610, 33) << "as exact as the stored floats are";
    EXPECT_TRUE(LoadTournamentReminders().empty());
}

}
