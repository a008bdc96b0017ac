#pragma once
#include "backend/FriendEvents.h"
#include "engine/Graphic.h"
#include "gameserver/LineEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/TournamentEvents.h"
#include "ui/UIFloatLoading.h"

// Who plays: his name, and how far his level is.
class LobbyPlayer final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    Ref<Image> m_Progress;
    Ref<Text> m_Name, m_Level;
};

// Counts the rewards that wait for friends who came.
class LobbyInviteButtonViewPresenter final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    Ref<Object> m_RewardNotification;

private:
    void OnRewards(const events::SocialUserInviteRewardUpdateEvent&) { Show(); }
    void Show();
};

// How far the lobby's connection is, while tournaments are asked for. It goes when all is there.
class LobbyLoader final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    void OnEnable() override;
    void Update() override;
    Ref<UIFloatLoading> m_Bar;

private:
    void OnConnection(const events::ServerConnectionEvent&) { Add(30); }
    void OnLogin(const events::ServerLoginEvent&) { Add(30); }
    void OnTournaments(const events::ServerResponseTournamentArena&) { Add(20); }
    void Add(int percent);
    int m_Value = 0;
};

// A background that the server sent in place of the game's own.
class LobbyBackgroundSetter final : public Component {
public:
    void Start() override;
};
