#include "core/DownloadManager.h"
#include "core/AssetBundleManager.h"
#include "core/Utils.h"
#include "engine/Files.h"
#include "engine/Http.h"
#include "engine/Log.h"
#include <algorithm>
#include <cstdlib>

namespace {

constexpr std::string_view Mark = "Download_";
constexpr float Patience = 10, AfterSilence = 3; // seconds: the game has something else to show

bool IsKnownKind(std::string_view name)
{
    auto dot = name.rfind('.');
    std::string_view ending = dot == name.npos ? "" : name.substr(dot);
    return ending.empty() || ending == ".sd" || ending == ".hd" || ending == ".txt" || Utils::IsImageExtension(name);
}

}

std::string DownloadManager::FileName(std::string_view name)
{
    std::string file = std::string(Mark) + std::string(name);
    return name.empty() || file.find('/') != file.npos || !IsSafeFileName(file) ? std::string() : file;
}

std::optional<std::string> DownloadManager::Read(std::string_view name) { return TheApp().files.player.Read(FileName(name)); }

void DownloadManager::Download(Component& owner, std::vector<std::string> names, Call done)
{
    m_Queue.Add({owner, std::move(names), std::move(done)});
}

Routine DownloadManager::Process(DownloadPackage package)
{
    m_Patience = Patience;
    std::vector<std::string> own;
    for (const std::string& name : package.m_AssetsToLoad) own.push_back(FileName(name));
    const Folder& player = app().files.player;
    for (const std::string& file : player.List())
        if (file.starts_with(Mark) && std::find(own.begin(), own.end(), file) == own.end()) player.Remove(file);

    for (const std::string& name : package.m_AssetsToLoad) {
        if (name.empty()) continue;
        if (IsKnownKind(name)) co_await Fetch(name);
        else Log("Unkown's file extension: " + name, LogLevel::Warning);
    }
    if (package.owner && package.m_CallBack) package.m_CallBack();
}

Routine DownloadManager::Fetch(std::string name)
{
    auto& bundles = AssetBundleManager::Instance();
    co_await While([&] { return bundles.GetListState() == AssetBundleManager::ListState::Unknown; }); // it tells which names are bundles
    if (bundles.Find(name)) {
        co_await bundles.Fetch(name);
        co_return;
    }
    const Folder& player = app().files.player;
    std::string file = FileName(name), url = bundles.AddressOf(name);
    if (!player.Has(file)) {
        if (file.empty() || url.empty()) co_return;
        HttpRequest request = app().http.Download(url, player.PathOf(file), {.timeout = m_Patience});
        co_await Finished(request);
        m_Patience = request.Reply().status ? Patience : AfterSilence;
        if (!request.Ok()) {
            Log("donwnlaod file: " + name + ", error: " + request.Reply().error, LogLevel::Error);
            co_return;
        }
    }
    AssetBundleManager::TellProgress(name, 1);
}

void DownloadManager::GetFileSize(Component& owner, std::string url, std::function<void(std::int64_t)> told)
{
    owner.StartRoutine(AskSize(std::move(url), std::move(told)));
}

Routine DownloadManager::AskSize(std::string url, std::function<void(std::int64_t)> told)
{
    HttpRequest request = app().http.Head(url);
    co_await Finished(request);
    if (!request.Ok()) Log("Error While Getting Length: " + request.Reply().error, LogLevel::Error);
    told(request.Ok() ? Value(request.Reply().Header("Content-Length")).Integer() : -1);
}
