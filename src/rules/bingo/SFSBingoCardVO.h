#pragma once
#include <vector>

class Files;

// The fixed cards of the oldest protocol. Its servers send no numbers: a card id stands for four successive cards, and a drawn ball is
// told by its place on these.
class SFSBingoCardVO {
public:
    explicit SFSBingoCardVO(const Files& files);

    std::vector<int> get(int cardID, int gameID) const;   // the numbers of the four cards, each row by row; empty: there is no such id
    int getBall(int cardID, int index, int gameID) const; // 0: there is no such place. Index -1 means place 99
    static int getNextCardID(int cardID) { return cardID < 394 ? cardID + 4 : 1; }
    static constexpr int Boards = 100; // sets of four cards, as getNextCardID leads through them
    static bool IsBoard(int cardID) { return cardID % 4 == 1 && cardID / 4 < Boards; }

private:
    std::vector<std::vector<int>> m_Small, m_Large; // cards of 15 and of 25 numbers, column by column
};
