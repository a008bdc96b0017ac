#include "engine/App.h"
#include "engine/Scene.h"
#include <gtest/gtest.h>

namespace {
App::Settings NoScreen()
{
    App::Settings settings;
    settings.window = false;
    return settings;
}

std::string told;

struct Teller : Component {
    void Tell(const char* what) { told += what + object().Name() + " "; }
    void Awake() override { Tell("awake:"); }
    void OnEnable() override { Tell("on:"); }
    void Start() override { Tell("start:"); }
    void Update() override { Tell("update:"); }
    void OnDisable() override { Tell("off:"); }
    void OnDestroy() override { Tell("gone:"); }
};

std::string Told() { return std::exchange(told, {}); }
}

TEST(Scene, GivesComponentsTheirLifeInOrder)
{
    App app(NoScreen());
    Object& parent = app.scene.Root().AddSleepingChild("a");
    parent.Add<Teller>();
    parent.AddChild("b").Add<Teller>();
    EXPECT_EQ(Told(), "");
    parent.Wake();
    EXPECT_EQ(Told(), "awake:a awake:b on:a on:b ");
    app.Step(0.1f);
    EXPECT_EQ(Told(), "start:a start:b update:a update:b ");
    Ref<Object> ref = parent;
    parent.Destroy();
    EXPECT_FALSE(ref);
    EXPECT_EQ(Told(), "");
    app.Step(0.1f);
    EXPECT_EQ(Told(), "off:a off:b gone:a gone:b ");
}
