#pragma once
#include "slots/SlotMachine.h"

// Deep Treasure: each bet has a ship that sails on with the anchors on the reels. Arrived, it opens a map.
class UnderWaterMachine final : public SlotMachine {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;

    Ref<Object> m_Ship;
    Ref<Object> m_Way; // along which it sails: from its left end to its right
    std::string m_SailSound;

protected:
    void OnConnected() override;
    std::optional<OpenedBonus> ReadBonus(const events::ServerSpinEvent& e) override;
    void OnReelsRest() override;

private:
    void onLogin(const events::ServerLoginEvent& e);
    void onBet(const events::GBBetChangeEvent&) { Sail(); }
    void ReadShips(const Value& reply);
    void Sail();
    std::map<int, int> m_Ships; // by the bet
    int m_Full = 6;
    float m_At = -1; // part of the way
};
