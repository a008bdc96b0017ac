#pragma once
#include "engine/Graphic.h"
#include <string>

// Shows on the tile of a room whether it is open, or how long until it opens. Rooms are open during the same hours each day.
class MultiplayerButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    enum class State { NotOpen, Open, AlreadyClosed };

    void Init(std::string roomName); // its name in the schedule of the login data
    void OpenFreeCard();             // marks that the player has free cards for it
    State GetState() const { return m_State; }

    Ref<Object> m_CloseMask, m_Open, m_Free;
    Ref<Text> m_CountDown;

private:
    void Tick();
    double SecondsOfDay(const std::string& time) const; // in local time
    std::string m_RoomName;
    State m_State = State::Open;
    bool m_HasFreeCards = false;
};
