#include "practice/others/OtherServer.h"
#include <algorithm>

// Numbers are texts here, and texts that are numbers are numbers; the keys come in another order, and there are some that are newer than
// the game. Items of lists are as they were: a wheel's prizes have to be numbers.
namespace practice {

namespace {

Value Other(const Value& value);

Value Written(const Value& value)
{
    if (value.IsNumber()) return value.Text();
    const std::string text = value.Text();
    const Value number = value.Integer();
    return value.IsText() && number.Text() == text ? number : value;
}

Table Other(const Table& table)
{
    std::vector<Table::Entry> entries;
    for (const auto& [key, value] : table) entries.emplace_back(key, value.IsTable() || value.IsList() ? Other(value) : Written(value));
    std::ranges::reverse(entries);
    return Table(std::move(entries));
}

Value Other(const Value& value)
{
    if (const Table* table = value.AsTable()) return Other(*table);
    const List* list = value.AsList();
    if (!list) return value;
    List items;
    for (const Value& item : *list) items.push_back(Other(item));
    return items;
}

}

Table SaidOtherwise(const Table& answer) { return Other(answer).With({{"newer_than_the_game", Table{{"id", 1}}}}); }

}
