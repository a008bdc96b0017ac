#pragma once
#include <string>
#include <vector>

// Reminds of a tournament. The start is on the real-time clock, which counts from the start of the program.
struct TournamentReminder {
    std::string Name;
    int GameID = 0;
    float StartTimestamp = 0;
};

void SaveTournamentReminders(const std::vector<TournamentReminder>& reminders); // until the next start of the program
std::vector<TournamentReminder> LoadTournamentReminders();                      // once: the device forgets them here
