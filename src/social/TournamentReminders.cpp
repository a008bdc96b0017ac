#include "social/TournamentReminders.h"
#include "core/StoredValue.h"
#include "core/Utils.h"
#include "engine/Clock.h"
#include <algorithm>
#include <cmath>

namespace {

constexpr double ReminderAhead = 300; // seconds; nearer tournaments need no reminder any more

struct ReminderKeys {
    StoredValue<std::vector<std::string>> names{"tournament_reminder_name"};
    StoredValue<std::vector<std::int32_t>> games{"tournament_reminder_game_id"};
    StoredValue<std::vector<float>> times{"tournament_reminder_time"};
};

}

void SaveTournamentReminders(const std::vector<TournamentReminder>& reminders)
{
    std::vector<std::string> names;
    std::vector<std::int32_t> games;
    std::vector<float> times;
    for (const TournamentReminder& reminder : reminders) {
        names.push_back(reminder.Name);
        games.push_back(reminder.GameID);
        times.push_back(float(reminder.StartTimestamp - TheApp().clock.Real() + Utils::TotalSeconds()));
    }
    ReminderKeys keys;
    keys.names = names;
    keys.games = games;
    keys.times = times;
}

std::vector<TournamentReminder> LoadTournamentReminders()
{
    ReminderKeys keys;
    auto names = keys.names.Get();
    auto games = keys.games.Get();
    auto times = keys.times.Get();
    keys.names.Forget();
    keys.games.Forget();
    keys.times.Forget();

    std::vector<TournamentReminder> reminders;
    double now = Utils::TotalSeconds();
    for (std::size_t i = 0; i < std::min({names.size(), games.size(), times.size()}); ++i)
        if (times[i] >= now + ReminderAhead)
            reminders.push_back({names[i], games[i], float(TheApp().clock.Real() + times[i] - std::trunc(now))});
    return reminders;
}
