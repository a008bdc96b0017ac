#pragma once
#include "practice/slots/SlotTable.h"

namespace practice {

// Wild Forest. Most of its bonus games are told by a single value, and the client says when one is over.
class WildForestTable final : public SlotTable {
public:
    using SlotTable::SlotTable;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;

private:
    void OnSpin(const Round& round, Table& reply) override;
};

}
