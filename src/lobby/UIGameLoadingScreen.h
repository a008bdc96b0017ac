#pragma once
#include "core/events/Downloads.h"
#include "engine/Sound.h"
#include "gameserver/LineEvents.h"
#include "gameserver/LoginEvent.h"
#include "lobby/LobbyEvents.h"
#include "ui/BasicPopup.h"
#include "ui/UIFloatLoading.h"

// Stands over everything while a game is opened. Its bar fills as the game comes nearer: its files, its server, its room, its
// bets. When it is full the screen goes, and the game begins with UIEnterGame.
class UIGameLoadingScreen final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Init(int gameID);
    void OnLoadingAsset(float percent); // 0 to 1, of its files
    int GameID() const { return m_GameID; }

    void load() override { _load(); }
    void ClosePopup() override;
    void Update() override;
    void LateUpdate() override; // it stays as large as it came, also when the game behind it measures the screen in other units

    Ref<UIFloatLoading> m_ProgressBar;
    Ref<Image> m_GameIcon;
    Ref<Text> m_GameName;
    Ref<Object> m_HomeBtn; // as soon as there is a line to give up
    Clip m_LoadingMusic, m_GameMusic;

private:
    template<class E> void OnStep(const E&) { AddStep(); }
    void OnConnecting(const events::ServerConnectionEvent&);
    void OnProgress(const events::AssetBundleLoadProgressEvent& event);
    void OnAdvertOver(const events::OnISInterstitialAdClosedEvent&) { m_IsFinishedInterstitial = true; }
    void AddStep();

    int m_GameID = 0;
    float m_CurrentBarValue = 0, m_CurrentDownloadProgress = 0; // 100 is full
    double m_LastStep = 0;
    float m_Height = 0; // of the screen as it came
    bool m_Finished = false, m_IsFinishedInterstitial = true;
};

// A line that says how far a game's connection is.
class UIGameQuickLoadingScreen final : public Component {
public:
    void Awake() override;

private:
    void Show(const char* key);
    void OnConnecting(const events::ServerConnectionEvent&) { Show("loading_room"); }
    void OnRoom(const events::ServerRoomJoinEvent&) { Show("loading_login"); }
    void OnLogin(const events::ServerLoginEvent&) { Show("loading_content"); }
};
