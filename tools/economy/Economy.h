#pragma once
#include "Rounds.h"
#include "practice/Machines.h"

// The parts of tools/odds. docs/practice.md tells how to use them.

int TellPatterns(const AllRules& rules, const practice::Machines& machines, int game);
int TellMoments(const AllRules& rules, const practice::Machines& machines, const std::vector<int>& games, int rounds, int open = 0);
int TellLife(const AllRules& rules, const std::string& games, int people, bool buysBalls, int level, int minutes);
int TellRoom(int game);
int TellRaces();
int TellFlights();
int TellTickets();
