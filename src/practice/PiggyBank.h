#pragma once
#include "practice/World.h"
#include <optional>

namespace practice {

// The piggy bank fills with coins while the player plays. A beginner may open his first one free of charge, later ones are for sale.
class PiggyBank {
public:
    PiggyBank(const World& world, Account& player) : m_World(world), m_Player(player) {}

    std::optional<double> Coins() const;      // none if he has no piggy bank
    std::optional<double> Feed(double spent); // answers the new content
    void Set(double coins);
    void Fill(Value product) const; // writes content and time into the product that he is shown
    void StartNext();               // after he has bought one, or left it full for too long
    Value OnSale() const;           // the product of the piggy bank, as he is shown it

private:
    const World& m_World;
    Account& m_Player;
};

}
