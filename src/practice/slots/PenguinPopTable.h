#pragma once
#include "practice/slots/SlotTable.h"

namespace practice {

// Penguin Pop. Each penguin that lands in a basket wins the next prize of the open game, five at most. Free spins that the player leaves
// wait for his next visit.
class PenguinPopTable final : public SlotTable {
public:
    PenguinPopTable(const slots::Machine& machine, Player& player, std::uint64_t seed);
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;
    void Leave() override;

private:
    void OnLogin(Table& reply) override;
    void OnSpin(const Round& round, Table& reply) override;
    static bool Launches(const Round& round) { return round.bonus && round.bonus->kind == slots::BonusGame::Kind::Sum; }
    int m_Hits = 0; // penguins in baskets, in the open game
};

}
