#include "engine/Format.h"
#include <gtest/gtest.h>

TEST(Format, WritesNumbersAsPeopleDo)
{
    struct { double number; const char* format; const char* text; } cases[] = {
        {1200000.5, "N0", "1,200,001"}, {-1234.5, "n0", "-1,235"}, {-0.4, "N0", "0"}, {999.5, "N0", "1,000"}, {0, "N0", "0"},
        {1234567.891, "N2", "1,234,567.89"}, {0, "n2", "0.00"}, {1.005, "F2", "1.01"}, {1234.5, "F1", "1234.5"},
        {7, "D2", "07"}, {123, "D2", "123"}, {-7, "D2", "-07"}, {9999, "", "9999"}, {0.1 + 0.2, "G", "0.3"}, {1e-7, "G", "0.0000001"},
        {12.345, "#0.###", "12.345"}, {25, "#0.###", "25"}, {0.5, "#0.##", "0.5"}, {0.256, "#0.%", "26%"}, {0.5, "#0.0%", "50.0%"},
        {2.675 * 100, "#0", "268"}, {1234567, "#,##0", "1,234,567"}, {0, "#,##", ""}, {5, "00", "05"}, {0.25, "#.0", ".3"}, {3, "0.0", "3.0"},
        {9007199254740993.0, "N0", "9,007,199,254,740,992"}, {1e18, "N0", "1,000,000,000,000,000,000"},
    };
    for (auto& each : cases) EXPECT_EQ(Format(each.number, each.format), each.text) << each.number << " as " << each.format;
}

TEST(Format, FillsInParts)
{
    EXPECT_EQ(Format("{0:D2}:{1:D2} {2}", {5, 12, "left"}), "05:12 left");
    EXPECT_EQ(Format("{1} of {0:N0}, {1}", {1234.0, 5.0}), "5 of 1,234, 5");
    EXPECT_EQ(Format("{0} {1} {a} { {0:", {"{1}"}), "{1} {1} {a} { {0:") << "parts aren't filled in again; what has no part stays";
}

TEST(Format, WritesAndReadsDates)
{
    double date = 1530621005;                                  // a Tuesday
    EXPECT_EQ(FormatDate(date, "yyyy-MM-dd HH:mm:ss"), "2018-07-03 12:30:05");
    EXPECT_EQ(FormatDate(date, "ddd, d MMMM yy hh: mm tt"), "Tue, 3 July 18 12: 30 PM");
    EXPECT_EQ(FormatDate(-1, "MM.dd.yy H\\h"), "12.31.69 23h");
    for (const char* text : {"2018-07-03 12:30:05", "2018-07-03T12:30:05.000Z", " 7/3/2018 12:30:05 "}) EXPECT_EQ(ReadDate(text), date) << text;
    EXPECT_EQ(ReadDate("2018-07-03"), 1530576000);
    for (const char* text : {"", "soon", "2018-02-30", "2018-07-03 25:00", "2018-07-03 12:30:05 or so", "99999999"}) EXPECT_EQ(ReadDate(text), std::nullopt) << text;
}
