#pragma once
#include "practice/bingo/BingoTable.h"

namespace practice {

// Disco Mania: the dancer on a card turns a wheel, once a round. What it will stop at is in the round's record at once.
class DiscoManiaTable final : public BingoTable {
public:
    static constexpr int Wedges = 12;
    using BingoTable::BingoTable;

    void Script(const Value& next) override; // where it stops, from 0: {"wedge": 3}

private:
    void OnBegin(Round&) override { m_Wheel.clear(); }
    void OnMarked(Round& round) override;
    Gain GainByGames(const Round& round) const override;
    void OnDraw(Round&, Table& reply) override { Tell(reply); }
    void OnPick(Round&, Table& reply) override { Tell(reply); }
    void OnExtraBall(Round&, Table& reply) override { Tell(reply); }
    void Tell(Table& reply) const;

    std::vector<int> m_Wheel; // bets; none: not won yet
    double m_Won = 0;
    std::optional<int> m_Next;
};

}
