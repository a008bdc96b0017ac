#pragma once
#include "practice/slots/SlotTable.h"
#include "rules/slots/Gods.h"

namespace practice {

// Thunder of Olympus. Bolts fill a meter. When it is full, a god changes what the reels show. Free spins can be doubled for chips.
class OlympusTable final : public SlotTable {
public:
    using SlotTable::SlotTable;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;

private:
    void OnIcons(Round& round) override;
    void OnSpin(const Round& round, Table& reply) override;
    Message DoubleFreeSpins();

    int m_Level = 0, m_MeterBet = 0; // of the meter; another bet empties it
    int m_Offered = 0;               // free spins that can still be doubled
    std::vector<int> m_Landed;       // the icons before a god changes them
    std::optional<slots::Gods::Visit> m_God;
};

}
