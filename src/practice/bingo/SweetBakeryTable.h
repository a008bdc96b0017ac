#pragma once
#include "practice/bingo/BingoTable.h"

namespace practice {

// Sweet Bakery: the jackpot is told as soon as the draw has won it, so that it can be celebrated on its card. It is paid with the round.
class SweetBakeryTable final : public BingoTable {
public:
    using BingoTable::BingoTable;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;

private:
    bool m_Told = false;
};

}
