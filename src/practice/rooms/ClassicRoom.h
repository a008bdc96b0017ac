#pragma once
#include "practice/rooms/CalledRoom.h"

namespace practice {

// Bingo Hall: cards of five by five, one bingo a card, and as many of them as the cards that were sold can pay for. Whoever has one
// must say so before they are gone.
class ClassicRoom final : public CalledRoom {
public:
    explicit ClassicRoom(const RoomHouse& house) : ClassicRoom(house, ReadRoom<CalledRules>(house.world, "classic")) {}
    ClassicRoom(const RoomHouse& house, const CalledRules& rules);

    void Script(const Value& told) override; // also {"power-up": "coinsBall"}: what energy brings next

private:
    void Begin() override;
    void Win(Hand& hand, rooms::CardVO& card, const std::string& pattern) override;
    void Marked(Hand& hand, rooms::CardVO& card, int cell) override;
    std::string PowerUpFor(const Hand& hand) override;
    void Returned(Hand& hand) override;
    Messages AnswerMore(Hand& hand, const std::string& command, const Value& keys) override;

    struct PowerUp;
    struct Coins {
        std::string type, uuid;
        int cell = 0, coins = 0;
    };
    struct Boost {                        // what somebody's power-ups do in this round
        std::string next;                 // that his energy brings
        std::vector<Coins> cells;         // that pay when they are marked
        std::map<std::string, int> balls; // that bring something when they are drawn, by power-up
    };
    static const std::vector<PowerUp>& PowerUps();
    Table Use(Hand& hand, const std::string& type);             // what the player's screen must know
    Value Give(Hand& hand);                                     // a cell of each card, marked without its ball
    int Collect(Hand& hand, const std::string& uuid, int cell); // coins
    int PayCoins(Hand& hand, int coins);
    Table Trigger(Hand& hand, const Value& keys);
    static Value Cells(const std::vector<Coins>& cells, const std::string& type);

    std::map<std::string, Boost> m_Boosts; // by the name of the hand
    double m_CoinsGiven = 0;               // by power-ups, as the price of a card counts: the next bingos are fewer for it
};

}
