#pragma once
#include "engine/Files.h"
#include "practice/MachineGame.h"
#include "rules/bingo/Machine.h"
#include "rules/lotto/Draw.h"
#include "rules/poker/Machine.h"
#include "rules/slots/Machine.h"
#include <functional>

// The rules of all machines, as the game's data have them.
struct AllRules {
    explicit AllRules(const Files& files);

    std::map<int, std::string> names; // of their files: "circus"
    std::map<int, bingo::Machine> bingo;
    std::map<int, slots::Machine> slots;
    std::map<int, poker::Machine> poker;
    std::map<int, lotto::Machine> lotto;
};

// Plays at a machine's table: each call is one round, or one free spin. Where something has to be chosen, it does what most players would.
// `open`: with how many cards, lines or deals of poker; 0: with all.
std::function<void()> RoundsAt(const AllRules& rules, int game, practice::MachineGame& table, int bet, bool buysBalls, int open = 0);

// The deals of a round of video poker, in which the suggested cards are kept. Answers the last hand, before it is paid.
std::vector<PokerCardInfo> PlayHand(practice::MachineGame& table, int bet, int deals = 3);

double SecondsARound(const AllRules& rules, int game); // as long as the game needs, with a second before each "Play"
