#pragma once
#include "practice/slots/SlotTable.h"

namespace practice {

// Golden Goal. Its two games, trophies and penalties, have keys of their own.
class GoldenGoalTable final : public SlotTable {
public:
    using SlotTable::SlotTable;

private:
    void OnSpin(const Round& round, Table& reply) override;
};

}
