#pragma once
#include "practice/bingo/BingoTable.h"

namespace practice {

// Some drawn balls bring a super line: on the card with their number a line pays many times its prize.
//   {"super": [[14, 25]]}   in the next round ball 14 brings one that pays 25 times
//   {"line": 25}            the first card wins one
class SuperLineTable final : public BingoTable {
public:
    using BingoTable::BingoTable;

protected:
    void OnBegin(Round& round) override;
    void Mark(Round& round, int ball) override;
    void OnDraw(Round& round, Table& reply) override;

private:
    void Choose(Round& round);
    std::map<int, int> m_Lines; // multipliers by ball
};

}
