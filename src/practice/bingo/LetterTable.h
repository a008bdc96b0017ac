#pragma once
#include "practice/bingo/BingoTable.h"
#include "rules/PerBet.h"
#include "rules/bingo/Letters.h"

namespace practice {

// A machine with a word to collect. It keeps for each bet how many letters the player has, and lets him play for the next one.
//   {"letter": true}: the first card wins the letter in the next round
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
