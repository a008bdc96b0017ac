/*
 * Loads two tables of fixed cards and gives out four successive cards as one list, row by row. The
 * game id alone decides between small and large cards. getBall looks up a place in that same list,
 * so both agree on the order.
 */
#include "rules/bingo/SFSBingoCardVO.h"
#include "rules/DataFile.h"

namespace {
constexpr int GameWithLargeCards = 19;
constexpr int Columns = 5;
}

SFSBingoCardVO::SFSBingoCardVO(const Files& files)
{
    Value cards = ReadDataFile(files, "bingo/legacy_cards.json");
    // If the table can't be read, the member stays empty and get finds no cards.
    m_Small = cards["15"].As<std::vector<std::vector<int>>>().value_or(m_Small);
    m_Large = cards["25"].As<std::vector<std::vector<int>>>().value_or(m_Large);
}

std::vector<int> SFSBingoCardVO::get(int cardID, int gameID) const
{
    const auto& cards = gameID == GameWithLargeCards ? m_Large : m_Small;
    std::vector<int> numbers;
    // Ids count from 1, and the last of the four cards, cardID + 3, must still exist.
    if (cardID < 1 || cardID + 3 > int(cards.size())) return numbers;
    for (auto card = cards.begin() + cardID - 1; card != cards.begin() + cardID + 3; ++card) {
        std::size_t rows = card->size() / Columns;
        // A card of 15 has 3 rows, so row 1 of column 2 is at 1 + 3 * 2 = 7.
        for (std::size_t row = 0; row < rows; ++row)
            for (std::size_t column = 0; column < Columns; ++column) numbers.push_back((*card)[row + rows * column]);
    }
    return numbers;
}

int SFSBingoCardVO::getBall(int cardID, int index, int gameID) const
{
    std::vector<int> numbers = get(cardID, gameID);
    // Place 99 is the last number of four large cards; small ones have only 60, so there it gives
    // 0.
    auto place = std::size_t(index < 0 ? 99 : index);
    return place < numbers.size() ? numbers[place] : 0;
}
