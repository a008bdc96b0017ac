#include "ui/effects/CheckPoints.h"
#include "engine/TestApp.h"
#include <gmock/gmock.h>

namespace {
using testing::ElementsAre;

struct CheckPointsTest : testing::Test {
    TestApp app;
    CheckPoints& points = app.scene.Root().AddChild("Rails").Add<CheckPoints>();

    // Rail r has its points at (100·r + index, 0), so that a way's end tells both.
    void Rails(int count, int places, CheckPoints::ePathType type, CheckPoints::eBallAnimType kind = CheckPoints::eBallAnimType::RAIL)
    {
        points.PathType = type;
        points.m_CheckPoints.assign(std::size_t(count), {.animType = kind});
        for (int rail = 0; rail < count; ++rail)
            for (int i = 0; i < places; ++i) points.m_CheckPoints[std::size_t(rail)].positions.push_back({float(100 * rail + i), 0});
        points.resetPath();
    }
    std::vector<int> Ends(int balls)
    {
        std::vector<int> ends;
        while (balls-- > 0) ends.push_back(int(points.GetPath().back().x));
        return ends;
    }
};

using enum CheckPoints::ePathType;
using enum CheckPoints::eBallAnimType;
}

TEST_F(CheckPointsTest, BallsLineUpOnRails)
{
    Rails(2, 5, ZIGZAG);
    EXPECT_THAT(Ends(5), ElementsAre(4, 104, 3, 103, 2));
    Rails(2, 5, SERIES);
    EXPECT_THAT(Ends(10), ElementsAre(4, 3, 2, 1, 104, 103, 102, 101, 101, 101)); // the last one goes on with two points
    points.resetPath();
    EXPECT_EQ(points.GetPath().size(), 5u);
    EXPECT_EQ(points.GetPath().size(), 4u);
}

TEST_F(CheckPointsTest, BallsFlyOverPinsOrAppearAtTheirPlace)
{
    Rails(2, 3, SERIES, TO_CHECKPOINT);
    points.m_CheckPoints[0].pinPoints = {{7, 50}};
    EXPECT_THAT(points.GetPath(), ElementsAre(Vec2{0, 0}, Vec2{7, 50}, Vec2{1, 0}));
    EXPECT_THAT(Ends(4), ElementsAre(2, 101, 102, 102));
    Rails(2, 3, ZIGZAG, POINT);
    EXPECT_THAT(points.GetPath(), ElementsAre(Vec2{0, 0}, Vec2{0, 0}));
    EXPECT_THAT(Ends(3), ElementsAre(1, 2, 2));
}

TEST_F(CheckPointsTest, TellsWhereBallsLie)
{
    Rails(2, 5, SERIES);
    Ends(2);
    EXPECT_EQ(points.GetPreviousBallPosition().x, 1);
    EXPECT_EQ(points.GetNextBallPosition().x, 2);
    EXPECT_EQ(points.GetBallPosition(9).x, 4) << "there are no more";
    points.SelectPath(1);
    EXPECT_EQ(points.GetCurrentBallPosition().x, 100);
}

TEST_F(CheckPointsTest, PathsAreLeftOutByCountAndVisit)
{
    Rails(3, 9, ZIGZAG);
    points.m_CheckPoints[1].amountLimit = 2;
    EXPECT_THAT(Ends(8), ElementsAre(8, 108, 208, 7, 107, 207, 6, 206));
    Rails(2, 9, ZIGZAG);
    points.m_CheckPoints[1].m_RangesToSkip = {{1, 2}};
    EXPECT_THAT(Ends(6), ElementsAre(8, 108, 7, 6, 5, 107));
    for (auto& path : points.m_CheckPoints) path.amountLimit = 0;
    EXPECT_EQ(Ends(3).size(), 3u); // all are full: balls go somewhere all the same
}

TEST_F(CheckPointsTest, ExtraBallsHavePathsOfTheirOwn)
{
    Rails(1, 3, SERIES);
    points.switchToEBCheckpoint();
    EXPECT_FALSE(points.ebMode); // there are none
    points.m_EBCheckPoints = {{.positions = {{500, 0}, {501, 0}}, .speedModifier = {{1, 2.5f}}}};
    points.switchToEBCheckpoint();
    EXPECT_EQ(Ends(1), std::vector{501});
    ASSERT_TRUE(points.GetCurrentSpeedModifier());
    EXPECT_EQ(points.GetCurrentSpeedModifier()->perSpeed, 2.5f);
    Ends(1);
    EXPECT_FALSE(points.GetCurrentSpeedModifier());
}

TEST_F(CheckPointsTest, ThePointsAreShiftedThenAligned)
{
    Rails(1, 4, SERIES);
    points.m_CheckPoints[0].aligner = {
        .alignNow = true, .offsetNow = true, .initIndex = 0, .effectFromIndex = 1, .step = {10, 5}, .offset = {0, 99}};
    app.Step(0.1f);
    EXPECT_THAT(points.m_CheckPoints[0].positions, ElementsAre(Vec2{0, 0}, Vec2{10, 5}, Vec2{20, 10}, Vec2{30, 15}));
    points.m_CheckPoints[0].aligner = {.reverse = true, .alignNow = true, .initIndex = 3, .effectFromIndex = 2, .step = {-1, 0}};
    app.Step(0.1f);
    EXPECT_THAT(points.m_CheckPoints[0].positions, ElementsAre(Vec2{27, 15}, Vec2{28, 15}, Vec2{29, 15}, Vec2{30, 15}));
}
