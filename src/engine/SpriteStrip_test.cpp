#include "engine/SpriteStrip.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Drawing.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "engine/Particles.h"
#include "engine/Scene.h"
#include "engine/Templates.h"
#include "engine/TestFolder.h"
#include <gtest/gtest.h>

namespace {
struct Diary final : Component {
    void Tell(const std::string& what) { told += what + " "; }
    std::string told;
};

struct FlipBookTest : testing::Test {
    FlipBookTest()
    {
        app.types.Add<Diary>("Diary").Call("Tell", &Diary::Tell);
        app.files.data.Write("art/coin.svg",
            R"(<svg xmlns="http://www.w3.org/2000/svg" width="40" height="10" data-grid="4x1"><rect width="40" height="10" fill="#ff0000"/></svg>)");
    }
    Object& Show(const std::string& component)
    {
        app.files.data.Write("test.xml", "<object name='Coin'><Diary/><Image sprite='coin'/>" + component + "</object>");
        return *app.templates.Create("test", nullptr);
    }
    std::string Told(Object& object) { return std::exchange(object.Get<Diary>()->told, {}); }

    TestFolder folder;
    App app{{.data = folder.PathOf("data"), .window = false, .seed = 1}};
};
}

TEST_F(FlipBookTest, TellsEveryFrameInItsTurn)
{
    Object& coin = Show("<SpriteStrip rate='10' onEnd='Diary.Tell(end)'><call frame='0' run='Diary.Tell'/><call frame='2' "
                        "run='Diary.Tell'/></SpriteStrip>");
    auto& strip = *coin.Get<SpriteStrip>();
    EXPECT_EQ(Told(coin), "0 ");
    app.Step(0.15f);
    EXPECT_EQ(coin.Get<Image>()->GetSprite().Index(), 1);
    app.Step(0.5f);
    EXPECT_EQ(Told(coin), "2 0 2 ");
    coin.SetActive(false);
    app.Step(1);
    strip.m_Loop = false;
    strip.m_Last = 2;
    coin.SetActive(true);
    EXPECT_EQ(strip.Frame(), 0);
    app.Step(1);
    EXPECT_EQ(Told(coin), "0 2 end ");
    EXPECT_EQ(coin.Get<Image>()->GetSprite().Index(), 2);
    EXPECT_FALSE(strip.Playing());
}

TEST_F(FlipBookTest, ParticlesFlyForTheirLife)
{
    Object& coin = Show("<Particles sprite='coin' count='20' life='0.5 1' colors='#ff0000, #00ff00' onEnd='Diary.Tell(end)'/>");
    auto& particles = *coin.Get<Particles>();
    EXPECT_EQ(particles.Count(), 20);
    app.Step(0.75f);
    EXPECT_GT(particles.Count(), 0);
    EXPECT_LT(particles.Count(), 20);
    EXPECT_FALSE(app.drawing.Screenshot(64, 36).empty());
    app.Step(0.3f);
    EXPECT_EQ(particles.Count(), 0);
    EXPECT_EQ(Told(coin), "end ");
    particles.m_Rate = 30;
    for (int i = 0; i < 30; ++i) app.Step(1 / 60.0f);
    EXPECT_NEAR(particles.Count(), 15, 1);
    particles.m_Count = 1'000'000;
    particles.Burst();
    EXPECT_EQ(particles.Count(), 1000);

    Service<ParticleSwitch>().isOn = [] { return false; };
    Object& none = Show("<Particles sprite='coin' onEnd='Diary.Tell(end)'/>");
    app.Step(0.1f);
    EXPECT_EQ(none.Get<Particles>()->Count(), 0);
    EXPECT_EQ(Told(none), "end ") << "somebody may wait for it";
}
