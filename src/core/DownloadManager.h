#pragma once
#include "core/JobQueue.h"
#include "core/Manager.h"
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Brings files and bundles that the login data name to the device, one package after another. A package keeps only its own
// files: those of the one before are deleted when it starts. Bundles stay.
class DownloadManager : public Manager<DownloadManager> {
public:
    static constexpr const char* ObjectName = "Downloads";
    using Call = std::function<void()>;

    // Raises AssetBundleLoadProgressEvent with 1 for each that is there; done is called whether or not all are.
    void Download(Component& owner, std::vector<std::string> names, Call done);
    static std::optional<std::string> Read(std::string_view name); // the contents of a downloaded file
    // In the player's folder: "Download_<name>"; empty if this can't be the name of a file.
    static std::string FileName(std::string_view name);
    // The size of a file on a server; 0 when the server doesn't tell, -1 when it can't be reached.
    void GetFileSize(Component& owner, std::string url, std::function<void(std::int64_t)> told);

    void FixedUpdate() override { m_Queue.Next(*this, &DownloadManager::Process); }

private:
    struct DownloadPackage {
        Ref<Component> owner;
        std::vector<std::string> m_AssetsToLoad;
        Call m_CallBack;
    };
    Routine Process(DownloadPackage package);
    Routine Fetch(std::string name);
    Routine AskSize(std::string url, std::function<void(std::int64_t)> told);
    JobQueue<DownloadPackage> m_Queue;
    float m_Patience = 0; // seconds for the next file's server. The player waits, and one that was silent before may be gone
};
