#include "ui/Countdown.h"
#include "core/Localization.h"
#include "core/Storage.h"
#include "engine/Graphic.h"
#include "engine/TestApp.h"
#include <gmock/gmock.h>

using testing::ElementsAre;

TEST(Countdown, ShowsEverySecondOnceAndTellsTheEnd)
{
    TestApp app;
    Object& row = app.scene.Root().AddChild("Row");
    auto& text = row.Add<Text>();
    auto& timer = row.Add<Countdown>();
    timer.m_Shown = &row;
    std::vector<std::string> shown;
    int ended = 0;
    timer.onSecond.Add(timer, [&](int) { shown.push_back(text.GetText()); });
    timer.onEnd.Add(timer, [&] { ++ended; });
    Storage::Instance().ServerTime = 1'800'000'000;
    timer.Run(Storage::Instance().ServerTime + 3);
    app.scene.Root().SetActive(false); // it goes on behind other things
    app.Step(2.9f);
    EXPECT_EQ(ended, 0);
    app.Step(0.2f);
    EXPECT_THAT(shown, ElementsAre("00:00:03", "00:00:02", "00:00:01"));
    EXPECT_EQ(ended, 1);
    EXPECT_FALSE(row.ActiveSelf());

    timer.onEnd.Add(timer, [&] {
        if (ended < 4) timer.Run(0);
    }); // long past
    timer.Run(0);
    EXPECT_EQ(ended, 1);
    app.Step(0.2f);
    EXPECT_EQ(ended, 4);
    timer.RunFor(5);
    timer.Stop();
    app.Step(6);
    EXPECT_EQ(ended, 4);
    timer.Run(1e15); // more seconds than an int can hold
    app.Step(2);
    EXPECT_EQ(ended, 4);
}

TEST(Countdown, WritesDaysHoursOrMinutes)
{
    TestApp app;
    Localization::Instance().SetCurrentLanguage(eLocalizationLanguages::English);
    auto words = [](double seconds) { return Countdown::Write(seconds, Countdown::Format::Words, "end_in"); };
    EXPECT_EQ(words(2 * 86400 + 5 * 3600 + 59), "Ends in 2 days  5 h");
    EXPECT_EQ(words(5 * 3600 + 59 * 60), "Ends in  5 h");
    EXPECT_EQ(words(40 * 60), "Ends in  40 m");
    EXPECT_EQ(Countdown::Write(90061, Countdown::Format::Clock), "25:01:01");
    EXPECT_EQ(Countdown::Write(5000, Countdown::Format::Minutes), "01:23:20");
}
