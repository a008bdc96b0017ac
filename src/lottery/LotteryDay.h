#pragma once
#include "rules/lottery/BetSheet.h"
#include "rules/lottery/DrawSchedule.h"
#include <cstdint>

// What the server has told about the animal lottery: the player's tickets, what he has done since the last draw, and earlier draws.
struct LotteryDay {
    struct PastDraw {
        std::vector<std::string> numbers; // "0007"
        std::vector<Value> winners;       // users, as gameserver/RoomEvents.h has them
        std::string date;
        int times = 1; // 1: the first draw of its day
    };

    void Read(const Value& record, int game, double now); // record: the reply to a player who enters
    void ReadTickets(const Value& reply, double now);
    void ReadDraw(const Value& push);                                         // a draw begins a new day
    bool LostBefore(const lottery::DrawSchedule& schedule, double now) const; // the bet on the last draw has lost

    bool MayCollect(double now) const { return tickets < lottery::MostTickets && nextTicket <= now; }
    bool Done() const { return used > 0 && turned && way != lottery::BetWay::Empty; }

    enum class Stake { Closed, Free, Begun };
    Stake LookOf(int count, double toDraw) const; // of the button that plays this number of tickets

    int tickets = 0, used = 0; // those that the player has, and those that he has used since the last draw
    double nextTicket = 0;     // when the next ticket comes
    bool turned = false;       // the wheel has been turned
    bool firstVisit = false;
    lottery::BetWay way = lottery::BetWay::Empty;
    std::vector<lottery::Bar> bars; // of the bet on the next draw
    std::int64_t bonus = 0;         // of a draw, still to be collected
    bool won = false;               // the last draw has brought a prize, collected or not
    int bonusGame = 0;
    std::int64_t wheelPrize = 0;
    double betBase = 0;            // the levels pay multiples of it
    std::vector<double> bets;      // when each was placed
    bool betNow = false;           // a bet for a draw that happened during this visit
    std::vector<PastDraw> history; // the newest first
};

// "[7,123,4567]" is 0007, 0123, 4567.
std::vector<std::string> ReadDrawn(std::string_view written);
