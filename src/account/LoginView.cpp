#include "account/LoginView.h"
#include "account/LoyaltyEvents.h"
#include "account/Support.h"
#include "core/AssetManager.h"
#include "core/Device.h"
#include "core/SoundManager.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Links.h"
#include "engine/Log.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"
#include <algorithm>

namespace {

// 2.9 is older than 2.10; 2.28 and 2.28.0 are the same.
bool IsOlder(std::string_view build, std::string_view wanted)
{
    while (!build.empty() || !wanted.empty()) {
        auto next = [](std::string_view& version) {
            std::string_view part = version.substr(0, version.find('.'));
            version.remove_prefix(std::min(version.size(), part.size() + 1));
            return Value(part).Integer();
        };
        auto own = next(build), other = next(wanted);
        if (own != other) return own < other;
    }
    return false;
}

}

void LoginView::Register(ComponentTypes& types)
{
    types.Add<LoginView>("LoginView")
        .Field("buttons", &LoginView::m_LoginButtonsMode)
        .Field("preloader", &LoginView::m_PreloaderMode)
        .Field("status", &LoginView::statusLabel)
        .Field("loading", &LoginView::m_UILoading)
        .Field("music", &LoginView::m_LoginMusic)
        .Field("bundles", &LoginView::m_PreAssetsNames)
        .Call("DoLogin", &LoginView::DoLogin)
        .Call("ClickToSendEmail", &LoginView::ClickToSendEmail);
}

void LoginView::Start()
{
    SoundManager::Instance().StopMusic();
    SoundManager::Instance().PlayMusic(m_LoginMusic, false);
    auto& bus = Events::Instance();
    bus.AddListener(*this, &LoginView::OnStatus);
    bus.AddListener(*this, &LoginView::OnReady);
    bus.AddListener(*this, &LoginView::OnNewGuest);
    bus.AddListener(*this, &LoginView::OnRefused);
    bus.AddListener(*this, &LoginView::OnSignedIn);
    bus.AddListener(*this, &LoginView::OnProgress);

    Storage::Instance().Clean();
    SocialEngine::Instance().server = std::make_shared<SocialImpl>(Storage::Instance().PrefferedLoginMethod);
    ShowStatus("login_phase_status");
    m_UILoading->object().SetActive(false);
    SocialImpl::Instance().CallStatus();
    SocialEngine::Instance().ReadEarly(SocialEngine::VIEW_LOBBY);
}

// The backend's state decides whether there is a way in at all

void LoginView::OnStatus(const events::SocialStatusEvent& event)
{
    if (event.status != "ok") {
        PopupManager::Instance().closeAll();
        ShowMessage("no_connection", [] { SocialImpl::Instance().CallStatus(); });
        return;
    }
    if (event.force_update && IsOlder(Device::Instance().AppVersionNumber, event.app_version)) return AskForUpdate(event.app_url);
    SocialImpl& session = SocialImpl::Instance();
    if (session.Method == eSocialEnvType::Default) return SignIn();
    ShowStatus("login_phase_init_" + std::string(AccountNetwork(session.Method)));
    session.Init();
}

void LoginView::AskForUpdate(std::string url)
{
    PopupManager::Instance().closeAll();
    ShowMessage("update_game", [view = Ref<LoginView>(this), url] {
        OpenLink(url);
        if (view) view->AskForUpdate(url); // asks again, as this version can't be played any more
    });
}

// Signing in

void LoginView::SignIn()
{
    Events::Instance().Raise(events::UIClickOnLoginDialog(SocialImpl::Instance().LoginName()));
    ShowStatus("login_phase_auto_login");
    SocialImpl::Instance().Login();
}

void LoginView::DoLogin(eSocialEnvType type)
{
    if (SocialImpl::Instance().Method == type) {
        Events::Instance().Raise(events::UIClickOnLoginDialog(SocialImpl::Instance().LoginName(), false));
        return SignIn();
    }
    SocialEngine::Instance().server = std::make_shared<SocialImpl>(type);
    SocialImpl::Instance().Init();
}

void LoginView::ShowButtons(bool show)
{
    m_LoginButtonsMode->SetActive(show);
    m_PreloaderMode->SetActive(!show);
}

void LoginView::ShowStatus(std::string_view key)
{
    ShowButtons(false);
    statusLabel->SetKey(key);
}

void LoginView::ClickToSendEmail() { WriteToSupport(); }

// What the lobby needs

void LoginView::OnSignedIn(const events::SocialLoginEvent&)
{
    ShowStatus("loading_content");
    std::vector<std::string> files;
    for (const AssetDescription& asset : Storage::Instance().DowloadAssets())
        if (asset.OnLoadDownload && !asset.Name.empty() && !asset.Name.ends_with(".swf") && !asset.URL.empty()) files.push_back(asset.Name);
    m_PreAssetsProcess.clear();
    for (const std::string& name : files) m_PreAssetsProcess[name] = 0;
    for (const std::string& name : m_PreAssetsNames) m_PreAssetsProcess[name] = 0;
    m_PreAssetsProcess[Storage::PlatformName] = 0;
    m_UILoading->object().SetActive(true);
    m_UILoading->MoveFloat(0, 0);
    AssetManager::Instance().LoadAsset(*this, files, [this] { LoadPictures(); });
}

void LoginView::LoadPictures()
{
    AssetManager::Instance().LoadPreAsset(*this, m_PreAssetsNames, [this] { StartRoutine(OpenLobby()); });
}

void LoginView::OnProgress(const events::AssetBundleLoadProgressEvent& event)
{
    auto known = m_PreAssetsProcess.find(event.name);
    if (known == m_PreAssetsProcess.end()) return;
    known->second = event.progress;
    float sum = 0;
    for (const auto& [name, progress] : m_PreAssetsProcess) sum += progress;
    m_UILoading->MoveFloat(sum / float(m_PreAssetsProcess.size()), 1);
}

Routine LoginView::OpenLobby()
{
    m_PreAssetsProcess.clear(); // the bar doesn't wait for files that couldn't be downloaded
    m_UILoading->MoveFloat(1, 0);
    co_await NextFrame();
    SocialEngine::Instance().loadView(SocialEngine::VIEW_LOBBY);
}
