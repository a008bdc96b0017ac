#pragma once
#include "practice/Account.h"
#include "rules/lottery/BetSheet.h"
#include "rules/lottery/DrawSchedule.h"

namespace practice {

// What a player holds and has done in the animal lottery, kept with his account: tickets that come with time, the stake of the day, its
// turn of the wheel and its bet, a prize that waits. What draws have brought since he was last seen is counted first.
class LotteryRecord {
public:
    static constexpr int Game = 1, MostTickets = lottery::MostTickets;
    static Value Games(); // "animal_game_list"
    static const lottery::DrawSchedule& Schedule();
    static std::vector<std::string> NumbersAt(double draw);
    static Value Written(const std::vector<std::string>& numbers); // "[7,123,4567]"

    LotteryRecord(Account& player, double now, double topBet);

    Table Tickets() const; // and the time to the next one, as replies tell it
    Table ForLobby() const;
    Table ForRoom() const; // all of it, for who comes in

    bool CollectTicket();
    bool ShortenWait();
    bool UseTickets(int count);
    std::optional<std::int64_t> TurnWheel(bool wins); // what it brings; none: he may not
    double WheelChance() const { return lottery::ArcOf(Used()) / 360; }
    bool Bet(const Value& keys);
    std::optional<std::int64_t> CollectBonus();
    bool Draw(const std::vector<std::string>& numbers); // true: he has won
    void PayWheel();                                    // it has come to rest
    std::int64_t Bonus() const { return Waits() ? m_Kept["bonus"].Integer() : 0; }

private:
    int Used() const { return m_Kept["used"].Int(); }
    bool Waits() const { return m_Kept["bonus"].Integer() > 0; }
    std::int64_t Milliseconds() const;
    double Prize(lottery::BetWay way, int level) const;

    Account& m_Player;
    Value m_Kept;
    double m_Now, m_TopBet;
};

}
