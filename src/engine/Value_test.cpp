/*
 * Checks how Values are read, shared, compared and turned into JSON and back. Literal inputs stand
 * beside the exact results expected, so a change in rounding, clamping, key order or number kinds
 * shows up as a failed row. Each test builds its own Values and leaves nothing for the next.
 */
#include "engine/Json.h"
#include <cmath>
#include <gtest/gtest.h>

TEST(Value, ReadsNumbersLenientlyForBackendTables)
{
    // One input and what the four lenient readers make of it. The loop passes 7, true and "none"
    // as fallbacks, so those values in a row mostly mean that the input could not be read that
    // way.
    struct Case {
        Value from;
        double number;
        std::int64_t integer;
        bool flag;
        std::string text;
    };
    // 9007199254740993 is 2^53 + 1, which no double holds: Number gives ...992 while Integer must
    // keep the last digit, so whole numbers, even as text, may not pass through a double. 0.1f
    // widens to about 0.1000000015, yet its text has to stay "0.1".
    const Case cases[] = {
        {12, 12, 12, true, "12"},
        {12.0, 12, 12, true, "12"},
        {"12", 12, 12, true, "12"},
        {" +12 ", 12, 12, true, " +12 "},
        {-3.99, -3.99, -3, true, "-3.99"},
        {0.1f, 0.1f, 0, true, "0.1"},
        {100000.0, 100000, 100000, true, "100000"},
        {std::int64_t(9007199254740993), 9007199254740992.0, 9007199254740993, true, "9007199254740993"},
        {"9007199254740993", 9007199254740992.0, 9007199254740993, true, "9007199254740993"},
        {1e300, 1e300, INT64_MAX, true, "1e+300"},
        {true, 1, 1, true, "true"},
        {"true", 7, 7, true, "true"},
        {"0", 0, 0, false, "0"},
        {"FALSE", 7, 7, false, "FALSE"},
        {"12 coins", 7, 7, true, "12 coins"},
        {"", 7, 7, true, ""},
        {std::nan(""), 7, 7, true, "nan"},
        {{}, 7, 7, true, "none"},
        {List{1}, 7, 7, true, "none"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.text);
        EXPECT_DOUBLE_EQ(c.from.Number(7), c.number);
        EXPECT_EQ(c.from.Integer(7), c.integer);
        EXPECT_EQ(c.from.Bool(true), c.flag);
        EXPECT_EQ(c.from.Text("none"), c.text);
    }
    EXPECT_EQ(Value(5e9).Int(), INT32_MAX);
}

TEST(Value, ReadsStrictlyForGameServerObjects)
{
    EXPECT_EQ(Value(std::int16_t(300)).As<int>(), 300);
    // 300 is a whole number but lies past 127, so the range check in As turns it down instead of
    // cutting it.
    EXPECT_EQ(Value(300).As<std::int8_t>(), std::nullopt);
    EXPECT_EQ(Value(12.0).As<int>(), 12);
    EXPECT_EQ(Value(12.5).As<int>(), std::nullopt);
    EXPECT_EQ(Value(1e30).As<std::int64_t>(), std::nullopt);
    EXPECT_EQ(Value("12").As<int>(), std::nullopt);
    EXPECT_EQ(Value(1).As<bool>(), std::nullopt);
    EXPECT_EQ(Value(12).As<std::string>(), std::nullopt);
    // As converts item by item, so a narrow typed array can fill a wider vector; one item that
    // doesn't fit, like "2" below, makes the whole result none.
    EXPECT_EQ(Value::ArrayOf<std::int8_t>({1, 2}).As<std::vector<int>>(), (std::vector{1, 2}));
    EXPECT_EQ(Value(List{1, "2"}).As<std::vector<int>>(), std::nullopt);

    Value boxed = Value::Box(std::make_pair(1, 2));
    // The inner parentheses keep the macro from splitting its argument at the comma between the
    // template arguments.
    ASSERT_TRUE((boxed.Unbox<std::pair<int, int>>()));
    EXPECT_FALSE(boxed.Unbox<int>());
}

TEST(Value, SharesTablesUntilItIsCopied)
{
    Value player;
    EXPECT_TRUE(player.Set("coins", 5));
    // The plain copy shares the table with player and sees the 6; Copy has its own and keeps the
    // 5.
    Value same = player, copy = player.Copy();
    same.Set("coins", 6);
    EXPECT_EQ(player["coins"].Int(), 6);
    EXPECT_EQ(copy["coins"].Int(), 5);
    EXPECT_FALSE(player.Add(1));
    // Reading a key of a number gives none, which can be read again, and none of it adds a key to
    // player.
    EXPECT_FALSE(player["coins"]["more"]["still more"]);
    EXPECT_FALSE(player.Has("more"));
    EXPECT_EQ(Value(Table{{"a", Table{{"b", 3}}}}).At("a.b").Int(), 3);
}

TEST(Table, FindsAndForgetsKeysAtEverySize)
{
    Table table;
    for (int i = 0; i < 1000; ++i) table.Set("key " + std::to_string(i), i);
    // Erasing every other key moves the places of those behind it, so the lookups below fail if
    // the index isn't kept in step.
    for (int i = 0; i < 1000; i += 2) EXPECT_TRUE(table.Erase("key " + std::to_string(i)));
    EXPECT_FALSE(table.Erase("key 0"));
    EXPECT_EQ(Value(Table{{"a", 1}, {"b", 1}}.With({{"b", 2}, {"c", 2}})), Value(Table{{"a", 1}, {"b", 2}, {"c", 2}}));
    EXPECT_EQ(table.size(), 500u);
    for (int i = 0; i < 1000; ++i) EXPECT_EQ(table["key " + std::to_string(i)].Int(-1), i % 2 ? i : -1);
    EXPECT_EQ(table.begin()->first, "key 1");

    Table twice{{"a", 1}, {"b", 2}, {"a", 3}};
    EXPECT_EQ(twice.size(), 2u);
    EXPECT_EQ(twice["a"].Int(), 3);
}

TEST(Json, KeepsTheKindsOfNumbersAndTheOrderOfKeys)
{
    // Begins with a UTF-8 byte order mark, which the reader has to skip. 18446744073709551615 is
    // 2^64 - 1, too large for int64, and therefore arrives as a double.
    auto read = ReadJson("\xEF\xBB\xBF{\"whole\":5, \"other\":5.0, \"large\":18446744073709551615, \"text\":\"\\u00e9\\n\", "
                         "\"list\":[true,null,{}],\"a\":-1e3}");
    ASSERT_TRUE(read);
    EXPECT_TRUE(std::holds_alternative<std::int64_t>((*read)["whole"].Raw()));
    EXPECT_TRUE(std::holds_alternative<double>((*read)["other"].Raw()));
    EXPECT_EQ((*read)["large"].Number(), 18446744073709551615.0);
    EXPECT_EQ((*read)["text"].Text(), "é\n");
    EXPECT_EQ(WriteJson(*read),
        "{\"whole\":5,\"other\":5,\"large\":1.8446744073709552e+19,\"text\":\"é\\n\",\"list\":[true,null,{}],\"a\":-1000}");
    // 5.0 is written as 5 and comes back as an integer; the two are still equal because numbers
    // compare by value.
    EXPECT_EQ(ReadJson(WriteJson(*read)), read);
}

TEST(Json, WritesEverythingAsTextThatCanBeReadAgain)
{
    // NaN and boxed objects have no JSON form and become null. The length of 4 keeps the text from
    // ending at its leading zero byte.
    Value odd =
        List{Value::ArrayOf<bool>({true, false}), Value::ArrayOf<float>({0.1f}), std::nan(""), Value::Box(3), std::string("\0\x1f\"\\", 4)};
    EXPECT_EQ(WriteJson(odd), R"([[true,false],[0.1],null,null,"\u0000\u001f\"\\"])");

    Value ring = Table{};
    ring.Set("me", ring);
    EXPECT_TRUE(WriteJson(ring).ends_with("}"));
    // The table holds itself through a shared pointer, so it would never be freed unless this
    // circle is broken.
    ring.AsTable()->Clear();
}

TEST(Json, ABadLetterCostsNothingElse)
{
    // The byte E3 announces a longer UTF-8 sequence that "o" doesn't continue. Reading and writing
    // both put "?" for that one byte and keep the "o" and the other keys.
    const Value table = Table{{"name", "ver?o"}, {"coins", 5}};
    EXPECT_EQ(ReadJson("{\"name\":\"ver\xE3o\",\"coins\":5}"), table);
    EXPECT_EQ(ReadJson(WriteJson(Table{{"name", "ver\xE3o"}, {"coins", 5}})), table);
}

TEST(Json, SaysWhatIsWrongWithBrokenText)
{
    for (std::string text : {"", "{", "[1,]", "{\"a\":1}x", "nul", "01", "1e999"}) {
        std::string error;
        EXPECT_FALSE(ReadJson(text, &error)) << text;
        EXPECT_FALSE(error.empty()) << text;
    }
    // Depth alone must make this fail, with an ordinary false result rather than an exhausted
    // stack.
    EXPECT_FALSE(ReadJson(std::string(100000, '[')));
}
