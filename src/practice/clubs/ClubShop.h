#pragma once
#include "practice/Accounts.h"
#include "practice/clubs/Club.h"

namespace practice {

// Sells shields and emotions, and knows which ones a player has.
class ClubShop {
public:
    enum Kind { Icon = 1, Emotion = 2 }; // numbers of the wire
    explicit ClubShop(const ClubRules& rules) : m_Rules(rules) {}

    bool MayUse(const Account& player, Kind kind, int id) const; // it is free, or he has bought it
    std::string Buy(Account& player, Kind kind, int id) const;   // empty if he has it now, otherwise the key of a text that says why not
    static Value PurchasedBy(const Account& player);

private:
    const ClubPrice* Find(Kind kind, int id) const; // none if it doesn't exist
    const ClubRules& m_Rules;
};

}
