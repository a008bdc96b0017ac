#include "engine/Json.h"
#include "engine/Folder.h"
#include "engine/RichText.h"
#include <cmath>
#include <simdjson.h>

namespace {

constexpr int Deepest = 1024; // as many lists in lists as the reader takes

using simdjson::dom::element;
using simdjson::dom::element_type;

Value Converted(const element& from)
{
    switch (from.type()) {
    case element_type::ARRAY: {
        simdjson::dom::array array = from.get_array().value_unsafe();
        auto list = std::make_shared<List>();
        list->reserve(array.size());
        for (element item : array) list->push_back(Converted(item));
        return list;
    }
    case element_type::OBJECT: {
        simdjson::dom::object object = from.get_object().value_unsafe();
        std::vector<Table::Entry> entries;
        entries.reserve(object.size());
        for (auto field : object) entries.emplace_back(std::string(field.key), Converted(field.value));
        return std::make_shared<Table>(std::move(entries));
    }
    case element_type::INT64: return from.get_int64().value_unsafe();
    case element_type::UINT64: return double(from.get_uint64().value_unsafe());
    case element_type::DOUBLE: return from.get_double().value_unsafe();
    case element_type::STRING: return from.get_string().value_unsafe();
    case element_type::BOOL: return from.get_bool().value_unsafe();
    case element_type::NULL_VALUE: break;
    }
    return {};
}

void WriteText(std::string_view text, std::string& to)
{
    static constexpr char hex[] = "0123456789abcdef";
    to += '"';
    std::size_t written = 0;
    for (std::size_t i = 0; i < text.size(); ++i) {
        auto byte = static_cast<unsigned char>(text[i]);
        if (byte >= 0x20 && byte != '"' && byte != '\\') continue;
        to.append(text, written, i - written);
        written = i + 1;
        to += '\\';
        switch (byte) {
        case '"':
        case '\\': to += char(byte); break;
        case '\n': to += 'n'; break;
        case '\r': to += 'r'; break;
        case '\t': to += 't'; break;
        default: to.append("u00").append(1, hex[byte >> 4]).append(1, hex[byte & 15]);
        }
    }
    to.append(text, written).append(1, '"');
}

void Write(const Value& value, std::string& to, int depth)
{
    if (depth > Deepest) { // a table that holds itself
        to += "null";
    } else if (value.IsText()) {
        WriteText(value.TextView(), to);
    } else if (const Table* table = value.AsTable()) {
        char before = '{';
        for (const auto& [key, item] : *table) {
            to += std::exchange(before, ',');
            WriteText(key, to);
            to += ':';
            Write(item, to, depth + 1);
        }
        to += table->empty() ? "{}" : "}";
    } else if (value.IsList()) {
        to += '[';
        for (std::size_t i = 0; i < value.Size(); ++i) {
            if (i) to += ',';
            Write(value[i], to, depth + 1);
        }
        to += ']';
    } else if (value.IsNumber() && !std::isfinite(value.As<double>().value_or(0))) {
        to += "null";
    } else {
        to += value.Text("null");
    }
}

}

std::optional<Value> ReadJson(std::string_view text, std::string* error)
{
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3); // some servers begin with this mark
    simdjson::dom::parser parser;
    element root;
    auto failure = parser.parse(text.data() ? text.data() : "", text.size()).get(root);
    if (failure == simdjson::UTF8_ERROR) failure = parser.parse(CleanUtf8(text)).get(root); // one bad name doesn't cost all the rest
    if (failure) {
        if (error) *error = simdjson::error_message(failure);
        return std::nullopt;
    }
    return Converted(root);
}

std::string WriteJson(const Value& value)
{
    std::string text;
    Write(value, text, 0);
    if (!simdjson::validate_utf8(text)) text = CleanUtf8(text);
    return text;
}

Value ReadJsonFile(const Folder& folder, std::string_view name)
{
    const auto text = folder.Read(name);
    auto held = text ? ReadJson(*text) : Value();
    if (!held) folder.SetAside(name);
    return held.value_or(Value());
}
