#include "wire/Frames.h"
#include "wire/Codec.h"
#include <gtest/gtest.h>
#include <zlib.h>

using namespace wire;

namespace {

std::string Bytes(std::string_view hex)
{
    std::string bytes;
    for (std::size_t i = 0; i + 1 < hex.size(); i += 2) bytes += char(std::stoi(std::string(hex.substr(i, 2)), nullptr, 16));
    return bytes;
}

std::string Frame(const Value& message, std::size_t packAbove = 1 << 20)
{
    std::string bytes;
    EXPECT_TRUE(WriteFrame(message, packAbove, bytes));
    return bytes;
}

Value Message(std::int8_t controller, std::int16_t action, Table parameters)
{
    return Table{{"c", controller}, {"a", action}, {"p", std::move(parameters)}};
}

Value Byte(int value) { return std::int8_t(value); }
Value Short(int value) { return std::int16_t(value); }

constexpr const char* Token = "0123456789abcdef0123456789abcdef";

const std::pair<std::string, Value> known[] = {
    {"800031120003000163020000016103000100017012000300027a6e0800065a6f6e6135370002756e080002343200027077080000",
        Message(0, 1, {{"zn", "Zona57"}, {"un", "42"}, {"pw", ""}})},
    {"80003212000300016302000001610300000001701200030003617069080005312e382e300002636c080003637070000362696e0101",
        Message(0, 0, {{"api", "1.8.0"}, {"cl", "cpp"}, {"bin", true}})},
    {"80004d12000300016302000001610300000001701200030002746b0800203031323334353637383961626364656630313233343536373839616263"
     "64656600026374040000040000026d73040007a120",
        Message(0, 0, {{"tk", Token}, {"ct", 1024}, {"ms", 500000}})},
    {"80007112000300016302000001610300010001701200060002696404000000070002756e080002343200027a6e0800065a6f6e61353700027069030001"
     "000272730300000002726c11000111000904000000010800054c6f62627908000764656661756c74010001000100030000030014110000",
        Message(0, 1,
            {{"id", 7}, {"un", "42"}, {"zn", "Zona57"}, {"pi", Short(1)}, {"rs", Short(0)},
                {"rl", List{Value(List{1, "Lobby", "default", false, false, false, Short(0), Short(20), List{}})}}})},
    {"80002e120003000163020000016103000100017012000200026563030006000265701000020002343200065a6f6e613537",
        Message(0, 1, {{"ec", Short(6)}, {"ep", Value::ArrayOf<std::string>({"42", "Zona57"})}})},
    {"80002a120003000163020100016103000d000170120003000163080002686900017204ffffffff000170120000",
        Message(1, 13, {{"c", "hi"}, {"r", -1}, {"p", Table{}}})},
    {"80001a12000300016302000001610303ed000170120001000264720201", Message(0, 1005, {{"dr", Byte(1)}})},
};

Value EveryType()
{
    return Table{
        {"null", {}},
        {"bool", true},
        {"byte", Byte(-128)},
        {"short", Short(-32768)},
        {"int", INT32_MIN},
        {"long", INT64_MIN},
        {"float", 0.1f},
        {"double", -1e300},
        {"", "no name"},
        {"text", "Ação €"},
        {"long text", std::string(40000, 'x')},
        {"bools", Value::ArrayOf<bool>({true, false})},
        {"bytes", Value::ArrayOf<std::int8_t>(std::vector<std::int8_t>(70000, 7))},
        {"shorts", Value::ArrayOf<std::int16_t>({1, -2})},
        {"ints", Value::ArrayOf<std::int32_t>({1, -2})},
        {"longs", Value::ArrayOf<std::int64_t>({1, -2})},
        {"floats", Value::ArrayOf<float>({1.5f})},
        {"doubles", Value::ArrayOf<double>({2.5})},
        {"texts", Value::ArrayOf<std::string>({"", "a"})},
        {"array", List{1, "b", List{}, Table{}}},
        {"object", Table{{"k", Table{{"k", 1}}}}},
    };
}

TEST(Frames, KnownMessagesHaveTheirBytes)
{
    for (const auto& [hex, message] : known) {
        SCOPED_TRACE(hex);
        EXPECT_EQ(Frame(message), Bytes(hex));
        FrameBuffer buffer;
        buffer.Add(Bytes(hex));
        Value read = buffer.Next();
        EXPECT_TRUE(read == message);
        EXPECT_EQ(Frame(read), Bytes(hex));
        EXPECT_FALSE(buffer.Broken());
    }
}

TEST(Frames, EveryTypeComesBackAsItWas)
{
    for (std::size_t packAbove : {std::size_t(0), std::size_t(1) << 20}) {
        std::string bytes = Frame(EveryType(), packAbove);
        EXPECT_EQ(static_cast<unsigned char>(bytes[0]), packAbove ? 0x88 : 0xA0);
        FrameBuffer buffer;
        buffer.Add(bytes);
        Value read = buffer.Next();
        ASSERT_TRUE(read);
        EXPECT_EQ(Frame(read, packAbove), bytes);
        EXPECT_EQ(read["float"].Raw().index(), Value(0.1f).Raw().index());
        EXPECT_EQ(read["text"].Text(), "Ação €");
        EXPECT_EQ(read["array"][1].Text(), "b");
    }
}

TEST(Frames, BrokenLettersAreReplaced)
{
    FrameBuffer buffer;
    buffer.Add(Frame(Table{{"a\xFF", "ver\xE3o"}, {"list", Value::ArrayOf<std::string>({"\xC3", "São"})}}));
    EXPECT_TRUE(buffer.Next() == Value(Table{{"a?", "ver?o"}, {"list", Value::ArrayOf<std::string>({"?", "São"})}}));
}

TEST(Frames, TheLineMaySplitAndJoinThem)
{
    std::string all;
    for (const auto& entry : known) all += Bytes(entry.first);
    all += Frame(EveryType(), 0);
    for (std::size_t piece : {1, 2, 3, 7, 100, 100000}) {
        FrameBuffer buffer;
        std::size_t count = 0;
        for (std::size_t at = 0; at < all.size(); at += piece) {
            buffer.Add(std::string_view(all).substr(at, piece));
            while (Value message = buffer.Next()) {
                if (count < std::size(known)) EXPECT_TRUE(message == known[count].second);
                ++count;
            }
        }
        EXPECT_EQ(count, std::size(known) + 1) << piece;
        EXPECT_FALSE(buffer.Broken());
    }
}

TEST(Codec, RefusesWhatIsNotOneWholeObject)
{
    std::string whole;
    ASSERT_TRUE(Encode(EveryType(), whole));
    ASSERT_TRUE(Decode(whole));
    EXPECT_FALSE(Decode(whole + '\0'));
    std::string small;
    ASSERT_TRUE(Encode(known[3].second, small));
    for (std::size_t cut = 0; cut < small.size(); ++cut) {
        EXPECT_FALSE(Decode(std::string_view(small).substr(0, cut))) << cut;
        for (int bit = 0; bit < 8; ++bit) { // whatever it reads as, it reads without harm
            std::string spoiled = small;
            spoiled[cut] ^= char(1 << bit);
            Decode(spoiled);
        }
    }
    std::string deep;
    for (int i = 0; i < 100000; ++i) deep += Bytes("110001");
    const std::pair<const char*, std::string> broken[] = {
        {"no object", Bytes("0400000001")},
        {"class instance", Bytes("1200010001611300")},
        {"unknown type", Bytes("12000100016115")},
        {"long key", Bytes("1200010100") + std::string(256, 'k') + '\0'},
        {"false count", Bytes("12ffff")},
        {"false array count", Bytes("1200010001610c7fff")},
        {"false byte count", Bytes("1200010001610affffffff")},
        {"false text length", Bytes("12000100016114ffffffff")},
        {"text with the top bit", Bytes("12000100016108") + Bytes("8000") + std::string(32768, 'x')},
        {"nested without end", Bytes("120001000161") + deep},
    };
    for (const auto& [name, bytes] : broken) EXPECT_FALSE(Decode(bytes)) << name;
}

TEST(Codec, RefusesToWriteWhatNobodyCouldRead)
{
    auto endless = std::make_shared<Table>();
    endless->Set("self", endless);
    const std::pair<const char*, Value> bad[] = {
        {"not a table", List{1}},
        {"a boxed object", Table{{"k", Value::Box(1)}}},
        {"a long key", Table{{std::string(256, 'k'), 1}}},
        {"too many items", Table{{"k", Value::ArrayOf(std::vector<std::int16_t>(32768))}}},
        {"a long text in an array", Table{{"k", Value::ArrayOf<std::string>({std::string(32768, 'x')})}}},
        {"a circle", endless},
    };
    for (const auto& [name, value] : bad) {
        std::string bytes = "kept";
        EXPECT_FALSE(Encode(value, bytes)) << name;
        EXPECT_FALSE(WriteFrame(value, 0, bytes)) << name;
        EXPECT_EQ(bytes, "kept") << name;
    }
    endless->Clear();
}

TEST(Frames, BrokenOnesEndTheLine)
{
    std::string bomb(10 << 20, '\0');
    uLongf size = compressBound(bomb.size());
    std::string packed(size, '\0');
    compress(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(bomb.data()), bomb.size());
    packed.resize(size);
    ASSERT_LT(size, 0xFFFFu);
    const std::pair<const char*, std::string> broken[] = {
        {"encrypted", Bytes("c00003120000")},
        {"not binary", Bytes("000003120000")},
        {"tunnelled", Bytes("900003120000")},
        {"empty", Bytes("800000")},
        {"too large", Bytes("8800100001")},
        {"not packed", Bytes("a00003120000")},
        {"a bomb", std::string{char(0xA0), char(size >> 8), char(size)} + packed},
    };
    for (const auto& [name, bytes] : broken) {
        FrameBuffer buffer;
        buffer.Add(Bytes(known[0].first) + bytes);
        EXPECT_TRUE(buffer.Next()) << name;
        EXPECT_FALSE(buffer.Next()) << name;
        EXPECT_TRUE(buffer.Broken()) << name;
        buffer.Add(Bytes(known[0].first));
        EXPECT_FALSE(buffer.Next()) << name;
    }
}

}
