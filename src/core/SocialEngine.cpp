#include "core/SocialEngine.h"
#include "core/AssetBundleManager.h"
#include "core/AssetManager.h"
#include "core/Curtain.h"
#include "core/EffectManager.h"
#include "core/LocalFile.h"
#include "core/Localization.h"
#include "core/QA.h"
#include "core/SceneUtils.h"
#include "core/SoundManager.h"
#include "core/Storage.h"
#include "core/TemplateSource.h"
#include "core/events/Line.h"
#include "core/events/Views.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Input.h"
#include "engine/Log.h"
#include "rules/DataFile.h"
#include <algorithm>

namespace {
constexpr double LongestPause = 300; // seconds in the background; after that the player signs in again
constexpr float BeforeGameView = 0.5f, BeforeReading = 0.05f;
constexpr const char* ClubView = "club_system_2";
}

const Fields<ViewVO>& FieldsOf(ViewVO*)
{
    static const Fields<ViewVO> fields =
        Fields<ViewVO>()
            .Required("name", &ViewVO::name)
            .Add("view", &ViewVO::view)
            .Add("prefab", &ViewVO::prefabName)
            .Add("game", &ViewVO::GameID);
    return fields;
}

void SocialEngine::Register(ComponentTypes& types)
{
    types.Add<SocialEngine>("SocialEngine")
        .Field("view", &SocialEngine::views)
        .Field("games", &SocialEngine::m_Games)
        .Field("lotteryView", &SocialEngine::m_JogodoView)
        .Call("loadView", &SocialEngine::loadView)
        .Call("LoadClubView", &SocialEngine::LoadClubView)
        .Call("LoadJogodoView", &SocialEngine::LoadJogodoView);
}

void SocialEngine::Awake()
{
    if (m_Games.empty()) return;
    Value games = ReadDataFile(app().files, m_Games);
    for (std::size_t i = 0; i < games.Size(); ++i) {
        std::string name = games[i]["referenceID"].Text();
        if (!IsViewExist(name)) views.push_back({name, {}, name, games[i]["id"].Int()});
    }
}

void SocialEngine::Start()
{
    ApplySettings();
    Events::Instance().AddListener(*this, &SocialEngine::Logout);
}

void SocialEngine::ApplySettings()
{
    const Storage& storage = Storage::Instance();
    Localization::Instance().SetCurrentLanguage(Localization::ChosenLanguage());
    SoundManager::Instance().SetSFXEnabled(storage.SFXVolume != 0);
    SoundManager::Instance().m_MusicEnabled = storage.MusicVolume != 0;
    SwitchNotifications(storage.Notifications != 0);
}

// Each frame

void SocialEngine::Update()
{
    if (app().input.WentDown(Key::Escape)) GoBack();
    if (auto current = server) current->Update(app().clock.Delta()); // it may be replaced meanwhile
    Events::Instance().Update();
}

void SocialEngine::GoBack()
{
    using events::UIClickBackButtonEvent;
    if (HasPopup()) Events::Instance().Raise(UIClickBackButtonEvent(UIClickBackButtonEvent::BackAction::ClosePopup));
    else if (getCurrentViewName() != VIEW_LOBBY)
        Events::Instance().Raise(UIClickBackButtonEvent(UIClickBackButtonEvent::BackAction::BackToLobby));
    else ShowExitPopup();
}

void SocialEngine::OnPause(bool paused, double secondsAway)
{
    if (paused) KeepLocalFiles(); // the device may end the program in the background
    auto current = server;
    if (paused || !current) return;
    current->Resume(secondsAway);
    QA::Log("Time in seconds paused " + Value(secondsAway).Text());
    if (secondsAway >= LongestPause && current->IsLoggedIn()) SceneUtils::LoadScene("main");
}

void SocialEngine::Logout(const events::ServerLogoutEvent&) { SceneUtils::LoadScene(0); }

// Views

const ViewVO* SocialEngine::FindView(std::string_view name) const
{
    auto found = std::find_if(views.begin(), views.end(), [&](const ViewVO& row) { return row.name == name; });
    return found == views.end() ? nullptr : &*found;
}

const ViewVO* SocialEngine::FindView(int gameID) const
{
    auto found = std::find_if(views.begin(), views.end(), [&](const ViewVO& row) { return row.GameID == gameID; });
    return found == views.end() ? nullptr : &*found;
}

bool SocialEngine::IsViewPrefabExist(std::string_view name) const
{
    const ViewVO* row = FindView(name);
    return row && (row->view || TemplateSource{"views", {}}.Find(row->prefabName));
}

void SocialEngine::loadView(std::string name)
{
    const ViewVO* row = FindView(name);
    if (row && row->view) return Show(row->view, name);
    if (row && !row->prefabName.empty()) {
        if (!m_LoadRequest) StartRoutine(Load(std::move(name), row->prefabName));
        return;
    }
    Log("View not found");
    isLoadViewInProgress = false;
}

Routine SocialEngine::Load(std::string name, std::string prefabName)
{
    m_LoadRequest = true;
    Log("Loading view: Views/" + prefabName);
    if (currentView) co_await NextFrame(); // the first one comes at once: nothing would be on the screen
    if (TemplateRef view = TemplateSource{"views", {}}.Find(prefabName)) {
        m_LoadRequest = false;
        Show(view, name);
        co_return;
    }
    std::string last = std::exchange(m_CurrentAssetBundleName, name);
    auto loaded = [this, name, last](const TemplateRef& view) {
        m_LoadRequest = false;
        Show(view, name);
        if (!last.empty() && last != name) AssetBundleManager::Instance().UnloadAssetBundleDirectly(last);
    };
    // It stays as it is: the player is led back to the start.
    auto failed = [name] {
        Log("get veiw bundle error, view: " + name, LogLevel::Error);
        Events::Instance().Raise(events::ServerConnectionLostEvent(false, Localize("purchase_error_text")));
    };
    AssetManager::Instance().GetAssetBundleByName(*this, name, prefabName, loaded, failed);
}

void SocialEngine::Show(const TemplateRef& view, const std::string& name)
{
    bool behind = std::exchange(isLoadViewInProgress, false); // a loading screen, which goes when it is ready
    if (!app().templates.Prepare(view.Name())) return;        // reported; the view stays
    if (currentView && !behind) Curtain::Instance().Fall();
    GameViewLoaded();
    std::string last = getCurrentViewName();
    if (currentView) {
        Events::Instance().Raise(events::UILeaveViewEvent());
        BeforeViewGoes(*currentView);
        currentView->Destroy();
    }
    currentView = view.Create(&object(), name);
    Events::Instance().Raise(events::UILoadViewEvent(name, last));
}

bool SocialEngine::SetOut()
{
    if (std::exchange(isLoadViewInProgress, true)) return false;
    Curtain::Instance().Fall();
    CloseAllPopups();
    Events::Instance().Raise(events::UILeaveViewEvent());
    return true;
}

void SocialEngine::LoadGameView(std::string name, int gameID)
{
    if (!SetOut()) return;
    ShowGameLoading(gameID);
    StartRoutine(LoadLater(std::move(name)));
    Storage::Instance().AddToRecentPlayedMachines(gameID);
}

void SocialEngine::LoadClubView(const std::string& pageName) { LoadPage(ClubView, pageName); }
void SocialEngine::LoadJogodoView(const std::string& pageName) { LoadPage(m_JogodoView, pageName); }

void SocialEngine::LoadPage(std::string view, const std::string& pageName)
{
    if (!SetOut()) return;
    EffectManager::Instance().AddEffect("effect_club_loading");
    SetClubPage(pageName);
    StartRoutine(LoadLater(std::move(view)));
}

void SocialEngine::ReadEarly(std::string name) { StartRoutine(ReadLater(std::move(name))); }

Routine SocialEngine::ReadLater(std::string name)
{
    co_await Seconds(BeforeReading); // the screen that waits comes first
    const ViewVO* row = FindView(name);
    m_Early = row ? TemplateSource{"views", {}}.Find(row->prefabName) : TemplateRef();
    m_Early.Prepare();
}

Routine SocialEngine::LoadLater(std::string name)
{
    ReadEarly(name);
    co_await Seconds(BeforeGameView);
    AssetManager::Instance().ReleaseTempAssets();
    app().templates.ReleaseUnused();
    loadView(std::move(name));
}

// Calls

RoutineHandle SocialEngine::RunLater(float i_Time, std::function<void()> call) { return StartRoutine(CallLater(i_Time, std::move(call))); }

Routine SocialEngine::CallLater(float seconds, std::function<void()> call)
{
    if (seconds > 0) co_await RealSeconds(seconds);
    call();
}
