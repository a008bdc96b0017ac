#pragma once
#include "practice/World.h"
#include <optional>

namespace practice {

// Coins that gather while the player plays: a beginner's first piggy bank, which he may break for nothing, else one that he can buy.
class PiggyBank {
public:
    PiggyBank(const World& world, Account& player) : m_World(world), m_Player(player) {}

    std::optional<double> Coins() const;      // none when he has none
    std::optional<double> Feed(double spent); // answers what is in it now
    void Set(double coins);
    void Fill(Value product) const; // what he is told of the one on sale
    void StartNext();               // it was bought, or was full for too long
    Value OnSale() const;           // its product, as he is shown it

private:
    const World& m_World;
    Account& m_Player;
};

}
