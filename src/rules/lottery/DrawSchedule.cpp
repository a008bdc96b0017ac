#include "rules/lottery/DrawSchedule.h"
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <string>

namespace lottery {

namespace {

constexpr double Day = 86400, Week = 7 * Day, FirstSunday = 3 * Day; // of 1970

double Since(double moment, double second) // how long ago this second of the week was, at that moment
{
    const double ago = std::fmod(moment - FirstSunday - second, Week);
    return ago < 0 ? ago + Week : ago;
}

}

DrawSchedule::DrawSchedule(const Value& games)
{
    for (std::size_t i = 0; i < games.Size(); ++i) {
        const Value game = games[i];
        for (std::size_t j = 0; j < game["draw_time"].Size(); ++j)
            Add(game["id"].Int(), game["draw_time"][j]["day"].Int(), game["draw_time"][j]["time"].Text());
    }
}

void DrawSchedule::Add(int game, int day, std::string_view time)
{
    int hour = 0, minute = 0, second = 0;
    if (day < 1 || day > 7 || std::sscanf(std::string(time).c_str(), "%2d:%2d:%2d", &hour, &minute, &second) != 3) return;
    if (hour < 0 || hour > 23 || minute < 0 || minute > 59 || second < 0 || second > 59) return;
    m_Entries.push_back({game, (day - 1) * Day + hour * 3600 + minute * 60 + second});
}

std::optional<DrawSchedule::Draw> DrawSchedule::Next(double now) const
{
    std::optional<Draw> next;
    for (const Entry& entry : m_Entries) {
        const double ago = Since(now, entry.second), time = ago == 0 ? now : now + Week - ago;
        if (!next || time < next->time) next = Draw{time, entry.game};
    }
    return next;
}

std::optional<DrawSchedule::Draw> DrawSchedule::Last(double now, int before) const
{
    std::vector<Draw> draws;
    for (const Entry& entry : m_Entries) {
        const double ago = Since(now, entry.second);
        for (int week = ago == 0; week <= before + 1; ++week) draws.push_back({now - ago - week * Week, entry.game});
    }
    std::ranges::sort(draws, std::greater(), &Draw::time);
    return before < int(draws.size()) ? std::optional(draws[std::size_t(before)]) : std::nullopt;
}

}
