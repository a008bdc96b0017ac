#include "account/Support.h"
#include "backend/TestBackend.h"
#include "core/DeviceLog.h"
#include "core/EffectManager.h"
#include "engine/Graphic.h"
#include "engine/Links.h"
#include <gmock/gmock.h>

namespace {

TEST(Support, GetsTheLastLinesOfTheLogWithAMessage)
{
    TestApp app;
    TestBackend backend;
    backend.SignIn();
    DeviceLog::Instance();
    Log("The sky fell down", LogLevel::Error);
    std::optional<bool> sent;
    SendTicket(DeviceLog::Instance(), "ana@example.com", "Help", "It happened!", [&](bool done) { sent = done; });
    auto call = backend.Next("support_ticket");
    EXPECT_EQ(call["email"], "ana@example.com");
    EXPECT_THAT(call["body"], testing::StartsWith("It happened!"));
    EXPECT_THAT(call["body"], testing::HasSubstr("The sky fell down"));
    EXPECT_TRUE(app.StepUntil([&] { return sent.has_value(); }));
}

// The player closes the form with the back key. The game doesn't wait for the answer any longer.
TEST(Support, HoldsNobodyWhoHasClosedTheForm)
{
    TestApp app;
    TestBackend backend;
    backend.SignIn();
    backend.Answer("support_ticket", TestBackend::Silence);
    Object& form = app.scene.Root().AddChild("Form");
    SendTicket(form.Add<CanvasGroup>(), "ana@example.com", "Help", "It happened!", [](bool) {});
    EXPECT_EQ(EffectManager::Instance().WaitEffectCount, 1);
    form.Destroy();
    app.Step(1);
    EXPECT_EQ(EffectManager::Instance().WaitEffectCount, 0);
}

TEST(Support, GetsAsMuchOfTheLogAsAMailCanHold)
{
    TestApp app;
    DeviceLog::Instance();
    for (int i = 0; i < 200; ++i) Log("Nothing happens in the year " + std::to_string(i));
    Log("The sky fell down", LogLevel::Error);
    const std::string mail = SupportMail();
    EXPECT_THAT(mail, testing::EndsWith("year%20199%0AThe%20sky%20fell%20down%0A"));
    EXPECT_TRUE(OpenLink(mail));
}

}
