#pragma once
#include "practice/bingo/BingoTable.h"

namespace practice {

// Disco Mania: a pattern opens a wheel, once in a round. Its prize is in the record of the round at once.
class DiscoManiaTable final : public BingoTable {
public:
    static constexpr int Wedges = 12;
    using BingoTable::BingoTable;

    void Script(const Value& next) override; // {"wedge": 3}: where the wheel stops, from 0

private:
    void OnBegin(Round&) override { m_Wheel.clear(); }
    void OnMarked(Round& round) override;
    Gain GainByGames(const Round& round) const override;
    void OnDraw(Round&, Table& reply) override { Tell(reply); }
    void OnPick(Round&, Table& reply) override { Tell(reply); }
    void OnExtraBall(Round&, Table& reply) override { Tell(reply); }
    void Tell(Table& reply) const;

    std::vector<int> m_Wheel; // the wedges in bets, the winning one first; empty: the wheel was not won
    double m_Won = 0;
    std::optional<int> m_Next;
};

}
