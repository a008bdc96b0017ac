/*
 * Checks the object tree in an app without a window: child order, changes during a loop, look-ups,
 * anchors, world places and the fit of the canvas to the screen. Each test gets a fresh fixture,
 * so objects under the root don't leak from one test to the next. The expected numbers are worked
 * out by hand from the layout rules, with y pointing up in the canvas and down on the screen.
 */
#include "engine/App.h"
#include "engine/Drawing.h"
#include "engine/Scene.h"
#include "engine/Templates.h"
#include <gtest/gtest.h>

namespace {
// Not a Component, so that a look-up by a plain interface can be tested through GoldCard.
struct Named {
    virtual ~Named() = default;
    virtual int Number() const = 0;
};
struct Card : Component {
    int number = 0;
};
struct GoldCard final : Card, Named {
    int Number() const override { return number; }
};

// `root` refers into `app`, so `app` has to be declared first.
struct ObjectTest : testing::Test {
    App app{{.window = false}};
    Object& root = app.scene.Root();

    std::string Names(const Object& parent)
    {
        std::string names;
        for (Object* child : parent.Children()) names += child->Name();
        return names;
    }
};

void ExpectNear(Vec2 a, Vec2 b)
{
    EXPECT_NEAR(a.x, b.x, 1e-3) << a.y;
    EXPECT_NEAR(a.y, b.y, 1e-3) << a.x;
}
}

TEST_F(ObjectTest, ChildrenMoveToAnyPlace)
{
    for (const char* name : {"a", "b", "c", "d"}) root.AddChild(name);
    Object* a = root.Child("a");
    // The index counts after the object is taken out: "bcd" with a put in at 2 is "bcad".
    a->MoveTo(2);
    EXPECT_EQ(Names(root), "bcad");
    EXPECT_EQ(a->Index(), 2);
    // An index past the end means the last place.
    a->MoveTo(99);
    EXPECT_EQ(Names(root), "bcda");
    a->MoveFirst();
    a->MoveTo(1);
    EXPECT_EQ(Names(root), "bacd");
    root.Child("b")->MoveLast();
    EXPECT_EQ(Names(root), "acdb");
    a->SetParent(root.Child("c"));
    EXPECT_EQ(Names(root), "cdb");
    // c is already the parent of a, so this would close a ring.
    root.Child("c")->SetParent(a); // refused
    EXPECT_EQ(a->Path(), "c/a");
}

TEST_F(ObjectTest, ALoopMayDestroyAndAddChildren)
{
    for (const char* name : {"a", "b", "c", "d", "e"}) root.AddChild(name);
    std::string seen;
    // The loop must go on to c although b and the earlier a vanish under it, and must still reach
    // f, which is added on the way.
    for (Object* child : root.Children()) {
        seen += child->Name();
        if (child->Name() == "b") {
            root.Child("a")->Destroy();
            child->Destroy();
            root.AddChild("f");
        }
        if (child->Name() == "d") child->Destroy();
    }
    EXPECT_EQ(seen, "abcdef");
    // Each child destroys itself while it is visited, and the list has to be empty right after the
    // loop.
    for (Object* child : root.Children()) child->Destroy();
    EXPECT_TRUE(root.Children().empty());
}

TEST_F(ObjectTest, LookUpsGoInTemplateOrder)
{
    Object& panel = root.AddChild("panel");
    Object& hidden = panel.AddChild("hidden");
    Object& shown = panel.AddChild("shown");
    // Look-ups skip what lies under an inactive object unless told to include it, so gold is found
    // although plain comes first.
    hidden.SetActive(false);
    Card& plain = hidden.AddChild("title").Add<Card>();
    GoldCard& gold = shown.AddChild("title").Add<GoldCard>();
    gold.number = 7;
    gold.object().SetTag("gold");

    EXPECT_EQ(panel.GetBelow<Card>(), &gold);
    EXPECT_EQ(panel.GetBelow<Card>(Inactive::Include), &plain);
    EXPECT_EQ(panel.GetAllBelow<Card>(Inactive::Include), (std::vector<Card*>{&plain, &gold}));
    // Card has no Named base, so only gold can answer here.
    EXPECT_EQ(panel.GetBelow<Named>()->Number(), 7);
    EXPECT_EQ(panel.GetBelow<GoldCard>(Inactive::Include), &gold);
    EXPECT_EQ(hidden.GetBelow<Card>(), &plain); // from where it is asked, its own state doesn't count
    EXPECT_EQ(gold.object().AddChild("x").GetAbove<Card>(), &gold);

    EXPECT_EQ(root.Child("panel/shown/title"), &gold.object());
    // FindBelow also sees inactive objects and takes the first title; the scene's Find skips them
    // and gets the other one.
    EXPECT_EQ(panel.FindBelow("title"), &plain.object());
    EXPECT_EQ(app.scene.Find("title"), &gold.object());
    // A path for the scene's Find may start at any depth, here below panel.
    EXPECT_EQ(app.scene.Find("shown/title"), &gold.object());
    EXPECT_EQ(app.scene.Find("hidden"), nullptr);
    EXPECT_EQ(app.scene.FindTag("gold"), &gold.object());

    EXPECT_EQ(&panel.Part("shown/title"), &gold.object());
    EXPECT_EQ(&panel.Part<Card>("title"), &plain); // at any depth
    EXPECT_TRUE(app.templates.Reports().empty());
    // A missing part throws and is reported as well. "shown" exists but has no Card, which counts
    // as the second report.
    EXPECT_THROW(panel.Part("price"), std::runtime_error);
    EXPECT_THROW(panel.Part<Card>("shown"), std::runtime_error);
    EXPECT_EQ(app.templates.Reports().size(), 2u);
}

TEST_F(ObjectTest, AnchorsPlaceARectangleInItsParent)
{
    Object& panel = root.AddChild("panel");
    panel.SetSize({400, 200});
    panel.SetPosition({100, 50});
    struct Case {
        Vec2 min, max, pivot, position, delta, size, middle;
    };
    for (const Case& c : {
             // The panel's middle is (100, 50). The first case adds (10, 20) to it. The second
             // spans 400 by 200 and loses 20 each way. The third hangs its own corner on the
             // panel's corner (300, 150), so its middle lies 25 further in. The fourth spans the
             // width and starts at the left edge.
             Case{{0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 0.5f}, {10, 20}, {30, 40}, {30, 40}, {110, 70}},
             Case{{0, 0}, {1, 1}, {0.5f, 0.5f}, {0, 0}, {-20, -20}, {380, 180}, {100, 50}},
             Case{{1, 1}, {1, 1}, {1, 1}, {0, 0}, {50, 50}, {50, 50}, {275, 125}},
             Case{{0, 0.5f}, {1, 0.5f}, {0, 0.5f}, {0, 0}, {0, 60}, {400, 60}, {100, 50}},
         }) {
        Object& child = panel.AddChild("child");
        child.SetAnchors(c.min, c.max);
        child.SetPivot(c.pivot);
        child.SetPosition(c.position);
        child.SetSizeDelta(c.delta);
        ExpectNear(child.Size(), c.size);
        ExpectNear(child.ToWorld(child.LocalRect().Center()), c.middle);
        // A size set directly must hold for stretched anchors too: on the 400 by 200 span this
        // takes a delta of (-390, -190).
        child.SetSize({10, 10});
        ExpectNear(child.Size(), {10, 10});
        child.SetWorldPosition({-5, 5});
        ExpectNear(child.WorldPosition(), {-5, 5});
    }
}

TEST_F(ObjectTest, WorldPlacesFollowEveryChangeAbove)
{
    Object& a = root.AddChild("a");
    Object& b = a.AddChild("b");
    b.SetPosition({10, 0});
    ExpectNear(b.WorldPosition(), {10, 0});
    a.SetRotation(90);
    ExpectNear(b.WorldPosition(), {0, 10});
    a.SetScale(2);
    ExpectNear(b.WorldPosition(), {0, 20});
    a.SetPosition({5, 5});
    // The point (1, 0) of b is (11, 0) in a. Doubled and turned by 90 degrees it is (0, 22), and
    // a's position makes it (5, 27).
    ExpectNear(b.ToWorld({1, 0}), {5, 27});
    ExpectNear(b.ToLocal({5, 27}), {1, 0});

    // With true the world place is kept, so b takes over the turn of 90 degrees. Without it,
    // below, the local position stays and the world place changes.
    b.SetParent(&root, true);
    ExpectNear(b.ToWorld({1, 0}), {5, 27});
    EXPECT_NEAR(b.Rotation(), 90, 1e-3);
    b.SetParent(&a);
    ExpectNear(b.LocalPosition(), {5, 25});

    Object& stretched = a.AddChild("s");
    stretched.SetAnchors({0, 0}, {1, 1});
    stretched.SetSizeDelta({});
    a.SetSize({300, 100});
    ExpectNear(stretched.Size(), {300, 100});
}

TEST_F(ObjectTest, TheCanvasFitsTheShorterSideOfTheScreen)
{
    auto& scene = app.scene;
    app.drawing.SetScreenSize(1600, 900);
    scene.FitScreen();
    // The width stays 2000 and the height follows the screen: 2000 * 900 / 1600 = 1125.
    ExpectNear(root.Size(), {2000, 1125});
    app.drawing.SetScreenSize(900, 900);
    scene.FitScreen();
    ExpectNear(root.Size(), {2000, 2000});
    app.drawing.SetScreenSize(2250, 1125);
    scene.SetReference({2250, 1125});
    ExpectNear(root.Size(), {2250, 1125});
    ExpectNear(scene.FromScreen({0, 0}), {-1125, 562.5f});
    // Half the width leaves 1125 by 1125 pixels, so a pixel is now 2 units. The canvas's left edge
    // lies at 0.25 * 2250 = 562.5 pixels, and y = 562.5 is a quarter of the height from the top:
    // 281.25.
    scene.SetViewport({0.25f, 0, 0.5f, 1});
    ExpectNear(root.Size(), {2250, 2250});
    ExpectNear(scene.ToScreen({-1125, 562.5f}), {562.5f, 281.25f});
    ExpectNear(scene.FromScreen(scene.ToScreen({12, 34})), {12, 34});
}
