#pragma once
#include "rules/lottery/BetSheet.h"
#include "rules/lottery/DrawSchedule.h"
#include <cstdint>

// What the player holds in the animal lottery, what he has done since the last draw, and how earlier draws went: as the server tells it.
struct LotteryDay {
    struct PastDraw {
        std::vector<std::string> numbers; // "0007"
        std::vector<Value> winners;       // users, as gameserver/RoomEvents.h has them
        std::string date;
        int times = 1; // which one of its day
    };

    void Read(const Value& record, int game, double now); // of who comes in
    void ReadTickets(const Value& reply, double now);
    void ReadDraw(const Value& push);                                         // a new day begins
    bool LostBefore(const lottery::DrawSchedule& schedule, double now) const; // in the last draw

    bool MayCollect(double now) const { return tickets < lottery::MostTickets && nextTicket <= now; }
    bool Done() const { return used > 0 && turned && way != lottery::BetWay::Empty; }

    enum class Stake { Closed, Free, Begun };
    Stake LookOf(int count, double toDraw) const; // of the button that stands for so many tickets

    int tickets = 0, used = 0;               // held; spent since the last draw
    double nextTicket = 0;                   // when it is ready
    bool turned = false, firstVisit = false; // the wheel was
    lottery::BetWay way = lottery::BetWay::Empty;
    std::vector<lottery::Bar> bars; // that take part in the next draw
    std::int64_t bonus = 0;         // of a draw, and it waits
    bool won = false;               // something in the last draw, collected or not
    int bonusGame = 0;
    std::int64_t wheelPrize = 0;
    double betBase = 0;            // what levels multiply
    std::vector<double> bets;      // when they were placed
    bool betNow = false;           // for a draw that this visit has seen
    std::vector<PastDraw> history; // the newest first
};

// "[7,123,4567]" is 0007, 0123, 4567.
std::vector<std::string> ReadDrawn(std::string_view written);
