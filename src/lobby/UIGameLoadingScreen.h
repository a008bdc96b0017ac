#pragma once
#include "core/events/Downloads.h"
#include "engine/Sound.h"
#include "gameserver/LineEvents.h"
#include "gameserver/LoginEvent.h"
#include "lobby/LobbyEvents.h"
#include "ui/BasicPopup.h"
#include "ui/UIFloatLoading.h"

// Covers the screen while a game opens. Its bar grows when the game's files, its server, its room and its bets are there. When it is
// full the screen goes, and UIEnterGame tells that the game begins.
class UIGameLoadingScreen final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Init(int gameID);
    void OnLoadingAsset(float percent); // of the game's files, from 0 to 1
    int GameID() const { return m_GameID; }

    void load() override { _load(); }
    void ClosePopup() override;
    void Update() override;
    void LateUpdate() override; // keeps its size when the game behind it changes the units of the screen

    Ref<UIFloatLoading> m_ProgressBar;
    Ref<Image> m_GameIcon;
    Ref<Text> m_GameName;
    Ref<Object> m_HomeBtn; // shown as soon as there is a connection that can be given up
    Clip m_LoadingMusic, m_GameMusic;

private:
    template<class E> void OnStep(const E&) { AddStep(); }
    void OnConnecting(const events::ServerConnectionEvent&);
    void OnProgress(const events::AssetBundleLoadProgressEvent& event);
    void OnAdvertOver(const events::OnISInterstitialAdClosedEvent&) { m_IsFinishedInterstitial = true; }
    void AddStep();

    int m_GameID = 0;
    float m_CurrentBarValue = 0, m_CurrentDownloadProgress = 0; // up to 100
    float m_Waited = 0;                                         // seconds since the last step
    float m_Height = 0;                                         // of the screen, when this opened
    bool m_Finished = false, m_IsFinishedInterstitial = true;
};

// A text that tells how far the connection to a game is.
class UIGameQuickLoadingScreen final : public Component {
public:
    void Awake() override;

private:
    void Show(const char* key);
    void OnConnecting(const events::ServerConnectionEvent&) { Show("loading_room"); }
    void OnRoom(const events::ServerRoomJoinEvent&) { Show("loading_login"); }
    void OnLogin(const events::ServerLoginEvent&) { Show("loading_content"); }
};
