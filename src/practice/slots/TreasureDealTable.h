#pragma once
#include "practice/slots/SlotTable.h"

namespace practice {

// Treasure Deal. Lost rounds lift the prizes of the next one. Locks and boxes are opened one by one, and only then is drawn what they
// bring.
class TreasureDealTable final : public SlotTable {
public:
    using SlotTable::SlotTable;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;

private:
    void OnLogin(Table& reply) override;
    void OnIcons(Round& round) override;
    void OnSpin(const Round& round, Table& reply) override;
    void OnRoundOver(const Round& round, Table& reply) override;
    Message OpenBox();
    bool BringsJackpot(int bet); // with the greatest prize
    static bool Opens(const Round& round, std::string_view game) { return round.bonus && round.bonus->name == game; }

    int m_Lost = 0, m_LadderBet = 0; // rounds that were lost in a row, and their bet
    std::vector<double> m_Boxes;     // values that are still in play
};

}
