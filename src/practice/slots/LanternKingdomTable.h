#pragma once
#include "practice/slots/SlotTable.h"

namespace practice {

// Lantern Kingdom. A player has a meter for each bet, from visit to visit. It fills with the rounds at that bet; full, it sends lanterns:
// for some rounds they stand on the reels, each time elsewhere.
class LanternKingdomTable final : public SlotTable {
public:
    using SlotTable::SlotTable;

private:
    void OnLogin(Table& reply) override;
    void OnIcons(Round& round) override;
    void OnSpin(const Round& round, Table& reply) override;
    Value MeterOf(int bet); // {"amount": 12, "rounds": 0}; rounds: that lanterns are still to come
    void TellMeters(Table& reply);
};

}
