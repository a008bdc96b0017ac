#pragma once
#include "backend/FriendEvents.h"
#include "backend/LevelEvents.h"
#include "engine/Graphic.h"
#include "gameserver/LineEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/TournamentEvents.h"
#include "ui/UIFloatLoading.h"

// The name of the player, his level, and how much of it he has reached.
class LobbyPlayer final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    Ref<Image> m_Progress;
    Ref<Text> m_Name, m_Level;

private:
    void Show();
    void OnLevel(const events::SocialLevelUpEvent&) { Show(); }
};

// Shows how many rewards wait for invited friends who have joined.
class LobbyInviteButtonViewPresenter final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    Ref<Object> m_RewardNotification;

private:
    void OnRewards(const events::SocialUserInviteRewardUpdateEvent&) { Show(); }
    void Show();
};

// Shows how far the lobby's connection is while the player waits for tournaments. It goes when the list is there.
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

// Shows the lobby's background from the server, if it has sent one.
class LobbyBackgroundSetter final : public Component {
public:
    void Start() override;

private:
    Routine Show(std::string photo);
};
