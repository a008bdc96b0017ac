#include "engine/Format.h"
#include "engine/Date.h"
#include <cmath>
#include <gtest/gtest.h>

TEST(Format, WritesNumbersAsPlayersKnowThem)
{
    struct Case {
        Value number;
        const char *pattern, *text;
    };
    const Case cases[] = {
        {1234567, "N0", "1,234,567"},
        {999, "N0", "999"},
        {1200000.5, "n0", "1,200,001"},
        {-1234.5, "N0", "-1,235"},
        {-0.4, "N0", "0"},
        {999999.5, "N0", "1,000,000"},
        {std::int64_t(9007199254740993), "N0", "9,007,199,254,740,993"},
        {INT64_MIN, "N0", "-9,223,372,036,854,775,808"},
        {1e20, "N0", "100,000,000,000,000,000,000"},
        {999.996, "N", "1,000.00"},
        {12.5, "n1", "12.5"},
        {1023.5, "n0", "1,024"},
        {5, "D2", "05"},
        {123, "D2", "123"},
        {-5, "D2", "-05"},
        {2.0, "G", "2"},
        {2.5, "G", "2.5"},
        {0.1f, "G", "0.1"},
        {0.256, "#0.%", "26%"},
        {0.256, "#0.0%", "25.6%"},
        {0.5, "#0.0%", "50.0%"},
        {0, "#0.%", "0%"},
        {12.345, "#0.###", "12.345"},
        {25.0, "#0.###", "25"},
        {0.285, "#0.##", "0.29"},
        {1.005f, "0.00", "1.01"},
        {9.996, "#0.##", "10"},
        {45.67, "0.0", "45.7"},
        {0.5, "#.0", ".5"},
        {10, "#.0", "10.0"},
        {0, "#,##", ""},
        {0, "#,##0", "0"},
        {1234567.5, "#,##0", "1,234,568"},
        {1234, "#,##", "1,234"},
        {7, "00", "07"},
        {3, "x0", "x3"},
        {999.5, "N0", "1,000"},
        {0, "N0", "0"},
        {1234567.891, "N2", "1,234,567.89"},
        {0, "n2", "0.00"},
        {1.005, "F2", "1.01"},
        {1234.5, "F1", "1234.5"},
        {-7, "D2", "-07"},
        {9999, "", "9999"},
        {0.1 + 0.2, "G", "0.3"},
        {1e-7, "G", "0.0000001"},
        {0.5, "#0.##", "0.5"},
        {2.675 * 100, "#0", "268"},
        {0.25, "#.0", ".3"},
        {9007199254740993.0, "N0", "9,007,199,254,740,992"},
        {1e18, "N0", "1,000,000,000,000,000,000"},
        {std::nan(""), "N0", "nan"},
        {"text", "N0", "text"},
    };
    for (const Case& c : cases) EXPECT_EQ(Format(c.number, c.pattern), c.text) << c.number.Text() << " as " << c.pattern;
    EXPECT_EQ(FormatText("{0:D2}:{1:D2} {name} {2} {3} {0", {1, 5, "x"}), "01:05 {name} x {3} {0");
    EXPECT_EQ(FormatText("{1} of {0:N0}, {1}", {1234.0, 5.0}), "5 of 1,234, 5");
    EXPECT_EQ(FormatText("{0} {1} {a} { {0:", {"{1}"}), "{1} {1} {a} { {0:"); // what was filled in isn't filled in again
    EXPECT_EQ(FormatText("{1}, {0:N0}!", {1000, "Zoë"}), "Zoë, 1,000!");
}

TEST(Date, IsWrittenAndReadTheSameEverywhere)
{
    double date = 1706724309; // Wednesday, 31 January 2024, 18:05:09
    EXPECT_EQ(FormatDate(date, "yyyy/MM/dd"), "2024/01/31");
    EXPECT_EQ(FormatDate(date, "MM.dd.yy"), "01.31.24");
    EXPECT_EQ(FormatDate(date, "ddd hh: mm tt"), "Wed 06: 05 PM");
    EXPECT_EQ(FormatDate(date, "dddd d MMMM, H'h' mm\\:ss", 6 * 60), "Thursday 1 February, 0h 05:09");
    EXPECT_EQ(FormatDate(-1, "yyyy-MM-dd HH:mm:ss"), "1969-12-31 23:59:59");
    EXPECT_EQ(FormatDate(1e300, "yyyy"), "9999");

    for (const char* text :
        {"2024-01-31 18:05:09", "2024-1-31T18:05:09Z", "01/31/2024 6:05:09 PM", " 2024/01/31 20:05:09+02:00 ", "2024-01-31 13:05:09 -0500"})
        EXPECT_EQ(ReadDate(text), date) << text;
    EXPECT_EQ(ReadDate("7/3/2018 12:30:05 "), 1530621005);
    EXPECT_EQ(ReadDate("2018-07-03T12:30:05.000Z"), 1530621005);
    EXPECT_EQ(ReadDate("2010-1-1"), 1262304000);
    EXPECT_EQ(ReadDate("2010-01-01 00:00:00.25"), 1262304000.25);
    for (const char* text : {"", "now", "2024-02-30", "2024-01-31 25:00", "31-01-2024", "2024-01-31 18", "2024-01-31 18:05 x", "1/2/3",
             "99999-01-01", "99999999", "2018-07-03 12:30:05 or so"})
        EXPECT_FALSE(ReadDate(text)) << text;
}
