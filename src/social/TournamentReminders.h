#pragma once
#include <string>
#include <vector>

// Reminds of a tournament. The start is on the real-time clock, which counts from the start of the program.
struct TournamentReminder {
    std::string Name;
    int GameID = 0;
    float StartTimestamp = 0;
    std::vector<int> GameIDs = {}; // all games at which it runs; forgotten when the program ends
};

// Keeps them on the device until the next start of the program.
void SaveTournamentReminders(const std::vector<TournamentReminder>& reminders);
std::vector<TournamentReminder> LoadTournamentReminders(); // removes them from the device
