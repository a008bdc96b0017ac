#pragma once
#include "practice/bingo/BingoTable.h"
#include "rules/bingo/ReelGame.h"
#include <deque>

namespace practice {

// Fruit Fiesta: some rounds end with turns of four reels. All turns are decided when the round wins them, and turns that were not played
// are paid with the round.
class FruitFiestaTable final : public BingoTable {
public:
    using BingoTable::BingoTable;

    // {"reels": [[0, 0, 1, 2], [5, 5, 5, 5]]}: the next round wins these turns
    void Script(const Value& next) override;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;
    void Leave() override;

private:
    void OnBegin(Round& round) override;
    void OnDraw(Round&, Table& reply) override { reply.Set("bonusGame", !m_Turns.empty()); }
    void OnExtraBall(Round& round, Table& reply) override;
    void Earn();
    bingo::ReelGame::Row Turn(); // takes the next turn and pays it
    void PlayOut()
    {
        while (m_Round && !m_Turns.empty()) Turn();
    }

    std::deque<bingo::ReelGame::Row> m_Turns, m_Next;
};

}
