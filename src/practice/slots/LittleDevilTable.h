#pragma once
#include "practice/slots/SlotTable.h"

namespace practice {

// Little Devil. The game of the devil has keys of its own.
class LittleDevilTable final : public SlotTable {
public:
    using SlotTable::SlotTable;

private:
    void OnSpin(const Round& round, Table& reply) override;
};

}
