#include "lobby/LobbyMachineDownloader.h"
#include "core/AssetBundleManager.h"
#include "core/AssetManager.h"
#include "core/DownloadManager.h"
#include "core/SocialEngine.h"
#include "core/Utils.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "ui/TextPopup.h"

namespace {
constexpr float CatchesUp = 0.6f; // of the whole bar, a second
}

void LobbyMachineDownloader::Register(ComponentTypes& types)
{
    types.Add<LobbyMachineDownloader>("LobbyMachineDownloader")
        .Field("button", &LobbyMachineDownloader::m_Button)
        .Field("progress", &LobbyMachineDownloader::m_Progress)
        .Field("bar", &LobbyMachineDownloader::m_Bar)
        .Field("size", &LobbyMachineDownloader::m_Size)
        .Call("OnClick", &LobbyMachineDownloader::OnClick);
}

void LobbyMachineDownloader::Init(const std::string& referenceID)
{
    m_Name = Utils::LowerCase(referenceID);
    auto& assets = AssetManager::Instance();
    if (SocialEngine::Instance().IsViewPrefabExist(referenceID) || assets.IsMachineBundleDownloaded(m_Name))
        return object().SetActive(false);
    assets.ClearAssetBundleCache(m_Name); // an older one
    ShowButton(true);
    Events::Instance().AddListener(*this, &LobbyMachineDownloader::OnProgress);
}

void LobbyMachineDownloader::ShowButton(bool show)
{
    if (m_Button) m_Button->SetActive(show);
    if (m_Progress) m_Progress->SetActive(!show);
}

void LobbyMachineDownloader::OnClick()
{
    if (!std::exchange(m_Clicked, true)) StartRoutine(AskSize());
}

Routine LobbyMachineDownloader::AskSize()
{
    co_await AssetBundleManager::Instance().ListFor(m_Name);
    DownloadManager::Instance().GetFileSize(*this, AssetManager::Instance().getURLForBundleName(m_Name), [this](std::int64_t size) {
        if (size < 1) Fail();
        else StartRoutine(Load(size));
    });
}

// Another tab had hidden the tile, which no longer waited for its game.
void LobbyMachineDownloader::OnEnable()
{
    if (std::exchange(m_Clicked, false) && !m_Complete) OnClick();
}

Routine LobbyMachineDownloader::Load(std::int64_t size)
{
    m_FileSize = size;
    m_Shown = m_Reported = 0;
    ShowButton(false);
    auto& bundles = AssetBundleManager::Instance();
    co_await Finished(bundles.StartRoutine(bundles.Fetch(m_Name))); // it goes on, and is told, when the player leaves the lobby
    m_Complete = AssetManager::Instance().IsMachineBundleDownloaded(m_Name);
    if (!m_Complete) Fail();
}

void LobbyMachineDownloader::Fail()
{
    m_Clicked = false;
    ShowButton(true);
    ShowMessage("download_failed");
}

void LobbyMachineDownloader::OnProgress(const events::AssetBundleLoadProgressEvent& event)
{
    if (event.name != m_Name) return;
    m_Reported = event.progress;
    ShowButton(false);
    OnClick(); // the tile on another tab may have asked for it
}

void LobbyMachineDownloader::Update()
{
    if (!m_Progress || !m_Progress->ActiveSelf()) return;
    m_Shown = std::min(m_Reported, m_Shown + CatchesUp * app().clock.Delta());
    if (m_Bar) m_Bar->SetFill(m_Shown);
    if (m_Size) m_Size->SetText(Utils::SizeInMB(std::int64_t((1 - m_Shown) * double(m_FileSize)), 2) + " MB");
    if (m_Complete && m_Shown >= 1) object().SetActive(false);
}
