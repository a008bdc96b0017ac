#pragma once
#include "core/Manager.h"
#include "engine/Fields.h"
#include "engine/Http.h"
#include "engine/Templates.h"
#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

// The server's bundles: fetched when they are first wanted, kept on the device by their version, shared, and let go when nobody
// needs them any more. Most features ask the AssetManager. Names are compared in lower case; a name without a variant means
// the one that fits this device.
class AssetBundleManager : public Manager<AssetBundleManager> {
public:
    static constexpr const char* ObjectName = "Bundles";

    // One row of the server's list.
    struct Listed {
        std::string name, version;      // "lobby.hd"
        std::vector<std::string> needs; // bundles that must be there, too
        std::int64_t size = 0;
    };

    Routine Initialize(); // reads the list, again after each sign-in. When that fails it has what lies on the device
    enum class ListState { Unknown, Failed, Known };
    ListState GetListState() const { return m_ListState; }
    Wait ListFor(std::string_view name);                // until it is read; asks for it again if it couldn't be, and this bundle isn't here
    const Listed* Find(std::string_view name) const;    // in the list
    std::string AddressOf(std::string_view name) const; // empty: neither the download table nor the list knows it
    Routine Fetch(std::string name);                    // to the device, without opening it
    static void TellProgress(std::string_view name, float progress); // raises AssetBundleLoadProgressEvent

    void LoadAssetBundle(std::string_view name); // downloads and opens it; each call counts as one user
    enum class State { Absent, Loading, Loaded, Failed };
    State GetState(std::string_view name) const;                                // of the bundle together with those that it needs
    bool IsAssetBundleDownloaded(std::string_view name) const;                  // it is open
    TemplateRef FindAsset(std::string_view name, std::string_view asset) const; // in an open one; none when it lacks it

    void UnloadAssetBundle(std::string_view name);         // one user has finished; closes it after the last one
    void UnloadAssetBundleDirectly(std::string_view name); // even while it is used
    void ClearAssetbundleByName(std::string_view name);    // what the device keeps of it
    // Opens a bundle that is one of the player's own files. A broken file is deleted.
    bool AddLoadedAssetBundle(std::string_view name, std::string_view file);

    void OnDestroy() override;
    std::vector<std::string> m_ActiveVariants{"hd"}; // the first of these that a bundle has is taken

private:
    bool ReadList(std::string_view text);
    struct Bundle {
        State state = State::Loading;
        int m_ReferencedCount = 1;
        std::vector<std::string> needs; // the bundles without which this one can't be used
    };
    std::string Resolve(std::string_view name) const;
    void Use(const std::string& name); // loads it, or counts one user more; a bundle that has failed is tried again
    Routine Load(std::string name);
    void Close(const std::string& name);

    std::vector<Listed> m_List;
    ListState m_ListState = ListState::Unknown;
    std::map<std::string, HttpRequest> m_Downloads; // by file. They go on when the routine that began them is stopped
    std::map<std::string, Bundle, std::less<>> m_Bundles;
};
const Fields<AssetBundleManager::Listed>& FieldsOf(AssetBundleManager::Listed*);
