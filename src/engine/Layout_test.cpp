#include "engine/Layout.h"
#include "engine/App.h"
#include "engine/Scene.h"
#include <gtest/gtest.h>

namespace {

struct LayoutTest : testing::Test {
    App app{{.window = false, .seed = 1}};
    Object& panel = app.scene.Root().AddChild("Panel");

    Object& Item(Object& parent, Vec2 size)
    {
        Object& item = parent.AddChild("Item");
        item.SetSize(size);
        return item;
    }
    // The upper left corner, seen from that of the panel: to the right and down.
    static Vec2 Corner(const Object& item)
    {
        Rect rect = item.LocalRect(), room = item.Parent()->LocalRect();
        Vec2 at = item.LocalPosition() + Vec2{rect.x, rect.Top()};
        return {at.x - room.x, room.Top() - at.y};
    }
};

TEST_F(LayoutTest, RowPlacesItsActiveChildrenAndTellsRightAfterEachChange)
{
    panel.SetSize({500, 100});
    auto& row = panel.Add<RowLayout>();
    row.m_Spacing = 10;
    row.m_Padding = {20, 5, 20, 5};
    Object& first = Item(panel, {100, 50});
    Object& second = Item(panel, {60, 50});
    EXPECT_EQ(Corner(first), Vec2(20, 5));
    EXPECT_EQ(Corner(second), Vec2(130, 5));

    first.SetSize({200, 50});
    EXPECT_EQ(Corner(second), Vec2(230, 5));
    first.SetActive(false);
    EXPECT_EQ(Corner(second), Vec2(20, 5));
    first.SetActive(true);
    first.MoveLast();
    EXPECT_EQ(Corner(first), Vec2(90, 5));
    second.Destroy();
    EXPECT_EQ(Corner(first), Vec2(20, 5));
}

TEST_F(LayoutTest, GrowingChildrenShareWhatIsLeftAndFollowTheSizeOfTheRow)
{
    panel.SetSize({500, 100});
    auto& row = panel.Add<RowLayout>();
    row.m_Fill = true;
    Object& fixed = Item(panel, {100, 10});
    Object& one = Item(panel, {5, 10});
    Object& three = Item(panel, {5, 10});
    one.Add<LayoutItem>().m_Grow = 1;
    three.Add<LayoutItem>().m_Grow = 3;
    EXPECT_EQ(one.Size(), Vec2(100, 100));
    EXPECT_EQ(three.Size(), Vec2(300, 100));
    EXPECT_EQ(fixed.Size(), Vec2(100, 100));
    panel.SetSize({300, 80});
    EXPECT_EQ(three.Size(), Vec2(150, 80));
    EXPECT_EQ(Corner(three), Vec2(150, 0));
}

TEST_F(LayoutTest, ListsInsideAListFitThemselvesFromWithin)
{
    auto& outer = panel.Add<RowLayout>();
    outer.m_Vertical = outer.m_FitHeight = true;
    outer.m_Spacing = 10;
    Object& inner = Item(panel, {100, 0});
    Object& below = Item(panel, {100, 40});
    auto& list = inner.Add<RowLayout>();
    list.m_Vertical = list.m_FitHeight = true;
    list.m_Padding = {0, 5, 0, 5};
    EXPECT_EQ(panel.Size().y, 60);
    Item(inner, {100, 30});
    Object& last = Item(inner, {100, 30});
    EXPECT_EQ(panel.Size().y, 120);
    EXPECT_EQ(Corner(below).y, 80);
    last.SetSize({100, 50});
    EXPECT_EQ(Corner(below).y, 100);
    EXPECT_EQ(panel.Size().y, 140);
}

TEST_F(LayoutTest, GridWrapsWhereTheRoomEnds)
{
    panel.SetSize({330, 400});
    auto& grid = panel.Add<GridLayout>();
    grid.m_Spacing = {10, 20};
    grid.m_FitHeight = true;
    grid.m_Align = Align::Top;
    Object* last = nullptr;
    for (int i = 0; i < 5; ++i) last = &Item(panel, {1, 1});
    EXPECT_EQ(panel.Size(), Vec2(330, 220));
    EXPECT_EQ(Corner(*last), Vec2(115, 120));
    panel.SetSize({700, 1});
    EXPECT_EQ(panel.Size().y, 100);
    grid.m_Columns = 2;
    grid.Changed();
    EXPECT_EQ(panel.Size().y, 340);
}

TEST_F(LayoutTest, LargeItemsOfAGridGetTheFirstPlaceThatHoldsThem)
{
    panel.SetSize({430, 400});
    auto& grid = panel.Add<GridLayout>();
    grid.m_Spacing = {10, 20};
    struct Case {
        int across, down;
        Vec2 corner, size;
    };
    for (const Case& each : {Case{3, 1, {0, 0}, {320, 100}}, {2, 2, {0, 120}, {210, 220}}, {1, 1, {330, 0}, {100, 100}},
             {1, 2, {220, 120}, {100, 220}}, {9, 1, {0, 360}, {430, 100}}}) {
        Object& item = Item(panel, {1, 1});
        auto& asks = item.Add<LayoutItem>();
        asks.m_Across = each.across;
        asks.m_Down = each.down;
        grid.Changed();
        EXPECT_EQ(Corner(item), each.corner);
        EXPECT_EQ(item.Size(), each.size);
    }
}

TEST_F(LayoutTest, AMovedOrResizedAncestorReachesStretchedRows)
{
    Object& row = panel.AddChild("Row");
    row.SetAnchors({0, 0}, {1, 1});
    row.SetSizeDelta({0, 0});
    row.Add<RowLayout>().m_Align = Align::Right;
    Object& item = Item(row, {50, 50});
    for (float width : {200.f, 300.f, 400.f}) {
        panel.SetPosition({width, 0});
        panel.SetSize({width, 50});
        EXPECT_EQ(Corner(item).x, width - 50);
    }
}

}
