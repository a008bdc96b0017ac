#pragma once
#include "practice/MachineGame.h"
#include "practice/World.h"

namespace practice {

inline Value Coins(double amount) { return Table{{"type", "coins"}, {"data", amount}}; }
inline Value Chips(double amount) { return Table{{"type", "chips"}, {"data", amount}}; }

// Gives the player these things, and answers them as "reward_items" tells them to the game, which then gives them to itself.
//   {"type": "coins" or "chips" or "free_spin" or "free_card" or "loyalty", "data": 5}, {"type": "double_xp", "data": SECONDS},
//   {"type": "puzzle", "data": [PIECES]}, {"type": "wheel_purchased" or "product", "data": {what it is}}
Value Give(const World& world, Account& player, const Value& items);

// The player's own copy of what everybody is told, so that it can change for him.
Value Own(const World& world, Account& player, const char* key);

// Every so many rounds bring a piece of the puzzle that he works on, once he may collect them: answers its number.
std::optional<int> CountForPiece(const World& world, Account& player);
std::optional<RoundRewards::Way> WayToPiece(const World& world, Account& player); // none: he works on no puzzle
bool IsWhole(const Value& puzzle);

// One of the friends whom he invited has come: what that brings him waits at his next sign-in.
void BringFriend(const World& world, Account& player);

// What a wheel stops at: any of these values, or the one that a script wants.
double TurnWheel(World& world, Account& player, const Value& values);

// The same list for a player of that level: coins are told as what they are at the first.
Value ForLevel(const Value& items, double multiplier);

}
