#pragma once
#include "engine/Value.h"
#include <optional>
#include <string_view>
#include <vector>

// When the animal games are drawn, week after week. Moments are dates: seconds since 1970, UTC. Whoever asks says which moment it is for
// him.
namespace lottery {

constexpr double LastMinutes = 180; // seconds before a draw in which nobody begins to bet

class DrawSchedule {
public:
    DrawSchedule() = default;
    explicit DrawSchedule(const Value& games);          // "animal_game_list"; what makes no sense in it is left out
    void Add(int game, int day, std::string_view time); // 1: Sunday; "21:00:00"

    struct Draw {
        double time = 0;
        int game = 0;
    };
    std::optional<Draw> Next(double now) const;                 // now, or later; none: there are no games
    std::optional<Draw> Last(double now, int before = 0) const; // the one before `now`, or 1: the one before that

private:
    struct Entry {
        int game;
        double second;
    }; // of the week, from Sunday on
    std::vector<Entry> m_Entries;
};

}
