#pragma once
#include "practice/bingo/BingoTable.h"

namespace practice {

// Sweet Bakery tells of the jackpot as soon as it is drawn, so that it can follow on the card that has won it. It is paid with the round.
class SweetBakeryTable final : public BingoTable {
public:
    using BingoTable::BingoTable;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;

private:
    bool m_Told = false;
};

}
