#pragma once
#include "practice/slots/SlotTable.h"

namespace practice {

// Deep Treasure. Ships fill a meter, one for each bet. Full, it opens a map: boxes or shells, and everything double for some chips.
class DeepTreasureTable final : public SlotTable {
public:
    using SlotTable::SlotTable;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;

private:
    void OnLogin(Table& reply) override;
    void OnIcons(Round& round) override;
    void OnSpin(const Round& round, Table& reply) override;
    Message Choose(int game, bool doubled);
    void TellMeters(Table& reply);
    bool m_Offers = false; // the map is open, and nothing chosen yet
};

}
