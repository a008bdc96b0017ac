#pragma once
#include "core/Events.h"
#include <cstdint>
#include <vector>

// What a server tells besides its game.
namespace events {

struct ShortHappyHoursEvent : GameEvent {
    ShortHappyHoursEvent(
        double happy_hour_start_time, double happy_hour_end_time, std::vector<int> machineIDs, std::int64_t happy_hour_min_bet)
        : Happy_hour_start_time(happy_hour_start_time), Happy_hour_end_time(happy_hour_end_time), MachineIDs(std::move(machineIDs)),
          Happy_hour_min_bet(happy_hour_min_bet)
    {}

    double Happy_hour_start_time = 0;    // start of the happy hour
    double Happy_hour_end_time = 0;      // end of the happy hour
    std::vector<int> MachineIDs;         // machines in the happy hour
    std::int64_t Happy_hour_min_bet = 0; // smallest bet that earns the happy-hour bonus
};
struct ServerPuzzleRoundsEvent : GameEvent {
    ServerPuzzleRoundsEvent(int amount, int target) : puzzleSpinAmount(amount), puzzleSpinTarget(target) {}

    int puzzleSpinAmount = 0; // rounds that count towards the next piece of the puzzle
    int puzzleSpinTarget = 0; // as many as bring it; 0: there is none to win
};
struct TutorialFreeSpinAwardDataEvent : GameEvent {
    explicit TutorialFreeSpinAwardDataEvent(Value list) : awards(std::move(list)) {}
    Value awards; // free spins for beginners, each with the experience from which on they come
};
struct ServerUpdateLeaguePoint : GameEvent {
    explicit ServerUpdateLeaguePoint(double points = 0) : win(points) {}
    double win; // points that the last round has won for the player's club
};
struct ServerUpdateClubEventInLobby : GameEvent {
    explicit ServerUpdateClubEventInLobby(std::vector<int> clubEventMachineList) : m_ClubEventMachineList(std::move(clubEventMachineList))
    {}

    std::vector<int> m_ClubEventMachineList; // ids of the machines that have a club event
};
struct CallUpdateUserTicketEvent : GameEvent {
    CallUpdateUserTicketEvent(std::int64_t available_ticket_milliseconds, bool available_bet, bool available_wheel, bool available_bonus)
        : m_Available_ticket_milliseconds(available_ticket_milliseconds), m_Available_bet(available_bet),
          m_Available_wheel(available_wheel), m_Available_bonus(available_bonus)
    {}

    std::int64_t m_Available_ticket_milliseconds = 0; // milliseconds until the next free ticket
    bool m_Available_bet = false;                     // a bet can be placed
    bool m_Available_wheel = false;                   // the daily wheel can be spun
    bool m_Available_bonus = false;                   // a bonus can be collected
};

}
