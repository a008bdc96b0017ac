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
    Account(std::int64_t id, const Economy& economy); // a new player
    explicit Account(const Value& kept) : login(kept["login"]), hidden(kept["hidden"]) {}
    Value Kept() const { return Table{{"login", login}, {"hidden", hidden}}; }

    std::int64_t Id() const { return login["user"]["id"].Integer(); }
    double Coins() const { return login["score"]["coins"].Number(); }
    double Chips() const { return login["score"]["chips"].Number(); }
    Table Balance() const { return {{"coins", Coins()}, {"chips", Chips()}}; } // as replies tell it whose reader may have missed something
    double Experience() const { return login["score"]["xp"].Number(); }
    int Level() const { return login["score"]["level"].Int(1); }
    Value Contents() const { return login["external_contents"]["list"]; } // banners, offers, presents... that he is shown
    int LoyaltyLevel() const { return login["loyalty"]["loyalty_level"].Int(); }
    void AddCoins(double amount) { AddScore("coins", amount); }
    void AddChips(double amount) { AddScore("chips", amount); }
    void AddExperience(double amount) { AddScore("xp", amount); }
    void SetLevel(int level, const Economy& economy); // with everything that depends on it
    double SuggestedBet(const Value& steps) const;    // that leaves him some rounds
    void AddLoyalty(double points, const Economy& economy);
    void SetLoyalty(int level, const Economy& economy);
    void LiftLoyalty(double until, const Economy& economy); // by one level, if there is a higher one
    void EndLift(double now);                               // if its time is over

    // Prizes that wait until he takes them.
    enum class Claim { Round, Tournament };
    std::int64_t AddClaim(double coins, int game, Claim type); // answers its number
    // A round that still runs is kept with what it has won so far: a server that is ended in its middle owes that.
    void KeepOpenRound(double coins, int game); // 0: there is none. A machine's and a room's may run at once
    void ClaimOpenRounds();

    std::string FinishStep(std::int64_t tutorialStep, const Value& steps); // answers its name; empty when it isn't open

    bool IsSession(const Value& told) const { return !told.Text().empty() && told.Text() == hidden["sid"].TextView(); }

    // Once each: false when he has had this already. "today:" before the name: once a day.
    bool Once(std::string_view what);

    Value login;  // what he is told
    Value hidden; // what he isn't: tokens, codes, how often he did what

private:
    void AddScore(const char* key, double amount); // never below 0
};

// The entry of a list that has this text under that key; none when there is none, or no text.
Value FindIn(const Value& list, std::string_view key, std::string_view text);
Value TakeFrom(const Value& list, std::string_view key, std::string_view text); // the same, and it's gone from there

// The table under that key, made when there is none.
Value Inside(Value table, std::string_view key);
void Merge(Value into, const Value& more); // also the tables in these tables

}
