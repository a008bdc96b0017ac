#include "engine/Drawing.h"
#include "engine/Graphic.h"
#include "engine/TestApp.h"
#include <gtest/gtest.h>

namespace {

class TextTest : public testing::Test {
protected:
    TextTest() { text.object().SetSizeDelta({600, 200}); }

    TestApp app;
    Text& text = app.scene.Root().AddChild("text").Add<Text>();
};

TEST_F(TextTest, IsMeasuredRightAfterAChange)
{
    text.SetText("Coins");
    Vec2 one = text.MeasuredSize();
    EXPECT_GT(one.x, 50);
    text.SetText("Coins and chips");
    EXPECT_GT(text.MeasuredSize().x, one.x * 2);
    text.SetText("Coins<br>Coins\nCoins");
    EXPECT_FLOAT_EQ(text.MeasuredSize().x, one.x);
    EXPECT_FLOAT_EQ(text.MeasuredSize().y, one.y * 3);
    text.SetText("<size=200%>Coins</size>");
    EXPECT_FLOAT_EQ(text.MeasuredSize().x, one.x * 2);
    text.m_Face = Face::Body;
    EXPECT_NE(text.MeasuredSize().x, one.x * 2);
    text.SetText("");
    EXPECT_EQ(text.MeasuredSize().x, 0);
}

TEST_F(TextTest, ShrinksUntilItFitsAndIsNeverCut)
{
    for (const char* words :
        {"Play", "A sentence that has to be wrapped, and then some more of it", "Donaudampfschifffahrtsgesellschaft", "1,234,567,890,123"})
        for (Vec2 box : {Vec2{600, 200}, {200, 60}, {60, 200}, {40, 20}})
            for (bool wrap : {true, false}) {
                text.SetText(words);
                text.m_Wrap = wrap;
                text.object().SetSizeDelta(box);
                Vec2 shown = text.MeasuredSize();
                EXPECT_LE(shown.x, box.x + 0.1f) << words;
                EXPECT_LE(shown.y, box.y + 0.1f) << words;
                EXPECT_GT(text.ShownFontSize(), 0);
            }
    text.object().SetSizeDelta({600, 200});
    text.SetText("Play");
    EXPECT_EQ(text.ShownFontSize(), 48);
    text.m_BestFit = false;
    text.object().SetSizeDelta({40, 20});
    EXPECT_EQ(text.ShownFontSize(), 48);
}

TEST_F(TextTest, CenteredLinesAreAboutEquallyLong)
{
    text.object().SetSizeDelta({1000, 400});
    const std::string first = "Nice to see you again! Here are your free";
    text.SetText(first);
    const Vec2 one = text.MeasuredSize();
    text.object().SetSizeDelta({one.x + 10, 400});
    text.SetText(first + " spins.");
    EXPECT_FLOAT_EQ(text.MeasuredSize().y, one.y * 2);
    EXPECT_LT(text.MeasuredSize().x, one.x * 0.75f);
    text.m_Align = Align::Left;
    EXPECT_GT(text.MeasuredSize().x, one.x * 0.95f) << "other texts fill their lines";
}

TEST_F(TextTest, MarkUpIsForUsAndNotForPlayers)
{
    struct {
        const char* written;
        const char* read;
    } cases[] = {
        {"You won <color=gold>12</color> <b>coins</b>", "You won 12 coins"},
        {"<sprite=\"icons/coin\" index=0>5<br/>", "5<br/>"},
        {"a < b > c <unknown> <color=nocolor>x</s>", "a < b > c <unknown> <color=nocolor>x"},
        {"<size=0><size=-5><size=x>y", "<size=0><size=-5><size=x>y"},
        {"caf\xc3\xa9 \xe2\x82\xac \xff\xc3", "caf\xc3\xa9 \xe2\x82\xac \xef\xbf\xbd\xef\xbf\xbd"},
    };
    for (auto& each : cases) {
        text.SetText(each.written);
        EXPECT_EQ(text.PlainText(), each.read);
    }
    text.m_Rich = false;
    text.SetText("<b>me</b>");
    EXPECT_EQ(text.PlainText(), "<b>me</b>");
}

TEST_F(TextTest, ShowsWhatPlayersWriteWithTheirPhones)
{
    auto width = [&](const char* words) {
        text.SetText(words);
        return text.MeasuredSize().x;
    };
    EXPECT_GT(width("\U0001F340"), width("?") * 1.5f);
    EXPECT_EQ(width("\U0001F44D\U0001F3FD"), width("\U0001F44D")) << "its color is no sign of its own";
    EXPECT_EQ(width("7\uFE0F\u20E3"), width("7"));
}

TEST_F(TextTest, DigitsOfRollingNumbersAreEquallyWide)
{
    text.m_EvenDigits = true;
    text.SetText("1,111");
    float ones = text.MeasuredSize().x;
    text.SetText("8,888");
    EXPECT_FLOAT_EQ(text.MeasuredSize().x, ones);
}

TEST_F(TextTest, KeysFollowTheLanguage)
{
    text.SetKey("play");
    EXPECT_EQ(text.GetText(), "play");
    std::string language = "en";
    app.drawing.translate = [&](std::string_view key) { return language + ":" + std::string(key); };
    Text& plain = app.scene.Root().AddChild("plain").Add<Text>();
    plain.SetText("play");
    text.object().SetActive(false);
    language = "pt";
    app.drawing.RefreshTexts();
    EXPECT_EQ(text.GetText(), "pt:play");
    EXPECT_EQ(plain.GetText(), "play");
}

TEST_F(TextTest, CharactersCanBePlacedOneByOne)
{
    text.SetText("ab\nc");
    std::vector<Vec2> feet;
    text.SetPlacement([&](int index, Vec2 foot) {
        EXPECT_EQ(index, int(feet.size()));
        feet.push_back(foot);
        return Text::Placed{{0, 10}, 30, 1};
    });
    app.drawing.Collect();
    ASSERT_EQ(feet.size(), 3u);
    EXPECT_LT(feet[0].x, feet[1].x);
    EXPECT_GT(feet[0].y, feet[2].y);
    EXPECT_NEAR(feet[2].x, 0, 0.01f);
}

}
