#pragma once
#include "practice/rooms/LiveBingo.h"

namespace practice {

struct HallRules : LiveBingoRules {
    struct Round {                                                 // one after another, then from the start
        std::vector<std::string> patterns;                         // any one of them is a bingo
        int prize = 25;                                            // of each, as the price of a card counts
        double ballSeconds = 3;
    };
    std::vector<Round> rounds;
};
const Fields<HallRules::Round>& FieldsOf(HallRules::Round*);
const Fields<HallRules>& FieldsOf(HallRules*);

// Bingo Hall: cards of five by five, one bingo a card, and as many of them as the cards that were sold can pay for. Whoever has one
// must say so before they are gone.
class HallRoom final : public LiveBingo {
public:
    explicit HallRoom(const RoomHouse& house) : HallRoom(house, ReadRoom<HallRules>(house.world, "hall")) {}
    HallRoom(const RoomHouse& house, const HallRules& rules);

private:
    void Prepare() override;
    void Begin() override;
    bool Over() const override { return m_Wins <= 0; }
    Messages Claim(Hand& hand, const Value& keys) override;
    void LookForWins(Hand& hand, const rooms::CardVO& card) override;
    Messages AnswerMore(Hand& hand, const std::string& command, const Value& keys) override;

    std::string Won(rooms::Mask marks) const;                      // the pattern; none: no bingo
    void Win(Hand& hand, rooms::CardVO& card, const std::string& pattern);
    const HallRules::Round& Now() const { return m_Rounds[std::size_t(m_Round) % m_Rounds.size()]; }

    const std::vector<HallRules::Round> m_Rounds;
    int m_Round = -1, m_Wins = 0;
};

}
