#pragma once
#include "practice/slots/SlotTable.h"

namespace practice {

// Little Devil: the game of the devil himself has no number, and is told by keys of its own.
class LittleDevilTable final : public SlotTable {
public:
    using SlotTable::SlotTable;

private:
    void OnSpin(const Round& round, Table& reply) override;
};

}
