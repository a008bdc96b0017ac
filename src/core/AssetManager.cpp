#include "core/AssetManager.h"
#include "core/AssetBundleManager.h"
#include "core/Device.h"
#include "core/DownloadManager.h"
#include "core/Localization.h"
#include "core/QA.h"
#include "core/TemplateSource.h"
#include "core/Utils.h"
#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Log.h"

namespace {
constexpr int SmallMemory = 1024; // megabytes
constexpr int HighestLoyalty = 6;
}

void AssetManager::Awake()
{
    int memory = Device::Instance().Memory;
    QA::Log("Device Memory Size: " + std::to_string(memory));
    AssetBundleManager::Instance().m_ActiveVariants = {memory > SmallMemory ? "hd" : "sd"};
    Events::Instance().AddListener(*this, &AssetManager::OnLogin);
    m_Own = ReadBundleTable(app().files.data);
}

// Without the list the game goes on with what it has; a wanted bundle makes it ask for the list again.
void AssetManager::OnLogin(const events::SocialLoginEvent&) { StartRoutine(AssetBundleManager::Instance().Initialize()); }

bool AssetManager::IsReady() const { return AssetBundleManager::Instance().GetListState() == AssetBundleManager::ListState::Known; }

// Templates

void AssetManager::GetAssetBundleByName(
    Component& owner, const std::string& bundleName, const std::string& assetName, Loaded loaded, Call failed)
{
    TemplateRef known = GetPreloadedAsset(assetName);
    if (!known) known = FindOwn(bundleName, assetName);
    if (known) loaded(known);
    else owner.StartRoutine(Get(bundleName, assetName, std::move(loaded), std::move(failed)));
}

TemplateRef AssetManager::FindOwn(std::string_view bundleName, std::string_view assetName) const
{
    for (const BundleContents& bundle : m_Own)
        if (bundle.name == Utils::LowerCase(bundleName))
            for (const std::string& path : bundle.assets)
                if (TemplateRef asset(path);
                    Utils::LowerCase(NameOf(asset)) == Utils::LowerCase(assetName) && app().files.data.Has(path + ".xml"))
                    return asset;
    return {};
}

Routine AssetManager::Get(std::string bundleName, std::string assetName, Loaded loaded, Call failed)
{
    auto& bundles = AssetBundleManager::Instance();
    double start = app().clock.Real();
    co_await bundles.ListFor(bundleName);
    TemplateRef asset;
    if (IsReady() || bundles.Find(bundleName)) {
        bundles.LoadAssetBundle(bundleName);
        co_await While([&] { return bundles.GetState(bundleName) == AssetBundleManager::State::Loading; });
        asset = bundles.FindAsset(bundleName, assetName);
        asset.Prepare(); // it stays usable when the bundle goes
    }
    QA::LogFormat("{0} was{1} loaded successfully in {2} seconds", {assetName, asset ? "" : " not", app().clock.Real() - start});
    if (asset) loaded(asset);
    else if (failed) failed();
}

void AssetManager::LoadPreAsset(Component& owner, const std::vector<std::string>& bundleNames, Call done)
{
    auto left = std::make_shared<std::size_t>(bundleNames.size() + 1);
    auto count = [left, done = std::move(done)] {
        if (--*left == 0) done();
    };
    bool dead = AssetBundleManager::Instance().GetListState() == AssetBundleManager::ListState::Failed; // the player has waited for it once
    for (const std::string& name : bundleNames) {
        if (dead && !FindOwn(name, name) && !AssetBundleManager::Instance().Find(name)) {
            count();
            continue;
        }
        auto loaded = [this, name, count](const TemplateRef& asset) {
            m_PreloadedAssets.push_back(asset);
            AssetBundleManager::TellProgress(name, 1);
            count();
        };
        GetAssetBundleByName(owner, name, name, loaded, [name, count] {
            Log("down load failed: " + name, AssetBundleManager::Instance().Find(name) ? LogLevel::Error : LogLevel::Plain);
            count();
        });
    }
    count();
}

TemplateRef AssetManager::GetPreloadedAsset(std::string_view assetName) const
{
    for (const TemplateRef& asset : m_PreloadedAssets)
        if (NameOf(asset) == assetName) return asset;
    return {};
}

TemplateRef AssetManager::GetDownloadedAsset(const std::string& fileName, std::string_view assetName)
{
    auto& bundles = AssetBundleManager::Instance();
    TemplateRef asset;
    if (bundles.AddLoadedAssetBundle(fileName, DownloadManager::FileName(fileName))) {
        AddTempAssets(fileName);
        asset = bundles.FindAsset(fileName, assetName);
        asset.Prepare();
    }
    if (asset) return asset;
    Log("failed to load gameobject from bundle" + fileName, LogLevel::Error);
    app().files.player.Remove(DownloadManager::FileName(fileName));
    return {};
}

// What lies on the device

void AssetManager::LoadAsset(Component& owner, std::vector<std::string> names, Call done)
{
    DownloadManager::Instance().Download(owner, std::move(names), std::move(done));
}
std::string AssetManager::getURLForBundleName(std::string_view name) const { return AssetBundleManager::Instance().AddressOf(name); }

bool AssetManager::IsMachineBundleDownloaded(std::string_view bundleName) const
{
    const auto* listed = AssetBundleManager::Instance().Find(bundleName);
    return listed && app().files.bundles.Has(listed->name, listed->version);
}

void AssetManager::ClearAssetBundleCache(std::string_view bundleName) { AssetBundleManager::Instance().ClearAssetbundleByName(bundleName); }

void AssetManager::RemoveAssetBundleByName(std::string_view bundleName)
{
    AssetBundleManager::Instance().UnloadAssetBundleDirectly(bundleName);
    ClearAssetBundleCache(bundleName);
}

void AssetManager::ReleaseTempAssets()
{
    for (const std::string& name : std::exchange(m_TempAssets, {})) AssetBundleManager::Instance().UnloadAssetBundleDirectly(name);
}

Sprite AssetManager::GetLoyaltyIcon(int level) const
{
    return level < 0 || level > HighestLoyalty ? Sprite() : Sprite("icons/loyalty_" + std::to_string(level));
}
