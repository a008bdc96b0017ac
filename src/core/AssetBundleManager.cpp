#include "core/AssetBundleManager.h"
#include "core/QA.h"
#include "core/Storage.h"
#include "core/TemplateSource.h"
#include "core/Utils.h"
#include "core/events/Downloads.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include <algorithm>

namespace {

constexpr const char* LastList = "bundles/list";
constexpr Http::Options SmallFile{.timeout = 10, .limit = 4 << 20}; // the game waits for it

std::string BaseOf(std::string_view name) { return std::string(name.substr(0, name.find('.'))); }

}

void AssetBundleManager::TellProgress(std::string_view name, float progress)
{
    Events::Instance().Raise(events::AssetBundleLoadProgressEvent(std::string(name), progress));
}

const Fields<AssetBundleManager::Listed>& FieldsOf(AssetBundleManager::Listed*)
{
    using Listed = AssetBundleManager::Listed;
    static const Fields<Listed> fields =
        Fields<Listed>()
            .Required("name", &Listed::name)
            .Required("version", &Listed::version)
            .Add("needs", &Listed::needs)
            .Add("size", &Listed::size);
    return fields;
}

// The list

Routine AssetBundleManager::Initialize()
{
    m_ListState = ListState::Unknown;
    std::string url = Storage::Instance().AssetBundleManifestURL();
    if (url.empty()) m_List.clear(); // a server without bundles names no list
    else {
        const Files& files = app().files;
        HttpRequest request = app().http.Get(url, SmallFile);
        co_await Finished(request);
        if (!request.Ok() || !ReadList(request.Reply().body)) {
            Log("AndroidManifest download failed: " + (request.Ok() ? "it is no list of bundles" : request.Reply().error), LogLevel::Error);
            ReadList(files.player.Read(LastList).value_or(""));
            std::erase_if(m_List, [&](const Listed& row) { return !files.bundles.Has(row.name, row.version); });
            m_ListState = ListState::Failed;
            co_return;
        }
        files.player.Write(LastList, request.Reply().body);
    }
    m_ListState = ListState::Known;
    TellProgress(Storage::PlatformName, 1);
}

Wait AssetBundleManager::ListFor(std::string_view name)
{
    if (m_ListState == ListState::Failed && !Find(name)) StartRoutine(Initialize()); // others wait for it too
    return While([this] { return m_ListState == ListState::Unknown; });
}

bool AssetBundleManager::ReadList(std::string_view text)
{
    auto read = ReadJson(text);
    if (!read || !(*read)["bundles"].IsList()) return false;
    const Value& rows = (*read)["bundles"];
    m_List.clear();
    for (std::size_t i = 0; i < rows.Size(); ++i)
        if (Listed row; ReadRecord(rows[i], row) && !app().files.bundles.PathOf(row.name, row.version).empty())
            m_List.push_back(std::move(row));
    return true;
}

std::string AssetBundleManager::Resolve(std::string_view name) const
{
    std::string small = Utils::LowerCase(name), base = BaseOf(small);
    const Listed* best = nullptr;
    std::size_t bestPlace = 0;
    for (const Listed& row : m_List) {
        if (row.name.size() <= base.size() || !row.name.starts_with(base) || row.name[base.size()] != '.') continue;
        std::string_view variant = std::string_view(row.name).substr(base.size() + 1);
        auto place = std::size_t(std::find(m_ActiveVariants.begin(), m_ActiveVariants.end(), variant) - m_ActiveVariants.begin());
        if (best && place >= bestPlace) continue;
        best = &row;
        bestPlace = place;
    }
    if (best && bestPlace == m_ActiveVariants.size())
        Log("Ambigious asset bundle variant chosen because there was no matching active variant: " + best->name, LogLevel::Warning);
    return best ? best->name : small;
}

const AssetBundleManager::Listed* AssetBundleManager::Find(std::string_view name) const
{
    std::string own = Resolve(name);
    auto found = std::find_if(m_List.begin(), m_List.end(), [&](const Listed& row) { return row.name == own; });
    return found == m_List.end() ? nullptr : &*found;
}

std::string AssetBundleManager::AddressOf(std::string_view name) const
{
    const Storage& storage = Storage::Instance();
    const Listed* listed = Find(name);
    for (std::string each : {std::string(name), listed ? listed->name : std::string(), Utils::LowerCase(name)})
        if (const AssetDescription* asset = storage.FindAsset(each)) {
            std::string base = listed ? BaseOf(listed->name) : std::string();
            bool anyVariant = listed && asset->URL.ends_with("/" + base); // it means this device's
            return anyVariant ? asset->URL + listed->name.substr(base.size()) : asset->URL;
        }
    if (!listed) return {};
    std::string list = storage.AssetBundleManifestURL(); // they lie beside it
    return list.substr(0, list.rfind('/') + 1) + listed->name;
}

// Bundles

Routine AssetBundleManager::Fetch(std::string name)
{
    const Listed* listed = Find(name);
    if (!listed) co_return;
    std::string own = listed->name, version = listed->version, url = AddressOf(name);
    Bundles& bundles = app().files.bundles;
    if (!bundles.Has(own, version)) {
        std::string file = bundles.PathOf(own, version);
        HttpRequest& request = m_Downloads[file];
        if (request.Done()) {
            QA::Log("bundleBaseDownloadingURL: " + url);
            bundles.Forget(own); // an older version only takes room
            request = app().http.Download(url, file);
        }
        for (; !request.Done(); co_await NextFrame()) TellProgress(BaseOf(own), request.Progress());
        if (!request.Ok()) {
            Log("Failed downloading bundle " + own + " from " + url + ": " + request.Reply().error, LogLevel::Error);
            co_return;
        }
    }
    TellProgress(BaseOf(own), 1);
}

void AssetBundleManager::LoadAssetBundle(std::string_view name)
{
    std::string own = Resolve(name);
    bool first = !m_Bundles.contains(own);
    Use(own);
    std::vector<std::string>& needs = m_Bundles[own].needs;
    if (const Listed* listed = Find(own); listed && first)
        for (const std::string& need : listed->needs) needs.push_back(Resolve(need));
    for (const std::string& need : needs)
        if (first || m_Bundles[need].state == State::Failed) Use(need);
}

void AssetBundleManager::Use(const std::string& name)
{
    auto [place, added] = m_Bundles.try_emplace(name);
    Bundle& bundle = place->second;
    if (!added && bundle.state == State::Loaded) ++bundle.m_ReferencedCount;
    if (!added && bundle.state != State::Failed) return;
    bundle.state = State::Loading;
    StartRoutine(Load(name));
}

Routine AssetBundleManager::Load(std::string name)
{
    std::string error;
    for (bool again : {false, true}) {
        co_await Fetch(name);
        const Listed* listed = Find(name);
        const bool came = listed && app().files.bundles.Has(name, listed->version);
        error = listed ? app().files.bundles.Mount(name, listed->version) : "the server has none";
        if (error.empty() || !came || again) break;
        co_await Initialize(); // its file was damaged, or the server has a newer one than it had told
    }
    // features may not have theirs yet
    if (!error.empty()) Log("bundle name: " + name + ", error: " + error, Find(name) ? LogLevel::Error : LogLevel::Plain);
    m_Bundles[name].state = error.empty() ? State::Loaded : State::Failed;
}

AssetBundleManager::State AssetBundleManager::GetState(std::string_view name) const
{
    auto known = m_Bundles.find(Resolve(name));
    if (known == m_Bundles.end()) return State::Absent;
    State state = known->second.state;
    for (const std::string& need : known->second.needs) {
        auto other = m_Bundles.find(need);
        State its = other == m_Bundles.end() ? State::Failed : other->second.state;
        if (its == State::Failed || state == State::Loaded) state = its;
    }
    return state;
}

bool AssetBundleManager::IsAssetBundleDownloaded(std::string_view name) const
{
    auto known = m_Bundles.find(Resolve(name));
    return known != m_Bundles.end() && known->second.state == State::Loaded;
}

TemplateRef AssetBundleManager::FindAsset(std::string_view name, std::string_view asset) const
{
    constexpr std::string_view ending = ".xml";
    std::string wanted = Utils::LowerCase(asset), best;
    auto depth = [](const std::string& path) { return std::count(path.begin(), path.end(), '/'); };
    if (GetState(name) != State::Loaded) return {};
    for (const std::string& file : app().files.bundles.List(Resolve(name))) {
        if (!file.ends_with(ending)) continue;
        TemplateRef found(file.substr(0, file.size() - ending.size()));
        if (Utils::LowerCase(NameOf(found)) == wanted && (best.empty() || depth(found.Name()) < depth(best))) best = found.Name();
    }
    return TemplateRef(best);
}

// Letting go

void AssetBundleManager::Close(const std::string& name)
{
    app().files.bundles.Release(name);
    m_Bundles.erase(name);
    QA::Log(name + " has been unloaded successfully");
}

void AssetBundleManager::UnloadAssetBundleDirectly(std::string_view name)
{
    std::string own = Resolve(name);
    if (GetState(own) != State::Loaded) return;
    std::vector<std::string> needs = std::move(m_Bundles[own].needs);
    Close(own);
    for (const std::string& need : needs)
        if (auto other = m_Bundles.find(need); other != m_Bundles.end() && --other->second.m_ReferencedCount <= 0) Close(need);
}

void AssetBundleManager::UnloadAssetBundle(std::string_view name)
{
    std::string own = Resolve(name);
    if (GetState(own) == State::Loaded && --m_Bundles[own].m_ReferencedCount <= 0) UnloadAssetBundleDirectly(own);
}

void AssetBundleManager::ClearAssetbundleByName(std::string_view name)
{
    int forgotten = app().files.bundles.Forget(Resolve(name));
    QA::Log("ClearAllCachedVersionsByBundleName : " + std::string(name) + ", result: " + (forgotten ? "True" : "False"));
}

bool AssetBundleManager::AddLoadedAssetBundle(std::string_view name, std::string_view file)
{
    std::string own = Resolve(name);
    if (IsAssetBundleDownloaded(own)) return true;
    std::string error = app().files.bundles.MountFile(own, file);
    if (error.empty()) m_Bundles[own] = {.state = State::Loaded};
    else Log("failed to load assetbundle " + std::string(file) + ": " + error, LogLevel::Error);
    return error.empty();
}

void AssetBundleManager::OnDestroy()
{
    for (const auto& [name, bundle] : m_Bundles) app().files.bundles.Release(name);
}
