#pragma once
#include "practice/slots/SlotTable.h"

namespace practice {

// Deep Treasure. Anchors fill a meter, one for each bet. When it is full, the player chooses between two games, and may double their
// prizes for chips.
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
    bool m_Offers = false; // the map is open, and the player has yet to choose a game
};

}
