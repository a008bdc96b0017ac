#pragma once
#include "practice/Accounts.h"
#include "practice/clubs/Club.h"

namespace practice {

// Shields and emotions: what they cost, and who has which.
class ClubShop {
public:
    enum Kind { Icon = 1, Emotion = 2 }; // as players ask for them
    explicit ClubShop(const ClubRules& rules) : m_Rules(rules) {}

    bool MayUse(const Account& player, Kind kind, int id) const; // everybody has it, or he has bought it
    std::string Buy(Account& player, Kind kind, int id) const;   // why he can't; empty: it is his
    static Value PurchasedBy(const Account& player);

private:
    const ClubPrice* Find(Kind kind, int id) const; // none: there is no such thing
    const ClubRules& m_Rules;
};

}
