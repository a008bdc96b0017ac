#pragma once
#include "practice/bingo/BingoTable.h"
#include "rules/bingo/SpendMeter.h"

namespace practice {

// Ring Champion: a meter for each bet fills with what the player spends, and drains while he rests. From its target on each draw may bring
// the champion, a full one does. He throws balls at a small card; the more he hits the more it brings, and the meter is empty.
//
// A script has him come with the next draw and hit so many numbers, or fills the meter of its bet so far: {"champion": 5}, {"meter": 0.49}
class RingChampionTable final : public BingoTable {
public:
    RingChampionTable(const bingo::Machine& machine, Player& player, std::uint64_t seed);
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;

private:
    void OnLogin(Table& keys) override;
    void OnBegin(Round& round) override;
    void OnDraw(Round& round, Table& reply) override;
    void OnExtraBall(Round& round, Table& reply) override { TellMeter(round, reply); }
    std::optional<Offer> NextOffer(const Round& round) const override;
    void Know(int bet);
    void Drain();
    void Count(const Round& round); // what was spent since the last time
    void TellMeter(const Round& round, Table& reply);
    void Throw(Round& round, Table& reply);
    Value Setting(const bingo::SpendMeter::Level& level) const;

    bingo::SpendMeter m_Meter;
    double m_Counted = 0; // of this round's coins
    Value m_Hits, m_Fill; // that are forced
};

}
