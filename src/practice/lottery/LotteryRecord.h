#pragma once
#include "practice/Account.h"
#include "rules/lottery/BetSheet.h"
#include "rules/lottery/DrawSchedule.h"

namespace practice {

// A player's state in the animal lottery, kept with his account: his tickets, which come with time, today's tickets in use, turn of the
// wheel and bet, and a prize that waits for him. Draws that have passed since his last visit are counted when this is made.
class LotteryRecord {
public:
    static constexpr int Game = 0, MostTickets = lottery::MostTickets;
    static Value Games(); // "animal_game_list"
    static const lottery::DrawSchedule& Schedule();
    static std::vector<std::string> NumbersAt(double draw);
    static Value Written(const std::vector<std::string>& numbers); // "[7,123,4567]"

    LotteryRecord(Account& player, double now, double topBet);

    Table Tickets() const; // with the time to the next one, as replies tell them
    Table ForLobby() const;
    Table ForRoom() const; // everything, for a player who enters

    bool CollectTicket();
    bool ShortenWait();
    bool UseTickets(int count);
    std::optional<std::int64_t> TurnWheel(bool wins); // coins; none if he may not turn it
    double WheelChance() const { return lottery::ArcOf(Used()) / 360; }
    bool Bet(const Value& keys);
    std::optional<std::int64_t> CollectBonus();
    bool Draw(const std::vector<std::string>& numbers); // true if he has won
    void PayWheel();                                    // called when the wheel has stopped
    std::int64_t Bonus() const { return Waits() ? m_Kept["bonus"].Integer() : 0; }

private:
    int Used() const { return m_Kept["used"].Int(); }
    bool Waits() const { return m_Kept["bonus"].Integer() > 0; }
    std::int64_t MillisecondsToTicket() const; // 0 if he has all that he can have
    double Prize(lottery::BetWay way, int level) const;

    Account& m_Player;
    // "tickets" that he has, and when the "next" one comes; of today's draw: the tickets "used", the "way" of the bet, its "bars" and their
    // "prize"; "owed" by the wheel; the "bonus" that waits
    Value m_Kept;
    double m_Now, m_TopBet;
};

}
