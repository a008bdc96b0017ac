#pragma once
#include "practice/rooms/LiveBingo.h"

namespace practice {

struct CountRules : LiveBingoRules {
    struct Win {
        std::string pattern;
        int count = 1;                 // how often it can be won in a round
        double share = 0.2;            // the part of all payments that it pays back
        int jackpotBalls = 0;          // a win within this number of balls also gets the jackpot
        double jackpot = 0, grows = 0; // chips in it at the beginning; chips that each sold card adds
    };
    std::vector<Win> wins;
};
const Fields<CountRules::Win>& FieldsOf(CountRules::Win*);
const Fields<CountRules>& FieldsOf(CountRules*);

// Mexico Live: cards with three rows. Three, four and five marks in a row, two full rows and the whole card can each be won a few times.
// Their prizes grow with each sold card.
class MexicoRoom final : public LiveBingo {
public:
    explicit MexicoRoom(const RoomHouse& house) : MexicoRoom(house, ReadRoom<CountRules>(house.world, "mexico")) {}
    void Script(const Value& told) override; // also {"jackpot": true}: the next win gets the jackpot

private:
    MexicoRoom(const RoomHouse& house, const CountRules& rules);
    void Prepare() override;
    void Begin() override;
    bool Over() const override;
    void CardsCounted() override;
    Messages Claim(Hand& hand, const Value& keys) override;
    void LookForWins(Hand& hand, const rooms::CardVO& card) override;
    void TellRoom(Table& reply, const Hand& hand) const override;

    struct Open : CountRules::Win {
        int left = 0;
        float value = 0; // what a win pays, in prices of a card
        double pool = 0;
    };
    void Win(Hand& hand, rooms::CardVO& card, Open& win, int cell);
    void TellWins();
    void TellJackpots();

    std::vector<Open> m_Wins;
    bool m_JackpotNext = false;
};

}
