#pragma once
#include <vector>

class Files;

// The fixed cards of the legacy protocol. Its servers send no numbers: a card id stands for four cards that follow each other,
// and a drawn ball is told by its place on these.
class SFSBingoCardVO {
public:
    explicit SFSBingoCardVO(const Files& files);

    std::vector<int> get(int cardID, int gameID) const;   // the four cards, each row by row; empty for an unknown id
    int getBall(int cardID, int index, int gameID) const; // 0 where the cards have no such place; -1 is place 99
    static int getNextCardID(int cardID) { return cardID < 394 ? cardID + 4 : 1; }
    static constexpr int Boards = 100; // that share no number: theirs are the ids that follow each other so
    static bool IsBoard(int cardID) { return cardID % 4 == 1 && cardID / 4 < Boards; }

private:
    std::vector<std::vector<int>> m_Small, m_Large; // of 15 and 25 numbers, column by column
};
