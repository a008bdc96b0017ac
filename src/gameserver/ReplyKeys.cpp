#include "gameserver/ReplyKeys.h"
#include "engine/Date.h"
#include <string>
#include <vector>

namespace {

template<class T> Value Kept(const Value& value)
{
    auto read = value.As<T>();
    return read ? Value(std::move(*read)) : Value();
}

Value Nothing(Kind type)
{
    switch (type) {
    case Kind::Bool: return false;
    case Kind::Int: return 0;
    case Kind::Long: return std::int64_t(0);
    case Kind::Float: return 0.f;
    case Kind::Double:
    case Kind::Date: return 0.0;
    case Kind::Text: return "";
    case Kind::Ints:
    case Kind::Bytes: return Value::ArrayOf(std::vector<int>());
    case Kind::Any: break;
    }
    return {};
}

}

Value ReadReply(const Value& reply, std::string_view key, Kind type)
{
    const Value& value = reply[key];
    switch (type) {
    case Kind::Bool: return Kept<bool>(value);
    case Kind::Int: return Kept<int>(value);
    case Kind::Long: return Kept<std::int64_t>(value);
    case Kind::Float: return Kept<float>(value);
    case Kind::Double: return Kept<double>(value);
    case Kind::Text: return Kept<std::string>(value);
    case Kind::Ints:
    case Kind::Bytes: {
        if (!value.IsList()) return {};
        std::vector<int> numbers;
        for (std::size_t i = 0; i < value.Size(); ++i) numbers.push_back(value[i].As<int>().value_or(0) & (type == Kind::Bytes ? 255 : -1));
        return Value::ArrayOf(std::move(numbers));
    }
    case Kind::Date: {
        auto date = value.IsText() ? ReadDate(value.Text()) : std::nullopt;
        return date ? Value(*date) : Value();
    }
    case Kind::Any: break;
    }
    return value;
}

void CopyReply(const Value& reply, std::span<const ReplyKey> keys, Table& table)
{
    for (const ReplyKey& key : keys) {
        Value value = ReadReply(reply, key.wire, key.type);
        if (value.IsNone() && key.when == When::Present) continue;
        table.Set(key.event, value.IsNone() ? Nothing(key.type) : std::move(value));
    }
}

std::vector<int> Ints(const Value& reply, std::string_view key)
{
    const Value& list = reply[key];
    std::vector<int> numbers;
    for (std::size_t i = 0; list.IsList() && i < list.Size(); ++i) numbers.push_back(list[i].As<int>().value_or(0));
    return numbers;
}

std::vector<int> Bytes(const Value& reply, std::string_view key)
{
    auto numbers = Ints(reply, key);
    for (int& number : numbers) number &= 255;
    return numbers;
}

std::optional<double> Date(const Value& reply, std::string_view key)
{
    const Value& date = reply[key];
    return date.IsText() ? ReadDate(date.Text()) : std::nullopt;
}
