#pragma once
#include "practice/Accounts.h"
#include "practice/Economy.h"
#include "practice/clubs/Club.h"
#include <optional>

namespace practice {

// Sells shields and emotions, and knows which ones a player has.
class ClubShop {
public:
    enum Kind : int { Icon = 1, Emotion = 2 }; // numbers of the wire
    ClubShop(const ClubRules& rules, const Economy& economy) : m_Rules(rules), m_Economy(economy) {}

    std::vector<ClubPrice> PricesFor(const Account& player, Kind kind) const; // those in coins grow with his level
    bool MayUse(const Account& player, Kind kind, int id) const;              // it is free, or he has bought it
    std::string Buy(Account& player, Kind kind, int id) const; // empty if he has it now, otherwise the key of a text that says why not
    static Value PurchasedBy(const Account& player);

private:
    std::optional<ClubPrice> PriceFor(const Account& player, Kind kind, int id) const; // none if it doesn't exist
    const ClubRules& m_Rules;
    const Economy& m_Economy;
};

}
