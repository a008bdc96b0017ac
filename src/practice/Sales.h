#pragma once
#include "practice/World.h"

namespace practice {

// Gives players what they have bought. All transactions are kept for good, so that none is credited twice. Price and goods are always
// those of the product that the call's hash names.
class Sales {
public:
    Sales(World& world, Account& player) : m_World(world), m_Player(player) {}

    struct Found {
        Value offer, product;
        explicit operator bool() const { return bool(product); }
    };
    Found Find(std::string_view key, std::string_view text) const; // also finds products that he isn't shown any more

    bool Knows(const std::string& transaction) const { return m_Player.hidden["bought"].Has(transaction); }
    Value Credit(const std::string& transaction, const Found& sold);     // answers the goods, for "reward_items"
    Table Tell(const std::string& transaction, const Found& sold) const; // the reply, with his present balances

    // Some offers are chains: each step can be had after the one before it. When all are bought, the chain begins anew.
    bool MayTake(const Found& step) const;

private:
    void Mark(const Found& step);
    World& m_World;
    Account& m_Player;
};

// Adapts offers to the player: amounts for his level, steps that he has bought, the content of his piggy bank, and how many are left.
void ShowSales(const World& world, Account& player, Value contents);

}
