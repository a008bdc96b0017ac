#pragma once
#include "practice/bingo/BingoTable.h"
#include "rules/bingo/SpendMeter.h"

namespace practice {

// Ring Champion: each bet has a meter that fills with what the player spends and drains while he rests. Above its target each draw may
// bring the champion, and a full meter always does. He throws balls at a small card, wins more the more he hits, and empties the meter.
//
//   {"champion": 5}   he comes with the next draw and hits five numbers
//   {"meter": 0.49}   fills the meter of the next round's bet by half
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
    void Count(const Round& round); // adds what was spent since the last call
    void TellMeter(const Round& round, Table& reply);
    void Throw(Round& round, Table& reply);
    Value Setting(const bingo::SpendMeter::Level& level) const;

    bingo::SpendMeter m_Meter;
    double m_Counted = 0; // coins of this round that are in the meter
    Value m_Hits, m_Fill; // of a script
};

}
