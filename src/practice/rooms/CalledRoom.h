#pragma once
#include "practice/rooms/LiveBingo.h"

namespace practice {

struct CalledRules : LiveBingoRules {
    struct Round {                         // one after another, then from the start
        std::vector<std::string> patterns; // any one of them is a bingo
        int prize = 25;                    // of each, as the price of a card counts
        double ballSeconds = 3;
    };
    std::vector<Round> rounds;
};
const Fields<CalledRules::Round>& FieldsOf(CalledRules::Round*);
const Fields<CalledRules>& FieldsOf(CalledRules*);

// Rooms with cards of five by five in which a bingo must be called before all of them are gone.
class CalledRoom : public LiveBingo {
public:
    void Script(const Value& told) override; // also {"bingos": 9}: so many in his next round

protected:
    CalledRoom(const RoomHouse& house, const CalledRules& rules) : LiveBingo(house, rules), m_Rounds(rules.rounds) {}
    void Prepare() override;
    bool Over() const override { return m_Wins <= 0; }
    Messages Claim(Hand& hand, const Value& keys) override;
    void LookForWins(Hand& hand, const rooms::CardVO& card) override;

    virtual std::string Won(const rooms::CardVO& card, rooms::Mask marks) const; // the pattern; none: no bingo
    virtual void Win(Hand& hand, rooms::CardVO& card, const std::string& pattern) = 0;
    int Bingos(int paidFor); // of the round that begins
    const CalledRules::Round& Now() const { return m_Rounds[std::size_t(m_Round) % m_Rounds.size()]; }

    const std::vector<CalledRules::Round> m_Rounds;
    int m_Round = -1, m_Wins = 0; // wins: that are left

private:
    int m_Wanted = 0; // by a script
};

}
