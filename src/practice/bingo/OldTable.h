#pragma once
#include "practice/bingo/BingoTable.h"
#include "rules/bingo/OldTexts.h"

namespace practice {

// A bingo table with the oldest protocol: the same rounds, told in texts. A tenth of the price of each extra ball is put aside for the
// player, who can buy other balls with it.
//
//   {"refuse ball": true}   the next ball isn't sold
class OldTable final : public BingoTable {
public:
    using BingoTable::BingoTable;
    Value LoginKeys() override;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;
    void Script(const Value& next) override;

private:
    std::optional<Offer> NextOffer(const Round& round) const override;
    bool Pay(const Offer& offer) override;
    std::vector<Message> Told(std::vector<Message> messages);
    bingo::ResponseV1 Record(const Value& reply) const;
    double Saved() const { return m_Player.Kept()["savings"].Number(); }
    void Save(double coins) { m_Player.Kept().Set("savings", coins); }
    std::vector<int> Places(const Value& balls) const; // the places of these balls on the cards
    bool m_FromSavings = false, m_RefusesBall = false;
};

}
