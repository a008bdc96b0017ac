#pragma once
#include "practice/MachineGame.h"
#include "practice/World.h"

namespace practice {

inline Value Coins(double amount) { return Table{{"type", "coins"}, {"data", amount}}; }
inline Value Chips(double amount) { return Table{{"type", "chips"}, {"data", amount}}; }

// Gives the player these things. The answer is for the key "reward_items", by which the game changes its own balances.
//   {"type": "coins" or "chips" or "free_spin" or "free_card" or "loyalty", "data": 5}, {"type": "double_xp", "data": SECONDS},
//   {"type": "puzzle", "data": [PIECES]}, {"type": "wheel_purchased" or "product", "data": {the wheel or product}}
Value Give(const World& world, Account& player, const Value& items);

// A grant of free games lists its games and price levels as texts: "12,15". "-1" means all games, and so does a list that isn't there.
bool Names(const Value& list, int number);
inline bool IsForGame(const Value& grant, int game) { return Names(grant["game_id"], -1) || Names(grant["game_id"], game); }

// The player's own copy of a value that everybody is told, so that it can change for him.
Value Own(const World& world, Account& player, const char* key);

// Counts a round. Every 40th brings a piece of the player's current puzzle, if his level allows puzzles: answers its number.
std::optional<int> CountForPiece(const World& world, Account& player);
std::optional<RoundRewards::Way> WayToPiece(const World& world, Account& player); // none if he has no puzzle
bool IsWhole(const Value& puzzle);

// One of the friends that he invited has come, or a new player has opened his link. The reward waits at the player's next sign-in.
void BringFriend(const World& world, Account& player);
void BringNewcomer(const World& world, Account& player, const Account& newcomer);

// The player has opened the link in the mail that he was sent. False: the code isn't his.
bool ProveMail(Account& player, std::string_view code);

// The value at which a wheel stops: a random one of these, or the one that a script has asked for.
double TurnWheel(World& world, Account& player, const Value& values);

// These items with their coins, which data files tell for level 1, multiplied for the player's level.
Value ForLevel(const Value& items, double multiplier);

}
