#pragma once
#include <optional>
#include <string>
#include <vector>

// Bets: they are taken. Rests: they aren't, as the take-off is less than a second away, or nobody counts yet. Flying: in the air. Gone: it
// has ended.
enum class FlightPhase { Bets, Rests, Flying, Gone };

// One of the player's two bets, from the first press to the prize.
class FlightBet {
public:
    struct Placed {
        std::string uuid;
        int stake = 0;
        bool over = false; // cashed out, or about to be
        bool lost = false; // the server says that it was too late
    };
    explicit FlightBet(int index = 0) : m_Index(index) {}

    void Ask(int stake);                                                    // the server is asked to take this bet
    bool Take(int index, int stake, const std::string& uuid, bool forNext); // the server has taken a bet. False: not this one
    bool Refuse();                                                          // the server has refused a bet. True: this one
    void Open();                                                            // a new flight takes bets
    void Join(const std::string& uuid, int stake, bool cashed);             // the player comes back to a bet in the air
    std::optional<Placed> CashOut(FlightPhase phase);                       // empty: there is nothing in the air
    bool RefuseCashOut(bool late);     // late: the plane was gone, and the bet is lost; else it is still in the air. True: it was this one
    bool Pay(const std::string& uuid); // the server has cashed out a bet, perhaps by itself. False: not this one

    bool MayBet(FlightPhase phase, bool otherBets) const; // during a flight only a player without bets in the air can bet on the next one
    bool HasBet() const { return m_Now && !m_Now->over; }
    bool BetsOnNext() const { return m_Next.has_value(); }
    bool CashedOut() const { return m_Now && m_Now->over && !m_Now->lost; }
    int Asked() const { return m_Asked; } // the stake that the server hasn't answered yet
    bool AskedLong() const { return m_AskedLong; }
    int Stake() const { return m_Now ? m_Now->stake : 0; }
    std::vector<Placed> Running() const; // those that may still win, in this flight and in the next one

    enum class Face { Bet, Dimmed, Asked, Placed, ForNext, CashOut };
    Face LookOf(FlightPhase phase, bool otherBets) const;

    bool m_Auto = false; // it bets in every flight
    double m_Target = 0; // it cashes out by itself at this multiplier; 0: the player does it

private:
    bool Awaits() const { return m_Asked > 0 || (m_Now && m_Now->uuid == m_AsksOut); } // an answer

    int m_Index, m_Asked = 0;
    bool m_AskedLong = false; // before this flight
    std::optional<Placed> m_Now, m_Next;
    std::optional<std::string> m_AsksOut; // the bet whose cash-out has no answer yet, perhaps one of the last flight
};
