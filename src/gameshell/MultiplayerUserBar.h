#pragma once
#include "engine/Graphic.h"
#include "gameserver/RoomEvents.h"
#include "ui/BasicPopup.h"

// The bar of a game that many play in one room. It claims new levels when a round is over, and tells the player when the room
// closes.
class MultiplayerUserBar final : public Component {
public:
    void Awake() override;

private:
    void OnRoundOver(const events::MultiplayerRoundOver&);
    void OnLocked(const events::MultiplayerLocked& event);
};

// Tells when the room is open. Its only button leads to the lobby.
class MultiplayerClosed final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Init(const std::string& startTime, const std::string& endTime); // in UTC, but shown in the player's own time
    void Leave();
    Ref<Text> m_Content;
};
