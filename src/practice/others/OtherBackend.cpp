#include "practice/others/OtherServer.h"
#include <algorithm>

// Numbers are texts here, and texts that are numbers are numbers; the keys come in another order. There are keys, presents, lessons and
// games that are newer than the program. Numbers in lists stay as they were: a wheel's prizes have to be numbers.
namespace practice {

namespace {

// Each joins the lists whose items have its first key.
const Table Newer[] = {
    {{"data", "1"}, {"type", "moon_dust"}},
    {{"step_desc", "moon_walk"}, {"step_id", "900"}, {"trigger_level", "1"}, {"trigger_scenes", "lobby"}},
    {{"referenceID", "MoonBingo"}, {"id", "999"}, {"height", "1"}, {"width", "1"}, {"icon_scale", "1"}, {"fav", "-1"},
        {"unlock_level", "-1"}},
};

constexpr std::string_view OnlyText = "is_delete_user"; // the number 1 would mean no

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
    for (const auto& [key, value] : table)
        entries.emplace_back(key, value.IsTable() || value.IsList() ? Other(value) : key == OnlyText ? value : Written(value));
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
    for (const Table& newer : Newer)
        if (value[0].Has(newer.begin()->first)) items.push_back(newer);
    return items;
}

}

Table SaidOtherwise(const Table& answer) { return Other(answer).With({{"newer_than_the_game", Table{{"id", 1}}}}); }

}
