#pragma once
#include "core/AssetDescription.h"
#include "core/Manager.h"
#include "core/events/Session.h"
#include "engine/BundlePacker.h"
#include "engine/Sprite.h"
#include "engine/Templates.h"
#include <functional>
#include <string>
#include <string_view>
#include <vector>

// Where views, popups and features get what comes from a server: templates out of bundles, and the files that the login data
// name. Names of bundles are compared in lower case.
//
// Whatever takes time belongs to a component, the owner: once that is gone, nobody is called back.
class AssetManager : public Manager<AssetManager> {
public:
    static constexpr const char* ObjectName = "Assets";
    using Loaded = std::function<void(const TemplateRef& asset)>;
    using Call = std::function<void()>;

    // A template of a bundle; at once when it was preloaded or is part of the game. Downloads raise AssetBundleLoadProgressEvent.
    void GetAssetBundleByName(
        Component& owner, const std::string& bundleName, const std::string& assetName, Loaded loaded, Call failed = {});
    // Loads from each bundle the template that has the bundle's name. What fails is left out.
    void LoadPreAsset(Component& owner, const std::vector<std::string>& bundleNames, Call done);
    TemplateRef GetPreloadedAsset(std::string_view assetName) const; // none when it isn't there
    // A template of a bundle that was downloaded as a file. A broken file is deleted.
    TemplateRef GetDownloadedAsset(const std::string& fileName, std::string_view assetName);
    // Downloads these files and bundles with the DownloadManager.
    void LoadAsset(Component& owner, std::vector<std::string> names, Call done);

    std::string getURLForBundleName(std::string_view name) const;      // of a file or a bundle; empty when nobody knows it
    bool IsReady() const;                                              // the list of bundles was read after sign-in
    bool IsMachineBundleDownloaded(std::string_view bundleName) const; // its present version lies on this device
    void ClearAssetBundleCache(std::string_view bundleName);
    void RemoveAssetBundleByName(std::string_view bundleName); // unloads it, and forgets what was kept of it
    void AddTempAssets(std::string bundleName) { m_TempAssets.push_back(std::move(bundleName)); } // released before the next game opens
    void ReleaseTempAssets();
    Sprite GetLoyaltyIcon(int level) const;

    void Awake() override;

private:
    void OnLogin(const events::SocialLoginEvent&);
    Routine Get(std::string bundleName, std::string assetName, Loaded loaded, Call failed);
    TemplateRef FindOwn(std::string_view bundleName, std::string_view assetName) const;

    std::vector<BundleContents> m_Own; // what could be a bundle and is part of the game
    std::vector<TemplateRef> m_PreloadedAssets;
    std::vector<std::string> m_TempAssets;
};
