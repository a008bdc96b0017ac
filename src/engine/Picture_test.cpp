#include "engine/Picture.h"
#include "engine/Drawing.h"
#include "engine/Files.h"
#include "engine/Palette.h"
#include "engine/Photo.h"
#include "engine/Sprite.h"
#include "engine/Svg.h"
#include "engine/TestApp.h"
#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace {

std::string Failure(const std::function<void()>& act)
{
    try {
        act();
    } catch (const std::exception& failure) {
        return failure.what();
    }
    return "none";
}

TEST(Palette, NamesColoursAndTheirShades)
{
    Palette palette("// comment\ngold  #FFC93C\nink #2A1850\nbroken #12\n");
    auto bytes = [&](const char* name) {
        auto color = palette.Find(name);
        if (!color) return std::string("none");
        char text[10];
        std::snprintf(text, sizeof text, "%02x%02x%02x%02x", int(color->r * 255 + 0.5f), int(color->g * 255 + 0.5f),
            int(color->b * 255 + 0.5f), int(color->a * 255 + 0.5f));
        return std::string(text);
    };
    EXPECT_EQ(bytes("gold"), "ffc93cff");
    EXPECT_EQ(bytes("gold+100"), "ffffffff");
    EXPECT_EQ(bytes("gold-50"), "80651eff");
    EXPECT_EQ(bytes("ink 50%"), "2a185080");
    EXPECT_EQ(bytes("#102030"), "102030ff");
    EXPECT_EQ(bytes("#10203040"), "10203040");
    for (const char* unknown : {"", "silver", "gold+", "gold+101", "gold 5", "#12", "#12345g", "broken", "gold %"})
        EXPECT_EQ(bytes(unknown), "none") << unknown;
    std::string missing;
    EXPECT_EQ(palette.Fill("a{gold}b{ink}{", missing), "a#ffc93cb#2a1850{");
    EXPECT_EQ(missing, "");
    EXPECT_EQ(palette.Fill("{silver}", missing), "#ff00ff");
    EXPECT_EQ(missing, "silver");
}

TEST(Picture, BrokenOnesSayWhy)
{
    Palette palette("");
    auto svg = [&](const std::string& text) { return Failure([&] { ReadSvg(text, palette); }); };
    EXPECT_EQ(svg("<svg width='10' height='10'/>"), "none");
    EXPECT_THAT(svg("<svg width='10' height='10'>"), testing::HasSubstr("at byte"));
    EXPECT_THAT(svg("<html/>"), testing::HasSubstr("no <svg>"));
    EXPECT_THAT(svg("<svg width='0' height='10'/>"), testing::HasSubstr("between 1 and 8192"));
    EXPECT_THAT(svg("<svg width='1e9' height='nan'/>"), testing::HasSubstr("between 1 and 8192"));
    EXPECT_THAT(svg("<svg width='10' height='10' data-slice='6 0 6 0'/>"), testing::HasSubstr("data-slice"));
    EXPECT_THAT(svg("<svg width='10' height='10' data-room='6 0 6 0'/>"), testing::HasSubstr("data-room"));
    EXPECT_THAT(svg("<svg width='10' height='10' data-grid='0x3'/>"), testing::HasSubstr("data-grid"));
    auto shape = [&](const std::string& inside) { return svg("<svg width='10' height='10'>" + inside + "</svg>"); };
    EXPECT_THAT(shape("<use href='#a'/>"), testing::HasSubstr("before its use"));
    EXPECT_THAT(shape("<defs><g id='a'><use href='#a'/></g></defs><use href='#a'/>"), testing::HasSubstr("too deep"));
    EXPECT_EQ(shape("<text/>"), "<text> is not drawn");
    EXPECT_THAT(shape("<clipPath id='a'><path/><path/></clipPath><g clip-path='url(#a)'/>"), testing::HasSubstr("one shape"));
    EXPECT_EQ(shape("<g filter='url(#a)'/>"), "the attribute filter is not drawn");
    EXPECT_THAT(shape("<rect width='5' height='5' fill='gold'/>"), testing::HasSubstr("\"gold\" is no colour"));
    EXPECT_THAT(shape("<rect width='5' height='5' fill='url(#a)'/>"), testing::HasSubstr("before its use"));
    EXPECT_THAT(shape("<path d='M0 0L5'/>"), testing::HasSubstr("number is missing"));
    EXPECT_THAT(shape("<path d='L5 5'/>"), testing::HasSubstr("without M"));
    EXPECT_THAT(shape("<g transform='twist(4)'/>"), testing::HasSubstr("twist"));

    auto photo = [&](std::string text) { return Failure([&] { ReadPhoto(text, 64); }); };
    EXPECT_THAT(photo(""), testing::HasSubstr("neither"));
    EXPECT_THAT(photo("GIF89a"), testing::HasSubstr("neither"));
    EXPECT_THAT(photo("\xff\xd8\xff\xe0"), testing::HasSubstr("broken"));
    std::string bomb("\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\1\0\0\0\1\0\0", 24);
    EXPECT_THAT(photo(bomb), testing::HasSubstr("65536 by 65536"));
}

// Shapes on a 10 by 10 picture, looked at in a few places: "r", "g", "b", "." for clear, "?" for anything between.
TEST(Picture, ShapesAreDrawnAsSvgSays)
{
    struct {
        const char* shapes;
        const char* look;
    } cases[] = {
        // (1,1) (5,1) (9,1) (1,5) (5,5) (9,5) (1,9) (5,9) (9,9)
        {"<rect width='5' height='10' fill='#f00'/>", "r..r..r.."},
        {"<rect x='2' y='2' width='6' height='6' rx='3' fill='#00ff00'/>", "....g...."},
        {"<circle cx='5' cy='5' r='4.9' fill='#00f'/>", ".b.bbb.b."},
        {"<path d='M0 0H10V10H0zM3 3H7V7H3z' fill='#f00' fill-rule='evenodd'/>", "rrrr.rrrr"},
        {"<path d='m0 0h10v10h-10zm3 3h4v4h-4z' fill='#f00'/>", "rrrrrrrrr"},
        {"<path d='M0 5A5 5 0 0110 5z' fill='#f00'/>", ".r......."},
        {"<defs><rect id='a' width='4' height='10'/></defs><use href='#a' fill='#f00'/><use href='#a' fill='#00f' transform='translate(6 "
         "0)'/>",
            "r.br.br.b"},
        {"<clipPath id='a'><circle cx='5' cy='5' r='4.9'/></clipPath><g clip-path='url(#a)'><rect width='10' height='10' fill='#f00'/></g>",
            ".r.rrr.r."},
        {"<clipPath id='a'><rect width='7' height='10'/></clipPath><g clip-path='url(#a)'><g transform='translate(3 0)' "
         "clip-path='url(#a)'><rect x='-3' width='10' height='10' fill='#0f0'/></g></g>",
            ".g..g..g."},
        {"<path d='M5 0V10' stroke='#f00' stroke-width='4'/>", ".r..r..r."},
        {"<path d='M0 5H6' stroke='#f00' stroke-width='4' stroke-linecap='square' stroke-dasharray='3 9'/>", "...r....."},
        {"<g transform='translate(10 0) rotate(90)' fill='#0f0'><rect width='10' height='4'/></g>", "..g..g..g"},
        {"<linearGradient id='a'><stop offset='.5' stop-color='#f00'/><stop offset='.5' stop-color='#00f'/></linearGradient><rect "
         "width='10' height='10' fill='url(#a)'/>",
            "rbbrbbrbb"},
        {"<radialGradient id='a' gradientUnits='userSpaceOnUse' cx='0' cy='0' r='6'><stop offset='1' stop-color='#f00'/><stop offset='1' "
         "stop-color='#0f0'/></radialGradient><rect width='10' height='10' fill='url(#a)'/>",
            "rrgrggggg"},
    };
    Palette palette("");
    for (auto& each : cases) {
        auto picture = ReadSvg("<svg width='10' height='10'>" + std::string(each.shapes) + "</svg>", palette);
        Bitmap drawn = picture->svg->Draw(10, 100, 100);
        std::string look;
        for (int y : {10, 52, 90})
            for (int x : {10, 52, 90}) {
                const std::uint8_t* pixel = drawn.At(x, y);
                look += pixel[3] == 0 ? '.' : pixel[0] == 255 ? 'r' : pixel[1] == 255 ? 'g' : pixel[2] == 255 ? 'b' : '?';
            }
        EXPECT_EQ(look, each.look) << each.shapes;
    }
}

TEST(Picture, OneDrawingHasSeveralLooks)
{
    TestApp app;
    auto picture = ReadSvg("<svg width='20' height='140'><rect y='60' width='20' height='20' fill='#808080'/></svg>", Palette::Now());
    auto seen = [&](Look look, int y) {
        picture->look = look;
        return int(*DrawWhole(*picture, 1).At(10, y));
    };
    EXPECT_EQ(seen(Look::Plain, 70), 128);
    EXPECT_LT(seen(Look::Dark, 70), 80);
    EXPECT_GT(seen(Look::Bright, 70), 160);
    EXPECT_GT(seen(Look::Blurred, 55), 20);
    EXPECT_EQ(seen(Look::Blurred, 20), 0);
    EXPECT_EQ(Sprite("icons/coin:blurred").Get()->look, Look::Blurred);
    EXPECT_FALSE(Sprite("icons/coin:odd"));
}

TEST(Picture, DownloadedOnesAreMadeSmall)
{
    TestApp app;
    std::string png = app.drawing.Screenshot(200, 100);
    EXPECT_EQ(Sprite::FromImage(png).Size(), (Vec2{200, 100}));
    EXPECT_EQ(Sprite::FromImage(png, 50).Size(), (Vec2{50, 25}));
    EXPECT_FALSE(Sprite::FromImage(png.substr(0, png.size() / 2)));

    Photo beside(png, 50), broken(png.substr(0, png.size() / 2));
    EXPECT_EQ(beside.Size(), (Vec2{50, 25}));
    EXPECT_EQ(Photo("no picture").Size(), Vec2{});
    EXPECT_EQ(beside.Show().Size(), (Vec2{50, 25}));
    EXPECT_FALSE(broken.Show());
}

TEST(Picture, ThoseOfTheProjectCanAllBeDrawn)
{
    TestApp app;
    for (const std::string& file : app.files.List("art")) {
        if (!file.ends_with(".svg")) continue;
        EXPECT_EQ(Failure([&] { ReadSvg(*app.files.Read(file), Palette::Now()); }), "none") << file;
    }
}

}
