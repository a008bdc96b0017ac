#pragma once
#include "practice/bingo/BingoTable.h"
#include "rules/PerBet.h"
#include "rules/bingo/Letters.h"

namespace practice {

// Remembers for each bet how much of the machine's word the player has, and has him play for the next letter.
//   {"balls": [4, 14], "letter": true}: the first card wins it in the next round
class LetterTable final : public BingoTable {
public:
    LetterTable(const bingo::Machine& machine, Player& player, std::uint64_t seed);

protected:
    void OnBegin(Round& round) override;
    void OnLogin(Table& reply) override;
    void OnRoundOver(Round& round, Table& reply) override;

private:
    bingo::Letters m_Letters;
    PerBet<int> m_Collected;
};

}
