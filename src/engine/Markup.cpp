#include "engine/Markup.h"
#include "engine/Expression.h"
#include "engine/Fields.h"
#include <algorithm>
#include <pugixml.hpp>

namespace {

constexpr int Deepest = 60, MostElements = 50'000;
constexpr std::size_t LongestText = 1 << 20;

// Thrown when the file as a whole can't be used.
struct Failure {
    int line;
    std::string message;
};

class Reader {
public:
    Reader(std::string_view text, const ReportLine& report) : m_Report(report)
    {
        for (std::size_t at = text.find('\n'); at != text.npos; at = text.find('\n', at + 1)) m_LineEnds.push_back(at);
    }

    int LineAt(std::ptrdiff_t offset) const
    {
        return int(std::lower_bound(m_LineEnds.begin(), m_LineEnds.end(), std::size_t(std::max<std::ptrdiff_t>(offset, 0))) -
                   m_LineEnds.begin()) +
            1;
    }

    Markup Read(pugi::xml_node from, int depth)
    {
        int line = LineAt(from.offset_debug());
        if (depth > Deepest) throw Failure{line, "elements are nested too deep"};
        if (++m_Count > MostElements) throw Failure{line, "there are too many elements"};
        Markup to{.name = from.name(), .line = line};
        for (auto attribute : from.attributes()) to.attributes.emplace_back(attribute.name(), Filled(attribute.value(), line));
        ReadChildren(from, to, depth);
        return to;
    }

private:
    std::string Filled(std::string_view text, int line)
    {
        if (m_Variables.empty() || text.find('{') == text.npos) return std::string(text);
        std::string wrong, filled = FillIn(text, m_Variables, wrong);
        if (!wrong.empty()) m_Report(line, "can't work out {" + wrong + "}");
        if ((m_Length += filled.size()) > LongestText) throw Failure{line, "there is too much text"};
        return filled;
    }

    void ReadChildren(pugi::xml_node from, Markup& to, int depth)
    {
        for (auto child : from.children()) {
            if (child.type() == pugi::node_pcdata || child.type() == pugi::node_cdata) to.text += Filled(child.value(), to.line);
            else if (child.type() == pugi::node_element && std::string_view(child.name()) == "repeat") Repeat(child, to, depth + 1);
            else if (child.type() == pugi::node_element) to.children.push_back(Read(child, depth + 1));
        }
    }

    // <repeat count="3" as="row">, or <repeat over="gold, sky" as="color">. {i} is always the number of the turn, from 0.
    void Repeat(pugi::xml_node from, Markup& to, int depth)
    {
        int line = LineAt(from.offset_debug());
        if (depth > Deepest) throw Failure{line, "elements are nested too deep"};
        std::vector<std::string> items, names;
        Value as = Filled(from.attribute("as").value(), line);
        fields::ForEachItem(as, true, {}, [&](const Value& name) { names.push_back(name.Text()); });
        bool over = from.attribute("over");
        Value given = Filled(from.attribute(over ? "over" : "count").value(), line);
        if (over) fields::ForEachItem(given, false, {}, [&](const Value& item) { items.push_back(item.Text()); });
        std::int64_t count = over ? std::int64_t(items.size()) : given.Integer(-1);
        if (count < 0) m_Report(line, "repeat needs a count, or a list to go over");
        for (auto attribute : from.attributes())
            if (std::string_view name = attribute.name(); name != "as" && name != "over" && name != "count")
                m_Report(line, "unknown attribute " + std::string(name) + " of repeat");

        std::size_t known = m_Variables.size();
        for (std::int64_t i = 0; i < count; ++i) {
            if (++m_Count > MostElements) throw Failure{line, "it repeats too often"};
            m_Variables.emplace_back("i", std::to_string(i));
            std::string_view rest = over ? items[std::size_t(i)] : m_Variables.back().second;
            for (std::size_t n = 0; n < names.size(); ++n) { // the last name takes all that is left
                std::string_view word =
                    n + 1 < names.size() ? fields::NextWord(rest, " ") : rest.substr(std::min(rest.find_first_not_of(' '), rest.size()));
                m_Variables.emplace_back(names[n], std::string(word));
            }
            ReadChildren(from, to, depth);
            m_Variables.resize(known);
        }
    }

    const ReportLine& m_Report;
    std::vector<std::size_t> m_LineEnds;
    Variables m_Variables;
    int m_Count = 0;
    std::size_t m_Length = 0;
};

}

const std::string* Markup::Attribute(std::string_view key) const
{
    for (const auto& [name, value] : attributes)
        if (name == key) return &value;
    return nullptr;
}

Value Markup::AsValue(Lines& lines) const
{
    if (attributes.empty() && children.empty()) return text;
    auto table = std::make_shared<Table>();
    for (const auto& [key, value] : attributes) table->Set(key, value);
    for (const Markup& child : children) {
        Value list = (*table)[child.name];
        if (!list.AsList()) table->Set(child.name, list = List{});
        list.Add(child.AsValue(lines));
    }
    lines[table.get()] = line;
    return table;
}

std::optional<Markup> ReadMarkup(std::string_view text, const ReportLine& report)
{
    Reader reader(text, report);
    pugi::xml_document document;
    auto result = document.load_buffer(text.data(), text.size(), pugi::parse_default | pugi::parse_trim_pcdata, pugi::encoding_utf8);
    if (!result) {
        report(reader.LineAt(result.offset), std::string("broken XML: ") + result.description());
        return std::nullopt;
    }
    try {
        return reader.Read(document.document_element(), 0);
    } catch (const Failure& failure) {
        report(failure.line, failure.message);
        return std::nullopt;
    }
}
