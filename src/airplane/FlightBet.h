#pragma once
#include <optional>
#include <string>

// When bets are taken, when they rest (the last second before the take-off), when the plane is in the air, and when it is gone.
enum class FlightPhase { Bets, Rests, Flying, Gone };

// One of a player's two bets, from the press to the prize. What its controls show follows from it and from the flight's phase.
class FlightBet {
public:
    struct Placed {
        std::string uuid;
        int stake = 0;
        bool over = false; // cashed out, or asked to
    };
    explicit FlightBet(int index = 0) : m_Index(index) {}

    void Ask(int stake) { m_Asked = stake; }                                // the server is asked for it
    bool Take(int index, int stake, const std::string& uuid, bool forNext); // it says yes. False: this wasn't the one that asked
    bool Refuse();                                                          // it says no. True: this was the one
    void Open();                                                            // bets are taken for a new flight
    void Join(const std::string& uuid, int stake, bool cashed);             // who comes late finds his bet as it is
    std::optional<Placed> CashOut(FlightPhase phase);                       // none: there is nothing in the air
    bool RefuseCashOut(bool late); // the server says no: it's still in the air, or lost. True: this was the one
    bool Owns(const std::string& uuid) const { return m_Now && m_Now->uuid == uuid; }

    bool MayBet(FlightPhase phase, bool otherBets) const; // in the air only who has nothing there bets for the next flight
    bool HasBet() const { return m_Now && !m_Now->over; }
    bool CashedOut() const { return m_Now && m_Now->over; }
    int Stake() const { return m_Now ? m_Now->stake : 0; }
    std::string Uuid() const { return m_Now ? m_Now->uuid : std::string(); }

    enum class Face { Bet, Dimmed, Asked, Placed, ForNext, CashOut };
    Face LookOf(FlightPhase phase, bool otherBets) const;

    bool m_Auto = false; // it bets in every flight
    double m_Target = 0; // at which it cashes out by itself; 0: by hand

private:
    int m_Index, m_Asked = 0; // the stake that has no answer yet
    bool m_AsksOut = false;   // the cash-out hasn't either
    std::optional<Placed> m_Now, m_Next;
};
