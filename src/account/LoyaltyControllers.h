#pragma once
#include "account/LoyaltyEvents.h"
#include "backend/LevelEvents.h"
#include "engine/Component.h"

class Image;

// Some prizes lift the player's loyalty level for a while. This takes him back to his own level when that time is over.
class GameLoyaltyController final : public Component {
public:
    void Update() override;
};

// Shows the level's sign in the lobby.
class LobbyLoyaltyController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    Ref<Image> m_Icon;

private:
    void OnUp(const events::SocialUserLoyaltyLevelUpEvent&) { updateIcon(); }
    void OnDown(const events::SocialUserLoyaltyLevelDownEvent&) { updateIcon(); }
    void updateIcon();
};
