#pragma once
#include "practice/slots/SlotTable.h"

namespace practice {

// Lantern Kingdom. A player has a meter for each bet, which is kept for his next visit. Rounds at that bet fill it. When it is full,
// lanterns stand on the reels for some rounds, each time on other cells.
class LanternKingdomTable final : public SlotTable {
public:
    using SlotTable::SlotTable;

private:
    void OnLogin(Table& reply) override;
    void OnIcons(Round& round) override;
    void OnSpin(const Round& round, Table& reply) override;
    Value MeterOf(int bet); // {"amount": 12, "rounds": 0}; rounds: how many lanterns will still be there
    void TellMeters(Table& reply);
};

}
