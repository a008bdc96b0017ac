#include "core/Utils.h"
#include "core/Localization.h"
#include "engine/Clock.h"
#include "engine/Date.h"
#include "engine/TestApp.h"
#include <gtest/gtest.h>
#include <stdexcept>

using namespace Utils;

TEST(Utils, WriteDurations)
{
    struct {
        double seconds;
        const char* day;
        const char* hours;
        const char* minutes;
        const char* two;
    } cases[] = {
        {3725, "01:02:05", "01:02:05", "02:05", "1h 2m"},
        {86400, "00:00:00", "24:00:00", "00:00", "1d 0h"},
        {90061, "01:01:01", "25:01:01", "01:01", "1d 1h"},
        {3600, "01:00:00", "01:00:00", "00:00", "1h 0m"},
        {3541, "00:59:01", "00:59:01", "59:01", "60m"},
        {30, "00:00:30", "00:00:30", "00:30", "1m"},
        {0, "00:00:00", "00:00:00", "00:00", "0m"},
        {59.9996, "00:01:00", "00:01:00", "01:00", "1m"},
    };
    for (auto& each : cases) {
        EXPECT_EQ(formatTime(each.seconds), each.day);
        EXPECT_EQ(formatLongTime(each.seconds), each.hours);
        EXPECT_EQ(FormatTimeMinSec(each.seconds), each.minutes);
        EXPECT_EQ(FormatTimeKeepTwo(each.seconds), each.two);
    }
    EXPECT_EQ(FormatMinute(93784), "01:02:03");
}

TEST(Utils, WriteNumbersShortAndInOrder)
{
    TestApp app;
    std::string k = Localize("LongNumberKey_k"), m = Localize("LongNumberKey_m"), b = Localize("LongNumberKey_b");
    struct {
        double number;
        std::string text;
    } cases[] = {
        {9999, "9,999"},
        {12345, "12.34" + k},
        {10000, "10" + k},
        {10'001, "10" + k},
        {999'999, "999.9" + k},
        {7'800'000, "7.8" + m},
        {10'000'000, "10" + m},
        {25'000'000, "25" + m},
        {2e10, "20" + b},
    };
    for (auto& each : cases) EXPECT_EQ(FormatLongNumber(each.number), each.text);

    std::string endings;
    for (int number : {1, 2, 3, 4, 11, 12, 13, 21, 22, 23, 111, 112}) endings += FormatAddOrdinal(number) + " ";
    EXPECT_EQ(endings, "1st 2nd 3rd 4th 11th 12th 13th 21st 22nd 23rd 111th 112th ");
    EXPECT_EQ(FormatAddOrdinal(0) + FormatAddOrdinal(-1), "0-1");
    app.clock.SetZoneMinutes(-180);
    EXPECT_EQ(FormatGoldenTournamentDay(*ReadDate("2018-07-03 19:30")), "TUE 04: 30 PM");
    EXPECT_EQ(FormatGoldenTournamentDay(*ReadDate("2018-07-04 01:30")), "TUE 10: 30 PM") << "the day is the player's, too";
}

TEST(Utils, WriteSizes)
{
    EXPECT_EQ(SizeInMB(0, 2) + " " + SizeInMB(1 << 21, 2), "0 2.00");
    struct {
        std::int64_t bytes;
        int places;
        const char* text;
    } cases[] = {{0, 2, "0.00bytes"}, {1536, 1, "1.5KB"}, {1048064, 0, "1MB"}, {999, 0, "999bytes"}, {INT64_MAX, 0, "8EB"}};
    for (auto& each : cases) {
        auto size = SizeSuffix(each.bytes, each.places);
        EXPECT_EQ(size.Size + size.SizeSuffix, each.text);
    }
    EXPECT_THROW(SizeSuffix(-1, 0), std::out_of_range);
    EXPECT_THROW(SizeInMB(1, -1), std::out_of_range);
    EXPECT_EQ(RoundDown(1.239f, 2), 1.23f);
    EXPECT_EQ(Round(0.125f, 2), 0.12f);
}

TEST(Utils, DrawNumbersThatAreFree)
{
    TestApp app;
    for (int i = 0; i < 20; ++i) EXPECT_EQ(GetUniqueRandom(1, 5, {1, 2, 4, 9}), 3);
    EXPECT_THROW(GetUniqueRandom(1, 3, {1, 2}), std::invalid_argument);
    EXPECT_EQ(GetRandomString(12).size(), 12u);
}

TEST(Utils, ChangeTexts)
{
    EXPECT_EQ(UpperCase("<color=gold>Não é</color> cœur"), "<color=gold>NÃO É</color> CŒUR");
    EXPECT_EQ(TitleCase("élan of VIP's 2nd day"), "Élan Of VIP's 2nd Day");
    EXPECT_EQ(Truncate("Não é", 3) + Truncate("é", 3), "Nãoé");
    EXPECT_EQ(ParseHtmlNewLineTags("a<br>b<br/>c</br>d"), "a\nb\nc\nd");
}

TEST(Utils, TakeQueriesApart)
{
    const char* query = "?a=1&b=&c&d=x=y&a=2";
    EXPECT_EQ(Value(GetQueryString(query)), Value(Table{{"a", "1"}, {"b", ""}, {"d", "x=y"}}));
    EXPECT_EQ(GetQueryByName("d", query) + GetQueryByName("c", query), "x=y");
    EXPECT_TRUE(GetQueryString("?").empty());
}

TEST(Utils, CutListsIntoPieces)
{
    using Pieces = std::vector<std::vector<int>>;
    EXPECT_EQ(Split(std::vector{1, 2, 3, 4, 5}, 2), (Pieces{{1, 2}, {3, 4}, {5}}));
    EXPECT_EQ(Split(std::vector{1, 2}, 2), (Pieces{{1, 2}}));
    EXPECT_EQ(Split(std::vector{1, 2}, 0), Pieces());
}
