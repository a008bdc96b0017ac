#include "core/QA.h"
#include "core/DebugLabel.h"
#include "core/Device.h"
#include "core/DeviceLog.h"
#include "core/Localization.h"
#include "core/RegisterCore.h"
#include "core/SettingsManager.h"
#include "core/events/Session.h"
#include "engine/Drawing.h"
#include "engine/Files.h"
#include "engine/Graphic.h"
#include "engine/TestApp.h"
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

struct QATest : testing::Test {
    std::vector<std::string> lines;
    LogListener listener{[this](std::string_view line, LogLevel) { lines.emplace_back(line); }};
    ~QATest() override { QA::m_Development = true; }
};

TEST_F(QATest, WritesLongTextsInPieces)
{
    QA::Log(std::string(4500, 'x'));
    ASSERT_EQ(lines.size(), 3u);
    EXPECT_EQ(
        std::to_string(lines[0].size()) + " " + std::to_string(lines[1].size()) + " " + std::to_string(lines[2].size()), "2000 2000 500");
    lines.clear();
    QA::Log(std::string(1990, ' ') + "token=abcdefghij");
    EXPECT_EQ(lines, std::vector{std::string(1990, ' ') + "token=***"}) << "a secret isn't parted from its name";
}

TEST_F(QATest, WritesObjectsAndFormats)
{
    QA::LogSFSObject("login", Table{{"id", 3}, {"token", "abc"}});
    QA::LogSFSObject("nothing", {});
    QA::LogFormat("{0} of {1:N0}", {"one", 1000});
    QA::Log("sent", Table{{"a", "b"}});
    EXPECT_THAT(lines, ElementsAre("login", R"({"id":3,"token":"***"})", "nothing", "one of 1,000", "sent key: a, value: b \n"));
}

TEST_F(QATest, IsSilentForPlayers)
{
    QA::m_Development = false;
    QA::Log("no");
    QA::LogError("no");
    QA::LogSFSObject("no", {});
    QA::LargeLog("yes");
    EXPECT_THAT(lines, ElementsAre("yes"));
}

TEST_F(QATest, TheDeviceKeepsTheLastLines)
{
    TestApp app;
    DeviceLog::Instance();
    for (int i = 0; i < 1000; ++i) Log("line " + std::to_string(i), LogLevel::Error);
    DeviceLog::Instance().object().Destroy();
    app.Step();
    std::string kept = DeviceLog::Instance().GetExceptionLog();
    EXPECT_TRUE(kept.starts_with("line ")) << "whole lines";
    EXPECT_TRUE(kept.ends_with("line 999\n"));
    EXPECT_LT(kept.size(), 11000u);
    Events::Instance().Raise(events::ServerLogoutEvent());
    EXPECT_EQ(DeviceLog::Instance().GetExceptionLog(), "no exception") << "it is nobody else's";
}

TEST_F(QATest, ShowsTheNewestLineOnTheScreenAndKeepsItInAFile)
{
    TestApp app;
    RegisterCore(app.types);
    Object& object = app.scene.Root().AddChild("Debug");
    object.Add<Text>();
    auto& label = object.Add<DebugLabel>();
    label.m_PrintToScreen = label.m_WriteToFile = true;
    Log("first");
    Log("second", LogLevel::Warning);
    EXPECT_EQ(object.Get<Text>()->GetText(), "second\n");
    EXPECT_EQ(app.files.player.Read("LogFile0.txt"), "first\n");
    EXPECT_EQ(app.files.player.Read("LogFile1.txt"), "second\n");
}

TEST(SettingsManager, FitsTheDeviceAndTellsTheLanguageAfterEverySignIn)
{
    TestApp app;
    RegisterCore(app.types);
    std::string told;
    Localization::Instance().SaveLanguage = [&](eLanguageCode code) { told += std::to_string(int(code)); };
    for (auto [memory, rate] : {std::pair(512, 30), {513, 60}}) {
        Device::Instance().GraphicsMemory = memory;
        app.scene.Root().AddChild("Settings").Add<SettingsManager>();
        EXPECT_EQ(app.drawing.frameRate, rate);
        Events::Instance().Raise(events::SocialLoginEvent());
    }
    EXPECT_EQ(told, "111") << "two of them listen the second time";
}

} // namespace
