#include "app/Quillmar.h"
#include "backend/SocialImpl.h"
#include "clubs/ClubModel.h"
#include "core/NotificationManager.h"
#include "engine/App.h"
#include "engine/Scene.h"
#include "gameshell/OpenGame.h"
#include "lobby/LobbySideBar.h"
#include "lobby/UIGameLoadingScreen.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"

void Quillmar::Start()
{
    SocialImpl::Instance(); // a plain one, until the player has chosen his way in
    SocialEngine::Start();
    loadView(VIEW_LOGIN);
}

void Quillmar::OnPause(bool paused, double secondsAway)
{
    NotificationManager::Instance().OnPause(paused);
    SocialEngine::OnPause(paused, secondsAway);
}

void Quillmar::SwitchNotifications(bool on) { NotificationManager::Instance().SetNotificationsEnabled(on); }

bool Quillmar::HasPopup() const { return PopupManager::Instance().HasPopup(); }
void Quillmar::CloseAllPopups() { PopupManager::Instance().closeAll(); }

void Quillmar::ShowExitPopup()
{
    auto* sideBar = app().scene.First<LobbySideBarViewPresenter>();
    if (sideBar && sideBar->IsOpen()) return sideBar->Toggle();
    ShowMessage("exit", [this] { app().Quit(); });
}

void Quillmar::ShowGameLoading(int gameID)
{
    m_Loading = PopupManager::Instance().Open<UIGameLoadingScreen>({.popup = "popup_game_loader", .backgroundClose = false, .force = true});
    if (m_Loading) m_Loading->Init(gameID);
}

void Quillmar::GameViewLoaded()
{
    if (auto loading = std::exchange(m_Loading, {})) loading->OnLoadingAsset(1);
}

void Quillmar::BeforeViewGoes(Object&) { OpenGame::Forget(); }
void Quillmar::SetClubPage(const std::string& pageName)
{
    if (ClubModel* clubs = ClubModel::Get()) clubs->m_DirectOpenPage = pageName;
}
