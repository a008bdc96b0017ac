#include "engine/TemplateReader.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Templates.h"
#include <algorithm>

namespace {
constexpr std::size_t MostObjects = 20'000;
}

// Reads one field while no object is there yet: notes which ones its names mean.
class TemplateReader::Preparing final : public FieldContext {
public:
    Preparing(const TemplateReader& reader, int node, std::string label, int line)
        : m_Reader(reader), m_Node(node), m_Label(std::move(label)), m_Line(line)
    {}
    bool KnowsAllKeys() const override { return true; }
    mutable std::vector<std::vector<int>> named;

protected:
    void Write(const std::string& message, int line) const override { m_Reader.Report(line ? line : m_Line, m_Label + ": " + message); }
    int LineOf(const Value& record) const override
    {
        auto found = m_Reader.m_Lines.find(record.AsTable());
        return found == m_Reader.m_Lines.end() ? 0 : found->second;
    }
    bool Find(std::string_view name, std::vector<Object*>&) const override
    {
        named.push_back(m_Reader.Named(m_Node, name));
        if (named.back().empty()) Report("there is no object \"" + std::string(name) + "\"");
        return !named.back().empty();
    }

private:
    const TemplateReader& m_Reader;
    int m_Node;
    std::string m_Label;
    int m_Line;
};

void TemplateReader::Report(int line, const std::string& message) const { m_Templates.Report(m_File, line, message); }

std::vector<Template::Node> TemplateReader::Read(const Markup& root)
{
    if (root.name == "use") AddUsed(root, -1);
    else AddObject(root, -1);
    if (m_Nodes.size() > MostObjects) {
        Report(root.line, "it would make more than " + std::to_string(MostObjects) + " objects");
        return {};
    }
    for (const Setting& setting : m_Settings) Apply(setting);
    return m_Nodes.empty() ? std::vector<Template::Node>() : InOrder();
}

// Objects

int TemplateReader::AddObject(const Markup& from, int parent)
{
    int index = int(m_Nodes.size());
    m_Nodes.push_back({{.parent = parent}, {}});
    m_Nodes.back().attributes.name = "object";
    m_Nodes.back().own = true;
    if (parent >= 0) m_Nodes[std::size_t(parent)].children.push_back(index);
    ReadBody(from, index, false);
    ReadAttributes(from, index, {});
    return index;
}

int TemplateReader::AddUsed(const Markup& from, int parent)
{
    const std::string* name = from.Attribute("template");
    std::shared_ptr<const Template> used;
    if (name) used = m_Templates.Used(*name, m_File, from.line);
    else Report(from.line, "use needs a template");
    if (!used || m_Nodes.size() > MostObjects) return -1;
    int first = int(m_Nodes.size());
    for (const Template::Node& node : used->Nodes()) {
        int index = int(m_Nodes.size());
        m_Nodes.push_back({node, {}});
        Node& copy = m_Nodes.back();
        copy.parent = node.parent < 0 ? parent : node.parent + first;
        if (copy.parent >= 0) m_Nodes[std::size_t(copy.parent)].children.push_back(index);
        for (Template::Part& part : copy.parts)
            for (Template::Field& field : part.fields)
                for (auto& indexes : field.named)
                    for (int& each : indexes) each += first;
    }
    m_Nodes[std::size_t(first)].own = from.Attribute("name");
    ReadBody(from, first, true);
    ReadAttributes(from, first, "template");
    return first;
}

// Those of the object itself; all others belong to a component, here or further down.
void TemplateReader::ReadAttributes(const Markup& from, int node, std::string_view besides)
{
    Table own;
    for (const auto& [key, value] : from.attributes) {
        if (key == besides) continue;
        if (FieldsOf(static_cast<ObjectAttributes*>(nullptr)).Has(key)) own.Set(key, value);
        else m_Settings.push_back({node, -1, key, value, from.line});
    }
    ReadRecord(Value(std::move(own)), m_Nodes[std::size_t(node)].attributes, Preparing(*this, node, from.name, from.line));
}

// `changes`: the node is there already, and so may be its components.
void TemplateReader::ReadBody(const Markup& from, int node, bool changes)
{
    if (!from.text.empty()) Report(from.line, "text stands in components only: " + from.text);
    for (const Markup& child : from.children) {
        if (m_Nodes.size() > MostObjects) return;
        if (child.name == "object") {
            AddObject(child, node);
        } else if (child.name == "use") {
            AddUsed(child, node);
        } else if (child.name == "set") {
            const std::string* on = child.Attribute("on");
            int changed = on ? Search(node, *on) : node;
            if (changed < 0) {
                Report(child.line, "there is no object \"" + *on + "\" to set");
                continue;
            }
            ReadBody(child, changed, true);
            ReadAttributes(child, changed, "on");
        } else {
            ReadComponent(child, node, changes);
        }
    }
}

// What `use` and `set` change: the component of that name, else the one that it is derived from, whose place it takes; else one
// that is derived from it.
std::vector<Template::Part>::iterator TemplateReader::FindChanged(std::vector<Template::Part>& parts, const ComponentType& type) const
{
    auto find = [&](auto fits) { return std::ranges::find_if(parts, [&](const Template::Part& part) { return fits(*part.type); }); };
    auto found = find([&](const ComponentType& there) { return &there == &type; });
    if (found == parts.end()) found = find([&](const ComponentType& there) { return type.Is(there.name); });
    if (found == parts.end()) found = find([&](const ComponentType& there) { return there.Is(type.name); });
    return found;
}

void TemplateReader::ReadComponent(const Markup& from, int node, bool changes)
{
    const ComponentType* type = m_Templates.app().types.Find(from.name);
    if (!type || !type->create) {
        Report(from.line, "unknown element " + from.name);
        return;
    }
    auto& parts = m_Nodes[std::size_t(node)].parts;
    auto part = changes ? FindChanged(parts, *type) : parts.end();
    if (part == parts.end()) part = parts.insert(part, {.type = type});
    else if (type->Is(part->type->name)) part->type = type; // with the fields that are set already
    else Report(from.line, from.name + " changes the " + part->type->name + " that is there: name that one");
    int index = int(part - parts.begin());
    for (const auto& [key, value] : from.attributes) m_Settings.push_back({node, index, key, value, from.line});
    if (!from.text.empty()) m_Settings.push_back({node, index, "text", from.text, from.line});
    if (from.children.empty()) return;
    Value lists = Markup{.children = from.children, .line = from.line}.AsValue(m_Lines);
    for (const auto& [key, value] : *lists.AsTable())
        m_Settings.push_back({node, index, key, value, value[0].IsTable() ? m_Lines[value[0].AsTable()] : from.line});
}

// Fields

int TemplateReader::FindPart(int& node, std::string_view field) const
{
    auto dot = field.find('.');
    const Node& here = m_Nodes[std::size_t(node)];
    for (std::size_t i = 0; i < here.parts.size(); ++i) {
        const ComponentType& type = *here.parts[i].type;
        if (dot == field.npos ? type.FindField(field) != nullptr : type.Is(field.substr(0, dot))) return int(i);
    }
    for (int child : here.children)
        if (int part = FindPart(child, field); part >= 0) {
            node = child;
            return part;
        }
    return -1;
}

void TemplateReader::Apply(const Setting& setting)
{
    int node = setting.node, index = setting.part;
    std::string_view key = setting.key;
    if (index < 0) {
        index = FindPart(node, key);
        if (index < 0) return Report(setting.line, "unknown attribute " + setting.key);
        key.remove_prefix(key.find('.') + 1); // npos + 1 is 0
    }
    Template::Part& part = m_Nodes[std::size_t(node)].parts[std::size_t(index)];
    Preparing context(*this, node, part.type->name + "." + std::string(key), setting.line);
    const ComponentField* known = part.type->FindField(key);
    if (!known && key == "enabled") {
        FieldType<bool>::Read(setting.value, part.enabled, context);
        return;
    }
    if (!known) return Report(setting.line, part.type->name + " has no field " + std::string(key));
    auto apply = known->prepare(*known, setting.value, context);
    if (!apply) return;
    std::erase_if(part.fields, [&](const Template::Field& field) { return field.name == key; });
    part.fields.push_back({std::string(key), std::make_shared<const ComponentField::Apply>(std::move(apply)), std::move(context.named),
        {&m_File, setting.line}});
}

// Names

int TemplateReader::Search(int index, std::string_view path, bool own) const
{
    const Node& node = m_Nodes[std::size_t(index)];
    auto slash = path.find('/');
    if (node.attributes.name == path.substr(0, slash)) {
        if (slash != path.npos) path.remove_prefix(slash + 1); // "Panel/Title": a title anywhere below a panel
        else if (node.own || !own) return index;
    }
    for (int child : node.children)
        if (int found = Search(child, path, own); found >= 0) return found;
    return -1;
}

// Below the node itself first, then around it, outwards. What the file itself names goes before objects of that name in templates that it
// uses.
std::vector<int> TemplateReader::Named(int from, std::string_view name) const
{
    bool children = name.ends_with("/*");
    if (children) name.remove_suffix(2);
    for (; from >= 0; from = m_Nodes[std::size_t(from)].parent) {
        int found = Search(from, name, true);
        if (found < 0) found = Search(from, name);
        if (found >= 0) return children ? m_Nodes[std::size_t(found)].children : std::vector{found};
    }
    return {};
}

// Parents before children, children in their order: that is how they are made, and how they wake.
std::vector<Template::Node> TemplateReader::InOrder()
{
    std::vector<int> order, place(m_Nodes.size());
    auto visit = [&](auto& self, int index) -> void {
        place[std::size_t(index)] = int(order.size());
        order.push_back(index);
        for (int child : m_Nodes[std::size_t(index)].children) self(self, child);
    };
    visit(visit, 0);
    std::vector<Template::Node> nodes;
    nodes.reserve(order.size());
    for (int index : order) {
        nodes.push_back(std::move(m_Nodes[std::size_t(index)]));
        Template::Node& node = nodes.back();
        if (node.parent >= 0) node.parent = place[std::size_t(node.parent)];
        for (Template::Part& part : node.parts)
            for (Template::Field& field : part.fields)
                for (auto& indexes : field.named)
                    for (int& each : indexes) each = place[std::size_t(each)];
    }
    return nodes;
}
