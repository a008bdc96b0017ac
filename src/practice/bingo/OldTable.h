#pragma once
#include "practice/bingo/BingoTable.h"
#include "rules/bingo/OldTexts.h"

namespace practice {

// A bingo table that speaks the oldest protocol: the same rounds, told in texts. A tenth of what he pays for extra
// balls is put aside for the player, who may buy others with that.
//
//   {"refuse ball": true}         besides what every table's script knows: the next ball isn't sold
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
    std::vector<int> Places(const Value& balls) const; // where they lie on the player's cards
    bool m_FromSavings = false, m_RefusesBall = false;
};

}
