#include "engine/BundlePacker.h"
#include "engine/Archive.h"
#include "engine/Bundles.h"
#include "engine/Json.h"
#include "engine/Markup.h"
#include <algorithm>
#include <set>
#include <stdexcept>

namespace {

constexpr const char* TableFile = "bundles.xml";
constexpr const char* SmallDevice = R"(<svg data-detail="0.5" )"; // pixels for each unit: a quarter of the memory
constexpr std::size_t LeastTexts = 150'001;                       // a shorter table counts as a failed download

struct BundleTable {
    std::vector<BundleContents> bundles;
};

const Fields<BundleTable>& FieldsOf(BundleTable*)
{
    static const Fields<BundleTable> fields = Fields<BundleTable>().Add("bundle", &BundleTable::bundles);
    return fields;
}

void Write(const Folder& to, const std::string& name, std::string_view bytes)
{
    if (!to.Write(name, bytes)) throw NoRoom("can't write " + name);
}

using Contents = std::vector<std::pair<std::string, std::string>>;

std::set<std::string> FilesOf(const Folder& data, const BundleContents& bundle)
{
    std::set<std::string> names;
    for (const std::string& asset : bundle.assets) names.insert(asset + ".xml");
    for (const std::string& place : bundle.files) {
        auto inside = data.List(place);
        if (inside.empty()) names.insert(place);
        else names.insert(inside.begin(), inside.end());
    }
    return names;
}

Contents Read(const Folder& data, const BundleContents& bundle)
{
    Contents files;
    for (const std::string& name : FilesOf(data, bundle)) {
        auto bytes = data.Read(name);
        if (!bytes) throw std::runtime_error("the bundle " + bundle.name + " names " + name + ", which isn't there");
        files.emplace_back(name, std::move(*bytes));
    }
    return files;
}

void MakeSmall(Contents& files)
{
    for (auto& [name, bytes] : files)
        if (name.ends_with(".svg"))
            if (auto root = bytes.find("<svg "); root != bytes.npos) bytes.replace(root, 5, SmallDevice);
}

// Adds the bundles that this one needs, those that they need, and so on.
void AddNeeds(const std::vector<BundleContents>& table, const std::string& name, std::vector<std::string>& needs)
{
    auto bundle = std::find_if(table.begin(), table.end(), [&](const BundleContents& each) { return each.name == name; });
    if (bundle == table.end()) throw std::runtime_error("there is no bundle " + name);
    for (const std::string& need : bundle->needs) {
        if (std::find(needs.begin(), needs.end(), need) != needs.end()) continue;
        needs.push_back(need);
        AddNeeds(table, need, needs);
    }
}

// One table of all, under the head that they share.
std::string JoinTexts(const Folder& data)
{
    std::string all, head;
    for (const std::string& name : data.List("texts")) {
        std::string table = data.Read(name).value_or(""), first = table.substr(0, table.find('\n') + 1);
        if (head.empty()) all = head = first;
        if (first != head) throw std::runtime_error(name + " has other columns than the tables before it");
        all += table.substr(first.size());
        if (!all.ends_with('\n')) all += '\n';
    }
    while (all.size() < LeastTexts) all += "// " + std::string(100, '-') + "\n";
    return all;
}

}

const Fields<BundleContents>& FieldsOf(BundleContents*)
{
    static const Fields<BundleContents> fields =
        Fields<BundleContents>()
            .Required("name", &BundleContents::name)
            .Required("assets", &BundleContents::assets)
            .Add("files", &BundleContents::files)
            .Add("needs", &BundleContents::needs);
    return fields;
}

std::vector<BundleContents> ReadBundleTable(const Folder& data)
{
    auto text = data.Read(TableFile);
    if (!text) return {};
    std::string mistake;
    auto root = ReadMarkup(*text, [&](int line, const std::string& message) { mistake = std::to_string(line) + ": " + message; });
    Markup::Lines lines;
    BundleTable table;
    if (root && mistake.empty() && (root->children.empty() || ReadRecord(root->AsValue(lines), table))) return std::move(table.bundles);
    throw std::runtime_error(std::string(TableFile) + ":" + (mistake.empty() ? " a bundle has an unfit field" : mistake));
}

void PackBundles(const Folder& data, const Folder& to, const std::string& listName)
{
    auto table = ReadBundleTable(data);
    Value list{List{}};
    for (const BundleContents& bundle : table) {
        Contents files = Read(data, bundle);
        std::vector<std::string> needs;
        AddNeeds(table, bundle.name, needs);
        for (const char* variant : {".hd", ".sd"}) {
            if (variant == std::string_view(".sd")) MakeSmall(files);
            std::string archive = Packed(files), name = bundle.name + variant;
            Write(to, name, archive);
            list.Add(Table{{"name", name}, {"version", Bundles::VersionOf(archive)}, {"size", archive.size()},
                {"needs", FieldType<std::vector<std::string>>::Write(needs)}});
        }
    }
    Write(to, listName, WriteJson(Table{{"bundles", list}}));
}

std::string PackTexts(const Folder& data, const Folder& to)
{
    std::string texts = JoinTexts(data), name = "languages_" + Bundles::VersionOf(texts) + ".txt";
    Write(to, name, texts);
    return name;
}

void CopyWithoutBundles(const Folder& data, const Folder& to)
{
    std::set<std::string> packed;
    for (const BundleContents& bundle : ReadBundleTable(data)) packed.merge(FilesOf(data, bundle));
    for (const std::string& name : data.List())
        if (!packed.contains(name)) Write(to, name, data.Read(name).value_or(""));
}
