#pragma once
#include "practice/slots/SlotTable.h"

namespace practice {

// Dragon Fortune. Covered cells turn out to be the same icon, two red envelopes bring coins, and a game with gold coins brings one of four
// jackpots.
class DragonFortuneTable final : public SlotTable {
public:
    using SlotTable::SlotTable;

private:
    void OnIcons(Round& round) override;
    void OnSpin(const Round& round, Table& reply) override;
    std::vector<int> Cards(int jackpot); // the coins of its game, in the order in which they are found: the last one wins this jackpot

    std::vector<int> m_Covered;  // cells
    int m_Envelope = 0;          // what the two envelopes of this round bring, in bets
    bool m_EnvelopesLie = false; // on the reels; they may be empty
};

}
