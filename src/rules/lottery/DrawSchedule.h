#pragma once
#include "engine/Value.h"
#include <optional>
#include <string_view>
#include <vector>

// When the animal games are drawn in each week. Times are dates: seconds since 1970, in UTC.
namespace lottery {

constexpr double LastMinutes = 180; // seconds before a draw in which no more bets are taken

class DrawSchedule {
public:
    DrawSchedule() = default;
    explicit DrawSchedule(const Value& games);          // "animal_game_list" of the server; entries that make no sense are left out
    void Add(int game, int day, std::string_view time); // day: 1 is Sunday; time: "21:00:00"

    struct Draw {
        double time = 0;
        int game = 0;
    };
    std::optional<Draw> Next(double now) const;                 // at this moment or later; empty: there are no games
    std::optional<Draw> Last(double now, int before = 0) const; // before: 1 for the draw before the last one

private:
    struct Entry {
        int game;
        double second; // of the week, which begins with Sunday
    };
    std::vector<Entry> m_Entries;
};

}
