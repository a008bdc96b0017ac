#pragma once
#include "practice/slots/SlotTable.h"
#include "rules/slots/Cages.h"

namespace practice {

// Canary Cage. Each reel that shows a ball opens a cage with bingo balls. They count on the player's card if all lines are played.
class CanaryCageTable final : public SlotTable {
public:
    CanaryCageTable(const slots::Machine& machine, Player& player, std::uint64_t seed);
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;

private:
    void OnLogin(Table& reply) override;
    void OnIcons(Round& round) override;
    void OnSpin(const Round& round, Table& reply) override;
    std::vector<std::uint8_t> Numbers() const { return bingo::DealCards(m_Rules.card, m_Board); }

    const slots::Cages& m_Rules;
    int m_Board = 1;                         // the number of the player's card
    std::vector<std::vector<int>> m_Batches; // balls of the round, one list for each cage
};

}
