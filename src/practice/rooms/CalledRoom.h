#pragma once
#include "practice/rooms/LiveBingo.h"

namespace practice {

struct CalledRules : LiveBingoRules {
    struct Round {                         // rounds follow each other in this order, again and again
        std::vector<std::string> patterns; // each of these is a bingo
        int prize = 25;                    // of each bingo, in the units of cardPrice
        double ballSeconds = 3;
    };
    std::vector<Round> rounds;
};
const Fields<CalledRules::Round>& FieldsOf(CalledRules::Round*);
const Fields<CalledRules>& FieldsOf(CalledRules*);

// Rooms with cards of five by five in which a bingo must be called before all of them are gone.
class CalledRoom : public LiveBingo {
public:
    void Script(const Value& told) override; // also {"bingos": 9}: bingos of the next round

protected:
    CalledRoom(const RoomHouse& house, const CalledRules& rules) : LiveBingo(house, rules), m_Rounds(rules.rounds) {}
    void Prepare() override;
    bool Over() const override { return m_Wins <= 0; }
    Messages Claim(Hand& hand, const Value& keys) override;
    void LookForWins(Hand& hand, const rooms::CardVO& card) override;

    virtual std::string Won(const rooms::CardVO& card, rooms::Mask marks) const; // the complete pattern; empty: there is none
    virtual void Win(Hand& hand, rooms::CardVO& card, const std::string& pattern) = 0;
    int Bingos(int paidFor); // how many bingos the round can have
    const CalledRules::Round& ThisRound() const { return m_Rounds[std::size_t(m_Round) % m_Rounds.size()]; }

    const std::vector<CalledRules::Round> m_Rounds;
    int m_Round = -1;
    int m_Wins = 0; // bingos that are left

private:
    int m_Wanted = 0; // bingos that a script wants
};

}
