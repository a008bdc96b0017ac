#include "engine/Templates.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Scene.h"
#include "engine/TemplateReader.h"
#include <algorithm>
#include <map>
#include <unordered_map>
#include <unordered_set>

namespace {

constexpr std::size_t LongestChain = 30; // of templates that use one another

std::string FileOf(std::string_view name) { return std::string(name) + ".xml"; }

// Reports what doesn't fit in a data asset with its line.
class AssetContext final : public FieldContext {
public:
    AssetContext(Templates& templates, std::string file, Markup::Lines lines)
        : m_Templates(templates), m_File(std::move(file)), m_Lines(std::move(lines))
    {}
    bool KnowsAllKeys() const override { return true; }

protected:
    void Write(const std::string& message, int line) const override { m_Templates.Report(m_File, line ? line : 1, message); }
    int LineOf(const Value& record) const override
    {
        auto found = m_Lines.find(record.AsTable());
        return found == m_Lines.end() ? 0 : found->second;
    }

private:
    Templates& m_Templates;
    std::string m_File;
    Markup::Lines m_Lines;
};

}

struct Templates::Work {
    std::unordered_map<std::string, std::shared_ptr<const Template>> templates; // none: missing or broken
    std::map<std::pair<std::string, const void*>, std::shared_ptr<const void>> assets;
    std::unordered_set<std::string> files; // the names that prepared fields point at, for reports
    std::vector<std::string> reading;      // templates under way, each used by the one before
    std::vector<std::string> reports;
    std::unordered_set<std::string> reported;
};

Templates::Templates(App& app) : m_App(app), m_Work(std::make_unique<Work>()) {}
Templates::~Templates() = default;

Templates& TheTemplates() { return TheApp().templates; }

// Reports

void Templates::Report(const std::string& message)
{
    if (!m_Work->reported.insert(message).second) return;
    m_Work->reports.push_back(message);
    Log(message);
}

void Templates::Report(std::string_view file, int line, const std::string& message)
{
    Report(std::string(file) + ":" + std::to_string(line) + ": " + message);
}

const std::vector<std::string>& Templates::Reports() const { return m_Work->reports; }

// Templates

bool Templates::Exists(std::string_view name) const { return m_App.files.Has(FileOf(name)); }

std::shared_ptr<const Template> Templates::Prepare(std::string_view name)
{
    std::string key(name);
    if (auto known = m_Work->templates.find(key); known != m_Work->templates.end()) return known->second;
    const std::string& file = *m_Work->files.insert(FileOf(name)).first;
    std::shared_ptr<const Template> made;
    if (auto text = m_App.files.Read(file)) {
        m_Work->reading.push_back(key);
        auto root = ReadMarkup(*text, [&](int line, const std::string& message) { Report(file, line, message); });
        if (root && root->name != "object" && root->name != "use")
            Report(file, root->line, root->name + " is data: no object can be made of it");
        else if (root)
            if (auto nodes = TemplateReader(*this, file).Read(*root); !nodes.empty())
                made = std::make_shared<Template>(key, std::move(nodes));
        m_Work->reading.pop_back();
    } else {
        Report("There is no template " + key);
    }
    return m_Work->templates[key] = made;
}

std::shared_ptr<const Template> Templates::Used(std::string_view name, std::string_view byFile, int line)
{
    auto& reading = m_Work->reading;
    if (std::find(reading.begin(), reading.end(), name) != reading.end() || reading.size() > LongestChain) {
        std::string chain;
        for (const std::string& each : reading) chain += each + " > ";
        Report(byFile, line, "templates use one another without end: " + chain + std::string(name));
        return nullptr;
    }
    if (!Exists(name)) {
        Report(byFile, line, "there is no template " + std::string(name));
        return nullptr;
    }
    return Prepare(name);
}

Object* Templates::Create(std::string_view name, Object* parent, std::string objectName)
{
    auto prepared = Prepare(name);
    return prepared ? &prepared->Create(*this, parent ? *parent : m_App.scene.Root(), std::move(objectName)) : nullptr;
}

void Templates::ReleaseUnused()
{
    std::erase_if(m_Work->templates, [](const auto& entry) { return entry.second.use_count() <= 1; });
    std::erase_if(m_Work->assets, [](const auto& entry) { return entry.second.use_count() <= 1; });
}

void Templates::ReleaseAll()
{
    m_Work->templates.clear();
    m_Work->assets.clear();
}

void Templates::Release(std::string_view name)
{
    m_Work->templates.erase(std::string(name));
    std::erase_if(m_Work->assets, [&](const auto& entry) { return entry.first.first == name; });
}

// Data assets

Templates::Opened Templates::OpenAsset(std::string_view name) const
{
    std::string file = FileOf(name);
    auto& self = const_cast<Templates&>(*this);
    auto text = m_App.files.Read(file);
    if (!text) {
        self.Report("There is no data asset " + std::string(name));
        return {};
    }
    auto root = ReadMarkup(*text, [&](int line, const std::string& message) { self.Report(file, line, message); });
    if (!root) return {};
    Markup::Lines lines;
    Value value = root->AsValue(lines);
    return {value.IsTable() ? value : Value(Table{}), std::make_unique<AssetContext>(self, file, std::move(lines))};
}

Value Templates::AssetValue(std::string_view name) const { return OpenAsset(name).value; }

std::shared_ptr<const void>& Templates::AssetSlot(std::string_view name, const void* type)
{
    return m_Work->assets[{std::string(name), type}];
}

// References

bool TemplateRef::Read(const Value& from, TemplateRef& to, const FieldContext& context)
{
    std::string name = fields::One(from).Text();
    if (!name.empty() && !TheTemplates().Exists(name)) {
        context.Unfit(from, "template");
        return false;
    }
    to = TemplateRef(std::move(name));
    return true;
}

void TemplateRef::Prepare() const
{
    if (!m_Template && !m_Name.empty()) m_Template = TheTemplates().Prepare(m_Name);
}

std::string_view TemplateRef::ObjectName() const
{
    Prepare();
    return m_Template ? std::string_view(m_Template->Nodes().front().attributes.name) : std::string_view();
}

Object* TemplateRef::Create(Object* parent, std::string name) const { return Create(parent, std::move(name), true); }
Object* TemplateRef::CreateInactive(Object* parent, std::string name) const { return Create(parent, std::move(name), false); }

Object* TemplateRef::Create(Object* parent, std::string name, bool active) const
{
    Prepare();
    return m_Template ? &m_Template->Create(TheTemplates(), parent ? *parent : TheScene().Root(), std::move(name), active) : nullptr;
}
