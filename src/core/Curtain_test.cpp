#include "core/Curtain.h"
#include "core/RegisterCore.h"
#include "engine/Graphic.h"
#include "engine/TestApp.h"
#include <gtest/gtest.h>

TEST(Curtain, ClosesOverTheOldScreenWhileTheNewOneIsThereAndOpensOnIt)
{
    auto settings = TestApp::Headless();
    settings.window = true;
    TestApp app(settings);
    RegisterCore(app.types);
    app.Show("core/curtain");
    Ref<Object> old = app.scene.Root().AddChild("Old Screen");
    old->SetAnchors({0, 0}, {1, 1});
    old->SetSizeDelta({});
    old->Add<Image>().SetColor({1, 0, 0, 1});
    app.Step();
    Curtain::Instance().Fall();
    old->Destroy();
    auto shows = [&](const char* what) { return app.Shows(std::string("Curtain/") + what); };
    auto touches = [&](const char* what) { // in the middle of the left half
        const Graphic* hit = app.input.HitAt(app.scene.Root().ToWorld(app.scene.Root().LocalRect().Center() - Vec2{300, 0}));
        return hit && &hit->object() == app.Find(what);
    };
    app.scene.Root().AddChild("New Screen").Add<Image>().object().SetSize({2000, 1000});
    EXPECT_TRUE(shows("Old") && shows("Left"));
    EXPECT_FALSE(touches("New Screen")) << "nobody touches what he can't see yet";
    app.Step(0.23f);
    EXPECT_TRUE(!shows("Old") && shows("Left"));
    EXPECT_FALSE(touches("New Screen"));
    app.Step(0.35f);
    EXPECT_FALSE(shows("Old") || shows("Left"));
    EXPECT_TRUE(touches("New Screen"));

    // A curtain that is held shows the old screen until the next one is ready, or the line is lost.
    for (auto ends : {+[] { Curtain::Instance().Fall(); }, +[] { Events::Instance().Raise(events::ServerConnectionLostEvent(true)); }}) {
        Curtain::Instance().Fall();
        Curtain::Instance().Hold();
        app.Step(2);
        EXPECT_TRUE(shows("Old") && !shows("Left"));
        ends();
        app.Step(0.4f);
        EXPECT_FALSE(shows("Old"));
    }
}
