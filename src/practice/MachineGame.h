#pragma once
#include "engine/Value.h"
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The interface between the practice server and its games. The server keeps balances, levels, missions and jackpots; the games know
// draws, prices and prizes. Values in messages must have the exact types that go over the wire.
namespace practice {

struct Message {
    std::string command;
    Value keys;
};

// A finished round, for missions, tournaments and everything else that counts rounds.
struct PlayedRound {
    int game = 0;
    double bet = 0;   // on one card, line or hand
    double spent = 0; // coins, the extra balls included
    double won = 0;
    bool isFree = spent <= 0; // its bet has cost nothing, though extra balls may have
};

// What a round changed besides the balance.
struct RoundRewards {
    struct Mission {
        std::int64_t id, value, target;
    };
    std::optional<Mission> mission;
    std::optional<double> piggyBank; // its new content
    std::optional<int> piece;        // number of the puzzle piece that the round brought
    struct Way {
        int rounds, target;
    };
    std::optional<Way> wayToPiece; // to the next piece of the puzzle
};

// A time in which rounds at these games bring a bonus.
struct HappyHour {
    std::string start, end; // "2026-12-23 18:00:00", UTC
    std::vector<int> games;
    std::int64_t minBet = 1;
};

// The player at a machine, as its game sees him.
class Player {
public:
    virtual ~Player() = default;
    virtual std::int64_t Id() const = 0;
    virtual double Now() const = 0; // the server's clock, in seconds
    virtual double Coins() const = 0;
    virtual double Chips() const = 0;
    virtual double Experience() const = 0;
    virtual std::vector<double> BetSteps() const = 0; // the bets that the player's level allows, the smallest first
    virtual void AddCoins(double amount) = 0;         // negative to take some
    virtual void AddChips(double amount) = 0;
    virtual void AddExperience(double amount) = 0;

    virtual int FreeSpins() const = 0; // how many are left
    // Uses a free spin, if the player's free spins are meant for this machine and this bet. `place` is 0 for the lowest bet and close
    // to 1 for the highest.
    virtual bool TakeFreeSpin(float place) = 0;

    // The content of a jackpot of this machine, shared by all its players. Most machines have just one, without a name.
    virtual double Jackpot(std::string_view pot = {}) const = 0;
    virtual void AddToJackpot(double coins, std::string_view pot = {}) = 0;

    virtual std::optional<HappyHour> CurrentHappyHour() const = 0;     // the one that runs, if the player knows of it
    virtual std::optional<HappyHour> TakeNewHappyHour() { return {}; } // one that has just begun, and that he must be told of
    // For his club: one point for each highest bet of his level that he has won. Whole points are told as the variable
    // "current_win_league_points".
    virtual void AddLeaguePoints(double points) = 0;
    virtual RoundRewards CountRound(const PlayedRound& round) = 0; // for missions, tournaments, piggy bank and puzzle
    virtual Value Kept() = 0;                        // a table in which this machine can keep something until the player's next visit
    virtual void KeepUnclaimedWin(double coins) = 0; // of a round that the player left; he finds it in the lobby
    virtual std::string FinishTutorialStep(std::int64_t id) = 0; // answers the step's name; empty if it isn't open
};

// One player's game at one machine, from entering its room to leaving it. It goes on if the player's line breaks and comes back.
class MachineGame {
public:
    virtual ~MachineGame() = default;
    virtual Value LoginKeys() = 0; // the reply to the start command, to which the server adds some keys
    virtual std::vector<Message> Answer(std::string_view command, const Value& keys) = 0;
    virtual void Leave() = 0;                   // the player has left for good; an open round is finished for him
    virtual double OpenWin() const = 0;         // the coins that he would be owed if he left now
    virtual void Script(const Value& next) = 0; // forces the next results, for tests
};

// Tells the player that something was refused. Refuse is the whole answer to a request.
inline Message Refusal(std::string text) { return {"erro", Table{{"mensagem", std::move(text)}}}; }
inline std::vector<Message> Refuse(std::string text) { return {Refusal(std::move(text))}; }

}
