#pragma once
#include "practice/slots/SlotTable.h"

namespace practice {

// Wild Forest. Most of its bonus games are told by a single value.
class WildForestTable final : public SlotTable {
public:
    using SlotTable::SlotTable;

private:
    void OnSpin(const Round& round, Table& reply) override;
};

}
