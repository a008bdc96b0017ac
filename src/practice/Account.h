#pragma once
#include "engine/Value.h"
#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace practice {

struct Economy;

// Whose accounts players can link. Their login data have an account under its network's name.
inline constexpr std::array Networks{"facebook", "google", "apple"};

// A player as the server keeps him. `login` is both his state and what his next sign-in answers: everything he does changes it.
class Account {
public:
    Account(std::int64_t id, const Economy& economy); // a new player
    explicit Account(const Value& kept) : login(kept["login"]), hidden(kept["hidden"]) {}
    Value Kept() const { return Table{{"login", login}, {"hidden", hidden}}; }

    std::int64_t Id() const { return login["user"]["id"].Integer(); }
    double Coins() const { return login["score"]["coins"].Number(); }
    double Chips() const { return login["score"]["chips"].Number(); }
    Table Balance() const { return {{"coins", Coins()}, {"chips", Chips()}}; } // as replies tell it
    double Experience() const { return login["score"]["xp"].Number(); }
    int Level() const { return login["score"]["level"].Int(1); }
    Value Contents() const { return login["external_contents"]["list"]; } // the banners, offers and presents that he is shown
    int LoyaltyLevel() const { return login["loyalty"]["loyalty_level"].Int(); }
    void AddCoins(double amount) { AddScore("coins", amount); }
    void AddChips(double amount) { AddScore("chips", amount); }
    void AddExperience(double amount) { AddScore("xp", amount); }
    double EarnExperience(double amount, double now); // by playing: twice the amount while double experience runs. Answers what was added
    void SetLevel(int level, const Economy& economy); // also sets everything that depends on the level
    // The highest of these bets that leaves him enough rounds. A round costs `units` bets.
    double SuggestedBet(const std::vector<double>& steps, double units) const;
    void AddLoyalty(double points, const Economy& economy);
    void SetLoyalty(int level, const Economy& economy);
    void LiftLoyalty(double until, const Economy& economy); // by one level, if there is a higher one
    void EndLift(double now);                               // takes the lifted level back once its time is over

    // Prizes that wait until he takes them.
    enum class Claim { Round, Tournament };
    std::int64_t AddClaim(double coins, int game, Claim type); // answers its number
    // What an open round has won so far is kept with the player, so that he gets it even if the server is killed.
    void KeepOpenRound(double coins, int game); // 0 coins: no round is open. One at a machine and one in a room may be open at once
    void ClaimOpenRounds();

    // Marks a step of the tutorial as done and answers its name; empty if the step isn't open to him.
    std::string FinishStep(std::int64_t step, const Value& allSteps);

    // How others see him: the first network of which he has linked an account, and this account. Both are empty for guests.
    struct Face {
        std::string_view network;
        Value account;
    };
    Face ShownAs() const;

    bool IsSession(const Value& told) const { return !told.Text().empty() && told.Text() == hidden["sid"].TextView(); }

    // For things that can be had only once: false if he has had this one. Names that begin with "today:" count for one day.
    bool Once(std::string_view what);

    Value login;  // what he is told
    Value hidden; // what he is never told: tokens, codes, counters

private:
    void AddScore(const char* key, double amount); // never below 0
};

// The entry of a list whose `key` is `text`; none if there is no such entry, or the text is empty.
Value FindIn(const Value& list, std::string_view key, std::string_view text);
Value TakeFrom(const Value& list, std::string_view key, std::string_view text); // the same, and removes it from the list

// The table under this key, which is created if it is missing.
Value Inside(Value table, std::string_view key);
void Merge(Value into, const Value& more); // tables inside tables are merged too

}
