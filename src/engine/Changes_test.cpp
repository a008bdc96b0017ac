#include "engine/Changes.h"
#include <gmock/gmock.h>

namespace {

struct ChangesTest : testing::Test {
    ChangesTest() { list.width = list.height = 1000; }
    void Show(std::initializer_list<float> lefts) // squares of 10 pixels, from corner to corner
    {
        list.Clear();
        list.Slot(&texture);
        for (float left : lefts) list.Add(std::array{Quad{{0, 10, 10, 0}, {0, 0, 10, 10}}}, {1, 0, 0, 1, left, left}, ~0u, {});
        boxes.clear();
        for (const Changes::Box& box : changes.Since(list)) boxes.push_back({box.left, box.right});
    }
    DrawList list;
    Texture texture;
    Changes changes;
    std::vector<std::pair<int, int>> boxes;
};

TEST_F(ChangesTest, TellsWhereAFrameDiffersFromTheLastOne)
{
    using Box = std::pair<int, int>;
    using testing::UnorderedElementsAre;
    Show({0, 300, 600});
    EXPECT_THAT(boxes, UnorderedElementsAre(Box{0, 1000})) << "the first one is new as a whole";
    Show({0, 300, 600});
    EXPECT_THAT(boxes, UnorderedElementsAre());
    Show({0, 400, 600});
    EXPECT_THAT(boxes, UnorderedElementsAre(Box{300, 310}, Box{400, 410}));
    Show({0, 400, 900, 600});
    EXPECT_THAT(boxes, UnorderedElementsAre(Box{900, 910})) << "one more between the others";
    Show({400, 900, 600});
    EXPECT_THAT(boxes, UnorderedElementsAre(Box{0, 10}));
    Show({900, 400, 600});
    EXPECT_FALSE(boxes.empty()) << "another one lies on top";
    Show({});
    EXPECT_EQ(boxes.size(), 3u);
    changes.Forget();
    Show({});
    EXPECT_THAT(boxes, UnorderedElementsAre(Box{0, 1000}));
}

TEST_F(ChangesTest, WhatLiesAcrossTheScreenLeavesItsCornersAlone)
{
    changes.Since(list);
    list.Slot(&texture);
    list.Add(std::array{Quad{{0, 20, 1000, 980}, {20, 0, 980, 1000}}}, {}, ~0u, {});
    double area = 0;
    for (const Changes::Box& box : changes.Since(list)) area += box.Area();
    EXPECT_LT(area, 250'000);
    EXPECT_GT(area, 40'000);
}

}
