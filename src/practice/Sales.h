#pragma once
#include "practice/World.h"

namespace practice {

// What players buy, and that each gets it once: the book keeps every transaction for good. Price and goods are those of the product
// that the hash names, whatever the game says.
class Sales {
public:
    Sales(World& world, Account& player) : m_World(world), m_Player(player) {}

    struct Found {
        Value offer, product;
        explicit operator bool() const { return bool(product); }
    };
    Found Find(std::string_view key, std::string_view text) const; // also what he is shown no longer

    bool Knows(const std::string& transaction) const { return m_Player.hidden["bought"].Has(transaction); }
    Value Credit(const std::string& transaction, const Found& sold);     // answers the goods, as "reward_items" tell them. Once
    Table Tell(const std::string& transaction, const Found& sold) const; // as things are now

    // A chain: a step can be had after the one before it. When all are bought it begins anew.
    bool MayTake(const Found& step) const;

private:
    void Mark(const Found& step);
    World& m_World;
    Account& m_Player;
};

// How the player is shown what is on sale: amounts for his level, steps that he has bought, his piggy bank, what is left of it.
void ShowSales(const World& world, Account& player, Value contents);

}
