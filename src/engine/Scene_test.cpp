#include "engine/Scene.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Log.h"
#include "engine/TestFolder.h"
#include <gtest/gtest.h>
#include <stdexcept>

namespace {
// Writes down what happens to it.
struct Teller : Component {
    static inline std::string told;
    static std::string Told() { return std::exchange(told, {}); }

    std::function<void()> onAwake, onStart, onUpdate, onDestroy;
    void Tell(const char* what) { told += what + object().Name() + " "; }
    static void Then(const std::function<void()>& act)
    {
        if (act) act();
    }

    void Awake() override
    {
        Tell("awake:");
        Then(onAwake);
    }
    void OnEnable() override { Tell("on:"); }
    void Start() override
    {
        Tell("start:");
        Then(onStart);
    }
    void Update() override
    {
        Tell("update:");
        Then(onUpdate);
    }
    void LateUpdate() override { Tell("late:"); }
    void OnDisable() override { Tell("off:"); }
    void OnDestroy() override
    {
        Tell("gone:");
        Then(onDestroy);
    }
};

struct SceneTest : testing::Test {
    App app{{.window = false}};
    Scene& scene = app.scene;

    SceneTest() { Teller::Told(); }
    Teller& Add(const char* name, Object* parent = nullptr) { return (parent ? *parent : scene.Root()).AddChild(name).Add<Teller>(); }
    std::string Frame()
    {
        app.Step(0.1f);
        return Teller::Told();
    }
};
}

TEST_F(SceneTest, WakesParentsFirstThenEnablesThenStartsBeforeTheFirstFrame)
{
    Object& a = scene.Root().AddSleepingChild("a");
    a.Add<Teller>();
    Add("b", &a);
    Add("c", &a).object().SetActive(false);
    EXPECT_EQ(Teller::Told(), "");
    a.Wake();
    EXPECT_EQ(Teller::Told(), "awake:a awake:b on:a on:b ");
    EXPECT_EQ(Frame(), "start:a start:b update:a update:b late:a late:b ");
    a.Child("c")->SetActive(true);
    EXPECT_EQ(Teller::Told(), "awake:c on:c ");
    EXPECT_EQ(Frame(), "start:c update:a update:b update:c late:a late:b late:c ");
}

TEST_F(SceneTest, KeepsAwakesOrderInTheFrameSteps)
{
    Teller &a = Add("a"), &b = Add("b");
    b.object().MoveFirst();
    a.SetEnabled(false);
    Frame();
    a.SetEnabled(true);
    Teller::Told();
    EXPECT_EQ(Frame(), "start:a update:a update:b late:a late:b ");
}

TEST_F(SceneTest, StartsWhatAFrameMakesBeforeItIsShown)
{
    Teller& a = Add("a");
    a.onUpdate = [&] {
        Add("b");
        a.onUpdate = nullptr;
    };
    EXPECT_EQ(Frame(), "awake:a on:a start:a update:a awake:b on:b start:b late:a late:b ");
    EXPECT_EQ(Frame(), "update:a update:b late:a late:b ");
}

TEST_F(SceneTest, AwakeMaySwitchAndDestroyOthersThatStillSleep)
{
    Object& a = scene.Root().AddSleepingChild("a");
    Teller& first = a.Add<Teller>();
    Add("b", &a);
    Add("c", &a);
    Add("d", &a);
    first.onAwake = [&] {
        a.Child("b")->Destroy();
        a.Child("c")->SetActive(false);
        Add("e", &a);
    };
    a.Wake();
    EXPECT_EQ(Teller::Told(), "awake:a awake:e on:e awake:d on:a on:d ");
    a.Child("c")->SetActive(true);
    EXPECT_EQ(Teller::Told(), "awake:c on:c ");
}

TEST_F(SceneTest, LeavesInactiveObjectsOutOfTheFrame)
{
    Teller& a = Add("a");
    Teller& b = Add("b", &a.object());
    Frame();
    a.object().SetActive(false);
    EXPECT_EQ(Teller::Told(), "off:a off:b ");
    EXPECT_EQ(Frame(), "");
    EXPECT_TRUE(b.object().ActiveSelf());
    EXPECT_FALSE(b.object().Active());
    b.SetEnabled(false);
    a.object().SetActive(true);
    EXPECT_EQ(Teller::Told(), "on:a ");
    EXPECT_EQ(Frame(), "update:a late:a ");
    b.object().SetParent(&scene.Root());
    b.SetEnabled(true);
    EXPECT_EQ(Teller::Told(), "on:b ");
}

TEST_F(SceneTest, DestroyedReadsAsNoneAtOnceAndLeavesAtTheEndOfTheFrame)
{
    Teller& a = Add("a");
    Teller& b = Add("b", &a.object());
    Frame();
    Ref<Object> object = a.object();
    Ref<Teller> below = b;
    a.onUpdate = [&] {
        a.object().Destroy();
        EXPECT_FALSE(object);
        EXPECT_FALSE(below);
        EXPECT_EQ(scene.Find("a"), nullptr);
        EXPECT_TRUE(scene.Root().Children().empty());
        EXPECT_EQ(scene.First<Teller>(), nullptr);
        EXPECT_EQ(a.object().Child("b"), &b.object()); // what runs in it may go on
        a.object().AddChild("too late").Add<Teller>();
        a.object().SetActive(false);
        Add("successor");
        Teller::Told();
    };
    EXPECT_EQ(Frame(), "start:successor late:successor off:a off:b gone:a gone:b ");
}

TEST_F(SceneTest, DestroysLaterOnTheGameClock)
{
    Ref<Object> a = Add("a").object();
    Ref<Teller> b = Add("b");
    a->Destroy(0.15f);
    b->Destroy(0.25f);
    Frame();
    EXPECT_TRUE(a);
    Frame();
    EXPECT_FALSE(a);
    EXPECT_TRUE(b);
    Frame();
    EXPECT_FALSE(b);
    EXPECT_NE(scene.Find("b"), nullptr);
}

TEST_F(SceneTest, OnDestroyMayDestroyAndCreate)
{
    Teller &a = Add("a"), &b = Add("b");
    a.onDestroy = [&] {
        b.object().Destroy();
        Add("c");
        a.object().AddChild("late").Add<Teller>();
    };
    a.object().Destroy();
    Frame();
    EXPECT_EQ(scene.Root().Children().size(), 1u);
    EXPECT_EQ(Frame(), "start:c update:c late:c ");
}

TEST_F(SceneTest, AComponentCanComeAndGoAlone)
{
    Teller& a = Add("a");
    Frame();
    Teller& second = a.object().Add<Teller>();
    EXPECT_EQ(Teller::Told(), "awake:a on:a ");
    a.Destroy();
    EXPECT_EQ(second.object().Get<Teller>(), &second);
    EXPECT_EQ(Frame(), "start:a update:a late:a off:a gone:a ");
    EXPECT_EQ(Frame(), "update:a late:a ");
}

TEST_F(SceneTest, AnExceptionEndsOneStepOfOneComponent)
{
    Teller &a = Add("a"), &b = Add("b", &a.object());
    Frame();
    a.onUpdate = [] { throw std::runtime_error("no table"); };
    b.onDestroy = [] { throw 1; };
    std::string log;
    LogListener listener([&](std::string_view line, LogLevel) { log += line; });
    EXPECT_EQ(Frame(), "update:a update:b late:a late:b ");
    EXPECT_NE(log.find("of a failed: no table"), log.npos) << log;
    a.object().Destroy();
    EXPECT_EQ(Frame(), "off:a off:b gone:a gone:b ");
    EXPECT_NE(log.find("of a/b failed"), log.npos) << log;
}

TEST_F(SceneTest, FixedStepsRunFiftyTimesASecondOfGameTime)
{
    struct Counter : Component {
        int steps = 0;
        float length = 0;
        void FixedUpdate() override
        {
            ++steps;
            length = app().clock.Delta();
        }
    };
    auto& counter = scene.Root().AddChild("counter").Add<Counter>();
    for (int i = 0; i < 60; ++i) app.Step(1.f / 60);
    EXPECT_NEAR(counter.steps, 50, 1);
    EXPECT_FLOAT_EQ(counter.length, 0.02f);
    EXPECT_FLOAT_EQ(app.clock.Delta(), 1.f / 60);
    app.clock.SetTimeScale(0.5f);
    app.Step(1);
    EXPECT_NEAR(counter.steps, 75, 1);
}

TEST_F(SceneTest, PauseReachesActiveComponentsWithTheTimeAway)
{
    struct Sleeper : Component {
        double away = -1;
        void OnPause(bool paused, double secondsAway) override { away = paused ? -2 : secondsAway; }
    };
    auto& on = scene.Root().AddChild("on").Add<Sleeper>();
    auto& off = scene.Root().AddChild("off").Add<Sleeper>();
    off.object().SetActive(false);
    double real = app.clock.Real(), game = app.clock.Game();
    app.Pause();
    EXPECT_EQ(on.away, -2);
    app.Resume(300);
    EXPECT_EQ(on.away, 300);
    EXPECT_EQ(off.away, -1);
    EXPECT_EQ(app.clock.Real(), real + 300);
    EXPECT_EQ(app.clock.Game(), game);
}

TEST(SceneLoading, ReplacesEverythingAtTheEndOfTheFrame)
{
    TestFolder folder;
    App app({.data = folder.PathOf("data"), .window = false});
    app.types.Add<Teller>("Teller");
    app.files.data.Write("scenes/list.xml", R"(<scenes><scene name="main"/><scene name="second"/></scenes>)");
    app.files.data.Write("scenes/main.xml", R"(<object name="first"><Teller/></object>)");
    app.files.data.Write("scenes/second.xml", R"(<object name="second"><Teller/></object>)");
    Teller::Told();
    app.scene.Load("main");
    EXPECT_EQ(Teller::Told(), "");
    app.Step(0.1f);
    EXPECT_EQ(Teller::Told(), "awake:first on:first start:first ");
    app.scene.SetReference({2250, 1125});
    app.scene.Load(1);
    app.Step(0.1f);
    EXPECT_EQ(Teller::Told(), "update:first late:first off:first gone:first awake:second on:second start:second ");
    EXPECT_EQ(app.scene.Name(), "second");
    EXPECT_EQ(app.scene.Generation(), 2u);
    EXPECT_EQ(app.scene.Root().Size(), (Vec2{2000, 1125}));

    std::string log;
    LogListener listener([&](std::string_view line, LogLevel) { log += line; });
    app.scene.Load("third");
    app.scene.Load(7);
    app.Step(0.1f);
    EXPECT_NE(app.scene.Find("second"), nullptr);
    EXPECT_NE(log.find("no scene \"third\""), log.npos);
}

TEST_F(SceneTest, ASingletonIsFoundAndNeverMade)
{
    EXPECT_EQ(Singleton<Teller>::Instance(), nullptr);
    Teller& a = Add("a");
    EXPECT_EQ(Singleton<Teller>::Instance(), &a);
    a.object().Destroy();
    EXPECT_EQ(Singleton<Teller>::Instance(), nullptr);
    Teller& b = Add("b");
    EXPECT_EQ(Singleton<Teller>::Instance(), &b);
}
