#pragma once
#include "core/events/Rounds.h"
#include "gameserver/LoginEvent.h"
#include "gameshell/BetEvents.h"
#include "slots/SlotMachine.h"

// Deep Treasure: anchors on the reels move a ship. When it arrives, a map opens. Each bet has a ship of its own.
class UnderWaterMachine final : public SlotMachine {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;

    Ref<Object> m_Ship;
    Ref<Object> m_Way; // the ship sails from its left end to its right end
    std::string m_SailSound;

protected:
    void OnConnected() override;
    void OnBonusOver() override;
    std::optional<OpenedBonus> ReadBonus(const events::ServerSpinEvent& e) override;
    void OnReelsRest() override;

private:
    void onLogin(const events::ServerLoginEvent& e);
    void onBet(const events::GBBetChangeEvent&) { Sail(); }
    void ReadShips(const Value& reply);
    void Sail();
    std::map<int, int> m_Ships; // anchors that each bet has collected
    int m_Full = 6;             // anchors with which the ship arrives
    float m_At = -1;            // the place of the ship on its way, from 0 to 1; -1: not yet known
};
