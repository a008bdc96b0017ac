#include "ui/TimeAgo.h"
#include "core/Localization.h"
#include "core/Storage.h"
#include <algorithm>

std::string TimeAgo(double date)
{
    constexpr double Minute = 60, Hour = 3600, Day = 86400;
    const double seconds = Storage::Instance().ServerDateTime() - date;
    if (seconds > Day) return Localize("x_days_ago", {int(seconds / Day)});
    if (seconds > Hour) return Localize("x_hours_ago", {int(seconds / Hour)});
    return Localize("x_minutes_ago", {std::max(1, int(seconds / Minute))});
}
