#pragma once
#include "engine/Value.h"
#include <cstdint>
#include <string>
#include <string_view>

namespace practice {

struct Economy;

// A player as the server keeps him. What the sign-in tells him is his state: whatever he does changes that table.
class Account {
public:
    Account(std::int64_t id, const Economy& economy);              // a new player
    explicit Account(const Value& kept) : login(kept["login"]), hidden(kept["hidden"]) {}
    Value Kept() const { return Table{{"login", login}, {"hidden", hidden}}; }

    std::int64_t Id() const { return login["user"]["id"].Integer(); }
    double Coins() const { return login["score"]["coins"].Number(); }
    double Chips() const { return login["score"]["chips"].Number(); }
    double Experience() const { return login["score"]["xp"].Number(); }
    int Level() const { return login["score"]["level"].Int(1); }
    void AddCoins(double amount) { AddScore("coins", amount); }
    void AddChips(double amount) { AddScore("chips", amount); }
    void AddExperience(double amount) { AddScore("xp", amount); }
    void SetLevel(int level, const Economy& economy);              // with everything that depends on it

    // Prizes that wait until he takes them.
    enum class Claim { Round, Tournament };
    std::int64_t AddClaim(double coins, int game, Claim type);     // answers its number
    std::string FinishStep(std::int64_t tutorialStep);             // answers its name; empty when it isn't open

    Value login;                                                   // what he is told
    Value hidden;                                                  // what he isn't: tokens, codes, how often he did what

private:
    void AddScore(const char* key, double amount);                 // never below 0
};

}
