#include "wire/Codec.h"
#include "engine/RichText.h"
#include <array>
#include <bit>
#include <cstring>
#include <limits>
#include <type_traits>

namespace wire {

namespace {

enum Type : std::uint8_t {
    Null,
    Bool,
    Byte,
    Short,
    Int,
    Long,
    Float,
    Double,
    Text,
    Bools,
    Bytes,
    Shorts,
    Ints,
    Longs,
    Floats,
    Doubles,
    Texts,
    Array,
    Object,
    Instance,
    LongText
};

constexpr std::size_t MostItems = 32767, LongestText = 32767, LongestKey = 255;

template<class T> constexpr Type TypeOfItems = Null; // of a typed array of these
template<> constexpr Type TypeOfItems<bool> = Bools;
template<> constexpr Type TypeOfItems<std::int8_t> = Bytes;
template<> constexpr Type TypeOfItems<std::int16_t> = Shorts;
template<> constexpr Type TypeOfItems<std::int32_t> = Ints;
template<> constexpr Type TypeOfItems<std::int64_t> = Longs;
template<> constexpr Type TypeOfItems<float> = Floats;
template<> constexpr Type TypeOfItems<double> = Doubles;
template<> constexpr Type TypeOfItems<std::string> = Texts;

template<class T> constexpr Type TypeOfNumber = Type(TypeOfItems<T> - Bools + Bool);

template<std::size_t Size> using Bits = std::conditional_t<Size == 1, std::uint8_t,
    std::conditional_t<Size == 2, std::uint16_t, std::conditional_t<Size == 4, std::uint32_t, std::uint64_t>>>;

template<class T> T Swapped(T bits) // between big-endian and here
{
    if constexpr (sizeof(T) == 1 || std::endian::native == std::endian::big) return bits;
    else if constexpr (sizeof(T) == 2) return __builtin_bswap16(bits);
    else if constexpr (sizeof(T) == 4) return __builtin_bswap32(bits);
    else return __builtin_bswap64(bits);
}

// Bytes that a value takes after its type byte; 0 when it can't be written.
struct Measure {
    int depth = 0;

    std::size_t Whole(const Value& value)
    {
        return std::visit([this](const auto& held) { return Size(held); }, value.Raw());
    }

    std::size_t Size(std::monostate) { return Fits; }
    template<class T>
        requires std::is_arithmetic_v<T>
    std::size_t Size(T)
    {
        return Fits + sizeof(T);
    }
    std::size_t Size(const std::string& text) { return Fits + (text.size() <= LongestText ? 2 : 4) + text.size(); }
    std::size_t Size(const std::shared_ptr<std::any>&) { return 0; }

    template<class T> std::size_t Size(const Value::Array<T>& items)
    {
        if (items->size() > MostItems && !std::is_same_v<T, std::int8_t>) return 0;
        if constexpr (std::is_same_v<T, std::string>) {
            std::size_t sum = 2;
            for (const std::string& text : *items) {
                if (text.size() > LongestText) return 0;
                sum += 2 + text.size();
            }
            return Fits + sum;
        } else {
            return Fits + (std::is_same_v<T, std::int8_t> ? 4 : 2) + items->size() * sizeof(T);
        }
    }

    std::size_t Size(const std::shared_ptr<List>& list)
    {
        if (list->size() > MostItems || ++depth > DeepestNesting) return 0;
        std::size_t sum = 2;
        for (const Value& value : *list) {
            std::size_t size = Whole(value);
            if (!size) return 0;
            sum += 1 + size - Fits;
        }
        --depth;
        return Fits + sum;
    }

    std::size_t Size(const std::shared_ptr<Table>& table)
    {
        if (table->size() > MostItems || ++depth > DeepestNesting) return 0;
        std::size_t sum = 2;
        for (const auto& [key, value] : *table) {
            std::size_t size = Whole(value);
            if (!size || key.size() > LongestKey) return 0; // a key may be empty: one game sends such a key
            sum += 2 + key.size() + 1 + size - Fits;
        }
        --depth;
        return Fits + sum;
    }

    static constexpr std::size_t Fits = 1; // added to every size, so that an empty value isn't 0
};

// Writes into memory that Measure has found to be enough.
struct Writer {
    char* at;

    template<class T> void Number(T number)
    {
        auto bits = Swapped(std::bit_cast<Bits<sizeof(T)>>(number));
        std::memcpy(at, &bits, sizeof bits);
        at += sizeof bits;
    }
    void Raw(std::string_view bytes)
    {
        std::memcpy(at, bytes.data(), bytes.size());
        at += bytes.size();
    }
    void Count(std::size_t count) { Number(std::uint16_t(count)); }

    void Whole(const Value& value)
    {
        std::visit([this](const auto& held) { Put(held); }, value.Raw());
    }

    void Put(std::monostate) { Number(Null); }
    template<class T>
        requires std::is_arithmetic_v<T>
    void Put(T number)
    {
        Number(TypeOfNumber<T>);
        Number(number);
    }
    void Put(const std::shared_ptr<std::any>&) {}

    void Put(const std::string& text)
    {
        if (text.size() <= LongestText) {
            Number(Text);
            Count(text.size());
        } else {
            Number(LongText);
            Number(std::uint32_t(text.size()));
        }
        Raw(text);
    }

    template<class T> void Put(const Value::Array<T>& items)
    {
        Number(TypeOfItems<T>);
        if constexpr (std::is_same_v<T, std::int8_t>) Number(std::uint32_t(items->size()));
        else Count(items->size());
        for (const auto& item : *items) {
            if constexpr (std::is_same_v<T, std::string>) {
                Count(item.size());
                Raw(item);
            } else {
                Number(T(item));
            }
        }
    }

    void Put(const std::shared_ptr<List>& list)
    {
        Number(Array);
        Count(list->size());
        for (const Value& value : *list) Whole(value);
    }

    void Put(const std::shared_ptr<Table>& table)
    {
        Number(Object);
        Count(table->size());
        for (const auto& [key, value] : *table) {
            Count(key.size());
            Raw(key);
            Whole(value);
        }
    }
};

// Reads what anybody may have sent. After the first fault everything reads as nothing, and the whole is dropped.
struct Reader {
    const char* at;
    const char* end;
    int depth = 0;
    bool broken = false;

    std::size_t Left() const { return std::size_t(end - at); }
    template<class T> T Break() // an empty one, in place of what can't be read
    {
        broken = true;
        at = end;
        return T();
    }

    template<class T> T Number()
    {
        Bits<sizeof(T)> bits = 0;
        if (Left() < sizeof bits) return Break<T>();
        std::memcpy(&bits, at, sizeof bits);
        at += sizeof bits;
        if constexpr (std::is_same_v<T, bool>) return bits != 0;
        else return std::bit_cast<T>(Swapped(bits));
    }

    std::string_view Raw(std::size_t size)
    {
        if (size > Left()) return Break<std::string_view>();
        at += size;
        return {at - size, size};
    }

    // How many things follow, each of which takes at least `least` bytes: a false count never makes us reserve memory.
    std::size_t Count(std::size_t least)
    {
        std::size_t count = Number<std::uint16_t>();
        return count <= MostItems && count * least <= Left() ? count : Break<std::size_t>();
    }

    template<class T> Value Items()
    {
        std::size_t count = 0;
        if constexpr (std::is_same_v<T, std::int8_t>) {
            count = Number<std::uint32_t>();
            if (count > Left()) count = Break<std::size_t>();
        } else {
            count = Count(std::is_same_v<T, std::string> ? 2 : sizeof(T));
        }
        std::vector<T> items;
        items.reserve(count);
        for (std::size_t i = 0; i < count; ++i) {
            if constexpr (std::is_same_v<T, std::string>) items.push_back(CleanUtf8(ShortText()));
            else items.push_back(Number<T>());
        }
        return Value::ArrayOf(std::move(items));
    }

    std::string_view ShortText()
    {
        std::size_t size = Number<std::uint16_t>();
        return size <= LongestText ? Raw(size) : Break<std::string_view>();
    }

    Value ArrayBody()
    {
        if (++depth > DeepestNesting) return Break<Value>();
        std::size_t count = Count(1);
        List list;
        list.reserve(count);
        for (std::size_t i = 0; i < count && !broken; ++i) list.push_back(Whole());
        --depth;
        return list;
    }

    Value ObjectBody()
    {
        if (++depth > DeepestNesting) return Break<Value>();
        std::size_t count = Count(3); // the length of an empty key, and null
        std::vector<Table::Entry> entries;
        entries.reserve(count);
        for (std::size_t i = 0; i < count && !broken; ++i) {
            std::size_t size = Number<std::uint16_t>();
            if (size > LongestKey) return Break<Value>();
            std::string key = CleanUtf8(Raw(size));
            entries.emplace_back(std::piecewise_construct, std::forward_as_tuple(key), std::forward_as_tuple(Whole()));
        }
        --depth;
        return Table(std::move(entries));
    }

    Value Whole()
    {
        switch (Number<std::uint8_t>()) {
        case Null: return {};
        case Bool: return Number<bool>();
        case Byte: return Number<std::int8_t>();
        case Short: return Number<std::int16_t>();
        case Int: return Number<std::int32_t>();
        case Long: return Number<std::int64_t>();
        case Float: return Number<float>();
        case Double: return Number<double>();
        case Text: return CleanUtf8(ShortText());
        case LongText: return CleanUtf8(Raw(Number<std::uint32_t>()));
        case Bools: return Items<bool>();
        case Bytes: return Items<std::int8_t>();
        case Shorts: return Items<std::int16_t>();
        case Ints: return Items<std::int32_t>();
        case Longs: return Items<std::int64_t>();
        case Floats: return Items<float>();
        case Doubles: return Items<double>();
        case Texts: return Items<std::string>();
        case Array: return ArrayBody();
        case Object: return ObjectBody();
        default: return Break<Value>(); // class instances and what nobody has heard of
        }
    }
};

}

bool Encode(const Value& table, std::string& to)
{
    std::size_t size = table.IsTable() ? Measure().Whole(table) : 0;
    if (!size) return false;
    std::size_t before = to.size();
    to.resize(before + 1 + size - Measure::Fits);
    Writer{to.data() + before}.Whole(table);
    return true;
}

Value Decode(std::string_view bytes)
{
    Reader reader{bytes.data(), bytes.data() + bytes.size()};
    Value value = reader.Whole();
    return reader.broken || reader.at != reader.end || !value.IsTable() ? Value() : value;
}

}
