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

    void Script(const Value& told) override;                       // also {"power-up": "coinsBall"}: what energy brings next

private:
    void Prepare() override;
    void Begin() override;
    bool Over() const override { return m_Wins <= 0; }
    Messages Claim(Hand& hand, const Value& keys) override;
    void LookForWins(Hand& hand, const rooms::CardVO& card) override;
    void Marked(Hand& hand, rooms::CardVO& card, int cell) override;
    std::string PowerUpFor(const Hand& hand) override;
    void Returned(Hand& hand) override;
    Messages AnswerMore(Hand& hand, const std::string& command, const Value& keys) override;

    struct PowerUp;
    struct Coins { std::string type, uuid; int cell = 0, coins = 0; };
    struct Boost {                                                 // what somebody's power-ups do in this round
        std::string next;                                          // that his energy brings
        std::vector<Coins> cells;                                  // that pay when they are marked
        std::map<std::string, int> balls;                          // that bring something when they are drawn, by power-up
    };
    static const std::vector<PowerUp>& PowerUps();
    Table Use(Hand& hand, const std::string& type);                // what the player's screen must know
    Value Give(Hand& hand);                                        // a cell of each card, marked without its ball
    int Collect(Hand& hand, const std::string& uuid, int cell);    // coins
    int PayCoins(Hand& hand, int coins);
    Table Trigger(Hand& hand, const Value& keys);
    static Value Cells(const std::vector<Coins>& cells, const std::string& type);

    std::string Won(rooms::Mask marks) const;                      // the pattern; none: no bingo
    void Win(Hand& hand, rooms::CardVO& card, const std::string& pattern);
    const HallRules::Round& Now() const { return m_Rounds[std::size_t(m_Round) % m_Rounds.size()]; }

    const std::vector<HallRules::Round> m_Rounds;
    int m_Round = -1, m_Wins = 0;
    std::map<std::string, Boost> m_Boosts;                         // by the name of the hand
    double m_CoinsGiven = 0;                                       // by power-ups, as the price of a card counts: the next bingos are fewer for it
};

}
