#include "gameserver/ReplyKeys.h"
#include "engine/Date.h"
#include <string>
#include <vector>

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
