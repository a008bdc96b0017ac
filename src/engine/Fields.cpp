#include "engine/Fields.h"
#include "engine/Json.h"
#include "engine/Letters.h"
#include "engine/Log.h"
#include "engine/Palette.h"
#include <charconv>
#include <cmath>

void FieldContext::Report(const std::string& message) const
{
    std::string keys;
    int line = 0;
    for (const Inside* inside = m_Inside; inside; inside = inside->m_Outer) {
        keys = keys.empty() ? std::string(inside->m_Key) : std::string(inside->m_Key) + "." + keys;
        if (!line) line = LineOf(inside->m_Record);
    }
    Write(keys.empty() ? message : keys + ": " + message, line);
}

void FieldContext::Unfit(const Value& from, std::string_view wanted) const
{
    std::string shown = WriteJson(from);
    if (shown.size() > 80) shown = shown.substr(0, shown.find_last_not_of("\x80\xbf", 77)) + "...";
    Report(shown + " is no " + std::string(wanted));
}

void FieldContext::Write(const std::string& message, int) const { Log(message); }

bool FieldContext::Find(std::string_view name, std::vector<Object*>&) const
{
    Report("\"" + std::string(name) + "\": objects are known in templates only");
    return false;
}

void FieldContext::LacksComponent(std::string_view name) const { Report("\"" + std::string(name) + "\" has no such component"); }

RecordFields::RecordFields() = default;
RecordFields::~RecordFields() = default;
RecordFields::RecordFields(const RecordFields&) = default;

void RecordFields::AddEntry(Entry entry) { m_Entries.push_back(std::move(entry)); }

bool RecordFields::Has(std::string_view key) const
{
    return std::any_of(m_Entries.begin(), m_Entries.end(), [&](const Entry& entry) { return entry.key == key; });
}

bool RecordFields::ReadAll(const Value& from, void* record, const FieldContext& context) const
{
    if (!from.IsTable()) {
        context.Unfit(from, "record");
        return false;
    }
    for (const Entry& entry : m_Entries) {
        const Value& value = from[entry.key];
        FieldContext::Inside inside(context, entry.key, from);
        if (value ? entry.read(value, entry.find(record, entry.member), context) : !entry.required) continue;
        if (!value) context.Report("missing");
        if (entry.required) return false;
    }
    if (context.KnowsAllKeys()) fields::ReportUnknown(from, [&](std::string_view key) { return Has(key); }, context);
    return true;
}

Value RecordFields::WriteAll(const void* record) const
{
    Table to;
    for (const Entry& entry : m_Entries)
        if (Value value = entry.write(entry.find(const_cast<void*>(record), entry.member))) to.Set(entry.key, std::move(value));
    return to;
}

namespace fields {

const Value& One(const Value& from)
{
    const List* list = from.AsList();
    return list && list->size() == 1 ? list->front() : from;
}

bool ReadWhole(const Value& from, std::int64_t& to, std::int64_t least, std::int64_t most, const FieldContext& context)
{
    const Value& one = One(from);
    constexpr std::int64_t no = std::numeric_limits<std::int64_t>::min();
    std::int64_t number = one.Integer(no);
    if (number < least || number > most || (number == no && !one.IsNumber())) {
        context.Unfit(one, "whole number that fits");
        return false;
    }
    to = number;
    return true;
}

bool ReadNumber(const Value& from, double& to, const FieldContext& context)
{
    double number = One(from).Number(std::nan(""));
    if (std::isnan(number)) {
        context.Unfit(from, "number");
        return false;
    }
    to = number;
    return true;
}

std::string_view NextWord(std::string_view& text, std::string_view separators)
{
    text.remove_prefix(std::min(text.find_first_not_of(separators), text.size()));
    std::string_view word = text.substr(0, text.find_first_of(separators));
    text.remove_prefix(word.size());
    return word;
}

bool ReadNumbers(const Value& from, std::initializer_list<float*> to, std::string_view wanted, const FieldContext& context)
{
    std::vector<float> numbers;
    bool fit = true;
    auto add = [&](const Value& item) {
        double number = item.Number(std::nan(""));
        fit = fit && !std::isnan(number);
        numbers.push_back(float(number));
    };
    if (from.IsText()) {
        std::string_view text = from.TextView();
        for (auto word = NextWord(text, " ,"); !word.empty(); word = NextWord(text, " ,")) add(word);
    } else if (from.IsList()) {
        for (std::size_t i = 0; i < from.Size(); ++i) add(from[i]);
    } else {
        add(from);
    }
    if (numbers.size() == 1) numbers.resize(to.size(), numbers[0]);
    if (!fit || numbers.size() != to.size()) {
        context.Unfit(from, wanted);
        return false;
    }
    auto number = numbers.begin();
    for (float* each : to) *each = *number++;
    return true;
}

void ForEachItem(const Value& from, bool blanks, const FieldContext& context, const std::function<void(const Value&)>& item)
{
    if (from.IsText()) {
        std::string_view text = from.TextView();
        std::string_view separators = blanks ? " ,\t\r\n" : ",";
        for (auto word = NextWord(text, separators); !word.empty(); word = NextWord(text, separators)) {
            if (std::string_view trimmed = Trimmed(word); !trimmed.empty()) item(trimmed);
        }
    } else if (from.IsList()) {
        for (std::size_t i = 0; i < from.Size(); ++i) {
            std::string place = std::to_string(i);
            FieldContext::Inside inside(context, place, from);
            item(from[i]);
        }
    } else {
        item(from);
    }
}

bool ForEachEntry(const Value& from, const FieldContext& context, const std::function<void(const std::string&, const Value&)>& entry)
{
    if (const List* list = from.AsList()) {
        for (const Value& item : *list) {
            if (!item.Has("key")) context.Unfit(item, "entry with a key");
            else entry(item["key"].Text(), item.Has("value") ? item["value"] : item);
        }
        return true;
    }
    const Table* table = from.AsTable();
    if (!table) {
        context.Unfit(from, "table");
        return false;
    }
    for (const auto& [key, item] : *table) {
        FieldContext::Inside inside(context, key, from);
        entry(key, item);
    }
    return true;
}

void ReportUnknown(const Value& from, const std::function<bool(std::string_view)>& known, const FieldContext& context)
{
    for (const auto& [key, value] : *from.AsTable()) {
        if (known(key)) continue;
        FieldContext::Inside inside(context, key, from);
        context.Report("unknown field");
    }
}

}

bool FieldType<bool>::Read(const Value& from, bool& to, const FieldContext& context)
{
    const Value& one = fields::One(from);
    if (one.Bool(true) != one.Bool(false)) {
        context.Unfit(from, "true or false");
        return false;
    }
    to = one.Bool();
    return true;
}

bool FieldType<std::string>::Read(const Value& from, std::string& to, const FieldContext& context)
{
    const Value& one = fields::One(from);
    if (one.IsTable() || one.IsList()) {
        context.Unfit(from, "text");
        return false;
    }
    to = one.Text();
    return true;
}

bool FieldType<Vec2>::Read(const Value& from, Vec2& to, const FieldContext& context)
{
    return fields::ReadNumbers(from, {&to.x, &to.y}, "pair of numbers", context);
}

bool FieldType<Rect>::Read(const Value& from, Rect& to, const FieldContext& context)
{
    return fields::ReadNumbers(from, {&to.x, &to.y, &to.width, &to.height}, "rectangle: x y width height", context);
}

bool FieldType<Edges>::Read(const Value& from, Edges& to, const FieldContext& context)
{
    std::vector<float> sides;
    FieldType<std::vector<float>>::Read(from, sides, context);
    if (sides.size() == 1) to = {sides[0], sides[0], sides[0], sides[0]};
    else if (sides.size() == 2) to = {sides[0], sides[1], sides[0], sides[1]};
    else if (sides.size() == 4) to = {sides[0], sides[1], sides[2], sides[3]};
    else {
        context.Unfit(from, "one, two or four distances");
        return false;
    }
    return true;
}

bool FieldType<Color>::Read(const Value& from, Color& to, const FieldContext& context)
{
    auto color = Palette::Now().Find(fields::One(from).TextView());
    if (color) to = *color;
    else context.Unfit(from, "colour");
    return color.has_value();
}

Value FieldType<Color>::Write(const Color& from)
{
    auto byte = [](float part) { return std::uint32_t(std::lround(std::clamp(part, 0.0f, 1.0f) * 255)); };
    char text[10];
    std::snprintf(text, sizeof text, "#%02x%02x%02x%02x", byte(from.r), byte(from.g), byte(from.b), byte(from.a));
    return text;
}
