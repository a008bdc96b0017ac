#pragma once
#include "practice/rooms/LiveBingo.h"

namespace practice {

struct CountRules : LiveBingoRules {
    struct Win {
        std::string pattern;
        int count = 1;                 // so often it can be won in a round
        double share = 0.2;            // of all that is paid back
        int jackpotBalls = 0;          // within which its jackpot is won, too
        double jackpot = 0, grows = 0; // chips in it at first; that each card adds
    };
    std::vector<Win> wins;
};
const Fields<CountRules::Win>& FieldsOf(CountRules::Win*);
const Fields<CountRules>& FieldsOf(CountRules*);

// Mexico Live: cards of three rows. Three, four and five marks in a row, two rows and the whole card can be won a few times each; what
// they bring grows with every card that is sold.
class ZirevuRoom final : public LiveBingo {
public:
    explicit ZirevuRoom(const RoomHouse& house) : ZirevuRoom(house, ReadRoom<CountRules>(house.world, "zirevu")) {}
    void Script(const Value& told) override; // and {"jackpot": true}: the next win brings it

private:
    ZirevuRoom(const RoomHouse& house, const CountRules& rules);
    void Prepare() override;
    void Begin() override;
    bool Over() const override;
    void CardsCounted() override;
    Messages Claim(Hand& hand, const Value& keys) override;
    void LookForWins(Hand& hand, const rooms::CardVO& card) override;
    int LevelOf(int multiple) const override { return multiple >= 1 && multiple <= int(m_Rules.multiples.size()) ? multiple - 1 : -1; }
    void TellRoom(Table& reply, const Hand& hand) const override;

    struct Open : CountRules::Win {
        int left = 0;
        float value = 0; // of a win, in prices of a card
        double pool = 0;
    };
    void Win(Hand& hand, rooms::CardVO& card, Open& win, int cell);
    void TellWins(), TellJackpots();

    std::vector<Open> m_Wins;
    bool m_JackpotNext = false;
};

}
