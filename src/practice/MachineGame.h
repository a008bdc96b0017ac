#pragma once
#include "engine/Value.h"
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// What the practice server and the kinds of games that it serves know of each other. Balances, levels, missions and jackpots
// are the server's; draws, prices and prizes are the game's. The keys of a message keep their exact wire types.
namespace practice {

struct Message {
    std::string command;
    Value keys;
};

// A round that has ended, for whatever counts rounds.
struct PlayedRound {
    int game = 0;
    double bet = 0;   // on one card, line or hand
    double spent = 0; // coins, the extra balls included
    double won = 0;
};

// What a round moved besides the balance.
struct RoundRewards {
    struct Mission {
        std::int64_t id, value, target;
    };
    std::optional<Mission> mission;
    std::optional<double> piggyBank; // what is in it now
    std::optional<int> piece;        // of his puzzle, if the round brought one
    struct Way {
        int rounds, target;
    };
    std::optional<Way> wayToPiece; // of the rounds for the next one
};

// A time in which rounds on some machines bring a bonus.
struct HappyHour {
    std::string start, end; // "2026-12-23 18:00:00", UTC
    std::vector<int> games;
    std::int64_t minBet = 1;
};

// The player who sits at a machine.
class Player {
public:
    virtual ~Player() = default;
    virtual std::int64_t Id() const = 0;
    virtual double Now() const = 0; // the server's clock, in seconds
    virtual double Coins() const = 0;
    virtual double Chips() const = 0;
    virtual double Experience() const = 0;
    virtual std::vector<double> BetSteps() const = 0; // that the player's level allows, the smallest first
    virtual void AddCoins(double amount) = 0;         // below 0 it takes them
    virtual void AddChips(double amount) = 0;
    virtual void AddExperience(double amount) = 0;

    virtual int FreeSpins() const = 0; // that are left of those he was given
    // Takes one of them if they are for this machine and this place of the bet: 0 for the lowest, the highest next to 1.
    virtual bool TakeFreeSpin(float place) = 0;

    // What is in a pot of this machine, shared by all who play there. Most have one, without a name.
    virtual double Jackpot(std::string_view pot = {}) const = 0;
    virtual void AddToJackpot(double coins, std::string_view pot = {}) = 0;

    virtual std::optional<HappyHour> CurrentHappyHour() const = 0;     // only while it runs, and if the player was told of it
    virtual std::optional<HappyHour> TakeNewHappyHour() { return {}; } // one that he has to be told of now
    virtual void AddLeaguePoints(double points) = 0;                   // told as the variable "current_win_league_points"
    virtual RoundRewards CountRound(const PlayedRound& round) = 0;     // missions and whatever else counts rounds
    virtual Value Kept() = 0;                                          // a table for what this machine remembers of him from visit to visit
    virtual void KeepUnclaimedWin(double coins) = 0;                   // of a round that the player left; paid on claim
    virtual std::string FinishTutorialStep(std::int64_t id) = 0;       // answers its name; empty when it isn't open
};

// One player's game at one machine, from the entered room to the left one. A line that comes back finds it as it was.
class MachineGame {
public:
    virtual ~MachineGame() = default;
    virtual Value LoginKeys() = 0; // the reply to the start command; the server may add to it
    virtual std::vector<Message> Answer(std::string_view command, const Value& keys) = 0;
    virtual void Leave() = 0;                   // the player is gone for good: ends an open round
    virtual double OpenWin() const = 0;         // coins that he would be owed then
    virtual void Script(const Value& next) = 0; // forces what comes next, for tests
};

// A refusal that the player is told.
inline Message Refusal(std::string text) { return {"erro", Table{{"mensagem", std::move(text)}}}; }

}
