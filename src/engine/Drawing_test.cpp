#include "engine/Drawing.h"
#include "engine/DrawList.h"
#include "engine/Mask.h"
#include "engine/PolyLine.h"
#include "engine/ScratchImage.h"
#include "engine/Templates.h"
#include "engine/TestApp.h"
#include <SDL_hints.h>
#include <gtest/gtest.h>

namespace {

constexpr Color Red{1, 0, 0, 1}, Green{0, 1, 0, 1}, Blue{0, 0, 1, 1};

// A canvas of 200 by 100 units, drawn one pixel a unit.
class DrawingTest : public testing::Test {
protected:
    DrawingTest()
    {
        app.drawing.SetScreenSize(200, 100);
        app.scene.SetReference({200, 100});
    }

    template<class T = Image> T& Put(Object& parent, const Rect& place, Color color = {})
    {
        Object& object = parent.AddChild("part");
        object.SetPosition(place.Center());
        object.SetSizeDelta(place.Size());
        T& graphic = object.Add<T>();
        graphic.SetColor(color);
        return graphic;
    }
    Object& Root() { return app.scene.Root(); }

    // "r", "g", "b", "w" or "." for black at places from the canvas's middle; "?" for anything between.
    std::string Look(std::initializer_list<Vec2> places)
    {
        Bitmap picture = app.drawing.Picture();
        std::string seen;
        for (Vec2 place : places) {
            const std::uint8_t* pixel = picture.At(int(place.x) + 100, 50 - int(place.y));
            int bits = 0;
            for (int i = 0; i < 3; ++i) bits |= pixel[i] > 250 ? 1 << i : pixel[i] < 5 ? 0 : 8;
            seen += bits >= 8 ? '?' : ".rgybmcw"[bits];
        }
        return seen;
    }

    TestApp app;
};

TEST_F(DrawingTest, ChildrenLieAboveTheirParentsAndEarlierOnes)
{
    Image& first = Put(Root(), {-50, -20, 60, 40}, Red);
    Put(Root(), {-10, -20, 60, 40}, Green);
    Put(first.object(), {-5, -5, 10, 10}, Blue);
    EXPECT_EQ(Look({{-40, 0}, {-20, 0}, {0, 0}, {40, 0}, {60, 0}}), "rbgg.");
    first.object().MoveLast();
    EXPECT_EQ(Look({{0, 0}, {40, 0}}), "rg");
    first.object().Add<SortLayer>();
    first.object().MoveFirst();
    EXPECT_EQ(Look({{0, 0}, {40, 0}}), "rg");
    first.object().SetActive(false);
    EXPECT_EQ(Look({{-40, 0}, {0, 0}}), ".g");
}

TEST_F(DrawingTest, WhatLiesBehindAnOpaquePictureShowsBesideItAndThroughItsClearPlaces)
{
    std::string pixels; // a green card whose corners are cut off
    for (int y = 0; y < 80; ++y)
        for (int x = 0; x < 80; ++x) {
            bool corner = std::min(x, 79 - x) + std::min(y, 79 - y) < 12;
            pixels += corner ? std::string(4, '\0') : std::string("\0\xff\0\xff", 4);
        }
    Put(Root(), {-100, -50, 200, 100}, Red);
    Image& card = Put(Root(), {-40, -40, 80, 80});
    card.SetSprite(Sprite::FromPixels(80, 80, pixels));
    EXPECT_EQ(Look({{0, 0}, {-34, 0}, {-39, 39}, {38, -38}, {-45, 0}, {0, 45}}), "ggrrrr");
    card.object().SetScale({-1, 1});
    card.object().SetPosition({30, 0});
    EXPECT_EQ(Look({{0, 0}, {-20, 0}, {-9, 39}, {68, -38}, {66, 0}}), "grrrg");
    card.SetColor(Color{}.WithAlpha(0.5f));
    EXPECT_EQ(Look({{30, 0}, {-20, 0}}), "?r");
    pixels.replace(std::size_t(40 * 80 + 40) * 4, 4, 4, '\0'); // a hole in the middle
    card.SetColor({});
    card.SetSprite(Sprite::FromPixels(80, 80, pixels));
    EXPECT_EQ(Look({{30, 10}, {30, 39}}), "gg");
    EXPECT_NE(Look({{29, 0}}) + Look({{30, 0}}) + Look({{29, -1}}) + Look({{30, -1}}), "gggg");
}

TEST_F(DrawingTest, GroupsFadeAndDarkenAllBelowAndWhatIsClearCostsNothing)
{
    CanvasGroup& group = Root().AddChild("group").Add<CanvasGroup>();
    Put(Put(group.object(), {-50, -50, 100, 100}, Red).object(), {-50, -50, 50, 100}, Green);
    auto brightness = [&] { return app.drawing.Picture().At(120, 50)[0]; };
    EXPECT_EQ(brightness(), 255);
    group.SetAlpha(0.5f);
    EXPECT_NEAR(brightness(), 128, 1);
    group.m_Brightness = 0.5f;
    EXPECT_NEAR(brightness(), 64, 1);
    group.SetAlpha(0);
    EXPECT_EQ(app.drawing.Collect().quads, 0u);
}

TEST_F(DrawingTest, MasksCutWhatHangsBelowThemWhereverTheyMove)
{
    Object& mask = Root().AddChild("mask");
    mask.SetSizeDelta({40, 40});
    mask.Add<RectMask>();
    Put(mask, {-100, -100, 200, 200}, Red);
    EXPECT_EQ(Look({{0, 0}, {18, 18}, {22, 0}, {0, -22}}), "rr..");
    mask.SetRotation(45);
    EXPECT_EQ(Look({{0, 0}, {18, 18}, {25, 0}, {0, -25}}), "r.rr");
    Object& inner = mask.AddChild("inner");
    inner.SetPosition({100, 0});
    inner.SetSizeDelta({190, 100});
    inner.Add<RectMask>();
    Put(inner, {-100, -100, 200, 200}, Green);
    EXPECT_EQ(Look({{0, 0}, {10, 10}, {18, 18}}), "rg.");
}

TEST_F(DrawingTest, PicturesFillFlipAndTurnGrey)
{
    std::string pixels; // left half red, right half green
    for (int i = 0; i < 64; ++i) pixels += i % 8 < 4 ? std::string("\xff\0\0\xff", 4) : std::string("\0\xff\0\xff", 4);
    Image& image = Put(Root(), {-40, -40, 80, 80});
    image.SetSprite(Sprite::FromPixels(8, 8, pixels));
    EXPECT_EQ(Look({{-30, 0}, {30, 0}, {50, 0}}), "rg.");
    image.m_Flip = true;
    EXPECT_EQ(Look({{-30, 0}, {30, 0}}), "gr");
    image.m_Flip = false;
    image.SetFill(0.25f);
    EXPECT_EQ(Look({{-30, 0}, {-10, 0}, {30, 0}}), "r..");
    image.m_FillWay = Image::FillWay::Clockwise;
    EXPECT_EQ(Look({{30, 30}, {30, -30}, {-30, 30}}), "g..");
    image.SetFill(1);
    image.SetGrey(1);
    Bitmap picture = app.drawing.Picture();
    EXPECT_EQ(picture.At(130, 50)[0], picture.At(130, 50)[1]);
    image.SetGrey(0);
    image.SetBrightness(0.5f);
    EXPECT_NEAR(app.drawing.Picture().At(130, 50)[1], 128, 1);
    EXPECT_EQ(app.drawing.Collect().batches.size(), 1u);
}

TEST_F(DrawingTest, WhatStandsStillIsSharpWhereverItStands)
{
    std::string pixels; // columns of red and green
    for (int i = 0; i < 64; ++i) pixels += i % 2 ? std::string("\0\xff\0\xff", 4) : std::string("\xff\0\0\xff", 4);
    Image& image = Put(Root(), {-4.3f, -4.4f, 8.3f, 8});
    image.SetSprite(Sprite::FromPixels(8, 8, pixels));
    EXPECT_EQ(Look({{-4, 0}, {-3, 0}, {-2, 0}, {-1, 0}, {0, 0}, {1, 0}, {2, 0}, {3, 0}}), "rgrgrgrg");
}

TEST_F(DrawingTest, NothingShinesThroughBetweenTheSlicesOfAPicture)
{
    app.drawing.SetScreenSize(1280, 720);
    app.scene.SetReference({2000, 1125});
    Put(Root(), {-1000, -500, 2000, 1000}, Red);
    Put(Root(), {-638, 0, 632, 300}).SetSprite(Sprite("bingo/themes/fruit_fiesta/card"));
    Bitmap picture = app.drawing.Picture();
    std::string row;
    for (int x = 240; x < 630; ++x) row += picture.At(x, 300)[1] < 5 ? 'r' : '.';
    EXPECT_EQ(row.find('r'), row.npos) << row;
}

TEST_F(DrawingTest, ACoverKeepsItsShapeAndShowsItsMiddle)
{
    std::string pixels; // three squares: red, green, blue
    for (int i = 0; i < 48; ++i) pixels += std::string("\xff\0\0\xff\0\xff\0\xff\0\0\xff\xff", 12).substr(std::size_t(i % 12 / 4) * 4, 4);
    Image& image = Put(Root(), {-20, -20, 40, 40});
    image.SetSprite(Sprite::FromPixels(12, 4, pixels));
    EXPECT_EQ(Look({{-15, 0}, {0, 0}, {15, 0}}), "rgb");
    image.m_Cover = true;
    EXPECT_EQ(Look({{-12, 0}, {0, 0}, {12, 0}, {25, 0}}), "ggg.");
}

TEST_F(DrawingTest, NothingIsDrawnBehindASolidBackground)
{
    Put(Root(), {-50, -20, 60, 40}, Red);
    Image& background = Put(Root(), {-100, -50, 200, 100});
    auto drawn = [&](const char* pixel) {
        background.SetSprite(Sprite::FromPixels(1, 1, {pixel, 4}));
        return app.drawing.Collect().quads;
    };
    EXPECT_EQ(drawn("\xff\xff\xff\xff"), 2u) << "one that may not fill its rectangle";
    background.m_Cover = true;
    EXPECT_EQ(drawn("\xff\xff\xff\xff"), 1u);
    EXPECT_EQ(drawn("\xff\xff\xff\x80"), 2u);

    drawn("\xff\xff\xff\xff");
    Image& late = Put(Root(), {20, -20, 60, 40});
    late.SetSprite(Sprite("ui/rounded"));
    late.object().MoveTo(0);
    EXPECT_EQ(app.drawing.Collect().quads, 1u);
    background.SetAlpha(0);
    EXPECT_GT(app.drawing.Collect().quads, 2u) << "what came meanwhile is there at once";
    EXPECT_EQ(Look({{50, 0}, {0, 0}}), "wr");
}

TEST_F(DrawingTest, StretchedPicturesKeepTheirBorders)
{
    Image& button = Put(Root(), {-90, -45, 180, 90});
    button.SetSprite(Sprite("ui/rounded"));
    ASSERT_TRUE(button.GetSprite());
    EXPECT_EQ(Look({{0, 0}, {-89, 44}, {-60, 40}, {85, 0}}), "w.ww");
    button.SetHitAlpha(0.5f);
    EXPECT_TRUE(button.HitBy({60, 40}));
    EXPECT_FALSE(button.HitBy({-89, 44}));
    EXPECT_FALSE(button.HitBy({0, 46}));
}

TEST_F(DrawingTest, ARaisedSwordIsSeenBeyondTheRectangle)
{
    Image& figure = Put(Root(), {-38, -46, 76, 92});
    figure.SetSprite(Sprite("slots/gladiator/figure_cheering"));
    EXPECT_EQ(figure.GetSprite().Size(), (Vec2{380, 460}));
    auto beside = [&](float x) {
        std::string seen;
        for (float y = -44; y < 45; y += 4) seen += Look({{x, y}});
        return seen.find_first_not_of('.') != std::string::npos;
    };
    EXPECT_TRUE(beside(41));
    EXPECT_FALSE(beside(-41));
    EXPECT_FALSE(figure.HitBy({41, 0})) << "but it isn't larger for the finger";
    figure.m_Flip = true;
    EXPECT_TRUE(beside(-41));
}

TEST_F(DrawingTest, ACoverIsScratchedOffWhereTheFingerWent)
{
    Put(Root(), {-50, -40, 100, 80}, Green);
    ScratchImage& cover = Put<ScratchImage>(Root(), {-50, -40, 100, 80});
    cover.SetSprite(Sprite::FromPixels(1, 1, "\xff\xff\xff\xff"));
    EXPECT_EQ(Look({{0, 0}, {0, 30}}), "ww");
    cover.Scratch({-50, 0}, {50, 0}, 40);
    EXPECT_EQ(Look({{0, 0}, {-40, 0}, {0, 30}}), "ggw");
    EXPECT_NEAR(cover.Scratched(), 0.5f, 0.05f);
    cover.Clear();
    EXPECT_EQ(cover.Scratched(), 1);
    EXPECT_EQ(Look({{0, 30}}), "g");
    cover.Cover();
    EXPECT_EQ(Look({{0, 0}}), "w");
}

TEST_F(DrawingTest, LinesRunThroughTheirPoints)
{
    PolyLine& line = Put<PolyLine>(Root(), {-100, -50, 200, 100}, Red);
    line.SetPoints({{-80, -20}, {0, 20}, {0, 20}, {80, -20}});
    EXPECT_EQ(Look({{-80, -20}, {-40, 0}, {0, 19}, {40, 0}, {0, 0}}), "rrrr.");
    EXPECT_TRUE(line.HitBy({40, 2}));
    EXPECT_FALSE(line.HitBy({40, 12}));
    line.SetShown(0.5f);
    EXPECT_EQ(Look({{-40, 0}, {40, 0}}), "r.");
    EXPECT_EQ(line.At(0.5f), (Vec2{0, 20}));
    line.SetPoints({{5, 5}});
    EXPECT_EQ(Look({{5, 5}}), ".");
}

TEST_F(DrawingTest, PicturesOfAnySizeShowTheWholeCanvas)
{
    Put(Root(), {-100, -50, 200, 100}, Red);
    Bitmap large = app.drawing.Picture(400, 200);
    EXPECT_EQ(large.width, 400);
    EXPECT_EQ(large.At(2, 2)[0], 255);
    EXPECT_EQ(large.At(397, 197)[0], 255);
    EXPECT_EQ(app.drawing.ScreenSize(), (Vec2{200, 100}));
    EXPECT_TRUE(app.drawing.Screenshot().starts_with("\x89PNG"));
    EXPECT_FALSE(app.drawing.Screenshot("/nowhere/at/all.png"));
}

TEST(Drawing, LooksAlikeWhoeverPaints)
{
    auto picture = [](const char* painter) {
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, painter);
        TestApp app;
        app.templates.Create("gallery/gallery", nullptr);
        app.Step();
        return app.drawing.Picture(500, 281).pixels;
    };
    auto card = picture("opengl"), processor = picture("software");
    SDL_ResetHint(SDL_HINT_RENDER_DRIVER);
    ASSERT_EQ(card.size(), processor.size());
    std::size_t far = 0;
    for (std::size_t i = 0; i < card.size(); ++i) far += std::abs(card[i] - processor[i]) > 12;
    EXPECT_LT(far, card.size() / 200);
}

}
