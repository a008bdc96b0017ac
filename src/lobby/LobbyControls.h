#pragma once
#include "core/events/Social.h"
#include "engine/Graphic.h"

// Who plays: his picture, his name, and how far his level is.
class LobbyPlayer final : public Component {
public:
    void Start() override;
    Ref<Image> m_Picture, m_Progress;
    Ref<Text> m_Name, m_Level;
};

// Counts the rewards that wait for friends who came.
class LobbyInviteButtonViewPresenter final : public Component {
public:
    void Start() override;
    Ref<Object> m_RewardNotification;

private:
    void OnRewards(const events::SocialUserInviteRewardUpdateEvent&) { Show(); }
    void Show();
};

// A background that the server sent in place of the game's own.
class LobbyBackgroundSetter final : public Component {
public:
    void Start() override;
};
