#pragma once
#include "practice/slots/SlotTable.h"

namespace practice {

// Wild Forest: one value stands for most of its games, and each ends with a word of the player's.
class WildForestTable final : public SlotTable {
public:
    using SlotTable::SlotTable;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;

private:
    void OnSpin(const Round& round, Table& reply) override;
};

}
