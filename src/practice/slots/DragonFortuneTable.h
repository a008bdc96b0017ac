#pragma once
#include "practice/slots/SlotTable.h"

namespace practice {

// Dragon Fortune. Covered stacks turn out to be the same icon, two red envelopes bring coins, and coins of gold one of four jackpots.
class DragonFortuneTable final : public SlotTable {
public:
    using SlotTable::SlotTable;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;

private:
    void OnIcons(Round& round) override;
    void OnSpin(const Round& round, Table& reply) override;
    std::vector<int> Cards(int jackpot); // coins that light this one's last lamp with the last of them

    std::vector<int> m_Covered; // cells
    int m_Envelope = 0;         // bets that two of them bring in this round
};

}
