#pragma once
#include "practice/bingo/BingoTable.h"

namespace practice {

// Now and then a drawn ball carries a line that pays many times on the card that has its number.
//   {"balls": [4, 14], "super": [[14, 25]]}: this one does in the next round; {"line": 25}: one on the first card, which wins by it
class SuperLineTable final : public BingoTable {
public:
    using BingoTable::BingoTable;

protected:
    void OnBegin(Round& round) override;
    void Mark(Round& round, int ball) override;
    void OnDraw(Round& round, Table& reply) override;

private:
    void Choose(Round& round);
    std::map<int, int> m_Lines; // ball -> times
};

}
