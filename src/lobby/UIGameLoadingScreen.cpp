#include "lobby/UIGameLoadingScreen.h"
#include "backend/LevelEvents.h"
#include "backend/SocialImpl.h"
#include "core/Curtain.h"
#include "core/SocialEngine.h"
#include "core/SoundManager.h"
#include "core/Utils.h"
#include "core/events/Line.h"
#include "core/events/Views.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "models/Adverts.h"
#include "models/LobbyModel.h"

namespace {
constexpr float Full = 100, StepWorth = 15, FilesWorth = 25;
constexpr float StepTakes = 2, LastStepTakes = 0.1f; // seconds in which the bar moves on
constexpr float Patience = 30;                       // seconds without any progress, while the player is here

// Until then what lines tell comes from that of the lobby, or of the game that the player leaves.
bool IsGameThere() { return !SocialEngine::Instance().IsOpening(); }
}

void UIGameLoadingScreen::Register(ComponentTypes& types)
{
    types.Add<UIGameLoadingScreen, BasicPopup>("UIGameLoadingScreen")
        .Field("progress", &UIGameLoadingScreen::m_ProgressBar)
        .Field("icon", &UIGameLoadingScreen::m_GameIcon)
        .Field("title", &UIGameLoadingScreen::m_GameName)
        .Field("home", &UIGameLoadingScreen::m_HomeBtn)
        .Field("loadingMusic", &UIGameLoadingScreen::m_LoadingMusic)
        .Field("gameMusic", &UIGameLoadingScreen::m_GameMusic);
}

void UIGameLoadingScreen::Init(int gameID)
{
    m_GameID = gameID;
    m_MustBeAnswered = true; // a payment that comes through now waits: without this screen nobody would tell that the game begins
    m_IsFinishedInterstitial = !Adverts::Instance().ShowInterstitial(AdsConfigVO::EAdsTrigger::enter_game, gameID);
    auto& bus = Events::Instance();
    bus.AddListener(*this, &UIGameLoadingScreen::OnConnecting);
    bus.AddListener(*this, &UIGameLoadingScreen::OnStep<events::ServerLoginEvent>);
    bus.AddListener(*this, &UIGameLoadingScreen::OnStep<events::ServerRoomJoinEvent>);
    bus.AddListener(*this, &UIGameLoadingScreen::OnStep<events::ServerZoneJoinEvent>);
    bus.AddListener(*this, &UIGameLoadingScreen::OnStep<events::SocialMachineBetStepsUpdate>);
    bus.AddListener(*this, &UIGameLoadingScreen::OnStep<events::MultiplayerRoomInit>);
    bus.AddListener(*this, &UIGameLoadingScreen::OnProgress);
    bus.AddListener(*this, &UIGameLoadingScreen::OnAdvertOver);
    SoundManager::Instance().StopMusic();
    if (m_LoadingMusic) SoundManager::Instance().PlayMusic(m_LoadingMusic, false);

    if (m_HomeBtn) m_HomeBtn->SetActive(false);
    m_ProgressBar->MoveFloat(0, 0);
    if (m_GameName) m_GameName->SetText(Utils::FormatGameIdToName(gameID));
    if (const LobbyButtonVO* tile = LobbyModel::Find(gameID); tile && m_GameIcon) m_GameIcon->SetSprite(tile->Sprite());
}

void UIGameLoadingScreen::OnConnecting(const events::ServerConnectionEvent&)
{
    if (m_HomeBtn && IsGameThere()) m_HomeBtn->SetActive(true);
    AddStep();
}

void UIGameLoadingScreen::AddStep()
{
    if (!IsGameThere()) return;
    m_Waited = 0;
    m_CurrentBarValue += StepWorth;
    m_ProgressBar->MoveFloat(std::min(m_CurrentBarValue / Full, 1.f), m_CurrentBarValue >= Full ? LastStepTakes : StepTakes);
}

// Counts what has been downloaded since the last call.
void UIGameLoadingScreen::OnLoadingAsset(float percent)
{
    m_Waited = 0;
    m_CurrentBarValue += FilesWorth * (percent - std::exchange(m_CurrentDownloadProgress, percent));
    m_ProgressBar->MoveFloat(std::min(m_CurrentBarValue / Full, 1.f), 0);
}

void UIGameLoadingScreen::OnProgress(const events::AssetBundleLoadProgressEvent& event)
{
    if (m_CurrentDownloadProgress < 1) OnLoadingAsset(event.progress);
}

void UIGameLoadingScreen::Update()
{
    if (m_Finished) return;
    m_Waited = IsGameThere() ? m_Waited + app().clock.RealDelta() : 0; // a download has its own patience
    if (m_ProgressBar->Process() > 0.9999f && m_IsFinishedInterstitial) {
        m_Finished = true;
        if (m_GameMusic) SoundManager::Instance().PlayMusic(m_GameMusic, false);
        int game = m_GameID;
        Curtain::Instance().Fall();
        ClosePopup();
        object().SetActive(false);
        Events::Instance().Raise(events::UIEnterGame(game));
    } else if (m_ProgressBar->Process() < 0.9999f && m_Waited > Patience) {
        m_Finished = true;
        Events::Instance().Raise(events::ServerConnectionLostEvent(true, "the game didn't open"));
    }
}

void UIGameLoadingScreen::LateUpdate()
{
    Vec2 screen = object().Parent()->Size();
    if (!m_Height) m_Height = screen.y;
    float scale = screen.y / m_Height;
    object().SetScale(scale);
    object().SetSizeDelta(screen / scale - screen);
}

void UIGameLoadingScreen::ClosePopup()
{
    m_Finished = true;
    _close();
}

void UIGameQuickLoadingScreen::Awake()
{
    Events::Instance().AddListener(*this, &UIGameQuickLoadingScreen::OnConnecting);
    Events::Instance().AddListener(*this, &UIGameQuickLoadingScreen::OnRoom);
    Events::Instance().AddListener(*this, &UIGameQuickLoadingScreen::OnLogin);
    Show("loading_connecting");
}

void UIGameQuickLoadingScreen::Show(const char* key)
{
    if (auto* text = object().GetBelow<Text>(Inactive::Include)) text->SetKey(key);
}
