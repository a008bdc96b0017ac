#pragma once
#include "practice/slots/SlotTable.h"

namespace practice {

// Golden Goal: trophies and penalties are told by keys of their own.
class GoldenGoalTable final : public SlotTable {
public:
    using SlotTable::SlotTable;

private:
    void OnSpin(const Round& round, Table& reply) override;
};

}
