#pragma once
#include "engine/Graphic.h"
#include "gameserver/RoomEvents.h"
#include "ui/BasicPopup.h"

// The bar of a game that many play in one room. Beside its LevelUps: a level that was earned is claimed when a round is over, and
// a room that closes says so.
class MultiplayerUserBar final : public Component {
public:
    void Awake() override;

private:
    void OnRoundOver(const events::MultiplayerRoundOver&);
    void OnLocked(const events::MultiplayerLocked& event);
};

// The room isn't open now. Its only way leads to the lobby.
class MultiplayerClosed final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Init(const std::string& startTime, const std::string& endTime); // UTC; shown as the player's clock has them
    void Leave();
    Ref<Text> m_Content;
};
