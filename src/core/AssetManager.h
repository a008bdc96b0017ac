#pragma once
#include "core/AssetDescription.h"
#include "core/Manager.h"
#include "core/events/Social.h"
#include "engine/Sprite.h"
#include "engine/Templates.h"
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

// Where views, popups and features get what comes from a server: templates from bundles, in the size that fits this device,
// and the files of the login data's download table. Names of bundles are compared in lower case.
//
// Whatever takes time belongs to a component, the owner: once that is gone, nobody is called back.
class AssetManager : public Manager<AssetManager> {
public:
    static constexpr const char* ObjectName = "Assets";
    using Loaded = std::function<void(const TemplateRef& asset)>;
    using Call = std::function<void()>;

    // A template of a bundle; at once when it was preloaded or is part of the game. Downloads raise AssetBundleLoadProgressEvent.
    void GetAssetBundleByName(Component& owner, std::string bundleName, std::string assetName, Loaded loaded, Call failed = {});
    // The same, but the game's own template at this path goes first. An empty bundle name: only that one.
    void LoadAssetAsync(Component& owner, std::string bundleName, std::string path, std::string templateName, Loaded loaded, Call failed = {});
    void LoadPreAsset(Component& owner, std::vector<std::string> bundleNames, Call done);      // one template each, of the same name; those that fail are left out
    TemplateRef GetPreloadedAsset(std::string_view assetName) const;       // none when it isn't there
    void LoadAsset(Component& owner, std::vector<std::string> fileNames, Call done);           // files: see DownloadManager

    std::string getURLForBundleName(std::string_view name) const;          // of the download table; empty when it isn't there
    bool IsReady() const { return m_Ready; }                               // the list of bundles was read after sign-in
    bool IsMachineBundleDownloaded(std::string_view bundleName, std::string_view version) const;
    void ClearAssetBundleCache(std::string_view bundleName);
    void RemoveAssetBundleByName(std::string_view bundleName);             // unloads it, and forgets what was kept of it
    void AddTempAssets(std::string bundleName) { m_TempAssets.push_back(std::move(bundleName)); }      // released before the next game opens
    void ReleaseTempAssets();
    Sprite GetLoyaltyIcon(int level) const;

    void Awake() override;

    std::map<int, Sprite> m_LoyaltyIcons;

private:
    void OnLogin(const events::SocialLoginEvent&);
    bool m_Ready = false;
    std::vector<std::string> m_TempAssets;
};
