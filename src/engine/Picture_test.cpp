#include "engine/Picture.h"
#include "engine/Files.h"
#include "engine/Palette.h"
#include "engine/Drawing.h"
#include "engine/Sprite.h"
#include "engine/TestApp.h"
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <regex>

namespace {

std::string Failure(const std::function<void()>& act)
{
    try { act(); } catch (const std::exception& failure) { return failure.what(); }
    return "none";
}

TEST(Palette, NamesColoursAndTheirShades)
{
    Palette palette("// comment\ngold  #FFC93C\nink #2A1850\nbroken #12\n");
    auto bytes = [&](const char* name) {
        auto color = palette.Find(name);
        if (!color) return std::string("none");
        char text[10];
        std::snprintf(text, sizeof text, "%02x%02x%02x%02x", int(color->r * 255 + 0.5f), int(color->g * 255 + 0.5f), int(color->b * 255 + 0.5f), int(color->a * 255 + 0.5f));
        return std::string(text);
    };
    EXPECT_EQ(bytes("gold"), "ffc93cff");
    EXPECT_EQ(bytes("gold+100"), "ffffffff");
    EXPECT_EQ(bytes("gold-50"), "8065" "1eff");
    EXPECT_EQ(bytes("ink 50%"), "2a185080");
    EXPECT_EQ(bytes("#102030"), "102030ff");
    EXPECT_EQ(bytes("#10203040"), "10203040");
    for (const char* unknown : {"", "silver", "gold+", "gold+101", "gold 5", "#12", "#12345g", "broken", "gold %"}) EXPECT_EQ(bytes(unknown), "none") << unknown;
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
    EXPECT_THAT(svg("<svg width='10' height='10' data-grid='0x3'/>"), testing::HasSubstr("data-grid"));

    auto photo = [&](std::string text) { return Failure([&] { ReadPhoto(text, 64); }); };
    EXPECT_THAT(photo(""), testing::HasSubstr("neither"));
    EXPECT_THAT(photo("GIF89a"), testing::HasSubstr("neither"));
    EXPECT_THAT(photo("\xff\xd8\xff\xe0"), testing::HasSubstr("broken"));
    std::string bomb("\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\1\0\0\0\1\0\0", 24);
    EXPECT_THAT(photo(bomb), testing::HasSubstr("65536 by 65536"));
}

TEST(Picture, DownloadedOnesAreMadeSmall)
{
    TestApp app;
    std::string png = app.drawing.Screenshot(200, 100);
    EXPECT_EQ(Sprite::FromImage(png).Size(), (Vec2{200, 100}));
    EXPECT_EQ(Sprite::FromImage(png, 50).Size(), (Vec2{50, 25}));
    EXPECT_FALSE(Sprite::FromImage(png.substr(0, png.size() / 2)));
}

TEST(Picture, ThoseOfTheProjectCanAllBeDrawn)
{
    TestApp app;
    // What the renderer leaves out, or draws in one flat colour.
    const std::regex traps(R"re(<(use|text|pattern|clipPath|mask|filter)\b|<(linear|radial)Gradient(?![^>]*userSpaceOnUse)[^>]*\s(x2|y2|r)="1"|[^:]href=|rgba?\(|hsla?\(|currentColor|(fill|stroke|stop-color)="(?!none|url|#|\{)[a-z]+")re");
    for (const std::string& file : app.files.List("art")) {
        if (!file.ends_with(".svg")) continue;
        std::string text = *app.files.Read(file);
        EXPECT_EQ(Failure([&] { ReadSvg(text, Palette::Now()); }), "none") << file;
        std::smatch found;
        EXPECT_FALSE(std::regex_search(text, found, traps)) << file << ": " << found.str();
    }
}

}
